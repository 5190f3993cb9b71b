namespace Town;

/// <summary>The craft shop, from the street: paint runs down from its roof.</summary>
public static class CraftShopHouse
{
    internal static void Put(RoomPlan room, float x) => room.House<CraftShop>(x, CraftShop, CraftShopDoor, (1.18f, 0));

    public static SpriteRenderer CraftShop(SceneObject it)
    {
        var walls = it.Picture(Art.Town.CraftShop).Says(Sfx.Paint);
        foreach (var (x, colour) in new[] { (-2.16f, Palette.Coral), (2.16f, Palette.TealLight) })
        {
            it.Picture(Art.Town.Pencil, (x, 0), tint: colour);
            it.Picture(Art.Town.PencilPoint, (x, 0));
        }
        it.ShopWindow((-0.72f, 0.3f), Icons.Yarn, Icons.Scissors, Icons.Crayon, Icons.ArtistPalette, Icons.Thread, Icons.TeddyBear);
        it.Awning((-0.7f, 2.62f), Palette.Violet);
        return walls;
    }

    public static RoomNavigator CraftShopDoor(SceneObject it) => Doors.Shop(it, Palette.Sun, 0.92f);
}
