using System.Runtime.CompilerServices;
using Drawn = Town.Art.Character;

namespace Town;

/// <summary>Puts people together from the parts that all of them share: <c>it.Woman(Palette.Skin.Peach, Hair.Bob(Palette.Hair.Brown), Clothes.Trousers(Palette.Sun))</c>.</summary>
public static class Bodies
{
    public static Person Woman(this SceneObject it, Color skin, HairStyle hair, params Garment[] wears) =>
        it.Person(Builds.Woman, skin, hair, wears);

    public static Person Man(this SceneObject it, Color skin, HairStyle hair, params Garment[] wears) =>
        it.Person(Builds.Man, skin, hair, wears);

    public static Person TeenGirl(this SceneObject it, Color skin, HairStyle hair, params Garment[] wears) =>
        it.Person(Builds.TeenGirl, skin, hair, wears);

    public static Person TeenBoy(this SceneObject it, Color skin, HairStyle hair, params Garment[] wears) =>
        it.Person(Builds.TeenBoy, skin, hair, wears);

    public static Person Girl(this SceneObject it, Color skin, HairStyle hair, params Garment[] wears) =>
        it.Person(Builds.Girl, skin, hair, wears);

    public static Person Boy(this SceneObject it, Color skin, HairStyle hair, params Garment[] wears) =>
        it.Person(Builds.Boy, skin, hair, wears);

    public static Person Baby(this SceneObject it, Color skin, HairStyle hair, params Garment[] wears) =>
        it.Person(Builds.Baby, skin, hair, wears);

    static Person Person(this SceneObject it, Build build, Color skin, HairStyle hair, Garment[] wears)
    {
        var figure = it.Child("Look").Figure(build, skin, hair);
        foreach (var garment in wears)
            figure.Wear(garment);
        figure.rightArm.hand.sceneObject.Grip(CHARACTER_HAND_RIGHT).Get<SortingGroup>().order = Front.Held;
        figure.leftArm.hand.sceneObject.Grip(CHARACTER_HAND_LEFT).Get<SortingGroup>().order = Front.Held;
        var person = it.Add(new Person { figure = figure });
        it.Add(new DataHolderString { values = [it.name] });
        person.laugh = new()
        {
            emotion = CharacterEmotionType.Laugh,
            rightArm = ArmPose.Cheer,
            leftArm = ArmPose.Cheer,
            hop = 0.12f,
        };
        person.habit = new() { rightArm = ArmPose.Wave, wagging = 18 };
        person.touched = it.CanBeCarried(
            figure.box,
            person.Tap,
            person.Lift,
            person.Land,
            build.age == CharacterAge.Baby ? FitsBaby : Fits
        );
        return person;
    }

    static SocketTag[] Fits =>
        [
            AREA_CHARACTER_STANDING,
            AREA_CHARACTER_SITTING,
            AREA_CHARACTER_SLEEPING,
            AREA_CHARACTER_LAYING_DOWN,
            AREA_CHARACTER_SITTING_ON_TOILET,
        ];

    /// <summary>Whoever is grown up can carry a baby.</summary>
    static SocketTag[] FitsBaby =>
        [.. Fits, AREA_CHARACTER_SITTING_BABY, AREA_CHARACTER_SLEEPING_BABY, CHARACTER_HAND_LEFT, CHARACTER_HAND_RIGHT];

    /// <summary>A body that stands there and breathes, and nothing more: nobody can take hold of it.</summary>
    public static Figure Figure(this SceneObject it, Build build, Color skin, HairStyle hair)
    {
        var figure = it.Child("Figure").Add(new Figure { build = build, hairStyle = hair });
        figure.face = Head(figure, skin);
        figure.body = figure.sceneObject.Child("Body").transform;
        var torso = Skin(figure.body.sceneObject.Child("Torso"), Drawn.Torso, Front.Torso, skin).sceneObject;
        torso.transform.localScale = new(build.torsoSize, 1);
        figure.torsoOutfit = torso.Child("Torso Outfit").transform;
        figure.torsoUnderwear.Add(Underwear(torso, Drawn.UnderwearTorso, "Torso Underwear"));
        figure.pelvisUnderwear.Add(Underwear(torso, Drawn.UnderwearPelvis, "Pelvis Underwear"));
        figure.neck = figure.body.sceneObject.Child("Neck Socket", at: (0, build.neck)).transform;
        figure.neck.localScale = new(build.torsoSize.X, build.torsoSize.X, 1);
        figure.rightArm = Arm(figure, skin, "Right", -1);
        figure.leftArm = Arm(figure, skin, "Left", 1);
        figure.rightLeg = Leg(figure, skin, "Right", -1);
        figure.leftLeg = Leg(figure, skin, "Left", 1);
        figure.state = CharacterState.Standing;
        return figure;
    }

    /// <summary>Somebody who is only to be seen, behind a window or on a stage. The figure can sit, wave and change clothes.</summary>
    public static Figure Figure(
        this SceneObject on,
        Func<SceneObject, Person> who,
        (float x, float y) at,
        float scale = 1,
        [CallerFilePath] string file = "",
        [CallerLineNumber] int line = 0
    ) => on.Child(Template.Of(who).name, at, file: file, line: line).CopyOf(((Person)Template.Of(who).main).figure, scale);

    /// <summary>Only the head, with the chin at the place: it looks out of a window, or back at whoever looks at its photo.</summary>
    public static Face Head(
        this SceneObject on,
        Func<SceneObject, Person> who,
        (float x, float y) at,
        float scale = 1,
        [CallerFilePath] string file = "",
        [CallerLineNumber] int line = 0
    )
    {
        var face = on.Child(Template.Of(who).name, at, file: file, line: line).CopyOf(((Person)Template.Of(who).main).figure.face, scale);
        face.MoveY(0);
        return face;
    }

    static T CopyOf<T>(this SceneObject on, T part, float scale)
        where T : Component
    {
        var (copy, same) = part.sceneObject.CopyApart(part, skip: static thing => thing.Has<Socket>());
        copy.transform.SetParent(on.transform, keepPlace: false);
        on.transform.localScale = new(scale, scale, 1);
        on.Add(new SortingGroup());
        return same;
    }

    static SpriteRenderer Skin(SceneObject on, Sprite sprite, int order, Color skin) =>
        on.Add(
            new SpriteRenderer
            {
                sprite = sprite,
                order = order,
                color = skin,
            }
        );

    static SpriteRenderer Underwear(SceneObject on, Sprite sprite, string name)
    {
        var drawing = on.Add(new SpriteRenderer { sprite = sprite, order = on.Get<SpriteRenderer>().order + 1 });
        drawing.name = name;
        return drawing;
    }

    static Arm Arm(Figure figure, Color skin, string name, int side)
    {
        var build = figure.build;
        var arm = figure.body.sceneObject.Child($"Arm {name}", at: (side * build.shoulder.X, build.shoulder.Y));
        arm.transform.localScale = new(side * build.armSize, build.armSize, 1);
        var upper = Skin(arm, Drawn.ArmUpper.Stretched(build.upperArmLength), Front.UpperHalf, skin);
        var sleeve = arm.Child($"Arm {name} Outfit");
        sleeve.transform.localScale = new(1, build.upperArmLength, 1);
        var forearm = arm.Child($"Arm {name} Lower", at: (0, -0.34f * build.upperArmLength));
        Skin(forearm, Drawn.ArmLower, Front.LowerHalf, skin);
        var hand = arm.Child($"Hand {name} Socket");
        hand.transform.localScale = new(side / build.armSize, 1 / build.armSize, 1);

        var bends = arm.Add(
            new Arm
            {
                sleeve = sleeve.transform,
                forearm = forearm.transform,
                hand = hand.transform,
                layers = arm.Add(new SortingGroup()),
            }
        );
        bends.pose = ArmPose.Rest;
        return bends;
    }

    static Leg Leg(Figure figure, Color skin, string name, int side)
    {
        var (build, leg) = (figure.build, figure.body.sceneObject.Child($"Leg {name}"));
        leg.transform.localScale = new(side * build.legSize, build.legSize, 1);
        var thigh = Skin(leg, Drawn.LegUpper.Stretched(build.thighLength), Front.UpperHalf, skin);
        var underwear = Underwear(leg, Drawn.UnderwearLeg.Stretched(build.thighLength), "Underwear");
        var shin = Skin(leg.Child($"Leg {name} Lower"), Drawn.LegLower, Front.LowerHalf, skin);
        figure.pelvisUnderwear.Add(underwear);
        figure.twoLooks.AddRange([
            new()
            {
                drawing = thigh,
                standing = thigh.sprite,
                sitting = Drawn.KneeSit,
            },
            new()
            {
                drawing = underwear,
                standing = underwear.sprite,
                sitting = Drawn.UnderwearLegSit,
            },
            new()
            {
                drawing = shin,
                standing = shin.sprite,
                sitting = shin.sprite.BelowKnee(),
            },
        ]);
        return leg.Add(
            new Leg
            {
                trousers = leg.Child($"Leg {name} Outfit").transform,
                shin = shin.transform,
                layers = leg.Add(new SortingGroup()),
            }
        );
    }

    static Face Head(Figure figure, Color skin)
    {
        var (build, hair) = (figure.build, figure.hairStyle);
        var color = hair?.color ?? Palette.Hair.Brown;
        var head = figure.sceneObject.Child("Head", at: (0, build.neck));
        head.transform.localScale = new(build.headSize, build.headSize, 1);
        var own = Skin(head, Drawn.Head, Front.Head, skin);

        var face = head.Child("Face", at: (0.04f, 0));
        Feature(Drawn.Cheeks);
        Feature(Drawn.Nose).color = skin;
        own.color = skin;
        var eyes = Feature(Drawn.EyesOpen);
        var lashes = build.gender == CharacterGender.Female ? Feature(Drawn.Eyelashes) : null;
        var (inner, outer, tears) = (Feature(null), Feature(null), Feature(Drawn.Tears));
        outer.color = Palette.Face.Mouth;
        var brows = face.Child("Eyebrows").Add(new SpriteRenderer { order = Front.Brows, color = Darker(color, 0.8f) });

        figure.backHair = Lock("Hair Back", hair?.back, Front.BackHair, Darker(color, 0.85f));
        figure.hair = Lock("Hair", hair?.front, Front.Hair, color);
        figure.hairShine = Lock("Hair Shine", Drawn.HairShine, Front.HairShine, Color.Lerp(color, Color.White, 0.22f));
        figure.hairShine.enabled = hair is { isMatt: false };
        if (hair?.beard.OrNull() is { } beard)
            Lock("Beard", beard, Front.Beard, color);

        return head.Add(
            new Face
            {
                drawings = Faces,
                features = face.transform,
                eyes = eyes,
                lashes = lashes,
                brows = brows,
                mouthInner = inner,
                mouthOuter = outer,
                tears = tears,
                emotion = CharacterEmotionType.Smile,
            }
        );

        SpriteRenderer Feature(Sprite sprite) => face.Add(new SpriteRenderer { sprite = sprite, order = Front.Face });
        SpriteRenderer Lock(string name, Sprite sprite, int order, Color color) =>
            head.Child(name)
                .Add(
                    new SpriteRenderer
                    {
                        sprite = sprite,
                        order = order,
                        color = color,
                    }
                );
    }

    static Color Darker(Color color, float by) => new(color.R * by, color.G * by, color.B * by);

    static readonly FaceDrawings Faces = new()
    {
        eyesOpen = Drawn.EyesOpen,
        eyesClosed = Drawn.EyesClosed,
        emotions =
        [
            new()
            {
                eyes = Drawn.EyesLaugh,
                brows = Drawn.BrowsRaised,
                mouthInner = Drawn.MouthLaugh,
                mouthOuter = Drawn.MouthLaughOuter,
            },
            new()
            {
                eyes = Drawn.EyesOpen,
                brows = Drawn.BrowsNormal,
                mouthOuter = Drawn.MouthSmileOuter,
            },
            new()
            {
                eyes = Drawn.EyesOpen,
                brows = Drawn.BrowsNormal,
                mouthOuter = Drawn.MouthNormalOuter,
            },
            new()
            {
                eyes = Drawn.EyesOpen,
                brows = Drawn.BrowsRaised,
                mouthInner = Drawn.MouthWonder,
                mouthOuter = Drawn.MouthWonderOuter,
            },
            new()
            {
                eyes = Drawn.EyesOpen,
                brows = Drawn.BrowsAngry,
                mouthOuter = Drawn.MouthAngryOuter,
            },
            new()
            {
                eyes = Drawn.EyesClosed,
                brows = Drawn.BrowsSad,
                mouthInner = Drawn.MouthCry,
                mouthOuter = Drawn.MouthCryOuter,
                cries = true,
            },
        ],
    };
}
