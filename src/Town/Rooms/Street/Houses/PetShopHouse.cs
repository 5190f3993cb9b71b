namespace Town;

/// <summary>The pet shop, from the street. It looks like a cat, and winks.</summary>
public static class PetShopHouse
{
    internal static void Put(RoomPlan room, float x) => room.House<PetShop>(x, PetShop, PetShopDoor, (1.28f, 0));

    public static SpriteRenderer PetShop(SceneObject it)
    {
        var walls = it.Picture(Art.Town.PetShop).Says(Sfx.Purr);
        foreach (float x in (ReadOnlySpan<float>)[-0.92f, 0.92f])
            it.Picture(Art.Town.RoundWindow, (x, 4.4f), scale: 1.25f)
                .Says(Sfx.Meow)
                .sceneObject.Picture(Art.Town.RoundWindowLit)
                .ShinesAtNight();
        it.ShopWindow((-0.74f, 0.3f), Icons.Parrot, Icons.TropicalFish, Icons.Turtle, Icons.Hamster, Icons.Rabbit, Icons.Snake);
        it.Awning((-0.74f, 2.62f), Palette.Leaf);
        return walls;
    }

    public static RoomNavigator PetShopDoor(SceneObject it) => Doors.Shop(it, Palette.LeafLight);
}
