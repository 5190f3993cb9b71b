/// <summary>Three rooms with toys that go from one to the other, and somebody who exists only once.</summary>
public static class House
{
    internal static Action<RoomPlan>[] Rooms => [Attic, Cellar, Yard];

    [Shareable]
    public static Draggable Ann(SceneObject it) => it.Draggable(Icons.Girl);

    /// <summary>Brings something along.</summary>
    public static Draggable Tray(SceneObject it)
    {
        var tray = it.Draggable(Art.Cafe.PizzaTray);
        it.Surface((0, 0.1f), width: 1.5f, depth: 0.1f).Holds(Food.Apple);
        return tray;
    }

    // Each room hides one, until its day comes.
    public static Draggable Crown(SceneObject it) => it.Draggable(Icons.Crown).ComesAsGift(Sfx.Pop);

    public static Draggable Trophy(SceneObject it) => it.Draggable(Icons.Trophy).ComesAsGift(Sfx.Pop);

    public static Draggable Rocket(SceneObject it) => it.Draggable(Icons.Rocket).ComesAsGift(Sfx.Pop);

    internal static readonly Func<SceneObject, Draggable>[] Gifts = [Crown, Trophy, Rocket];

    public static void Attic(RoomPlan room)
    {
        room.Put(Crown, (10, 0.9f));
        room.Put(Furniture.WallShelf, (4, 3)).Holds(Toys.Teddy);
        room.Put(Tray, (6, 0.6f));
        room.Put(Ann, (2, 0.6f));
        for (int i = 0; i < 6; i++)
            room.Put(Toys.PuzzlePiece, (7 + i, 0.6f));
    }

    public static void Cellar(RoomPlan room)
    {
        room.Put(Trophy, (11, 0.9f));
        room.Put(Furniture.WallShelf, (8, 4)).Holds(Toys.RacingCar);
        for (int i = 0; i < 4; i++)
            room.Put(Toys.Dinosaur, (2 + 2 * i, 0.5f));
    }

    /// <summary>Vehicles can come here.</summary>
    [RoomKind(Room.RoomTypes.Entrance)]
    public static void Yard(RoomPlan room)
    {
        room.Put(Rocket, (9, 0.9f));
        room.Put(Toys.Kite, (5, 0.8f));
    }
}
