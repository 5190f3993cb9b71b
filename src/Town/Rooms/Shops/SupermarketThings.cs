namespace Town;

/// <summary>What stands in the supermarket.</summary>
public static partial class SupermarketThings
{
    /// <summary>Two panes slide apart before the street.</summary>
    public static RoomNavigator StreetDoor(SceneObject it)
    {
        it.Picture(Art.Mall.StreetDoor);
        it.Picture(Art.Mall.StreetDoorView).LitAsSky();
        SceneObject left = it.Child("Left pane", (-0.763f, 0)),
            right = it.Child("Right pane", (0.763f, 0));
        left.Picture(Art.Town.SlideDoor, scale: 1.32f);
        right.Picture(Art.Town.SlideDoor, scale: 1.32f);
        it.Picture(Art.Mall.StreetDoorRail);
        var door = Doors.Leads(it, new RoomNavigator(), Sfx.AirDoor, Rect.Between(new(-1.6f, 0), new(1.6f, 3.6f)));
        return door.Slides(-1, left, by: 0.54f).Slides(1, right, by: 0.54f);
    }

    /// <summary>Baskets lie in each other, and the uppermost can be taken.</summary>
    public static Socket BasketStand(SceneObject it)
    {
        it.Standing(Art.Mall.BasketStand, shadow: 1.5f);
        var pile = it.Slot("Pile", (0, 0.14f), [Tags.BasketPile], size: (1.4f, 1.6f));
        pile.maxAcceptedItems = 5;
        pile.zone.zoneCollider.offset = new(0, 0.6f);
        pile.PilesUp(0.18f, width: 1.2f, Sfx.Clatter);
        return pile;
    }

    /// <summary>A child sits in front, and three things lie behind. It goes wherever it is pushed.</summary>
    public static Trolley Trolley(SceneObject it)
    {
        var look = it.Child("Look");
        look.Picture(Art.Mall.Trolley, scale: 1.1f, mirror: true);
        var inside = look.Box("Inside", (0.12f, 0.8f), width: 0.9f, height: 0.7f, capacity: 3).Reaches((1.3f, 1.2f), (-0.1f, 0.1f));
        look.Picture(Art.Mall.TrolleyFront, scale: 1.1f, mirror: true);
        it.Draggable(Drop.LightMetal);
        it.Seat("Child seat", (-0.3f, 0.94f), width: 0.8f, below: 0.3f);
        return it.Add(new Trolley { inside = inside });
    }

    // ---- fruit ----

    /// <summary>Six heaps. A finger that reaches into one always pulls out another fruit.</summary>
    public static SpriteRenderer FruitStall(SceneObject it)
    {
        const float Apart = 1.62f;

        var stall = it.Standing(Art.Mall.Stall, shadow: 5.2f);
        stall.Tappable((5, 0.7f), (0, 0.36f)).WhenTapped(stall.Squashes(0.02f), it.Plays(Sfx.Knock));
        Heap("Pineapples", -Apart, 2.04f, Icons.Pineapple, 0.74f, Food.Pineapple);
        Heap("Bananas", 0, 1.98f, Icons.Banana, 0.66f, Food.Banana);
        Heap("Grapes", Apart, 2, Icons.Grapes, 0.64f, Food.Grapes);
        Trays(1.68f);
        Heap("Apples", -Apart, 1.04f, Icons.RedApple, 0.54f, Food.Apple);
        Heap("Lemons", 0, 1.04f, Icons.Lemon, 0.54f, Food.Lemon);
        Heap("Tomatoes", Apart, 1.02f, Icons.Tomato, 0.54f, Food.Tomato);
        Trays(0.72f);
        it.Picture(Art.Mall.StallAwning, (0, 5.04f)).Says(Sfx.Flutter);
        return stall;

        void Heap(string name, float x, float up, Sprite fruit, float size, Func<SceneObject, Component> one)
        {
            var heap = it.Child(name, (x, up));
            foreach (float back in (ReadOnlySpan<float>)[-0.21f, 0.21f])
                heap.Picture(fruit, (back, size * 0.4f), size);
            foreach (float front in (ReadOnlySpan<float>)[-0.42f, 0, 0.42f])
                heap.Picture(fruit, (front, 0), size);
            heap.Tappable().HandsOut(one, Sfx.Pop, everySeconds: 1);
        }

        void Trays(float up)
        {
            for (int i = -1; i <= 1; i++)
                it.Picture(Art.Mall.StallTray, (i * Apart, up));
        }
    }

    // ---- cold things ----

    /// <summary>Three doors, and three boards behind each, the lowest first.</summary>
    public static Bookshelf Cooler(SceneObject it)
    {
        it.Standing(Art.Mall.Cooler, shadow: 4.8f);
        List<PlacementCollider> boards = [];
        for (int i = 0; i < 3; i++)
        {
            float left = -2.24f + i * 1.53f;
            PlacementCollider[] behind =
            [
                .. new[] { 0.4f, 1.24f, 2.08f }.Select(
                    (up, j) => it.Surface((left + 0.73f, up), width: 1.3f, name: $"Board {i * 3 + j + 1}")
                ),
            ];
            boards.AddRange(behind);
        }
        for (int i = 0; i < 3; i++)
        {
            float left = -2.24f + i * 1.53f;
            var shut = it.Picture(Art.Mall.CoolerDoor, (left, 0)).Covers([.. boards[(i * 3)..(i * 3 + 3)]]);
            shut.Swaps(it.Picture(Art.Mall.CoolerDoorOpen, (left, 0)), Sfx.CarDoor);
            it.Picture(Icons.Snowflake, (-1.5f + i * 1.5f, 3.12f), 0.36f);
        }
        it.Child("Frame").Tappable((4.8f, 0.9f), (0, 3.01f)).WhenTapped(it.Plays(Sfx.Clink)); // tall bottles end behind it
        return it.Add(new Bookshelf { boards = [.. boards] });
    }

    /// <summary>A counter with ice for fish.</summary>
    public static PlacementCollider FishCounter(SceneObject it)
    {
        const float Ice = 1.14f;

        it.Standing(Art.Mall.FishCounter, shadow: 3.7f);
        var ice = it.Surface((0, Ice), width: 3.2f);
        it.Picture(Art.Mall.FishCounterFront).Says(Sfx.Splash);
        return ice;
    }

    /// <summary>A wobbling tower of cans with a cat on it. A finger that reaches for a can always gets another one.</summary>
    public static SpriteRenderer TowerOfCans(SceneObject it)
    {
        const float Wide = 0.48f,
            High = 0.5f;

        var shelf = it.Picture(Art.Room.WallShelf);
        var tower = it.Child("Tower", (0, 0.08f));
        var wobbles = tower.Wobbles(7, 1.6f);
        for (int row = 0; row < 3; row++)
        for (int i = 0; i < 4 - row; i++)
        {
            var can = tower.Picture(Icons.CannedFood, ((i - (3 - row) / 2f) * Wide, row * High), 0.54f);
            var touched = can.Tappable();
            touched.HandsOut(Food.CannedFood, Sfx.Clatter, everySeconds: 1);
            touched.pointerDown.Calls(wobbles.Execute);
        }
        tower.Surface((0, 3 * High), width: 0.9f).Holds(ArcadeThings.Cat);
        return shelf;
    }

    public static SpriteRenderer BreadSign(SceneObject it) => HangingSign(it, Icons.BaguetteBread, 0.66f);

    public static SpriteRenderer CheeseSign(SceneObject it) => HangingSign(it, Icons.CheeseWedge, 0.66f);

    public static SpriteRenderer BagSign(SceneObject it) => HangingSign(it, Icons.ShoppingBags, 0.74f);

    static SpriteRenderer HangingSign(SceneObject it, Sprite sells, float size)
    {
        var sign = it.Picture(Art.Mall.HangSign);
        it.Picture(sells, (0, -1.42f), size);
        it.Tappable((1.4f, 1.2f), (0, -1)).WhenTapped(it.SwingsBriefly(8, 3), it.Plays(Sfx.Creak));
        return sign;
    }
}

public sealed class Trolley : Component
{
    [Needed]
    public Socket inside;
}
