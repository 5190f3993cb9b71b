namespace Town;

/// <summary>Food and drinks. Each has a sound for taps, often that of something else.</summary>
public static class Food
{
    public static Draggable Apple(SceneObject it) =>
        it.Edible(Icons.RedApple, 0.42f, tags: [Tags.Twig]).Mixes(Palette.Red).Says(Sfx.Crunch);

    public static Draggable GreenApple(SceneObject it) => it.Edible(Icons.GreenApple, 0.48f).Mixes(Palette.Lime).Says(Sfx.Crunch);

    /// <summary>Not called after what it looks like: a shelf that only takes cups goes by their names.</summary>
    public static Draggable FairyCake(SceneObject it) => it.Edible(Icons.Cupcake, 0.5f).Says(Sfx.Yum);

    /// <summary>Throws confetti at a tap.</summary>
    public static Draggable BirthdayCake(SceneObject it)
    {
        var cake = it.Edible(Icons.BirthdayCake, 0.92f);
        return cake.WhenTapped(it.Put(Effects.Confetti, (0, 0.8f)).Bursts(), it.Squashes(), it.Plays(Sfx.Cheer));
    }

    public static Draggable Pancakes(SceneObject it) => it.Edible(Icons.Pancakes, 0.62f).Says(Sfx.Squish);

    public static Draggable Cookie(SceneObject it) => it.Edible(Icons.Cookie, 0.42f).Says(Sfx.Crunch.Variant(2));

    public static Draggable Honey(SceneObject it) => it.Bottle(Icons.HoneyPot, 0.62f, Palette.Sun).Says(Sfx.Bee);

    public static Draggable CannedFood(SceneObject it) =>
        it.Draggable(Icons.CannedFood, 0.56f, Drop.LightMetal).Fits(Tags.Vice).Is(Tags.Can).Says(Sfx.Clatter);

    public static Draggable Milk(SceneObject it) => it.Glass(Palette.CreamLight).Says(Sfx.Moo);

    /// <summary>Brings out the mouse behind the living room's picture of cheese.</summary>
    public static Draggable Cheese(SceneObject it)
    {
        it.IsMarked(Tags.Cheese);
        return it.Edible(Icons.CheeseWedge, 0.58f).Says(Sfx.Mouse);
    }

    public static Draggable HotDog(SceneObject it) => it.Edible(Icons.HotDog, 0.6f).Says(Sfx.Squish);

    public static Draggable Egg(SceneObject it) => it.Edible(Icons.Egg, 0.36f).Says(Sfx.Chick);

    public static Draggable BabysBottle(SceneObject it) => it.Bottle(Icons.BabyBottle, 0.5f, Palette.CreamLight).Says(Sfx.LaughBaby);

    public static Draggable Toast(SceneObject it) => it.Edible(Art.Kitchen.Toast, tags: [KITCHEN_TOASTER]).Says(Sfx.Bite);

    /// <summary>So long that it counts where the finger is: only one of two bins opens for it.</summary>
    public static Draggable Baguette(SceneObject it)
    {
        it.Add(new DraggablePointerCast());
        return it.Edible(Icons.BaguetteBread, 0.9f).Says(Sfx.SaxLick);
    }

    public static Draggable Bread(SceneObject it) => it.Edible(Icons.Bread, 0.62f).Says(Sfx.Bite.Up(-3));

    public static Draggable Sandwich(SceneObject it) => it.Edible(Icons.Sandwich, 0.62f).Says(Sfx.Bite.Variant(2));

    public static Draggable Juice(SceneObject it) => it.Bottle(Icons.BeverageBox, 0.5f, Palette.Orange, Drop.Paper).Says(Sfx.Slurp);

    public static Draggable Lollipop(SceneObject it) => it.Edible(Icons.Lollipop, 0.7f, Drop.Plastic).Says(Sfx.Kiss);

    public static Draggable Tea(SceneObject it) => it.Cup(Palette.WoodDeep).Says(Sfx.Slurp);

    public static Draggable Cocoa(SceneObject it) => it.Cup(Palette.CocoaDark).Says(Sfx.Slurp.Up(-3));

    public static Draggable Pretzel(SceneObject it) => it.Edible(Icons.Pretzel, 0.5f).Says(Sfx.Boing);

    public static Draggable Fish(SceneObject it) => it.Edible(Icons.Fish, 0.7f).Says(Sfx.Fish);

    public static Draggable Pineapple(SceneObject it) =>
        it.Edible(Icons.Pineapple, 0.76f).Tops(5).Mixes(Palette.Yellow).Says(Sfx.Tambourine);

    public static Draggable Banana(SceneObject it) => it.Edible(Icons.Banana, 0.56f).Mixes(Palette.Yellow).Says(Sfx.WhistleDown);

    public static Draggable Strawberry(SceneObject it) =>
        it.Edible(Icons.Strawberry, 0.5f, tags: [Tags.Twig]).Mixes(Palette.Red).Says(Sfx.Giggle);

    public static Draggable Watermelon(SceneObject it) => it.Edible(Icons.Watermelon, 0.66f).Mixes(Palette.Rose).Says(Sfx.MiniDrum);

    public static Draggable Grapes(SceneObject it) => it.Edible(Icons.Grapes, 0.56f).Mixes(Palette.Purple).Says(Sfx.Pop);

    public static Draggable Lemon(SceneObject it) => it.Edible(Icons.Lemon, 0.46f).Mixes(Palette.Yellow).Says(Sfx.Ouch);

    public static Draggable Broccoli(SceneObject it) => it.Edible(Icons.Broccoli, 0.56f).Mixes(Palette.Green).Says(Sfx.Toot);

    public static Draggable Tomato(SceneObject it) => it.Edible(Icons.Tomato, 0.46f).Tops(1).Mixes(Palette.Red).Says(Sfx.Squish.Up(3));

    public static Draggable Carrot(SceneObject it) => it.Edible(Icons.Carrot, 0.56f).Mixes(Palette.Orange).Says(Sfx.Rabbit);

    public static Draggable Potato(SceneObject it) => it.Edible(Icons.Potato, 0.5f).Says(Sfx.Hiccup);

    public static Draggable IceCream(SceneObject it) => it.Edible(Icons.IceCream, 0.56f).Says(Sfx.Slurp);

    public static Draggable SoftIce(SceneObject it) => it.Edible(Icons.SoftIceCream, 0.58f).Says(Sfx.Slurp.Up(3));

    public static Draggable Cherries(SceneObject it) => it.Edible(Icons.Cherries, 0.5f).Mixes(Palette.Red);

    public static Draggable Peach(SceneObject it) => it.Edible(Icons.Peach, 0.48f).Mixes(Palette.Orange).Says(Sfx.Kiss.Up(2));

    public static Draggable Blueberries(SceneObject it) => it.Edible(Icons.Blueberries, 0.48f).Mixes(Palette.Purple).Says(Sfx.Pop.Up(-4));

    public static Draggable Chocolate(SceneObject it) => it.Edible(Icons.ChocolateBar, 0.54f).Says(Sfx.Crack);

    public static Draggable Pizza(SceneObject it) => it.Edible(Icons.Pizza, 0.62f).Says(Sfx.SingMan);

    // The courier brings them whole.
    public static Draggable MushroomPizza(SceneObject it) => it.Edible(Art.Cafe.Pizza1, 0.74f).Says(Sfx.SingMan);

    public static Draggable PineapplePizza(SceneObject it) => it.Edible(Art.Cafe.Pizza2, 0.74f).Says(Sfx.SingMan);

    public static Draggable PepperPizza(SceneObject it) => it.Edible(Art.Cafe.Pizza3, 0.74f).Says(Sfx.SingMan);

    public static Draggable Lemonade(SceneObject it) =>
        it.Bottle(Icons.CupWithStraw, 0.54f, Palette.Yellow, Drop.Paper).Says(Sfx.Slurp.Up(-3));

    public static Draggable IceCube(SceneObject it) => it.Edible(Icons.Ice, 0.56f, Drop.Glass).Says(Sfx.Sneeze);

    public static Draggable ShavedIce(SceneObject it) => it.Edible(Icons.ShavedIce, 0.56f, Drop.Glass).Says(Sfx.WindChime);

    public static Draggable Popcorn(SceneObject it) =>
        it.Edible(Icons.Popcorn, 0.6f, Drop.Paper).WhenTapped(it.Trembles(8, 0.5f), it.Plays(Sfx.Pop));

    public static Draggable FriedEgg(SceneObject it) =>
        it.Edible(Art.Kitchen.FriedEgg).FillsBuns(height: 0.1f, note: 3, burger: 3).Says(Sfx.Hen);

    public static Draggable Steak(SceneObject it) => it.Edible(Icons.CutOfMeat, 0.6f).Says(Sfx.Moo.Up(-4));

    public static Draggable Doughnut(SceneObject it) => it.Edible(Icons.Doughnut, 0.6f).Says(Sfx.Boing.Up(5));

    public static Draggable Pie(SceneObject it) => it.Edible(Icons.Pie, 0.6f).Says(Sfx.Bird);

    public static Draggable Shortcake(SceneObject it) => it.Edible(Icons.Shortcake, 0.56f).Says(Sfx.Yum.Up(3));

    public static Draggable MoonCake(SceneObject it) => it.Edible(Icons.MoonCake, 0.56f).Says(Sfx.Owl);

    public static Draggable Croissant(SceneObject it) => it.Edible(Icons.Croissant, 0.6f).Says(Sfx.Crunch.Up(3));

    public static Draggable Fries(SceneObject it) => it.Edible(Icons.FrenchFries, 0.5f).Says(Sfx.Rustle);

    public static Draggable Peanuts(SceneObject it) => it.Edible(Icons.Peanuts, 0.5f).Says(Sfx.Elephant.Up(6));

    public static Draggable Burger(SceneObject it) => it.Edible(Icons.Hamburger, 0.6f).Says(Sfx.Yum.Up(-3));

    public static Draggable BellPepper(SceneObject it) => it.Edible(Icons.BellPepper, 0.5f).Tops(3).Says(Sfx.Ding);

    public static Draggable Olive(SceneObject it) => it.Edible(Icons.Olive, 0.46f).Tops(4).Says(Sfx.Pop.Up(5));

    public static Draggable Salami(SceneObject it) => it.Edible(Art.Cafe.Salami).Tops(0).Says(Sfx.Pig);

    public static Draggable Shrimp(SceneObject it) => it.Edible(Icons.Shrimp, 0.46f).Tops(6).Says(Sfx.Bubble.Up(4));

    public static Draggable Ketchup(SceneObject it) => it.Sauce(Tags.Ketchup, Palette.Red);

    public static Draggable Mustard(SceneObject it) => it.Sauce(Tags.Mustard, Palette.Yellow);

    public static Draggable OrangeJuice(SceneObject it) => it.Jug(Palette.Orange, 0.8f).Says(Sfx.Splash);

    public static Draggable Limeade(SceneObject it) => it.Glass(Palette.Lime, 0.7f).Says(Sfx.Fizz);

    public static Draggable CherryJuice(SceneObject it) => it.Glass(Palette.Rose, 0.5f).Says(Sfx.Clink.Up(4));

    public static Draggable BubbleTea(SceneObject it) =>
        it.Bottle(Icons.BubbleTea, 0.52f, Palette.WoodLight, Drop.Plastic).Says(Sfx.Bubble);

    /// <summary>The microwave makes popcorn of it.</summary>
    public static Draggable Corn(SceneObject it)
    {
        var corn = it.Edible(Icons.EarOfCorn, 0.56f).Tops(7).Says(Sfx.Rooster);
        corn.keyTag = Tags.Microwaveable;
        var (food, look) = (it.Get<FoodItem>(), corn.Look);
        var (raw, popped) = (look.Below<SpriteRenderer>(), look.Picture(Icons.Popcorn, scale: 0.6f));
        popped.transform.siblingIndex = 1;
        popped.sceneObject.SetActive(false);
        food.colorWhenCookedTransforms = [raw.transform, popped.transform];
        var pops = it.Add(
            new ActionGameObjectSwap
            {
                updateOnStart = true,
                actionModule = new() { targetSceneObject = raw.sceneObject, swapTargetSceneObject = popped.sceneObject },
            }
        );
        it.Add(new ActionBaseSaver { TargetActionBase = pops });
        var bites = look.ShowsBites(popped);
        food.consuming.Calls(bites.Execute);
        var gone = it.Add(new DraggableEvents()).destroyed;
        gone.Calls(bites.ResetAnimation, true);
        gone.Calls(pops.Revert);
        return corn;
    }
}
