namespace Town;

/// <summary>The lion in the dentist's game, its teeth, and the tools.</summary>
public static class DentistGameThings
{
    /// <summary>From the middle of a crown to the tooth's root.</summary>
    const float Upper = 0.66f,
        Lower = -0.6f;

    // ---- the lion ----

    /// <summary>The lion, with his mouth wide open.</summary>
    public static SpriteRenderer Lion(SceneObject it)
    {
        const float Lip = -1.9f;

        var lion = it.Picture(Art.Clinic.Lion);
        var tongue = it.Child("Tongue", (0, Lip)); // it stretches upwards from there
        tongue.Picture(Art.Clinic.LionTongue, (0, -Lip));
        lion.Tappable().WhenTapped(tongue.StretchesBriefly((0.1f, 0.1f), 0.5f), it.Plays(Sfx.Giggle.Up(-9)));
        tongue.Tappable().WhenTapped(tongue.StretchesBriefly((0, 0.2f), 0.6f), it.Plays(Sfx.Lion.Up(5)));
        it.Child("Nose", (0, 3)).Tappable((1.6f, 1)).WhenTapped(tongue.StretchesBriefly((0.1f, 0.3f), 0.4f), it.Plays(Sfx.Sneeze.Up(-3)));
        return lion;
    }

    /// <summary>What is before the teeth.</summary>
    /// <returns>Lets it be happy for a moment.</returns>
    public static ActionSpriteTint Face(SceneObject it)
    {
        const float Soon = 0.05f,
            Long = 1.6f;

        it.Picture(Art.Clinic.LionGums);
        var afraid = it.Picture(Art.Clinic.LionEyes).Glows(Color.Clear, Soon, stays: Long);
        var happy = it.Picture(Art.Clinic.LionEyesHappy, tint: Color.Clear).Glows(Color.White, Soon, stays: Long);
        happy.tint.ExecuteStarted.Calls(afraid.Execute);
        happy.tint.ExecuteStarted.Calls(it.Plays(Sfx.Yes).Execute);
        it.Picture(Art.Clinic.LionPaw, (-3.6f, -2.64f));
        it.Picture(Art.Clinic.LionPaw, (3.6f, -2.64f), mirror: true);
        it.Picture(Icons.TeddyBear, (3.7f, -1.9f), 1.3f, turn: -8).Says(Sfx.Squeak);
        return happy;
    }

    // ---- its teeth ----

    /// <summary>Two rows, from left to right. Every visit begins a new game.</summary>
    public static MiniGame Mouth(SceneObject it)
    {
        var game = it.Add(new MiniGame());
        foreach (
            var (x, y, length) in (ReadOnlySpan<(float, float, float)>)
                [
                    (2.74f, 4.23f, 1),
                    (3.54f, 4.45f, 1.14f),
                    (4.36f, 4.55f, 1),
                    (5.19f, 4.59f, 1),
                    (6.01f, 4.59f, 1),
                    (6.84f, 4.55f, 1),
                    (7.66f, 4.45f, 1.14f),
                    (8.46f, 4.23f, 1),
                ]
        )
            game.Grows(Art.Clinic.ToothTop, x, y, Upper, length);
        foreach (
            var (x, y, length) in (ReadOnlySpan<(float, float, float)>)
                [
                    (3.04f, 1.41f, 1),
                    (3.7f, 1.12f, 1.14f),
                    (4.45f, 0.94f, 1),
                    (5.22f, 0.87f, 1),
                    (5.98f, 0.87f, 1),
                    (6.75f, 0.94f, 1),
                    (7.5f, 1.12f, 1.14f),
                    (8.16f, 1.41f, 1),
                ]
        )
            game.Grows(Art.Clinic.ToothBottom, x, y, Lower, length);
        // The brush looks up at the upper teeth.
        it.Child("Upper jaw", (5.6f, 3.9f)).IsMarked("ToothBrushDown", new BoxCollider { isTrigger = true, size = new(7, 1.6f) });
        it.Child("Lower jaw", (5.6f, 1.4f)).IsMarked("ToothBrushUp", new BoxCollider { isTrigger = true, size = new(6.6f, 1.5f) });
        it.Add(new LifecycleEvents { waitAFrameAfterOnEnable = true }).onEnable.Calls(game.Reset);
        return game;
    }

    /// <summary>A tooth stands around the middle of its crown: there the tools work.</summary>
    static void Grows(this MiniGame game, Sprite picture, float x, float y, float root, float length)
    {
        var it = game.sceneObject.Child($"Tooth {game.transform.childCount + 1}", (x, y - root));
        var crown = it.Picture(picture, (0, root));
        crown.transform.localScale = new(1, length, 1);

        var mud = it.Child("Mud");
        mud.Mud(Art.Clinic.ToothMud1, (-0.08f, 0.22f));
        mud.Mud(Art.Clinic.ToothMud2, (0.12f, -0.04f));
        mud.Mud(Art.Clinic.ToothMud3, (-0.1f, -0.24f));

        var hole = it.Picture(Art.Clinic.ToothHole);
        hole.sceneObject.Add(new CircleCollider { isTrigger = true, radius = 0.2f });
        hole.sceneObject.Effect(Effects.Crumbs, loop: true);
        hole.LoopsUnsaved(Sfx.Drill);
        hole.sceneObject.Add(new ToothHole());

        var shine = it.Picture(Art.Clinic.ToothShine, (0.2f, 0.2f), 0.9f, tint: Color.Clear).Glows(Color.White, 0.1f, stays: 0.8f);
        shine.tint.ExecuteStarted.Calls(it.Plays(Sfx.Sparkle).Execute);
        var tooth = it.Add(
            new Tooth
            {
                miniGame = game,
                selfKeyTag = it.IsMarked("WhiteToothTag", new BoxCollider { isTrigger = true, size = new(0.7f, 1) }),
                toothSpriteTint = crown.TintsUnsaved(Color.White, 0),
                toothHole = hole.sceneObject,
                toothMud = mud,
                whiteTag = new() { name = "WhiteToothTag" },
                yellowTag = new() { name = "YellowToothTag" },
                blackTag = new() { name = "BlackToothTag" },
            }
        );
        it.Add(
            new BrushedTooth
            {
                tooth = tooth,
                foam = it.Emits(Effects.Bubbles, loop: true),
                brushing = it.LoopsUnsaved(Sfx.BrushTeeth),
                shine = shine,
            }
        );
    }

    static void Mud(this SceneObject on, Sprite picture, (float x, float y) at)
    {
        var it = on.Picture(picture, at).sceneObject;
        it.Add(new CircleCollider { isTrigger = true, radius = 0.16f });
        it.Effect(Effects.Crumbs, loop: true);
        it.LoopsUnsaved(Sfx.Wiping);
        it.Add(new MudPart());
    }

    /// <summary>Teeth and tools know each other by such marks.</summary>
    static DataHolderKeyTag IsMarked(this SceneObject it, string mark, Collider where)
    {
        it.Add(where);
        return it.IsMarked(new KeyTag { name = mark });
    }

    // ---- the score ----

    /// <summary>A sad tooth on its way to the star.</summary>
    public static ActionTransformCurves Score(SceneObject it)
    {
        var tooth = it.Add(new SpriteRenderer { sprite = Art.Clinic.ScoreTooth0 });
        it.Add(new DataHolderSprite { values = [Art.Clinic.ScoreTooth0, Art.Clinic.ScoreTooth1, Art.Clinic.ScoreTooth2] });
        it.Add(new ActionParticleSystemControl { target = it.Put(Effects.Confetti, (0, 0.4f)).transform, property = new(0) });
        return it.MovesUnsaved(default, 0.6f);
    }

    /// <summary>Rises from below when a tooth is pulled, and takes it away.</summary>
    public static ActionTransformCurves Dish(SceneObject it)
    {
        const float Below = -1.6f;

        var dish = it.Child("Sliding", (0, Below));
        var state = dish.Add(new DataHolderBool { values = [false] });
        dish.Shadow(1.4f);
        dish.Picture(Art.Clinic.ToothDish);
        var tooth = dish.Picture(Art.Clinic.ToolForcepsTooth, (-0.25f, 0.72f), turn: 20).sceneObject;
        dish.Picture(Art.Clinic.ToothDishFront);
        dish.IsMarked(
            "BlackToothHolder",
            new BoxCollider
            {
                isTrigger = true,
                size = new(1.7f, 1.4f),
                offset = new(0, 0.7f),
            }
        );
        tooth.SetActive(false);

        var rises = dish.MovesUnsaved((0, -Below));
        rises.property.outDelay = 2; // the tooth is seen in it first, and the cheers for the last one
        rises.curves.ExecuteStarted.Calls(state.SetValue, true, 0, true);
        rises.curves.ExecuteStarted.Calls(tooth.SetActive, false);
        rises.curves.RevertStarted.Calls(tooth.SetActive, true);
        rises.curves.RevertStarted.Calls(it.Plays(Sfx.Clink).Execute);
        rises.curves.RevertEnded.Calls(state.SetValue, false, 0, true);
        return rises;
    }

    // ---- the tools ----

    /// <summary>A brush that cleans yellow teeth.</summary>
    public static ToothBrush Brush(SceneObject it)
    {
        it.Picture(Art.Clinic.ToolBrush);
        var head = it.Picture(Art.Clinic.ToolBrushBristles, (0, -1.96f)).sceneObject;
        return it.Tip((0.04f, -1.9f), 0.3f)
            .Add(new ToothBrush { clickable = it.Get<Clickable>(), rotationTransformCurves = head.TurnsUnsaved(0, 0.2f) });
    }

    /// <summary>Scrapes mud off teeth.</summary>
    public static SpriteRenderer Scraper(SceneObject it)
    {
        var scraper = it.Picture(Art.Clinic.ToolScraper);
        it.Tip((0.12f, -2.16f), 0.26f, "CleanerTool");
        return scraper;
    }

    /// <summary>A woodpecker, for holes. Its beak turns while it is held.</summary>
    public static SpriteRenderer Drill(SceneObject it)
    {
        var bit = it.Picture(Art.Clinic.ToolDrillBit, (0, -1.78f));
        var drill = it.Picture(Art.Clinic.ToolDrill);
        it.Tip((0, -2.2f), 0.16f, "DrillTool");
        var turns = bit.Revolves(0.3f);
        var held = it.Get<Clickable>();
        held.pointerDown.Calls(turns.Execute);
        held.pointerUp.Calls(turns.Revert);
        return drill;
    }

    /// <summary>A crab's claw, for black teeth.</summary>
    public static Forceps Pliers(SceneObject it)
    {
        var jaw = it.Picture(Art.Clinic.ToolForcepsJaw, (0, -1.32f));
        var tooth = it.Picture(Art.Clinic.ToolForcepsTooth, (0.04f, -1.86f)).sceneObject;
        it.Picture(Art.Clinic.ToolForceps);
        var tip = it.Tip((0.04f, -1.9f), 1.5f);
        tooth.SetActive(false);
        return tip.Add(
            new Forceps
            {
                detectorCollider = tip.Get<CircleCollider>(),
                secondPiece = jaw.transform,
                fakeTooth = tooth,
                pullTooth = it.Plays(Sfx.Pop),
            }
        );
    }

    /// <summary>The end that works. The whole tool can be taken anywhere.</summary>
    static SceneObject Tip(this SceneObject it, (float x, float y) at, float radius, string mark = null)
    {
        it.Tappable().clickSound = Sfx.PickUp;
        var tip = it.Child("Tip", at);
        it.Add(new HangsBack { tip = tip.transform });
        tip.Add(new Body { type = BodyType.Kinematic });
        var area = new CircleCollider { isTrigger = true, radius = radius };
        if (mark is null)
            tip.Add(area);
        else
            tip.IsMarked(mark, area);
        return tip;
    }
}

/// <summary>Foams for as long as a tooth is brushed, and shines when that has helped.</summary>
public sealed class BrushedTooth : Component
{
    [Needed]
    public Tooth tooth;

    [Needed]
    public ParticleSystemEntity foam;

    [Needed]
    public ActionBase brushing,
        shine;

    bool isBrushed;

    protected override void Update()
    {
        if (tooth.onTimer == isBrushed)
            return;
        isBrushed = tooth.onTimer;
        if (isBrushed)
        {
            foam.Play();
            brushing.Execute();
            return;
        }
        foam.Stop();
        brushing.Revert();
        if (tooth.selfKeyTag.GetValue(0) == tooth.whiteTag)
            shine.Execute();
    }
}
