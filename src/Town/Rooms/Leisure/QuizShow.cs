using Drawn = Town.Art.Studio;

namespace Town;

/// <summary>The quiz of the television studio: two equal cards, and the wheel may be turned.</summary>
public static class QuizShow
{
    const float Field = 30;

    public static SortingGroup WheelScenery(SceneObject it)
    {
        var scenery = StudioShows.Scenery(it, WheelScenery, Drawn.WheelBack, Palette.SunLight);
        var score = ScoreBoard(it.Child("Score", (2.51f, 5.06f)));
        var spot = it.Child("Presents", (-5, 1.6f));
        var wheel = Wheel(it.Child("Wheel of fortune", (-3.45f, 2.58f)), out var lights);
        (wheel.scoreText, wheel.spawnerTarget) = (score, spot.transform);
        wheel.memoryGame = Cards(it.Child("Memory", (2.51f, 0.06f)), wheel);
        wheel.memoryGame.lights = lights;
        return scenery;
    }

    static TextRenderer ScoreBoard(SceneObject it)
    {
        it.Picture(Art.Toyshop.ScoreBoard, scale: 0.56f);
        return it.Child("Text", (0, -0.42f))
            .Add(
                new TextRenderer
                {
                    text = "0",
                    color = Palette.SunLight,
                    order = 1,
                    style = new() { size = 0.46f },
                }
            );
    }

    // ---- the wheel ----

    /// <summary>Stand, wheel and arrow; it stands on the wheel's middle.</summary>
    static Norbel4WheelOfFortune Wheel(SceneObject it, out SceneObject lights)
    {
        const float Rim = 1.68f,
            Tip = 1.58f;

        it.Picture(Drawn.FortuneStand, (0, -2.52f));
        var wheel = it.Child("Wheel");
        wheel.Picture(Drawn.FortuneWheel);
        var body = wheel.Add(
            new Body
            {
                gravityScale = 0,
                freezeX = true,
                freezeY = true,
                mass = 0.8f,
                angularDrag = 0.8f,
            }
        );
        wheel.Add(
            new ActionPhysics2D
            {
                target = wheel.transform,
                modules =
                [
                    new()
                    {
                        type = ActionPhysics2D.Module.Type.AddTorque,
                        mode = ForceMode.Impulse,
                        value1 = new(-8, 0),
                        value2 = new(-12, 0),
                    },
                ],
            }
        );
        (Sprite Picture, int Points)[] fields =
        [
            (Icons.Star, 50),
            (Icons.WrappedGift, 0),
            (Icons.Coin, 10),
            (Icons.Skunk, 0),
            (Icons.RedHeart, 20),
            (Icons.Coin, 10),
            (Icons.Star, 50),
            (Icons.WrappedGift, 0),
            (Icons.Coin, 10),
            (Icons.Skunk, 0),
            (Icons.GlowingStar, 100),
            (Icons.Coin, 10),
        ];
        for (int i = 0; i < fields.Length; i++)
        {
            var field = Part($"fortunepoint_{i + 1}", i * Field);
            field.Picture(fields[i].Picture, (0, 0.97f), 0.5f);
            field.Add(new PolygonCollider { isTrigger = true, points = Wedge() });
            if (fields[i].Points > 0)
                field.Add(new DataHolderInt { values = [fields[i].Points] });
            else
                field.Add(new DataHolderString { values = [fields[i].Picture == Icons.Skunk ? "bankrupt" : "gift"] });

            Part("fortunecircle", (i + 0.5f) * Field)
                .Add(
                    new CircleCollider
                    {
                        isTrigger = true,
                        radius = 0.07f,
                        offset = new(0, Rim),
                    }
                );
        }

        lights = it.Picture(Drawn.FortuneLights, name: "Lights").Shines().sceneObject;
        lights.SetActive(false);
        var face = it.Picture(Drawn.FortuneFace);
        var arrow = it.Picture(Drawn.FortuneArrow, (0, Tip));
        arrow.sceneObject.Child("Sounds");
        arrow.sceneObject.Layer = Layers.Traffic;
        arrow.sceneObject.Add(new CircleCollider { isTrigger = true, radius = 0.07f });
        var touch = it.Child("Touch").Tappable((3.4f, 3.4f)).IsPulled(Sfx.Wheel);
        touch.touched.Calls(face.Hops(0.06f).Execute);
        return arrow.sceneObject.Add(
            new Norbel4WheelOfFortune
            {
                clickable = touch,
                wheelRb = body,
                raycastLayer = 1 << Layers.Traffic,
                arrowPivot = arrow.transform,
                giftsGo = [Template.Of(WonTeddy).root, Template.Of(WonDrum).root, Template.Of(WonRocket).root, Template.Of(WonCake).root],
                rouletteSpin = Sfx.Tap,
                bankRupt = Sfx.Lose,
                winPoints = Sfx.Win,
            }
        );

        SceneObject Part(string name, float clockwise)
        {
            var part = wheel.Child(name);
            part.Layer = Layers.Traffic; // nothing else in the room meets it
            part.transform.localRotation = -clockwise;
            return part;
        }

        // Not quite as wide as it is drawn: the arrow can't point at two.
        static Vector2[] Wedge()
        {
            const float Half = 13.5f * MathF.PI / 180,
                Inner = 0.5f,
                Outer = 1.6f;
            var edge = new Vector2(MathF.Sin(Half), MathF.Cos(Half));
            return [edge * Inner, edge * Outer, new(0, Outer), new(-edge.X * Outer, edge.Y * Outer), new(-edge.X * Inner, edge.Y * Inner)];
        }
    }

    // ---- what can be won ----

    public static Draggable WonTeddy(SceneObject it) => Won(it.Draggable(Icons.TeddyBear, 0.8f, Drop.Clothes).Says(Sfx.Squeak));

    public static Draggable WonDrum(SceneObject it) => Won(it.Draggable(Icons.Drum, 0.8f, Drop.Wood).Says(Sfx.MiniDrum));

    public static Draggable WonRocket(SceneObject it) => Won(it.Draggable(Icons.Rocket, 0.8f, Drop.Metal).Says(Sfx.Rocket));

    public static Draggable WonCake(SceneObject it) => Won(it.Edible(Icons.BirthdayCake, 0.8f));

    /// <summary>Hangs in the air for a moment, and falls.</summary>
    static Draggable Won(Draggable present)
    {
        present.IsMadeAnew().sceneObject.Add(new EventDelayer()).After(0.4f, present.BeginFall);
        return present;
    }

    // ---- the cards ----

    static Norbel4MemoryGame Cards(SceneObject it, Norbel4WheelOfFortune wheel)
    {
        const int Across = 6;
        const float Left = -2.35f,
            Top = 3.38f,
            AcrossApart = 0.94f,
            DownApart = 1.08f;
        Sprite[] pictures =
        [
            Icons.Frog,
            Icons.Octopus,
            Icons.Strawberry,
            Icons.Rocket,
            Icons.Cactus,
            Icons.Cupcake,
            Icons.Crown,
            Icons.Duck,
            Icons.Rainbow,
        ];

        it.Child("Sounds");
        it.Picture(Drawn.CardBoard).Says(Sfx.Knock);
        var places = new List<Transform>();
        for (int i = 0; i < 2 * pictures.Length; i++)
            places.Add(it.Picture(Drawn.CardBack, (Left + i % Across * AcrossApart, Top - i / Across * DownApart)).transform);
        var cards = it.Child("Cards");
        for (int i = 0; i < 2 * pictures.Length; i++)
            Card(pictures[i / 2], places[i].localPosition);
        return it.Add(
            new Norbel4MemoryGame
            {
                frontViewTrans = cards.transform,
                backViewList = places,
                wheelOfFortune = wheel,
                perfectMatchSound = Sfx.Yes,
                wrongMatchSound = Sfx.No,
            }
        );

        void Card(Sprite picture, Vector3 at)
        {
            var front = cards.Picture(Drawn.CardFront, (at.X, at.Y));
            var shown = front.sceneObject.Picture(picture, (0, -0.29f), 0.62f);
            (shown.order, shown.enabled, front.enabled) = (1, false, false);
            shown.sceneObject.Add(new DataHolderString { values = [picture.source] });
            var match = front.sceneObject.Picture(Drawn.CardMatch);
            match.order = -1;
            match.sceneObject.SetActive(false);
            front.sceneObject.Add(new DataHolderBool { values = [false] }).ValueChanged.Calls(match.sceneObject.SetActive, true);
            front.Tappable((0.84f, 1)).TapsAtLast(Sfx.CardFlip);
        }
    }
}
