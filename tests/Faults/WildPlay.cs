using Play;

/// <summary>
/// Plays in one room for a long time of the game's, as four fingers of children who don't wait for each other, and tells each error that the
/// game logs, and when no finger is let in any more. Whoever is led away comes back a little later.
/// </summary>
sealed class WildPlay
{
    const float AwaySeconds = 8;

    /// <summary>Longer than any flight, ride or turn.</summary>
    const float DeafSeconds = 60;

    readonly Player player = new();
    readonly Random chance;
    readonly Finger[] fingers = [new(), new(), new(), new()];
    int deafTicks;

    sealed class Finger
    {
        /// <summary>Null while it is up.</summary>
        public int? touch;
        public Vector2 at,
            step;

        /// <summary>Until it presses or lifts.</summary>
        public int ticks;
    }

    WildPlay(int seed)
    {
        chance = new(seed);
        World.Seed(seed);
        Opening.Begin();
        player.WaitForRoom();
    }

    public static void Run(string room, float minutes)
    {
        var play = new WildPlay(room.Length);
        play.Stay(Town.Apps.AllRooms.Single(one => one.AuthorsName == room), minutes);
    }

    void Stay(Room room, float minutes)
    {
        int away = 0;
        player.GoTo(room);
        for (int left = (int)(minutes * 60 / Time.Step); left > 0; left--)
        {
            bool isHere = !Player.IsLoading && Visit.Manager.CurrentRoom == room;
            away = isHere ? 0 : away + 1;
            if (away * Time.Step > AwaySeconds)
            {
                Array.ForEach(fingers, Lift);
                ComeBack(room);
            }
            else
                Array.ForEach(fingers, Play);
            player.tick();
            deafTicks = IsDeaf ? deafTicks + 1 : 0;
            if (deafTicks == (int)(DeafSeconds / Time.Step))
                Log.Error($"In {Visit.Manager.CurrentRoom.AuthorsName} no finger is let in any more");
        }
    }

    /// <summary>A game on the phone has the fingers for itself, and the room isn't seen meanwhile.</summary>
    static bool IsDeaf => !Player.IsLoading && ManagerRunner.Find<InputManager>().IsSwitchedOff && Camera.Main is { cullingMask: not 0 };

    void ComeBack(Room room)
    {
        try
        {
            player.GoTo(room);
        }
        catch (InvalidOperationException)
        {
            // A ride or a curtain has to end first.
        }
    }

    void Play(Finger finger)
    {
        if (finger.ticks-- > 0)
        {
            if (finger.touch is { } touch && finger.step != default)
                Touches.Move(touch, finger.at += finger.step);
            return;
        }
        if (finger.touch is not null)
        {
            Lift(finger);
            return;
        }
        finger.at = Somewhere();
        finger.touch = Touches.Press(finger.at);
        bool taps = chance.Next(2) == 0;
        finger.ticks = taps ? 3 : chance.Next(10, 120);
        finger.step = taps ? default : (Somewhere() - finger.at) / finger.ticks;
    }

    void Lift(Finger finger)
    {
        if (finger.touch is { } touch)
            Touches.Release(touch);
        finger.touch = null;
        finger.ticks = chance.Next(40);
    }

    /// <summary>Mostly about where something is that answers.</summary>
    Vector2 Somewhere()
    {
        var anywhere = Screen.Size * new Vector2(chance.NextSingle(), chance.NextSingle());
        if (chance.Next(4) == 0 || Camera.Main is not { } eye)
            return anywhere;
        if (chance.Next(6) == 0)
        {
            var buttons = Things.All.Where(static thing =>
                thing.IsActive && thing.Has<ITouchable>() && Player.CanReach(thing, out _, out _)
            );
            return buttons.ToArray() is { Length: > 0 } seen && Player.CanReach(seen[chance.Next(seen.Length)], out var spot, out _)
                ? eye.ToScreen(spot)
                : anywhere;
        }
        var things = Things.All.Where(thing => thing.IsActive && thing.Has<IInput>() && eye.Seen.Contains(thing.transform.Place)).ToArray();
        return things.Length == 0
            ? anywhere
            : eye.ToScreen(
                things[chance.Next(things.Length)].transform.Place + new Vector2(chance.NextSingle(), chance.NextSingle()) * 0.5f
            );
    }
}
