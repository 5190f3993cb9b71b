namespace Game;

/// <summary>
/// The street that all sibling games share, each owning a stretch. At every entry it becomes as long as the furthest stretch whose game is
/// available. Start locations are fractions of the running game's stretch.
/// </summary>
public sealed class StreetRoom : Room
{
    /// <param name="gameId">Whose stretch it is.</param>
    /// <param name="roomLimits">Its left and right end.</param>
    /// <param name="cameraPositionInRoom">Where the camera starts in that game, as a fraction of the stretch.</param>
    public readonly record struct RoomSettingOverride(int gameId, Vector2 roomLimits, float cameraPositionInRoom)
    {
        internal float Width => roomLimits.Y - roomLimits.X;
    }

    /// <summary>In the order of the street.</summary>
    public RoomSettingOverride[] roomSettingOverrides => Plan.Stretches;

    static AppManager Apps => ManagerRunner.Find<AppManager>();

    static bool IsActive(RoomSettingOverride stretch) => Apps.IsActiveGame(stretch.gameId);

    static bool IsAvailable(RoomSettingOverride stretch) => Apps.IsAppPublished(stretch.gameId) || Apps.IsAppInstalled(stretch.gameId);

    RoomSettingOverride? LastStretch(Predicate<RoomSettingOverride> which) =>
        Array.FindLastIndex(roomSettingOverrides, which) is >= 0 and var at ? roomSettingOverrides[at] : null;

    public override void InitializeRoom(RoomManager roomManager)
    {
        base.InitializeRoom(roomManager);
        roomManager.OnBeforeRoomLoaded += RoomBeforeLoad;
    }

    public void RoomBeforeLoad(Room room)
    {
        if (room != this || LastStretch(IsAvailable) is not { } furthest)
            return;
        float start = LastStretch(IsActive) is { } own ? CalculatePositionFromPercentage(own.roomLimits, own.cameraPositionInRoom) : 0;
        LeftLimit = furthest.roomLimits.X;
        RightLimit = furthest.roomLimits.Y;
        CameraPositionInRoom = CalculatePercentageFromPosition(start);
    }

    /// <summary>The world x at a fraction of a stretch's width, counted from the street's left end.</summary>
    public float CalculatePositionFromPercentage(Vector2 roomLimits, float percentage) =>
        (roomLimits.Y - roomLimits.X) * percentage + LeftLimit;

    /// <summary>A world x as a fraction of the whole street.</summary>
    public float CalculatePercentageFromPosition(float position) => base.StartLocationAt(position);

    /// <summary>A fraction of the running game's stretch as a fraction of the whole street.</summary>
    public float CalculateRealPositionPercentage(float percentage) =>
        CalculatePercentageFromPosition(LastStretch(IsActive) is { } own ? CalculatePositionFromPercentage(own.roomLimits, percentage) : 0);

    /// <summary>A world x as a fraction of the running game's stretch; 0 when it has none.</summary>
    public float CalculateRealPercentageFromPosition(float position) => PercentageOf(IsActive, position);

    float PercentageOf(Predicate<RoomSettingOverride> which, float position) =>
        Array.FindIndex(roomSettingOverrides, which) is >= 0 and var at
            ? (position - roomSettingOverrides[at].roomLimits.X) / roomSettingOverrides[at].Width
            : 0;

    public override float StartLocationAt(float x) => CalculateRealPercentageFromPosition(x);

    public override float StartLocationAt(float x, int gameId) => PercentageOf(stretch => stretch.gameId == gameId, x);
}
