namespace Town;

/// <summary>The words for what begins a game in a room of its own, and for the way back.</summary>
static class GameStarts
{
    /// <summary>The preference that holds the room a game is played from, by the word that the games know it by.</summary>
    const string PlayedIn = "roomName";

    /// <summary>A tap begins the game.</summary>
    public static RoomNavigator Begins<TGame>(this Clickable part, string here)
        where TGame : IRoom
    {
        var on = part.sceneObject;
        var spot = on.Add(new RemembersTheSpot());
        on.Add(new PreferenceSetter { key = PlayedIn, value = here });
        part.pointerDown.Calls(spot.Remember);
        return on.Add(new RoomNavigator { goToRoom = Room.Of<TGame>() });
    }

    /// <summary>A tap on a toy begins the game that its screen shows just then.</summary>
    public static void Begins(this Draggable toy, ActionSpriteAnimator screen, string here, params Room[] games)
    {
        var it = toy.sceneObject;
        var way = it.Add(new RoomNavigator { goToRoom = games[0] });
        var picks = it.Add(
            new BeginsWhatItShows
            {
                screen = screen,
                games = games,
                way = way,
            }
        );
        toy.pointerTap.Calls(it.Add(new PreferenceSetter { key = PlayedIn }).SetValue, here);
        toy.pointerTap.Calls(it.Add(new RemembersTheSpot()).Remember);
        toy.pointerTap.Calls(picks.Begin);
    }
}

/// <summary>Begins the game whose picture a screen shows.</summary>
public sealed class BeginsWhatItShows : Component
{
    [Needed]
    public ActionSpriteAnimator screen;

    /// <summary>In the order of the screen's pictures.</summary>
    public Room[] games;

    [Needed]
    public RoomNavigator way;

    public void Begin()
    {
        way.goToRoom = games[Math.Clamp(screen.currentIndex, 0, games.Length - 1)];
        way.LoadRoom();
    }
}

/// <summary>Remembers the room in which a game was begun, and how far it had slid.</summary>
public sealed class RemembersTheSpot : Component
{
    internal const string Where = "gameBegunIn",
        HowFar = "gameBegunAt";

    public void Remember()
    {
        var room = ManagerRunner.Find<RoomManager>().CurrentRoom;
        Preferences.Set(Where, room.name);
        Preferences.Set(HowFar, room.StartLocationAt(Camera.Main.transform.Place.X));
    }
}

/// <summary>Leads from a game to the very spot where it was begun: a tablet may have been carried anywhere.</summary>
public sealed class WayBack : RoomNavigator
{
    public override void Navigate()
    {
        string begunIn = Preferences.Text(RemembersTheSpot.Where);
        if (Array.Find(RoomManager.Rooms, room => room.name == begunIn) is { } there)
            (goToRoom, startLocation) = (there, Preferences.Float(RemembersTheSpot.HowFar, AtTheWayBack));
        base.Navigate();
    }
}
