namespace Town;

/// <summary>The garage, from the street.</summary>
public static class GarageHouse
{
    internal static void Put(RoomPlan room, float x)
    {
        var boards = room.Put(Front, (x, 1.5f), name: "Garage");
        boards.Holds(Props.Radio, -1.32f);
        boards.Holds(Tools.Paintbrush, 1.38f);
    }

    public static PlacementCollider Front(SceneObject it)
    {
        it.Picture(Art.Town.Garage).Says(Sfx.Ratchet);
        it.Sign(4.18f, Icons.Wrench);
        return it.Scaffolding(Palette.Rooms.Kids.Wall, Icons.RacingCar, 1.06f);
    }
}
