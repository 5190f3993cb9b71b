/*
 * Finds the save manager on creation and asks it for the named room's darkness on each call, so
 * the answer follows the save.
 */
namespace Game;

/// <summary>Reads how dark another room was when the player left it: 0 is bright, 1 dark.</summary>
public class RoomAmbientReader : Component
{
    /// <summary>Goes before the name.</summary>
    public Room room;
    public string roomName = "";

    protected ManagerRunner managerRunner;
    SaveManager _saveManager;

    protected override void Created()
    {
        if (room == null && string.IsNullOrEmpty(roomName))
        {
            Debug.LogWarningFormat(
                sceneObject,
                "{0} no room or room name reference. Flatlight receivers will not be overiden for {1}",
                GetType().Name,
                sceneObject.name
            );
            // Leaves managerRunner null, which subclasses test before they subscribe.
            return;
        }
        managerRunner = ManagerRunner.FindManagerRunner();
        managerRunner.OrNull()?.FillManager(ref _saveManager);
    }

    /// <summary>
    /// The room's name wins over roomName; without a save manager the answer is 0, bright.
    /// </summary>
    public float GetAmbientValue() => _saveManager == null ? 0 : _saveManager.GetJsonRoomAmbient(room != null ? room.name : roomName);
}
