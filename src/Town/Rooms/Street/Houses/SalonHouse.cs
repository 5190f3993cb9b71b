namespace Town;

/// <summary>The salon, from the street: the house has its hair done.</summary>
public static class SalonHouse
{
    internal static void Put(RoomPlan room, float x, Room opens = null) => room.House(x, opens, Salon, SalonSite, SalonDoor, (1.26f, 0));

    public static SpriteRenderer Salon(SceneObject it)
    {
        var walls = Walls(it);
        it.ShopWindow((-0.74f, 0.3f), Icons.LotionBottle, Icons.Mirror, Icons.HairPick, Icons.Lipstick, Icons.NailPolish, Icons.Hibiscus);
        it.Awning((-0.7f, 2.62f), Palette.VioletDark);
        return walls;
    }

    public static PlacementCollider SalonSite(SceneObject it)
    {
        Walls(it);
        return it.Scaffolding(Palette.Rooms.Bedroom.Wall, Icons.HairPick, 0.92f);
    }

    static SpriteRenderer Walls(SceneObject it)
    {
        var walls = it.Picture(Art.Town.Salon).Says(Sfx.Snip);
        it.Picture(Art.Town.SalonComb, (1.12f, 5.32f), turn: -24);
        var hair = it.Picture(Art.Town.SalonHair, (0, 3.7f));
        it.Picture(Icons.Ribbon, (-1.2f, 4.4f), scale: 1.1f, turn: 14).Says(Sfx.Giggle);
        hair.Tappable().WhenTapped(hair.Wobbles(5), it.Plays(Sfx.Boing));
        return walls;
    }

    public static RoomNavigator SalonDoor(SceneObject it) => Doors.Shop(it, Palette.CoralLight, 0.94f);
}
