namespace Town;

/// <summary>The pet shop, from the street.</summary>
public static class PetShopHouse
{
    internal static void Put(RoomPlan room, float x)
    {
        var boards = room.Put(Front, (x, 1.5f), name: "PetShop");
        boards.Holds(Finds.BlackCat, -1.3f);
        boards.Holds(Tools.Bucket, 1.5f);
    }

    /// <summary>It looks like a cat, and winks.</summary>
    public static PlacementCollider Front(SceneObject it)
    {
        it.Picture(Art.Town.PetShop).Says(Sfx.Purr);
        foreach (float x in (ReadOnlySpan<float>)[-0.92f, 0.92f])
            it.Picture(Art.Town.RoundWindow, (x, 4.4f), scale: 1.25f).Says(Sfx.Meow);
        return it.Scaffolding(Palette.Rooms.School.Wall, Icons.PawPrints, 0.96f);
    }
}
