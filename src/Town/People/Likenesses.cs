using System.Runtime.CompilerServices;

namespace Town;

/// <summary>Pictures of the town's people, for photos, windows and stages. They breathe and blink, but nobody can take hold of them.</summary>
public static class Likenesses
{
    /// <summary>The whole person as they come into the game, with the feet at the place; the hips, for one who sits.</summary>
    /// <param name="tail">In place of their legs.</param>
    public static SortingGroup Likeness(
        this SceneObject on,
        Func<SceneObject, CharacterController> who,
        (float x, float y) at,
        float scale = 1,
        CharacterEmotionType emotion = CharacterEmotionType.Smile,
        bool sits = false,
        ArmPose? right = null,
        ArmPose? left = null,
        Func<SceneObject, CharacterFishTail> tail = null,
        [CallerFilePath] string file = "",
        [CallerLineNumber] int line = 0
    )
    {
        var model = Model(who, sits);
        if (tail != null)
            Grow(tail, model);
        model.ArmRight.Get<Elbow>().Take(right ?? ArmPose.Rest);
        model.ArmLeft.Get<Elbow>().Take(left ?? ArmPose.Rest);
        var place = Place(on, model, at, scale, file, line);
        Trace(model.Get<Draggable>().Look.transform, place.sceneObject, emotion).MoveY(sits ? 0 : model.transform.localPosition.Y);
        return place;
    }

    /// <summary>Only the head, with the chin at the place.</summary>
    public static PicturedFace Head(
        this SceneObject on,
        Func<SceneObject, CharacterController> who,
        (float x, float y) at,
        float scale = 1,
        [CallerFilePath] string file = "",
        [CallerLineNumber] int line = 0
    )
    {
        var model = Model(who, sits: false);
        var (back, behindHead) = model.sceneObject.Below<CharacterHair>(inactive: true).WithoutShoulders();
        if (back != null)
            back.sprite = behindHead;
        var head = Trace(model.Head.transform, Place(on, model, at, scale, file, line).sceneObject, CharacterEmotionType.Smile);
        head.MoveY(0);
        return head.Get<PicturedFace>();
    }

    static SortingGroup Place(SceneObject on, CharacterController model, (float x, float y) at, float scale, string file, int line)
    {
        var place = on.Child(model.sceneObject.name, at, file: file, line: line);
        place.transform.localScale = new(scale, scale, 1);
        return place.Add(new SortingGroup());
    }

    /// <summary>A copy that never wakes, dressed by hand as its first steps would dress it.</summary>
    static CharacterController Model(Func<SceneObject, CharacterController> who, bool sits)
    {
        var model = Template.Of(who).root.CopyApart().Get<CharacterController>();
        var (parts, sockets) = (model.sceneObject, model.socketData);
        model.Init(force: true);
        model.ChangeBodyState(sits ? CharacterState.Sitting : CharacterState.Standing);
        foreach (var dye in parts.AllBelow<Dye>(inactive: true))
            dye.Apply();
        foreach (var outfit in parts.AllBelow<Outfit>(inactive: true))
        {
            outfit.ResetLayerColors();
            outfit.Equip(model, sockets.outfit);
        }
        foreach (var part in parts.Tree().Where(static part => part.name.EndsWith("Underwear")))
            part.SetActive(false);
        foreach (var (own, other) in ((Socket, Socket)[])[(sockets.shoeRight, sockets.shoeLeft), (sockets.gloveRight, sockets.gloveLeft)])
            own.sceneObject.Below<DraggableTwins>(inactive: true)?.sceneObject.Copy(other.transform);
        foreach (var knee in parts.AllBelow<Knee>(inactive: true))
            knee.Follow();
        return model;
    }

    static void Grow(Func<SceneObject, CharacterFishTail> tail, CharacterController model)
    {
        foreach (var leg in (ReadOnlySpan<SpriteRenderer>)[model.LegLeft, model.LegRight])
            leg.sceneObject.SetActive(false);
        Template.Of(tail).root.Copy(model.Get<Draggable>().Look.transform);
    }

    /// <summary>Copies what is seen of a part, and nothing of what it does.</summary>
    static Transform Trace(Transform top, SceneObject onto, CharacterEmotionType emotion)
    {
        var traced = new Dictionary<SceneObject, SceneObject>();
        var result = TracePictures(top.sceneObject, onto, traced);

        var face = top.sceneObject.Below<CharacterFace>(inactive: true);
        var (head, parts) = (traced[face.sceneObject], face.visualData);
        head.Add(new Liveliness { features = Of(parts.eyes).transform.parent });
        (parts.eyes, parts.eyebrows) = (Of(parts.eyes), Of(parts.eyebrows));
        (parts.mouthInner, parts.mouthOuter) = (Of(parts.mouthInner), Of(parts.mouthOuter));
        (parts.eyesMakeup, parts.cheeksMakeup, parts.hair) = (null, null, null);
        head.Add(
                new PicturedFace
                {
                    parts = parts,
                    tears = Of(face.tears),
                    emotions = face.emotions,
                }
            )
            .Show(emotion);
        return result.transform;

        SpriteRenderer Of(SpriteRenderer original) => traced[original.sceneObject].Get<SpriteRenderer>();
    }

    /// <summary>Copies the pictures on and below a part, and nothing else.</summary>
    /// <param name="traced">Gets every part with its copy.</param>
    internal static SceneObject TracePictures(SceneObject part, SceneObject on, Dictionary<SceneObject, SceneObject> traced = null)
    {
        var copy = on.Child(part.name);
        traced?.Add(part, copy);
        var (from, to) = (part.transform, copy.transform);
        (to.localPosition, to.localRotation, to.localScale) = (from.localPosition, from.localRotation, from.localScale);
        if (part.Get<SpriteRenderer>() is { } drawing)
            Puppet.Draw(copy, drawing.sprite, drawing.order, drawing.color).enabled = drawing.enabled;
        if (part.Get<SortingGroup>() is { enabled: true } group && !part.Has<Draggable>())
            copy.Add(new SortingGroup { order = group.order });
        foreach (var child in from.Children)
            if (child.sceneObject.ActiveSelf && child.sceneObject.Below<SpriteRenderer>(inactive: true) is not null)
                TracePictures(child.sceneObject, copy, traced);
        return copy;
    }
}
