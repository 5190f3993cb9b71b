namespace Game;

/// <summary>
/// The street belongs to all sibling games, each has a stretch of it. It is as long as the furthest stretch whose game is there;
/// the camera is told where to begin by a part of the stretch of the game that runs.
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

    RoomSettingOverride Own => OrAll(Array.Find(Plan.Stretches, static stretch => Apps.IsActiveGame(stretch.gameId)));
    RoomSettingOverride Furthest =>
        OrAll(Array.FindLast(Plan.Stretches, static stretch => Apps.IsAppPublished(stretch.gameId) || Apps.IsAppInstalled(stretch.gameId)));

    /// <summary>Where nobody has a stretch it is a room like any other.</summary>
    RoomSettingOverride OrAll(RoomSettingOverride found) => found != default ? found : new(0, new(0, Plan.Width), Plan.CameraStart);

    public override float LeftLimit => Furthest.roomLimits.X;
    public override float RightLimit => Furthest.roomLimits.Y;
    public override float CameraPositionInRoom => Own.cameraPositionInRoom;

    public override float PartAt(float x) => (x - Own.roomLimits.X) / Own.Width;

    public override float PlaceAt(float part) => Own.roomLimits.X + Own.Width * part;
}
