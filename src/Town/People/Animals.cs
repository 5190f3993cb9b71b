namespace Town;

/// <summary>The words that animals are written with. Parts hang on the body, or on the head, at the joint where they turn.</summary>
static class Animals
{
    /// <summary>Back to front.</summary>
    const int FarSide = -1,
        NearSide = 0,
        BehindHead = 1,
        AtHead = 2,
        OnHead = 3,
        Foremost = 4;

    internal static Animal Animal(this SceneObject it, Sprite body, float height = 0)
    {
        var look = it.Child("Look");
        var animal = it.Add(new Animal());
        animal.body = animal.Part(look, "Body", body, (0, height), NearSide);
        return animal;
    }

    static Transform Part(this Animal it, SceneObject on, string name, Sprite sprite, (float x, float y) at, int order)
    {
        var part = on.Child(name, at).Add(new SpriteRenderer { sprite = sprite, order = order });
        it.parts.Add(
            new()
            {
                drawing = part,
                sprite = sprite,
                place = new(at.x, at.y),
            }
        );
        return part.transform;
    }

    /// <summary>Eyes that are drawn on the head close behind lids.</summary>
    internal static Animal Head(
        this Animal it,
        Sprite head,
        (float x, float y) at,
        Sprite mouth,
        Sprite lid,
        (float x, float y) left,
        (float x, float y) right,
        bool isOnBody = true,
        bool opensInFront = false
    )
    {
        it.head = it.Part(isOnBody ? it.body.sceneObject : it.body.parent.sceneObject, "Head", head, at, AtHead);
        it.mouth = it.Part(it.head.sceneObject, "Mouth", mouth, default, opensInFront ? OnHead : BehindHead);
        it.eyelids = [Lid("Left Eyelid", left), Lid("Right Eyelid", right)];
        return it;

        SpriteRenderer Lid(string name, (float x, float y) at) =>
            it
                .head.sceneObject.Child(name, at)
                .Add(
                    new SpriteRenderer
                    {
                        sprite = lid,
                        order = Foremost,
                        enabled = false,
                    }
                );
    }

    /// <summary>Something on the head that never moves.</summary>
    internal static Animal Feature(this Animal it, string name, Sprite sprite)
    {
        it.head.sceneObject.Child(name).Add(new SpriteRenderer { sprite = sprite, order = OnHead });
        return it;
    }

    internal static Animal Ears(this Animal it, Sprite ears, (float x, float y) at)
    {
        it.ears = it.Part(it.head.sceneObject, "Ears", ears, at, BehindHead);
        return it;
    }

    internal static Animal Neck(this Animal it, Sprite collar, (float x, float y) at)
    {
        it.neck = it.Part(it.body.sceneObject, "Neck", collar, at, NearSide);
        return it;
    }

    internal static Animal Tail(this Animal it, Sprite tail, (float x, float y) at)
    {
        it.tail = it.Part(it.body.sceneObject, "Tail", tail, at, FarSide);
        return it;
    }

    internal static Animal Wing(this Animal it, Sprite wing, (float x, float y) at)
    {
        it.wing = it.Part(it.body.sceneObject, "Wing", wing, at, Foremost);
        return it;
    }

    internal static Animal BackLegs(this Animal it, Sprite leg, (float x, float y) far, (float x, float y) near, int order = NearSide)
    {
        it.backLeftLeg = it.FarLeg("Back Left Leg", leg, far);
        it.backRightLeg = it.Part(it.body.sceneObject, "Back Right Leg", leg, near, order);
        return it;
    }

    internal static Animal FrontLegs(this Animal it, Sprite leg, (float x, float y) far, (float x, float y) near)
    {
        it.frontLeftLeg = it.FarLeg("Front Left Leg", leg, far);
        it.frontRightLeg = it.Part(it.body.sceneObject, "Front Right Leg", leg, near, NearSide);
        return it;
    }

    static Transform FarLeg(this Animal it, string name, Sprite leg, (float x, float y) at)
    {
        var part = it.Part(it.body.sceneObject, name, leg, at, FarSide);
        part.Get<SpriteRenderer>().color = new(0.86f, 0.86f, 0.86f);
        return part;
    }

    /// <summary>Parts that it doesn't name rest; angles are anticlockwise.</summary>
    internal static Animal Pose(this Animal it, AnimalPose name, params Animal.Held[] parts)
    {
        it.poses.Add(
            new()
            {
                name = name,
                closesEyes = name == AnimalPose.Sleep,
                parts = [.. parts.Where(part => part.part != null)],
            }
        );
        return it;
    }

    internal static Animal Trick(this Animal it, AnimalPose pose, AudioClip sound, float seconds = 0.6f)
    {
        it.tricks.Add(
            new()
            {
                pose = pose,
                sound = sound,
                seconds = seconds,
            }
        );
        return it;
    }

    /// <summary>How four legs walk, run, leap and dangle.</summary>
    internal static Animal OnFourLegs(this Animal it, float opensMouth)
    {
        var (backRight, backLeft, frontRight, frontLeft) = (it.backRightLeg, it.backLeftLeg, it.frontRightLeg, it.frontLeftLeg);
        return it.Pose(
                AnimalPose.Walk,
                (backRight, -22),
                (backLeft, 20),
                (frontRight, 20),
                (frontLeft, -22),
                (it.head, -2, 0, -0.01f),
                (it.tail, 8)
            )
            .Pose(
                AnimalPose.Walk,
                (backRight, 20),
                (backLeft, -22),
                (frontRight, -22),
                (frontLeft, 20),
                (it.head, 2, 0, 0.01f),
                (it.tail, -8)
            )
            .Pose(
                AnimalPose.Run,
                (it.body, 5, 0, 0.08f),
                (backRight, -48),
                (backLeft, -36),
                (frontRight, 48),
                (frontLeft, 36),
                (it.tail, 24),
                (it.ears, 30)
            )
            .Pose(
                AnimalPose.Run,
                (it.body, -5, 0, 0.04f),
                (backRight, 38),
                (backLeft, 26),
                (frontRight, -36),
                (frontLeft, -24),
                (it.tail, -10),
                (it.ears, 15)
            )
            .Pose(
                AnimalPose.Jump,
                (it.body, 18, 0, 0.34f),
                (it.head, -10),
                (backRight, -50),
                (backLeft, -40),
                (frontRight, 52),
                (frontLeft, 38),
                (it.tail, 20),
                (it.ears, 25),
                (it.mouth, 0, 0, -opensMouth)
            )
            .Pose(
                AnimalPose.Drag,
                (it.body, 12, 0, 0.16f),
                (it.head, -14, 0, -0.02f),
                (backRight, -20),
                (backLeft, -4),
                (frontRight, -22),
                (frontLeft, -2),
                (it.tail, 70, 0, -0.04f),
                (it.ears, -20)
            );
    }

    internal static Animal Lives(this Animal it, float width, float height)
    {
        it.Pose(AnimalPose.Idle);
        it.Take(AnimalPose.Idle, seconds: 0);
        it.sceneObject.CanBeCarried(new(-width / 2, 0, width, height), it.Tap, it.Lift, it.Land, [AREA_PET_SITTING, AREA_PET_SLEEPING]);
        return it;
    }
}
