using System.Collections;

namespace Game;

/// <summary>Tells in the main menu which build this is. It stays while rooms come and go.</summary>
public sealed class UIVersion : Component
{
    /// <summary>The letter at the end, which told builds for different systems apart.</summary>
    const string OperatingSystem = "a";

    [Needed]
    public Label Text;

    ManagerRunner _managerRunner;
    RoomManager _roomManager;
    SaveManager _saveManager;

    protected override void Created() => Scenes.Keep(transform.parent.sceneObject);

    protected override void Started() => StartRoutine(Begin());

    IEnumerator Begin()
    {
        while ((_managerRunner = ManagerRunner.FindManagerRunner()) == null)
            yield return Next.Tick;
        _managerRunner.FillManager(ref _saveManager);
        _managerRunner.FillManager(ref _roomManager);
        _roomManager.OnRoomLoaded += RoomLoaded;
        Text.text = $"v{GameInformations.Instance.OrNull()?.Version}-{_saveManager.BuildVersion}-{OperatingSystem}";
    }

    protected override void Destroyed()
    {
        if (_roomManager != null)
            _roomManager.OnRoomLoaded -= RoomLoaded;
    }

    void RoomLoaded(Room room) => ToggleVersion(room.RoomType == Room.RoomTypes.MainMenu);

    public void ToggleVersion(bool enable) => Text.enabled = enable;
}
