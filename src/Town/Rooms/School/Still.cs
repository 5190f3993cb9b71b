using Drawn = Town.Art.Science;

namespace Town;

/// <summary>The distilling apparatus, and the test tubes that it is fed from.</summary>
public static class Still
{
    static SocketTag Funnel => new() { name = nameof(Funnel) };
    static SocketTag TubeRack => new() { name = nameof(TubeRack) };

    // ---- the substances ----

    public static Draggable PinkTube(SceneObject it) => it.Tube(nameof(PinkTube), Palette.Pink);

    public static Draggable AzureTube(SceneObject it) => it.Tube(nameof(AzureTube), Palette.Azure);

    public static Draggable LimeTube(SceneObject it) => it.Tube(nameof(LimeTube), Palette.Lime);

    public static Draggable YellowTube(SceneObject it) => it.Tube(nameof(YellowTube), Palette.Yellow);

    public static Draggable OrangeTube(SceneObject it) => it.Tube(nameof(OrangeTube), Palette.Orange);

    static KeyTag Substance(string name) => new() { name = name };

    static Draggable Tube(this SceneObject it, string substance, Color colour)
    {
        var look = it.Child("Look");
        look.Picture(Drawn.TubeBack);
        var inside = look.Picture(Drawn.TubeLiquid);
        look.Picture(Drawn.TubeFront);
        var tube = it.Draggable(Drop.Glass).Says(Sfx.Bubble);
        var vessel = tube.Pours(colour, 1, (-0.1f, 0.74f));
        vessel.liqduiModuleLevels.target = inside.transform;
        inside.color = colour;
        it.IsMarked(Substance(substance));
        tube.Fits(TubeRack).HoversOver(Funnel);
        // It leans over the funnel, whichever side it is held on.
        it.Get<DraggableSocketHandler>().tagData[^1].With(SocketHandlerReceiveEffectModule.Type.SnapOverride, new(0.68f, 0.6f));
        return tube;
    }

    /// <summary>Five places. A tube that stands in one fills up again.</summary>
    public static Places Rack(SceneObject it)
    {
        it.Picture(Drawn.TubeRack);
        var rack = it.Add(new Places { places = new Socket[5] });
        for (int i = 0; i < rack.places.Length; i++)
            rack.places[i] = it.Slot($"Place {i + 1}", (i * 0.38f - 0.76f, 0.14f), [TubeRack], size: (0.36f, 0.9f)).FillsVessels();
        it.Picture(Drawn.TubeRackFront);
        return rack;
    }

    // ---- the apparatus ----

    /// <summary>Funnel, small flask, steam, big flask, fire: then its screen shows what became of it.</summary>
    public static Norbel9LabApparatus Apparatus(SceneObject it)
    {
        it.Standing(Drawn.Still, shadow: 6.2f).Says(Sfx.Knock);
        foreach (var (drawer, x) in (ReadOnlySpan<(string, float)>)[("Left drawer", -1.9f), ("Middle drawer", 0), ("Right drawer", 1.9f)])
            Furniture.Drawer(it, drawer, (x, 0.5f), (Palette.SkyLight, Palette.Sky));
        it.Picture(Drawn.StillPipe);
        var small = Flask("Small flask", (-1.96f, 1.3f), Drawn.FlaskSmallBack, Drawn.FlaskSmallLiquid, Drawn.FlaskSmallFront);
        it.Picture(Drawn.FunnelBack, (-1.96f, 2.26f));
        it.Picture(Drawn.FunnelFront, (-1.96f, 2.26f));
        it.Picture(Drawn.Condenser, (-0.38f, 3.02f)).Says(Sfx.Gears);
        it.Picture(Drawn.Whistle, (-0.38f, 3.36f)).Says(Sfx.WhistleUp);

        var burner = it.Picture(Drawn.Burner, (0.64f, 1.3f));
        var flame = it.Emits(Flame, (0.64f, 1.64f));
        var big = Flask("Big flask", (0.64f, 1.9f), Drawn.FlaskBigBack, Drawn.FlaskBigLiquid, Drawn.FlaskBigFront);
        var boils = it.Emits(Boiling, (0.64f, 2.1f));

        it.Picture(Drawn.StillScreen, (2.06f, 2.08f)).Says(Sfx.RobotTalk);
        var idle = it.Picture(Drawn.StillScreenIdle, (2.06f, 2.08f));
        var screen = it.Child("Screen", (2.06f, 1.72f)).Add(new SpriteRenderer()).Shines();
        screen.transform.localScale = new(0.78f, 0.78f, 1);

        var funnel = it.Slot("Funnel", (-1.96f, 2.9f), [Funnel], size: (1, 1.2f));
        funnel.allowSnapPreview = false;
        var wakes = it.Add(new EventDelayer());
        wakes.After(5).Calls(idle.sceneObject.SetActive, true);
        it.Remembers(0); // the reaction
        return it.Add(
            new Norbel9LabApparatus
            {
                socket = funnel,
                smallFlaskLiquidItem = small,
                bigFlaskLiquidItem = big,
                burnerClickable = burner.Tappable((0.9f, 0.7f), (0, 0.3f)).TapsAtLast(Sfx.Switch),
                condenserParticleSystem = it.Emits(Effects.Steam, (-0.02f, 3.72f), loop: true).Bursts(),
                burnerParticleSystem = flame.Bursts(),
                bigFlaskParticleSystem = boils.Bursts(),
                screenSpriteRenderer = screen,
                fireFromGasSound = flame.LoopsUnsaved(Sfx.Fire).OnceSaved(),
                pourLiquidSound = funnel.LoopsUnsaved(Sfx.Pour).OnceSaved(),
                steamSound = boils.LoopsUnsaved(Sfx.Boil).OnceSaved(),
                labReactions =
                [
                    Reaction(nameof(PinkTube), Icons.Volcano, Sfx.Boom, Effects.Embers),
                    Reaction(nameof(AzureTube), Icons.Snowflake, Sfx.WindChime, SnowFlurry),
                    Reaction(nameof(LimeTube), Icons.Sunflower, Sfx.Growing, Effects.Leaves),
                    Reaction(nameof(YellowTube), Icons.Fireworks, Sfx.Confetti, Effects.Confetti),
                    Reaction(nameof(OrangeTube), Icons.Rainbow, Sfx.HarpRun, Effects.Sparkles),
                ],
            }
        );

        LiquidItem Flask(string name, (float x, float y) at, Sprite back, Sprite liquid, Sprite front)
        {
            var flask = it.Child(name, at);
            flask.Picture(back);
            var inside = flask.Picture(liquid);
            inside.fill = 0;
            flask.Picture(front);
            var vessel = flask.Add(
                new LiquidItem
                {
                    maxVolume = 0.3f,
                    amount = 0,
                    pourSpeed = 0.15f,
                }
            );
            vessel.liqduiModuleLevels.target = inside.transform;
            return vessel;
        }

        Norbel9LabReaction Reaction(string substance, Sprite picture, AudioClip sound, Func<SceneObject, ParticleSystem> effect)
        {
            var reaction = new Norbel9LabReaction
            {
                keyTag = Substance(substance),
                screenSprite = picture,
                audioControl = it.Plays(sound),
                psEntity = it.Emits(effect, (0.64f, 3.2f), loop: false),
                onStarted = new(),
            };
            reaction.onStarted.Calls(idle.sceneObject.SetActive, false);
            reaction.onStarted.Calls(wakes.StartDelay, 0);
            return reaction;
        }
    }

    public static ParticleSystem Flame(SceneObject it) =>
        it.Add(
            new ParticleSystem
            {
                sprites = [Drawn.BurnerFlame1, Drawn.BurnerFlame2],
                loop = true,
                rate = 6,
                speed = 0,
                lifetime = 0.16f,
            }
        );

    public static ParticleSystem Boiling(SceneObject it) =>
        it.Add(
            new ParticleSystem
            {
                sprites = [Art.Effects.Bubble],
                loop = true,
                rate = 14,
                area = new(0.5f, 0.1f),
                stray = 10,
                speed = (0.4f, 0.8f),
                lifetime = (0.4f, 0.8f),
                size = (0.3f, 0.7f),
            }
        );

    public static ParticleSystem SnowFlurry(SceneObject it) =>
        it.Add(
            new ParticleSystem
            {
                sprites = [Icons.Snowflake],
                burst = (14, 18),
                duration = 0.3f,
                area = new(1.4f, 0.4f),
                stray = 70,
                speed = (0.6f, 2),
                lifetime = (1.4f, 2.4f),
                gravity = 0.8f,
                drag = 1,
                sway = 0.2f,
                turn = (0, 360),
                size = (0.14f, 0.3f),
                colorOverLife = Gradient.Fading((0, 1), (0.7f, 1), (1, 0)),
            }
        );
}
