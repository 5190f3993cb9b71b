namespace Town;

/// <summary>The pet shop, from the street. It looks like a cat, and winks.</summary>
public static class PetShopHouse
{
    internal static void Put(RoomPlan room, float x, Room opens = null) =>
        room.House(x, opens, PetShop, PetShopSite, PetShopDoor, (1.28f, 0));

    public static SpriteRenderer PetShop(SceneObject it)
    {
        var walls = Walls(it);
        it.ShopWindow((-0.74f, 0.3f), Icons.Parrot, Icons.TropicalFish, Icons.Turtle, Icons.Hamster, Icons.Rabbit, Icons.Snake);
        it.Awning((-0.74f, 2.62f), Palette.Leaf);
        return walls;
    }

    public static PlacementCollider PetShopSite(SceneObject it)
    {
        Walls(it);
        var boards = it.Scaffolding(Palette.Rooms.School.Wall, Icons.PawPrints, 0.96f);
        boards.Holds(Finds.BlackCat, -1.3f);
        boards.Holds(Tools.Bucket, 1.5f);
        return boards;
    }

    static SpriteRenderer Walls(SceneObject it)
    {
        var walls = it.Picture(Art.Town.PetShop).Says(Sfx.Purr);
        foreach (float x in (ReadOnlySpan<float>)[-0.92f, 0.92f])
            it.Picture(Art.Town.RoundWindow, (x, 4.4f), scale: 1.25f)
                .Says(Sfx.Meow)
                .sceneObject.Picture(Art.Town.RoundWindowLit)
                .ShinesAtNight();
        return walls;
    }

    public static RoomNavigator PetShopDoor(SceneObject it) => Doors.Shop(it, Palette.LeafLight);
}
