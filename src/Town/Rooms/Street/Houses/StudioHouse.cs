namespace Town;

/// <summary>The television studio, from the street: a house like a television.</summary>
public static class StudioHouse
{
    internal static void Put(RoomPlan room, float x) => room.House<TvStudio>(x, Studio, StudioDoor, (0, 0));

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

    public static RoomNavigator StudioDoor(SceneObject it) => Doors.Shop(it, Palette.Sun);
}
