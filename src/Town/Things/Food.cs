namespace Town;

/// <summary>To eat, and to play with: all of it has a voice, if not always its own.</summary>
public static class Food
{
    public static Draggable Apple(SceneObject it) => it.Draggable(Icons.RedApple, 0.42f, Drop.Food, [Tags.Twig]).Says(Sfx.Crunch);

    public static Draggable Cupcake(SceneObject it) => it.Draggable(Icons.Cupcake, 0.5f, Drop.Food).Says(Sfx.Yum);

    /// <summary>Hooray!</summary>
    public static Draggable BirthdayCake(SceneObject it)
    {
        var cake = it.Draggable(Icons.BirthdayCake, 0.92f, Drop.Food);
        return cake.WhenTapped(it.Put(Effects.Confetti, (0, 0.8f)).Bursts(), it.Squashes(), it.Plays(Sfx.Cheer));
    }

    public static Draggable Pancakes(SceneObject it) => it.Draggable(Icons.Pancakes, 0.62f, Drop.Food).Says(Sfx.Squish);

    public static Draggable Cookie(SceneObject it) => it.Draggable(Icons.Cookie, 0.42f, Drop.Food).Says(Sfx.Crunch.Variant(2));

    public static Draggable Honey(SceneObject it) => it.Draggable(Icons.HoneyPot, 0.62f, Drop.Glass).Says(Sfx.Bee);

    public static Draggable CannedFood(SceneObject it) => it.Draggable(Icons.CannedFood, 0.56f, Drop.LightMetal).Says(Sfx.Clatter);

    public static Draggable Milk(SceneObject it) => it.Draggable(Icons.GlassOfMilk, 0.62f, Drop.Glass).Says(Sfx.Moo);

    /// <summary>Somebody in the living room would like it.</summary>
    public static Draggable Cheese(SceneObject it)
    {
        it.Add(new DataHolderKeyTag { values = [Tags.Cheese] });
        return it.Draggable(Icons.CheeseWedge, 0.58f, Drop.Food).Says(Sfx.Mouse);
    }

    public static Draggable Egg(SceneObject it) => it.Draggable(Icons.Egg, 0.36f, Drop.Food).Says(Sfx.Chick);

    public static Draggable Toast(SceneObject it) =>
        it.Draggable(Art.Kitchen.Toast, sound: Drop.Food, tags: [KITCHEN_TOASTER]).Says(Sfx.Bite);

    /// <summary>So long that it counts where the finger is: only one of two bins opens for it.</summary>
    public static Draggable Baguette(SceneObject it)
    {
        it.Add(new DraggablePointerCast());
        return it.Draggable(Icons.BaguetteBread, 0.9f, Drop.Food).Says(Sfx.SaxLick);
    }

    public static Draggable Sandwich(SceneObject it) => it.Draggable(Icons.Sandwich, 0.62f, Drop.Food).Says(Sfx.Bite.Variant(2));

    public static Draggable Juice(SceneObject it) => it.Draggable(Icons.BeverageBox, 0.5f, Drop.Paper).Says(Sfx.Slurp);

    public static Draggable Lollipop(SceneObject it) => it.Draggable(Icons.Lollipop, 0.7f, Drop.Plastic).Says(Sfx.Kiss);

    public static Draggable Tea(SceneObject it) => it.Draggable(Icons.HotBeverage, 0.5f, Drop.Glass).Says(Sfx.Slurp);

    public static Draggable Pretzel(SceneObject it) => it.Draggable(Icons.Pretzel, 0.5f, Drop.Food).Says(Sfx.Boing);

    public static Draggable Fish(SceneObject it) => it.Draggable(Icons.Fish, 0.7f, Drop.Food).Says(Sfx.Fish);

    public static Draggable Pineapple(SceneObject it) => it.Draggable(Icons.Pineapple, 0.76f, Drop.Food).Says(Sfx.Tambourine);

    public static Draggable Banana(SceneObject it) => it.Draggable(Icons.Banana, 0.56f, Drop.Food).Says(Sfx.WhistleDown);

    public static Draggable Strawberry(SceneObject it) => it.Draggable(Icons.Strawberry, 0.5f, Drop.Food, [Tags.Twig]).Says(Sfx.Giggle);

    public static Draggable Watermelon(SceneObject it) => it.Draggable(Icons.Watermelon, 0.66f, Drop.Food).Says(Sfx.MiniDrum);

    public static Draggable Grapes(SceneObject it) => it.Draggable(Icons.Grapes, 0.56f, Drop.Food).Says(Sfx.Pop);

    public static Draggable Lemon(SceneObject it) => it.Draggable(Icons.Lemon, 0.46f, Drop.Food).Says(Sfx.Ouch);

    public static Draggable Broccoli(SceneObject it) => it.Draggable(Icons.Broccoli, 0.56f, Drop.Food).Says(Sfx.Toot);

    public static Draggable Tomato(SceneObject it) => it.Draggable(Icons.Tomato, 0.46f, Drop.Food).Says(Sfx.Squish.Up(3));

    public static Draggable Carrot(SceneObject it) => it.Draggable(Icons.Carrot, 0.56f, Drop.Food).Says(Sfx.Rabbit);

    public static Draggable Potato(SceneObject it) => it.Draggable(Icons.Potato, 0.5f, Drop.Food).Says(Sfx.Hiccup);

    public static Draggable IceCream(SceneObject it) => it.Draggable(Icons.IceCream, 0.56f, Drop.Food).Says(Sfx.Slurp);

    public static Draggable SoftIce(SceneObject it) => it.Draggable(Icons.SoftIceCream, 0.58f, Drop.Food).Says(Sfx.Slurp.Up(3));

    public static Draggable Cherries(SceneObject it) => it.Draggable(Icons.Cherries, 0.5f, Drop.Food);

    public static Draggable Pizza(SceneObject it) => it.Draggable(Icons.Pizza, 0.62f, Drop.Food).Says(Sfx.SingMan);

    public static Draggable Lemonade(SceneObject it) => it.Draggable(Icons.CupWithStraw, 0.54f, Drop.Paper).Says(Sfx.Slurp.Up(-3));

    public static Draggable IceCube(SceneObject it) => it.Draggable(Icons.Ice, 0.56f, Drop.Glass).Says(Sfx.Sneeze);

    public static Draggable ShavedIce(SceneObject it) => it.Draggable(Icons.ShavedIce, 0.56f, Drop.Glass).Says(Sfx.WindChime);

    public static Draggable Popcorn(SceneObject it) =>
        it.Draggable(Icons.Popcorn, 0.6f, Drop.Paper).WhenTapped(it.Trembles(8, 0.5f), it.Plays(Sfx.Pop));
}
