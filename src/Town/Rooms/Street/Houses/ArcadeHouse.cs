namespace Town;

/// <summary>The arcade, from the street: a house like a machine for games.</summary>
public static class ArcadeHouse
{
    internal static void Put(RoomPlan room, float x) => room.House<Arcade>(x, Arcade, ArcadeDoor, (0, 0));

    public static SpriteRenderer Arcade(SceneObject it)
    {
        var walls = it.Picture(Art.Town.Arcade).Says(Sfx.Point);
        it.Picture(Art.Town.ArcadeNeon).Shines();
        it.Picture(Icons.Rocket, (-0.7f, 4.12f), scale: 1.1f).Says(Sfx.Rocket).Shines();
        it.Picture(Icons.RingedPlanet, (0.6f, 4.39f)).Says(Sfx.Saucer).Shines();
        return walls;
    }

    public static RoomNavigator ArcadeDoor(SceneObject it) => Doors.Shop(it, Palette.Azure, 0.94f);
}
