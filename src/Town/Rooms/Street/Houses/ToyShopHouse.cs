namespace Town;

/// <summary>The toy shop, from the street.</summary>
public static class ToyShopHouse
{
    internal static void Put(RoomPlan room, float x)
    {
        room.Put(Front, (x, 1.5f), name: "ToyShop");
        room.Put(Doors.ToyShopDoor, (x + 1.18f, 1.5f)).To<ToyShop>();
    }

    public static SpriteRenderer Front(SceneObject it)
    {
        var front = it.Picture(Art.Town.CraftShop).Says(Sfx.Squeak);
        foreach (var (x, colour) in new[] { (-2.16f, Palette.Coral), (2.16f, Palette.TealLight) })
        {
            it.Picture(Art.Town.Pencil, (x, 0), tint: colour);
            it.Picture(Art.Town.PencilPoint, (x, 0));
        }
        it.ShopWindow((-0.72f, 0.3f), Icons.TeddyBear, Icons.Rocket, Icons.Robot, Icons.Kite, Icons.Drum, Icons.TRex);
        it.Picture(Art.Town.AwningSmall, (-0.7f, 2.62f));
        it.Picture(Art.Town.AwningSmallStripes, (-0.7f, 2.62f), tint: Palette.Violet);
        it.Sign(3.7f, Icons.TeddyBear);
        return front;
    }
}
