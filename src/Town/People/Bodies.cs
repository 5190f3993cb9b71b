using Drawn = Town.Art.Character;

namespace Town;

/// <summary>Puts people together from the parts that all of them share: <c>it.Woman(Palette.Skin.Peach, Hair.Bob(Palette.Hair.Brown), Clothes.Trousers(Palette.Sun))</c>.</summary>
public static class Bodies
{
    public static Person Woman(this SceneObject it, Color skin, HairStyle hair, params Garment[] wears) => it.Person(Builds.Woman, skin, hair, wears);
    public static Person Man(this SceneObject it, Color skin, HairStyle hair, params Garment[] wears) => it.Person(Builds.Man, skin, hair, wears);
    public static Person TeenGirl(this SceneObject it, Color skin, HairStyle hair, params Garment[] wears) => it.Person(Builds.TeenGirl, skin, hair, wears);
    public static Person TeenBoy(this SceneObject it, Color skin, HairStyle hair, params Garment[] wears) => it.Person(Builds.TeenBoy, skin, hair, wears);
    public static Person Girl(this SceneObject it, Color skin, HairStyle hair, params Garment[] wears) => it.Person(Builds.Girl, skin, hair, wears);
    public static Person Boy(this SceneObject it, Color skin, HairStyle hair, params Garment[] wears) => it.Person(Builds.Boy, skin, hair, wears);
    public static Person Baby(this SceneObject it, Color skin, HairStyle hair, params Garment[] wears) => it.Person(Builds.Baby, skin, hair, wears);

    static Person Person(this SceneObject it, Build build, Color skin, HairStyle hair, Garment[] wears)
    {
        var figure = it.Figure(build, skin, hair);
        foreach (var garment in wears)
            figure.Wear(garment);
        var person = it.Add(new Person { figure = figure });
        person.laugh = new() { emotion = CharacterEmotionType.Laugh, rightArm = ArmPose.Cheer, leftArm = ArmPose.Cheer, hop = 0.12f };
        person.habit = new() { rightArm = ArmPose.Wave, wagging = 18 };
        person.touched = it.CanBeCarried(figure.box, person.Tap, person.Lift, person.Land, build.age == CharacterAge.Baby ? FitsBaby : Fits);
        return person;
    }

    static SocketTag[] Fits =>
    [
        SocketTagValues.AREA_CHARACTER_STANDING, SocketTagValues.AREA_CHARACTER_SITTING, SocketTagValues.AREA_CHARACTER_SLEEPING,
        SocketTagValues.AREA_CHARACTER_LAYING_DOWN, SocketTagValues.AREA_CHARACTER_SITTING_ON_TOILET,
    ];

    /// <summary>Whoever is grown up can carry a baby.</summary>
    static SocketTag[] FitsBaby =>
    [
        .. Fits, SocketTagValues.AREA_CHARACTER_SITTING_BABY, SocketTagValues.AREA_CHARACTER_SLEEPING_BABY,
        SocketTagValues.CHARACTER_HAND_LEFT, SocketTagValues.CHARACTER_HAND_RIGHT,
    ];

    /// <summary>The voice is this much faster, and higher.</summary>
    public static Person Voice(this Person it, float pitch)
    {
        it.voicePitch = pitch;
        return it;
    }

    /// <summary>How the arms are when nothing happens.</summary>
    public static Person Arms(this Person it, ArmPose right, ArmPose left)
    {
        it.figure.rightArm.pose = right;
        it.figure.leftArm.pose = left;
        return it;
    }

    /// <summary>What every second tap shows. Without a sound the voice tells the mood. Things in hand are seen only then.</summary>
    public static Person Habit(this Person it, AudioClip sound, CharacterEmotionType emotion = CharacterEmotionType.Smile,
        ArmPose? right = null, ArmPose? left = null, Sprite inRight = null, Sprite inLeft = null, float size = 0.6f, float wagging = 0, bool isAsleep = false)
    {
        it.habit = new() { sound = sound, emotion = emotion, rightArm = right, leftArm = left, wagging = wagging, closesEyes = isAsleep };
        it.habit.props = [.. new[] { Prop(it.figure.rightArm, inRight), Prop(it.figure.leftArm, inLeft) }.Where(prop => prop is not null)];
        return it;

        SpriteRenderer Prop(Arm arm, Sprite sprite)
        {
            if (sprite is null)
                return null;
            // The palm holds its middle.
            var prop = arm.hand.sceneObject.Picture(sprite, at: (0, sprite.box.Height * size / -2), scale: size, name: "Prop");
            prop.order = Front.Held;
            prop.enabled = false;
            return prop;
        }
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

    /// <summary>A body that stands there and breathes, and nothing more: nobody can take hold of it.</summary>
    public static Figure Figure(this SceneObject it, Build build, Color skin, HairStyle hair)
    {
        var root = it.Child("Figure");
        var head = Head(root, build, skin, hair, out var front, out var back, out var shine);
        var body = root.Child("Body");
        var torso = Skin(body.Child("Torso"), Drawn.Torso, Front.Torso, skin).sceneObject;
        torso.transform.localScale = new(build.torsoSize, 1);
        SpriteRenderer shirt = Underwear(torso, Drawn.UnderwearTorso, "Torso Underwear"), pants = Underwear(torso, Drawn.UnderwearPelvis, "Pelvis Underwear");
        var neck = body.Child("Neck Socket", at: (0, build.neck));
        neck.transform.localScale = new(build.torsoSize.X, build.torsoSize.X, 1);

        var figure = root.Add(new Figure
        {
            build = build, face = head, body = body.transform, torsoOutfit = torso.Child("Torso Outfit").transform, neck = neck.transform,
            hairStyle = hair, hair = front, backHair = back, hairShine = shine,
            rightArm = Arm(body, build, skin, "Right", -1), leftArm = Arm(body, build, skin, "Left", 1),
        });
        figure.rightLeg = Leg(body, figure, skin, "Right", -1, out var rightPants);
        figure.leftLeg = Leg(body, figure, skin, "Left", 1, out var leftPants);
        figure.torsoUnderwear = [shirt];
        figure.pelvisUnderwear = [pants, rightPants, leftPants];
        figure.state = CharacterState.Standing;
        return figure;
    }

    static SpriteRenderer Skin(SceneObject on, Sprite sprite, int order, Color skin) => on.Add(new SpriteRenderer { sprite = sprite, order = order, color = skin });

    static SpriteRenderer Underwear(SceneObject on, Sprite sprite, string name)
    {
        var drawing = on.Add(new SpriteRenderer { sprite = sprite, order = on.Get<SpriteRenderer>().order + 1 });
        drawing.name = name;
        return drawing;
    }

    static Arm Arm(SceneObject body, Build build, Color skin, string name, int side)
    {
        var arm = body.Child($"Arm {name}", at: (side * build.shoulder.X, build.shoulder.Y));
        arm.transform.localScale = new(side * build.armSize, build.armSize, 1);
        var upper = Skin(arm, Drawn.ArmUpper.Stretched(build.upperArmLength), Front.UpperHalf, skin);
        var sleeve = arm.Child($"Arm {name} Outfit");
        sleeve.transform.localScale = new(1, build.upperArmLength, 1);
        var forearm = arm.Child($"Arm {name} Lower", at: (0, -0.34f * build.upperArmLength));
        upper.paints = [Skin(forearm, Drawn.ArmLower, Front.LowerHalf, skin)];
        var hand = arm.Child($"Hand {name} Socket");
        hand.transform.localScale = new(side / build.armSize, 1 / build.armSize, 1);
        hand.Add(new SaveableParent());

        var bends = arm.Add(new Arm { sleeve = sleeve.transform, forearm = forearm.transform, hand = hand.transform, layers = arm.Add(new SortingGroup()) });
        bends.pose = ArmPose.Rest;
        return bends;
    }

    static Leg Leg(SceneObject body, Figure figure, Color skin, string name, int side, out SpriteRenderer underwear)
    {
        var (build, leg) = (figure.build, body.Child($"Leg {name}"));
        leg.transform.localScale = new(side * build.legSize, build.legSize, 1);
        var thigh = Skin(leg, Drawn.LegUpper.Stretched(build.thighLength), Front.UpperHalf, skin);
        underwear = Underwear(leg, Drawn.UnderwearLeg.Stretched(build.thighLength), "Underwear");
        figure.twoLooks.Add(new() { drawing = thigh, standing = thigh.sprite, sitting = Drawn.KneeSit });
        figure.twoLooks.Add(new() { drawing = underwear, standing = underwear.sprite, sitting = Drawn.UnderwearLegSit });
        var shin = leg.Child($"Leg {name} Lower");
        var calf = Skin(shin, Drawn.LegLower, Front.LowerHalf, skin);
        thigh.paints = [calf];
        figure.twoLooks.Add(new() { drawing = calf, standing = calf.sprite, sitting = calf.sprite.BelowKnee() });
        return leg.Add(new Leg { trousers = leg.Child($"Leg {name} Outfit").transform, shin = shin.transform, layers = leg.Add(new SortingGroup()) });
    }

    static Face Head(SceneObject figure, Build build, Color skin, HairStyle hair, out SpriteRenderer front, out SpriteRenderer back, out SpriteRenderer shine)
    {
        var color = hair?.color ?? Palette.Hair.Brown;
        var head = figure.Child("Head", at: (0, build.neck));
        head.transform.localScale = new(build.headSize, build.headSize, 1);
        var own = Skin(head, Drawn.Head, Front.Head, skin);

        var face = head.Child("Face", at: (0.04f, 0));
        Feature(Drawn.Cheeks);
        own.paints = [Feature(Drawn.Nose)];
        own.color = skin;
        var eyes = Feature(Drawn.EyesOpen);
        var lashes = build.gender == CharacterGender.Female ? Feature(Drawn.Eyelashes) : null;
        var (inner, outer, tears) = (Feature(null), Feature(null), Feature(Drawn.Tears));
        outer.color = Palette.Face.Mouth;
        var brows = face.Child("Eyebrows").Add(new SpriteRenderer { order = Front.Brows, color = Darker(color, 0.8f) });

        back = Lock("Hair Back", hair?.back, Front.BackHair, Darker(color, 0.85f));
        front = Lock("Hair", hair?.front, Front.Hair, color);
        shine = Lock("Hair Shine", Drawn.HairShine, Front.HairShine, Color.Lerp(color, Color.White, 0.22f));
        shine.enabled = hair is { isMatt: false };
        if (hair?.beard is { } beard)
            Lock("Beard", beard, Front.Beard, color);

        return head.Add(new Face
        {
            drawings = Faces, features = face.transform, eyes = eyes, lashes = lashes, brows = brows, mouthInner = inner, mouthOuter = outer, tears = tears,
            emotion = CharacterEmotionType.Smile,
        });

        SpriteRenderer Feature(Sprite sprite) => face.Add(new SpriteRenderer { sprite = sprite, order = Front.Face });
        SpriteRenderer Lock(string name, Sprite sprite, int order, Color color) => head.Child(name).Add(new SpriteRenderer { sprite = sprite, order = order, color = color });
    }

    static Color Darker(Color color, float by) => new(color.R * by, color.G * by, color.B * by);

    static readonly FaceDrawings Faces = new()
    {
        eyesOpen = Drawn.EyesOpen, eyesClosed = Drawn.EyesClosed,
        emotions =
        [
            new() { eyes = Drawn.EyesLaugh, brows = Drawn.BrowsRaised, mouthInner = Drawn.MouthLaugh, mouthOuter = Drawn.MouthLaughOuter },
            new() { eyes = Drawn.EyesOpen, brows = Drawn.BrowsNormal, mouthOuter = Drawn.MouthSmileOuter },
            new() { eyes = Drawn.EyesOpen, brows = Drawn.BrowsNormal, mouthOuter = Drawn.MouthNormalOuter },
            new() { eyes = Drawn.EyesOpen, brows = Drawn.BrowsRaised, mouthInner = Drawn.MouthWonder, mouthOuter = Drawn.MouthWonderOuter },
            new() { eyes = Drawn.EyesOpen, brows = Drawn.BrowsAngry, mouthOuter = Drawn.MouthAngryOuter },
            new() { eyes = Drawn.EyesClosed, brows = Drawn.BrowsSad, mouthInner = Drawn.MouthCry, mouthOuter = Drawn.MouthCryOuter, cries = true },
        ],
    };
}
