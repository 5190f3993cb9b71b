namespace Game;

/// <summary>Loads a shareable, such as the cabin of a lift, to this place at every room load. Its first child stands in until then.</summary>
public class IntergameRoomTransferHandler : Component
{
    public ShareableTag shareable;

    protected RoomManager roomManager;

    /// <summary>With the loaded object, or with the placeholder when nothing was loaded.</summary>
    public event Action<SceneObject> OnShareableFound;

    protected override void Created()
    {
        if (shareable == null)
        {
            Debug.LogWarning($"{GetType().Name} No shareable set! Can not transfer items on {this}");
            return;
        }
        roomManager = ManagerRunner.Find<RoomManager>();
        roomManager.OnRoomLoaded += Load;
        if (sceneObject.Below<Shareable>() is { } placeholder)
            placeholder.shareableTag = shareable;
    }

    protected override void Destroyed()
    {
        if (roomManager != null)
            roomManager.OnRoomLoaded -= Load;
    }

    async void Load(Room room)
    {
        try
        {
            await LoadCharacter(roomManager.RoomSaver);
        }
        catch (Exception error)
        {
            Debug.LogException(error, this);
        }
    }

    public async Task LoadCharacter(RoomSaver roomSaver)
    {
        var placeholder = transform.childCount > 0 ? transform.Child(0).sceneObject : null;
        var loaded = await roomSaver.LoadShareableToRoom(shareable.name, parent: transform);
        if (loaded != null && loaded.transform.childCount > 0)
        {
            if (placeholder != null)
                placeholder.Destroy();
            loaded.transform.localPosition = Vector3.Zero;
            OnShareableFound.Raise(loaded);
        }
        else if (placeholder != null)
            OnShareableFound.Raise(placeholder);
    }
}
