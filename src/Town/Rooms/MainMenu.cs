namespace Town;

public static partial class Rooms
{
    [RoomKind(Room.RoomTypes.MainMenu)]
    public static void MainMenu(RoomPlan room)
    {
        room.Menu = MenuPreset.ResetOnly;
        room.Environment = EnvironmentType.None;

        room.Picture(Art.Ui.MenuSkyBack, at: (0, 0));
        room.Picture(Art.Ui.MenuHills, at: (0, 0));
        room.Picture(Art.Ui.MenuGround, at: (0, 0));
    }
}
