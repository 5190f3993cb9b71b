using Drawn = Town.Art.Character;

namespace Town;

/// <summary>What makes somebody different from all others of their kind.</summary>
static class Ways
{
    /// <summary>The voice is this much faster, and higher.</summary>
    public static Person Voice(this Person it, float pitch)
    {
        it.voicePitch = pitch;
        return it;
    }

    /// <summary>How somebody feels when nothing happens.</summary>
    public static Person Mood(this Person it, CharacterEmotionType mood)
    {
        it.figure.face.emotion = mood;
        return it;
    }

    /// <summary>How the arms are when nothing happens.</summary>
    public static Person Arms(this Person it, ArmPose right, ArmPose left)
    {
        it.figure.rightArm.pose = right;
        it.figure.leftArm.pose = left;
        return it;
    }

    /// <summary>What every second tap shows. Without a sound the voice tells the mood.</summary>
    public static Person Habit(
        this Person it,
        AudioClip sound,
        CharacterEmotionType emotion = CharacterEmotionType.Smile,
        ArmPose? right = null,
        ArmPose? left = null,
        float wagging = 0,
        bool closesEyes = false
    )
    {
        it.habit = new()
        {
            sound = sound,
            emotion = emotion,
            rightArm = right,
            leftArm = left,
            wagging = wagging,
            closesEyes = closesEyes,
        };
        return it;
    }

    /// <summary>Comes out of the pocket for the habit. The next one stands on it. The place is that of its foot, seen from the palm, x outwards.</summary>
    public static Person InRight(this Person it, Sprite thing, float size, (float x, float y)? at = null) =>
        it.Takes(it.figure.rightArm, thing, size, at, -1);

    public static Person InLeft(this Person it, Sprite thing, float size, (float x, float y)? at = null) =>
        it.Takes(it.figure.leftArm, thing, size, at, 1);

    static Person Takes(this Person it, Arm arm, Sprite sprite, float size, (float x, float y)? at, int outwards)
    {
        float height = sprite.box.Height * size;
        var below = it.habit.props.LastOrDefault(other => ReferenceEquals(other.transform.parent, arm.hand));
        var (x, y) =
            at
            ?? (
                below is null
                    ? (size * 0.2f, height / -2)
                    : (
                        below.transform.localPosition.X * outwards,
                        below.transform.localPosition.Y + below.Box.Height * below.transform.localScale.Y
                    )
            );
        var thing = arm.hand.sceneObject.Picture(sprite, (x * outwards, y), size);
        thing.order = Front.Held;
        thing.enabled = false;
        it.habit.props = [.. it.habit.props, thing];
        return it;
    }

    /// <summary>In a wheelchair.</summary>
    public static Person OnWheels(this Person it)
    {
        const float seat = 0.64f;
        var chair = it.sceneObject.Child("Wheelchair");
        chair.transform.siblingIndex = 0;
        Part(Drawn.WheelchairBack, 0);
        Part(Drawn.WheelchairWheel, -0.5f);
        Part(Drawn.WheelchairWheel, 0.5f);
        Part(Drawn.WheelchairFront, 0);
        it.state = CharacterState.Sitting;
        it.figure.transform.SetParent(chair.Child("Seat", at: (0, seat)).transform, keepPlace: false);
        it.touched.offset += new Vector2(0, seat);
        return it;

        // Wheels are seen from the side in which they roll, at a slant.
        void Part(Sprite sprite, float x)
        {
            var part = chair.Picture(sprite, at: (x, x == 0 ? 0 : 0.46f));
            part.transform.localScale = new(x == 0 ? 1 : 0.4f, 1, 1);
            part.order = Front.Shadow + 1;
        }
    }
}
