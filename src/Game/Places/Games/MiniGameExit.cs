namespace Game;

/// <summary>The way from a game back to the room in which it was begun.</summary>
static class MiniGameExit
{
    public const string LivingRoom = "living";

    /// <param name="unless">The answer while no room has said that a game was begun there.</param>
    public static string BegunIn(string unless) => Preferences.Text("roomName", unless);

    /// <inheritdoc cref="BegunIn"/>
    public static Room Back(Room living, Room kidsRoom, string unless = "abc") => BegunIn(unless) == LivingRoom ? living : kidsRoom;

    public static void LeaveTo(this Button exit, Room room)
    {
        const float Delay = 0.1f;

        var navigator = exit.Get<RoomNavigator>();
        navigator.goToRoom = room;
        navigator.LoadRoom(Delay);
    }
}
