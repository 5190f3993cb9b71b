namespace Town;

/// <summary>What burgers are made of: the lower half of a bun on a board, a patty, whatever else fits on that, and the upper half.</summary>
public static class Burgers
{
    static KeyTag Layer => new() { name = "BurgerLayer" };
    static KeyTag Top => new() { name = "BurgerTop" };

    /// <summary>Made of more than one layer, of meat, of fish, and of an egg.</summary>
    static Sprite[] Finished => [Art.Cafe.Burger0, Art.Cafe.Burger1, Art.Cafe.Burger2, Art.Cafe.Burger3];

    /// <summary>A bun on it is filled from the bottom to the top, and can be pulled off at any time. Other things lie beside that.</summary>
    public static BurgerMaking Board(SceneObject it)
    {
        var board = it.Picture(Art.Kitchen.Board);
        it.Surface((0, 0.1f), width: 1.7f);
        var place = it.Slot("Bun", (0, 0.1f), [Tags.BurgerBoard], size: (1.5f, 1)).TakesWhatFalls().Welcomes(Sfx.Plop);
        place.discardOldestItem = true;
        it.Add(new GivesBun { touched = board.Says(Sfx.Chop).Get<Clickable>(), place = place });
        return place.sceneObject.Add(
            new BurgerMaking
            {
                topBreadKeyTag = Top,
                socketTagToDisable = Tags.BurgerBoard,
                psEntity = it.Emits(Effects.Sparkles, (0, 0.4f)),
                burgerReadyAudioControl = it.Plays(Sfx.TaDa),
            }
        );
    }

    public static Draggable BunBottom(SceneObject it)
    {
        var look = it.Child("Look");
        var picture = look.Picture(Art.Kitchen.BunBottom);
        var filling = look.Slot("Filling", (0, 0.16f), [Tags.Bun], size: (1.3f, 1)).TakesWhatFalls().Welcomes(Sfx.Plop);
        filling.maxAcceptedItems = 2;
        filling.zone.zoneCollider.enabled = false;
        var bun = it.Draggable(Drop.Food, [Tags.BurgerBoard]).Edible(picture).Says(Sfx.Squish);

        Sprite[][] burgers = Array.ConvertAll(Finished, Edibles.BitesOf);
        it.Add(new DataHolderTransform { values = [.. burgers.Select(Burger)] });
        var bites = it.Get<ActionSpriteAnimator>();
        it.Add(new ActionAnimatorSpritesSaver { sprites = [.. bites.sprites, .. burgers.SelectMany(static one => one)] });
        it.Get<FoodItem>().enabled = bites.enabled = false;
        it.Add(new BurgerBun { plain = [.. bites.sprites], board = Tags.BurgerBoard });
        return bun;

        Transform Burger(Sprite[] bites, int number)
        {
            var burger = it.Child($"Burger {number}");
            burger.Add(new ActionSpriteAnimator { sprites = bites });
            burger.SetActive(false);
            return burger.transform;
        }
    }

    public static Draggable Patty(SceneObject it) => Filling(it, Art.Kitchen.Patty, 0.13f, note: 0, burger: 1);

    public static Draggable FishFillet(SceneObject it) => Filling(it, Art.Cafe.FishFillet, 0.13f, note: 1, burger: 2);

    public static Draggable CheeseSlice(SceneObject it) => Filling(it, Art.Kitchen.CheeseSlice, 0.12f, note: 2);

    public static Draggable TomatoSlice(SceneObject it) => Filling(it, Art.Kitchen.TomatoSlice, 0.12f, note: 4);

    public static Draggable SaladLeaf(SceneObject it) => Filling(it, Art.Kitchen.SaladLeaf, 0.1f, note: 5);

    public static Draggable BunTop(SceneObject it)
    {
        it.IsMarked(Top);
        return it.Edible(Art.Kitchen.BunTop).Fits(Tags.Bun).Says(Sfx.Squish);
    }

    /// <summary>A burger uses one up, so there is always another one.</summary>
    public static ConstantSimpleSpawner BunTops(SceneObject it) => it.AlwaysHas(BunTop, at: (0, 0), Sfx.Plop, everySeconds: 3);

    static Draggable Filling(SceneObject it, Sprite picture, float height, int note, int burger = 0) =>
        it.Edible(picture).FillsBuns(height, note, burger).Says(Sfx.Squish.Up(note));

    /// <summary>It can lie in a bun, and on its like.</summary>
    /// <param name="height">Above the one below.</param>
    /// <param name="burger">What becomes of it when nothing else lies on it.</param>
    internal static Draggable FillsBuns(this Draggable food, float height, int note, int burger = 0)
    {
        food.sceneObject.IsMarked(Layer);
        food.sceneObject.Add(new DataHolderInt { values = [burger] });
        return food.Fits(Tags.Bun).Stacks(Layer, height, Sfx.Plop.Up(note));
    }
}

/// <summary>Gives the bun on a board to the finger that presses the board: while it waits for its filling, its own touch area is off.</summary>
public sealed class GivesBun : Component
{
    [Needed]
    public Clickable touched;

    [Needed]
    public Socket place;

    protected override void Started() => touched.onPointerDown += Give;

    protected override void Destroyed()
    {
        if (touched != null)
            touched.onPointerDown -= Give;
    }

    void Give(DownInputData press)
    {
        if (place.Count > 0 && place.ElementAt(0).Get<Draggable>() is { } bun)
            ManagerRunner.Find<InputManager>().SwitchInput(touched, bun, new(press.worldPosition, 0));
    }
}
