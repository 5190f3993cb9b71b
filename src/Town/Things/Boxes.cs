namespace Town;

/// <summary>Things to keep other things in.</summary>
public static class Boxes
{
    /// <summary>Three toys fit. One more, and the first jumps out.</summary>
    public static Socket ToyChest(SceneObject it)
    {
        it.Standing(Art.Room.ToyChestOpen, shadow: 2);
        var inside = it.Box("Inside", (0, 0.64f), width: 1.8f, height: 1.1f, capacity: 3);
        it.Picture(Art.Room.ToyChestFront);
        return inside;
    }

    /// <summary>Two things fit in for the break.</summary>
    public static Draggable LunchBox(SceneObject it) =>
        Lidded(
            it,
            Drop.Plastic,
            Sfx.ClickIn,
            ground: 0.26f,
            capacity: 2,
            behind: [Art.Kids.LunchBoxOpen],
            front: Art.Kids.LunchBoxFront,
            shut: [Art.Kids.LunchBoxClosed],
            Food.Sandwich
        );

    public static Draggable SchoolBag(SceneObject it) =>
        Lidded(
            it,
            Drop.Clothes,
            Sfx.Zip,
            ground: 0.36f,
            capacity: 3,
            behind: [Art.Kids.SchoolBagLidOpen, Art.Kids.SchoolBag],
            front: Art.Kids.SchoolBagFront,
            shut: [Art.Kids.SchoolBag, Art.Kids.SchoolBagFront, Art.Kids.SchoolBagLidClosed],
            Props.GreenBook
        );

    public static Draggable PizzaBox(SceneObject it) => PizzaBox(it, isShut: false);

    public static Draggable ShutPizzaBox(SceneObject it) => PizzaBox(it, isShut: true);

    /// <summary>One slice is all that is left.</summary>
    static Draggable PizzaBox(SceneObject it, bool isShut) =>
        Lidded(
            it,
            Drop.Paper,
            Sfx.Rustle,
            ground: 0.06f,
            capacity: 2,
            behind: [Art.Cafe.PizzaBoxOpen],
            front: Art.Cafe.PizzaBoxFront,
            shut: [Art.Cafe.PizzaBoxClosed],
            Food.Pizza,
            isShut
        );

    /// <summary>A tap opens it and shuts it.</summary>
    static Draggable Lidded(
        SceneObject it,
        Drop sound,
        AudioClip lid,
        float ground,
        int capacity,
        Sprite[] behind,
        Sprite front,
        Sprite[] shut,
        Func<SceneObject, Draggable> first,
        bool isShut = false
    )
    {
        var look = it.Child("Look");
        SceneObject open = look.Child("Open"),
            closed = look.Child("Closed");
        foreach (var part in behind)
            open.Picture(part);
        open.Box("Inside", (0, ground), width: 1, height: 0.7f, capacity).Holds(first);
        open.Picture(front);
        foreach (var part in shut)
            closed.Picture(part);
        var shuts = open.GivesWayTo(closed);
        return it.Draggable(sound).Switches(isShut ? shuts.FromTheStart() : shuts).WhenTapped(it.Plays(lid));
    }

    // ---- the basket on the rope ----

    static ShareableRoomTag onRope => new() { name = "BasketOnRope" };

    /// <summary>
    /// There is only one, and it hangs before the children's window as well as in the garden: what is put into it here is found in it there.
    /// One thing at a time; the rope is old.
    /// </summary>
    public static Socket BasketOnRope(SceneObject it)
    {
        it.Add(new SaveableObject());
        it.Add(new Shareable { shareableTag = onRope });
        it.Picture(Art.Outdoors.LiftBasketBack);
        var inside = it.Box("Inside", (0, 0.28f), width: 1, height: 0.7f, capacity: 1);
        it.Picture(Art.Outdoors.LiftBasketFront);
        it.Picture(Art.Kids.BasketLabel, (0, 0.22f), 0.6f);
        return inside;
    }

    /// <summary>Where it hangs, so far below the pulley.</summary>
    internal static DraggableTransfer HangsOnRope(this SceneObject it, (float x, float y) pulley, float below)
    {
        const float RopeEnd = 1.08f;

        var rope = it.Picture(Art.Kids.Rope, pulley);
        rope.transform.localScale = new(1, below - RopeEnd, 1);
        var end = it.Child("Rope end", (pulley.x, pulley.y - below));
        end.Add(new SaveableParent());
        end.Put(BasketOnRope);
        return end.Add(new DraggableTransfer { shareable = onRope, canSend = true });
    }

    /// <summary>Six small things, each in its own hollow.</summary>
    public static Draggable EggBox(SceneObject it)
    {
        var look = it.Child("Look");
        var all = look.Distributes((0, 0.5f), (1.6f, 0.9f));
        look.Picture(Art.Kids.EggBox);
        var back = Row("Back", 0.26f);
        look.Picture(Art.Kids.EggBoxMiddle);
        var front = Row("Front", 0.06f);
        look.Picture(Art.Kids.EggBoxFront);
        var box = it.Draggable(Drop.Paper);
        back[0].Holds(Food.Egg);
        back[1].Holds(Toys.HatchingChick);
        front[2].Holds(Food.Egg);
        return box;

        Socket[] Row(string name, float up) =>
            [
                .. new[] { -0.5f, 0, 0.5f }.Select(
                    (x, i) => look.Slot($"{name} {i + 1}", (x, up), [CONTAINER_BAG], zone: all).Welcomes(Sfx.ClickIn)
                ),
            ];
    }

    /// <summary>For shopping: it is carried about with all that lies in it.</summary>
    public static Socket ShoppingBasket(SceneObject it)
    {
        var look = it.Child("Look");
        look.Picture(Art.Toyshop.ShopBasket);
        var inside = look.Box("Inside", (0, 0.46f), width: 1, height: 0.6f, capacity: 3);
        look.Picture(Art.Toyshop.ShopBasketFront);
        it.Draggable(Drop.Plastic);
        return inside;
    }
}
