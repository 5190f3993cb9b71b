namespace Town;

/// <summary>The television studio, from the street: a house like a television.</summary>
public static class StudioHouse
{
    internal static void Put(RoomPlan room, float x, Room opens = null) => room.House(x, opens, Studio, StudioSite, StudioDoor, (0, 0));

    public static SpriteRenderer Studio(SceneObject it)
    {
        var walls = it.Picture(Art.Town.TvStudio).Says(Sfx.Applause);
        it.Picture(Art.Town.TvStudioLit).ShinesAtNight();
        it.Child("Film")
            .Shines()
            .TakesTurns(
                (-0.45f, 3.67f),
                (Icons.Star, 1.2f, Sfx.Sparkle),
                (Icons.CatFace, 1.2f, Sfx.Meow),
                (Icons.Rocket, 1.2f, Sfx.Rocket),
                (Icons.SunWithFace, 1.2f, Sfx.Giggle)
            );
        it.Picture(Art.Town.Carpet);
        return walls;
    }

    public static PlacementCollider StudioSite(SceneObject it)
    {
        Studio(it);
        return it.Scaffolding(Palette.Rooms.Living.Wall, Icons.ClapperBoard);
    }

    public static RoomNavigator StudioDoor(SceneObject it) => Doors.Shop(it, Palette.Sun);
}
