using Effect = Game.SocketHandlerReceiveEffectModule.Type;

namespace Town;

/// <summary>The words that people are written with, after their body: clothes, voice, mood and habit.</summary>
public static class PersonAuthoring
{
    /// <summary>Puts a garment, a hat or a pair of shoes on them, in these colours or its own.</summary>
    public static T Wears<T>(this T who, Func<SceneObject, Component> thing, params Color[] colors)
        where T : CharacterBase
    {
        var parts = who.socketData;
        var tag = Template.Of(thing).root.Get<DraggableSocketHandler>()?.tagData.FirstOrDefault()?.tag;
        var place = Array.Find(parts.GetAllSockets(), socket => socket != null && tag != null && socket.HasTag(tag));
        if (place == null || place == parts.handRight || place == parts.handLeft)
            throw new ContentException($"{thing.Method.Name} can't be worn: it has no place on the body");
        return who.PutOn(place, thing, colors);
    }

    /// <summary>Glasses that are pushed up.</summary>
    public static T WearsOnHair<T>(this T who, Func<SceneObject, Component> thing, params Color[] colors)
        where T : CharacterBase => who.PutOn(who.socketData.hat, thing, colors);

    static T PutOn<T>(this T who, Socket socket, Func<SceneObject, Component> thing, Color[] colors)
        where T : CharacterBase
    {
        var worn = socket.Holds(thing).Dyed(colors);
        Vector2 seat = default;
        worn.Get<DraggableSocketHandler>().HasTag(socket.tags).GetEffectValue(ref seat, Effect.Offset);
        worn.transform.localPosition = new(seat, 0);
        if (worn.Get<DraggableCharacterEffects>() is { effectModules: [{ effectType: DraggableCharacterEffects.EffectType.SetSafeHair }] })
            who.sceneObject.Below<CharacterHair>(inactive: true)?.SetSafeHair(true);
        return who;
    }

    /// <summary>Gives a placed garment, hat or shoe other colours: <c>shelf.Holds(Hats.Cap).Dyed(Palette.Red)</c>.</summary>
    public static T Dyed<T>(this T thing, params Color[] colors)
        where T : Component
    {
        var own = thing.Get<Outfit>()?.tintChannels ?? thing.Get<Dye>()?.colors ?? [];
        if (colors.Length > own.Length)
            throw new ContentException($"{thing.sceneObject.name} can't take {colors.Length} colours: it has {own.Length}");
        colors.CopyTo(own, 0);
        return thing;
    }

    static CharacterFace FaceOf(CharacterController who) => who.sceneObject.Below<CharacterFace>(inactive: true);

    /// <summary>The voice is this much faster, and higher.</summary>
    public static CharacterController Voice(this CharacterController who, float pitch)
    {
        FaceOf(who).SetEmotionPitchOffset(pitch);
        return who;
    }

    /// <summary>How they feel until the player chooses otherwise.</summary>
    public static CharacterController Mood(this CharacterController who, CharacterEmotionType mood)
    {
        var face = FaceOf(who);
        face.currentEmotion = (int)mood;
        face.visualData.Show(face.emotions[(int)mood]);
        return who;
    }

    /// <summary>Something on the head that never comes off, seen from the chin: a hearing aid, a plaster.</summary>
    public static CharacterController Has(this CharacterController who, Layer mark, Color? color = null)
    {
        mark.Draw(FaceOf(who).sceneObject, Front.Glasses).color = color ?? Color.White;
        return who;
    }

    /// <summary>What they do with their free arms when their menu opens.</summary>
    public static CharacterController Habit(
        this CharacterController who,
        AudioClip sound,
        ArmPose? right = null,
        ArmPose? left = null,
        float wagging = 0
    )
    {
        var habit = who.Get<Habit>();
        (habit.sound, habit.wagging) = (sound, wagging);
        foreach (var (hand, pose) in ((Socket, ArmPose?)[])[(who.socketData.handRight, right), (who.socketData.handLeft, left)])
            if (pose is { } wanted)
                habit.gestures.Add(new() { arm = hand.transform.parent.Get<Elbow>(), pose = wanted });
        return who;
    }

    /// <summary>Comes out of the pocket for the habit. The next one stands on it. The place is that of its foot, seen from the palm, x outwards.</summary>
    public static CharacterController InRight(this CharacterController who, Sprite thing, float size, (float x, float y)? at = null) =>
        who.Takes(who.socketData.handRight, thing, size, at, -1);

    /// <inheritdoc cref="InRight"/>
    public static CharacterController InLeft(this CharacterController who, Sprite thing, float size, (float x, float y)? at = null) =>
        who.Takes(who.socketData.handLeft, thing, size, at, 1);

    static CharacterController Takes(
        this CharacterController who,
        Socket hand,
        Sprite sprite,
        float size,
        (float x, float y)? at,
        int outwards
    )
    {
        var props = who.Get<Habit>().gestures.Single(gesture => gesture.arm.hand == hand).props;
        var (x, y) = at ?? (size * 0.2f, sprite.box.Height * size / -2);
        if (props is [.., var below])
            (x, y) = (
                below.transform.localPosition.X * outwards,
                below.transform.localPosition.Y + below.Box.Height * below.transform.localScale.Y
            );
        props.Add(hand.sceneObject.Picture(sprite, (x * outwards, y), size));
        props[^1].enabled = false;
        return who;
    }
}
