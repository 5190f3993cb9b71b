namespace Game;

/// <summary>
/// The street belongs to all sibling games, each has a stretch of it. It is as long as the furthest stretch whose game is there,
/// and the camera begins in the stretch of the game that runs.
/// </summary>
public sealed class StreetRoom : Room
{
    /// <param name="gameId">Whose stretch it is.</param>
    /// <param name="roomLimits">Its left and right end.</param>
    /// <param name="cameraPositionInRoom">From its own left end (0) to its right one (1).</param>
    public readonly record struct RoomSettingOverride(int gameId, Vector2 roomLimits, float cameraPositionInRoom)
    {
        internal float Width => roomLimits.Y - roomLimits.X;
    }

    static AppManager Apps => ManagerRunner.Find<AppManager>();

    RoomSettingOverride? Own
    {
        get
        {
            var apps = Apps;
            foreach (var stretch in Plan.Stretches)
                if (apps.IsActiveGame(stretch.gameId))
                    return stretch;
            return null;
        }
    }

    public override void InitializeRoom(RoomManager roomManager)
    {
        base.InitializeRoom(roomManager);
        roomManager.OnBeforeRoomLoaded += RoomBeforeLoad;
    }

    void RoomBeforeLoad(Room room)
    {
        if (!ReferenceEquals(room, this))
            return;
        float start = Own is { } own ? LeftLimit + own.Width * own.cameraPositionInRoom : 0;
        var apps = Apps;
        for (int i = Plan.Stretches.Length - 1; i >= 0; i--)
        {
            var last = Plan.Stretches[i];
            if (!apps.IsAppPublished(last.gameId) && !apps.IsAppInstalled(last.gameId))
                continue;
            (LeftLimit, RightLimit) = (last.roomLimits.X, last.roomLimits.Y);
            CameraPositionInRoom = CalculatePercentageFromPosition(start);
            return;
        }
    }

    public override float PartAt(float x) => CalculateRealPercentageFromPosition(x);

    public float CalculatePercentageFromPosition(float position) => (position - LeftLimit) / (RightLimit - LeftLimit);

    /// <summary>From a part of the running game's stretch to a part of the whole street.</summary>
    public float CalculateRealPositionPercentage(float percentage)
        => CalculatePercentageFromPosition(Own is { } own ? LeftLimit + own.Width * percentage : 0);

    /// <summary>From a place in the world to a part of the running game's stretch.</summary>
    public float CalculateRealPercentageFromPosition(float position)
        => Own is { } own ? (position - own.roomLimits.X) / own.Width : 0;
}
