namespace Town;

public static partial class Rooms
{
    public static void LivingRoom(RoomPlan room)
    {
        room.Width = 54.64f;

        for (int screen = 0; screen < 4; screen++)
            room.Picture(Art.Room.LivingBack, at: (screen * 13.66f, 0));
    }
}
