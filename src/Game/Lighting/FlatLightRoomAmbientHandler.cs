namespace Game;

/// <summary>Lets receivers shine by themselves as far as another room was left bright: the windows of a house at night.</summary>
public sealed class FlatLightRoomAmbientHandler : Component
{
    public string roomName = "";
    public FlatLightReceiver[] flatLightReceivers;

    RoomManager roomManager;
    SaveManager saveManager;

    protected override void Created()
    {
        if (ManagerRunner.FindManagerRunner(scene) is not { } runner)
            return;
        runner.FillManager(ref roomManager);
        runner.FillManager(ref saveManager);
        roomManager.OnRoomLoaded += RoomLoaded;
    }

    protected override void Destroyed() => roomManager.OrNull()?.OnRoomLoaded -= RoomLoaded;

    void RoomLoaded(Room loaded)
    {
        float ambient = saveManager.GetJsonRoomAmbient(roomName);
        foreach (var receiver in flatLightReceivers)
            receiver.selfLight = 1 - ambient;
    }
}
