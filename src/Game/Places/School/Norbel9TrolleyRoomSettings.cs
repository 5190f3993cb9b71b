namespace Game;

/// <summary>What a room has for the trolley: stops, the door to its other room, and the place where it arrives from there.</summary>
public sealed class Norbel9TrolleyRoomSettings : Component
{
    public Transform[] transformDetections = [];

    /// <summary>Tells whether the door is open.</summary>
    public GuidReference doorBoolGuid;

    /// <summary>Where it arrives.</summary>
    public GuidReference roomSpawnPointGuid;

    /// <summary>In which order the trolley is drawn among what stands about.</summary>
    public int sortingOrder;

    /// <summary>The way through the door.</summary>
    public GuidReference roomNavigatorToTheOtherRoomGuid;

    RoomSpawnPoint _roomSpawnPoint;
    Norbel9Trolley _trolley;
    RoomNavigator roomNavigatorToTheOtherRoom;

    public bool IsDoorOpen => doorBoolGuid.gameObject.OrNull()?.Get<DataHolderBool>()?.GetValue() ?? false;

    protected override void Created()
    {
        if (roomSpawnPointGuid.gameObject != null)
            Watch(roomSpawnPointGuid.gameObject);
        roomSpawnPointGuid.OnGuidAdded += Watch; // the room's other scene may come later
    }

    protected override void Started() =>
        roomNavigatorToTheOtherRoom = roomNavigatorToTheOtherRoomGuid.gameObject.OrNull()?.Get<RoomNavigator>();

    protected override void Destroyed()
    {
        roomSpawnPointGuid.OnGuidAdded -= Watch;
        _roomSpawnPoint.OrNull()?.OnItemSpawned -= OnItemSpawned;
    }

    void Watch(SceneObject point)
    {
        _roomSpawnPoint.OrNull()?.OnItemSpawned -= OnItemSpawned;
        _roomSpawnPoint = point.Get<RoomSpawnPoint>();
        _roomSpawnPoint.OnItemSpawned += OnItemSpawned;
    }

    /// <summary>Puts the trolley on this room's floor.</summary>
    void OnItemSpawned(Draggable arrived)
    {
        _trolley = arrived.OrNull()?.Get<Norbel9Trolley>();
        if (_trolley == null)
            return;
        arrived.HoldStill(); // or it would go on sinking
        _trolley.transform.Place = _trolley.transform.Place with
        {
            Y = _trolley.roomTransfers[_trolley._roomTransferIndex].yOffsetForTrolley,
        };
        var feet = arrived.supportCollider.Bounds.Middle;
        foreach (var floor in arrived.scene.All<PlacementCollider>())
            if (floor.EventCollider.OrNull() is { isTrigger: true } area && area.Contains(feet))
                arrived.transform.SetParent(floor.transform); // only what stands somewhere is saved
        arrived.sortingGroup.order = sortingOrder;
        arrived.sortingGroup.SetInteractiveSortingLayer();
    }

    public void ChangeRoom() => roomNavigatorToTheOtherRoom.OrNull()?.LoadRoom();
}
