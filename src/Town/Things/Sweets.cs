using Drawn = Town.Art.Cafe;

namespace Town;

/// <summary>Ice cream, candy floss and jelly: what the machines of the ice-cream shop make, and what it is made on.</summary>
public static class Sweets
{
    // ---- ice cream ----

    /// <summary>An ice-cream cone, for scoops on top of each other.</summary>
    public static Draggable Cone(SceneObject it)
    {
        var look = it.Child("Look");
        var cone = look.Picture(Drawn.Cone);
        return IceCream(it, look, cone, top: 0.58f).Fits(Tags.IceCone).Says(Sfx.Crunch.Up(3));
    }

    /// <summary>An ice-cream cone with ice on it.</summary>
    public static Draggable FullCone(SceneObject it)
    {
        var cone = Cone(it);
        it.Below<Socket>().Holds(LimeScoop);
        return cone;
    }

    public static Draggable RedScoop(SceneObject it) => Scoop(it, Drawn.Scoop, Palette.Red, note: 0).IsMadeAnew();

    public static Draggable YellowScoop(SceneObject it) => Scoop(it, Drawn.Scoop, Palette.Yellow, note: 2).IsMadeAnew();

    public static Draggable OrangeScoop(SceneObject it) => Scoop(it, Drawn.Scoop, Palette.Orange, note: 4).IsMadeAnew();

    public static Draggable AzureScoop(SceneObject it) => Scoop(it, Drawn.Scoop, Palette.Azure, note: 5).IsMadeAnew();

    public static Draggable PurpleScoop(SceneObject it) => Scoop(it, Drawn.Scoop, Palette.Purple, note: 7).IsMadeAnew();

    /// <summary>The scoop on a <see cref="FullCone"/>.</summary>
    public static Draggable LimeScoop(SceneObject it) => Scoop(it, Drawn.Scoop, Palette.Lime, note: 9);

    public static Draggable GreenScoop(SceneObject it) => LimeScoop(it).IsMadeAnew();

    public static Draggable RainbowScoop(SceneObject it) => Scoop(it, Drawn.ScoopRainbow, Color.White, note: 12).IsMadeAnew();

    static Draggable Scoop(SceneObject it, Sprite picture, Color colour, int note)
    {
        var look = it.Child("Look");
        var ice = look.Picture(picture, tint: colour);
        var scoop = IceCream(it, look, ice, top: 0.34f).Fits(Tags.Scoop).Says(Sfx.Slurp.Up(note));
        // It doesn't leave its cone for a mouth.
        var handler = scoop.Get<DraggableSocketHandler>();
        handler.allowSnapPreview = false;
        handler.HasTag(CHARACTER_MOUTH).effects = [];
        return scoop;
    }

    /// <summary>All that stands on it is eaten with it.</summary>
    static Draggable IceCream(SceneObject it, SceneObject look, SpriteRenderer picture, float top)
    {
        var next = look.Slot("Ice", (0, top), [Tags.Scoop], size: (0.6f, 0.6f)).Welcomes(Sfx.Squish);
        next.sceneObject.Add(new SocketEventTransmiter());
        return it.Draggable(Drop.Food).Tinted(picture);
    }

    /// <summary>Food that has its colour again when it comes home.</summary>
    static Draggable Tinted(this Draggable toy, SpriteRenderer picture)
    {
        toy.Edible(picture).Get<FoodItem>().foodTintModule.revertValue = picture.color;
        return toy;
    }

    // ---- candy floss ----

    public static Draggable PinkStick(SceneObject it) => CandyStick(it, Palette.Pink);

    public static Draggable SkyStick(SceneObject it) => CandyStick(it, Palette.SkyLight);

    public static Draggable SunStick(SceneObject it) => CandyStick(it, Palette.SunLight);

    /// <summary>A bare stick, on which candy floss grows in the machine.</summary>
    static Draggable CandyStick(SceneObject it, Color colour)
    {
        var look = it.Child("Look");
        look.Picture(Drawn.CandyStick);
        var candy = look.Picture(Drawn.CandyFloss, (0, 0.62f), scale: 0, tint: colour);
        var stick = it.Draggable(Drop.Wood).Fits(Tags.CandyStick).Says(Sfx.Swoosh);
        candy.transform.localScale = Vector3.One;
        stick.Tinted(candy);
        candy.transform.localScale = Vector3.Zero;
        it.Add(new CandyFlossSaver { candy = candy.transform });
        return stick;
    }

    /// <summary>A bag with sugar for two. An empty one goes, and a full one comes.</summary>
    public static Draggable SugarBag(SceneObject it)
    {
        const float Seconds = 0.4f,
            Tilt = 115;

        var look = it.Child("Look");
        var picture = look.Picture(Drawn.SugarBag);
        var bag = it.Draggable(Drop.Paper).Says(Sfx.ShakeCan);
        it.Add(new DataHolderString { values = ["candybag"] });
        var left = it.Add(
            new ActionSpriteAnimator
            {
                target = picture.transform,
                sprites = [Drawn.SugarBag, Drawn.SugarBagHalf, Drawn.SugarBagEmpty],
                stepByStep = true,
                changeInterval = 0,
            }
        );
        it.Add(new ActionAnimatorBaseSaver { TargetActionBase = left });
        var pours = it.FollowsCurves(
            Seconds,
            new() { type = ActionModuleTransformCurves.AnimationType.LocalRotation, value = new(Tilt, 0) }
        );
        var grains = look.EmitsSeldom(Grains, (0, 0.8f)).Bursts();
        pours.curves.ExecuteStarted.Calls(grains.Execute);
        pours.curves.ExecuteEnded.Calls(grains.Revert);
        pours.curves.ExecuteEnded.Calls(left.Execute);
        pours.curves.RevertStarted.Calls(grains.Revert);

        var goes = it.Add(new EventDelayer());
        goes.After(1.5f).Calls(bag.DestroyMe, false, true, true);
        left.animationEnd.Calls(goes.StartDelay, 0);
        it.Add(new DraggableEvents()).beforeRespawned.Calls(left.ResetAnimation, true);
        return bag;
    }

    static ParticleSystem Grains(SceneObject it) =>
        it.Add(
            new ParticleSystem
            {
                sprites = [Drawn.SugarDrop],
                rate = 40,
                duration = 1.2f,
                stray = 10,
                speed = (0.1f, 0.5f),
                lifetime = (0.4f, 0.6f),
                gravity = 5,
                size = (0.5f, 1),
            }
        );

    // ---- jelly and balls ----

    /// <summary>A jelly in the colour of what it was made of.</summary>
    public static Draggable Jelly(SceneObject it)
    {
        var look = it.Child("Look");
        var jelly = look.Picture(Drawn.Jelly);
        jelly.sceneObject.Add(new SpriteRendererColorSaver());
        var sweet = it.Draggable(Drop.Food).Edible(jelly).IsMadeAnew();
        return sweet.WhenTapped(it.Trembles(12), it.Squashes(0.25f), it.Plays(Sfx.Boing.Up(4)));
    }

    /// <summary>A dish for one jelly.</summary>
    public static Draggable Dish(SceneObject it)
    {
        var look = it.Child("Look");
        look.Picture(Drawn.SweetDish);
        var place = look.Slot("Sweet", (0, 0.12f), [KITCHEN_PLATE]).TakesWhatFalls();
        return it.Draggable(Drop.Glass).Fits(Tags.SweetDish).Feeds(place).Says(Sfx.Clink.Up(5));
    }

    public static Draggable PinkBall(SceneObject it) => GumBall(it, Palette.Pink, note: 0);

    public static Draggable YellowBall(SceneObject it) => GumBall(it, Palette.Yellow, note: 2);

    public static Draggable AzureBall(SceneObject it) => GumBall(it, Palette.Azure, note: 4);

    public static Draggable LimeBall(SceneObject it) => GumBall(it, Palette.Lime, note: 7);

    public static Draggable OrangeBall(SceneObject it) => GumBall(it, Palette.Orange, note: 9);

    /// <summary>A ball of chewing gum.</summary>
    static Draggable GumBall(SceneObject it, Color colour, int note)
    {
        var ball = it.Child("Look").Picture(Drawn.Ball, tint: colour);
        return it.Draggable(Drop.Plastic).Tinted(ball).Fits(Tags.GumBall).Says(Sfx.Bounce.Up(note));
    }

    // ---- drinks ----

    /// <summary>A large glass. What the fizz tap pours into it bubbles.</summary>
    public static Draggable FizzGlass(SceneObject it)
    {
        var glass = it.Glass();
        var vessel = it.Get<LiquidItem>();
        vessel.contentVolume = LiquidItemBase.LiquidVolume.Large;
        vessel.AutoSetContentVolume();
        var bubbles = glass.Look.EmitsSeldom(Fizz, (0, 0.08f));
        bubbles.loop = true;
        it.Add(new Norbel4BubbleEffect { psEntity = bubbles, machine = Occasions.Afar(IceCreamMachines.FizzTap) });
        return glass.Says(Sfx.Slurp.Up(4));
    }

    static ParticleSystem Fizz(SceneObject it) =>
        it.Add(
            new ParticleSystem
            {
                sprites = [Drawn.Bubble],
                rate = 30,
                area = new(0.2f, 0.04f),
                stray = 4,
                speed = (0.45f, 0.6f),
                lifetime = 0.5f,
                size = (0.4f, 0.8f),
                space = ParticleSpace.Local,
            }
        );
}
