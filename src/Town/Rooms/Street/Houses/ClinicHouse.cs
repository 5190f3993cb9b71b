namespace Town;

/// <summary>The clinic, from the street.</summary>
public static class ClinicHouse
{
    internal static void Put(RoomPlan room, float x) => room.House<Clinic>(x, Clinic, ClinicDoor, (1.34f, 0));

    public static SpriteRenderer Clinic(SceneObject it)
    {
        var walls = it.Picture(Art.Town.Clinic).Says(Sfx.Beep);
        it.Picture(Icons.AdhesiveBandage, (-0.04f, 4.7f), scale: 0.7f);
        it.Picture(Icons.AdhesiveBandage, (1.34f, 3.48f), scale: 0.6f, turn: -30).Says(Sfx.Ouch);
        it.FlowerWindow((-1.5f, 1.5f));
        it.FlowerWindow((-0.36f, 1.5f));
        it.Awning((-0.93f, 2.82f), Palette.Teal);
        return walls;
    }

    public static RoomNavigator ClinicDoor(SceneObject it) => Doors.Shop(it, Palette.TealLight, 0.98f);
}
