namespace Town;

/// <summary>The garage, from the street.</summary>
public static class GarageHouse
{
    internal static void Put(RoomPlan room, float x) => room.House<Garage>(x, Garage, GarageDoor, (0, 0));

    public static SpriteRenderer Garage(SceneObject it)
    {
        var walls = it.Picture(Art.Town.Garage).Says(Sfx.Ratchet);
        it.Sign(4.18f, Icons.Wrench);
        it.Picture(Icons.Toolbox, (-1.12f, 1.8f), scale: 0.6f);
        it.Picture(Icons.Wheel, (1.12f, 1.8f), scale: 0.58f);
        return walls;
    }

    /// <summary>Its shutter is rolled up nearly all the way: somebody works on a car.</summary>
    public static RoomNavigator GarageDoor(SceneObject it)
    {
        it.Picture(Icons.OncomingAutomobile, (0, 0.04f), scale: 2.2f);
        it.Picture(Art.Town.GarageDoor, (0, 2.76f)).transform.localScale = new(1, 0.13f, 1);
        return Doors.SquashesAtTap(Doors.Leads(it, new RoomNavigator(), Sfx.Shutter));
    }
}
