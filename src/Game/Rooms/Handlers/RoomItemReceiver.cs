namespace Game;

/// <summary>Places things that carry a <see cref="RoomItemTransferTagHolder"/> of one certain room, when it is asked to. See <see cref="RoomItemTransfer"/>.</summary>
public sealed class RoomItemReceiver : RoomItemTransfer
{
    public enum ReceiveBehaviour
    {
        SetPosition,
        AddToSocket,
        Nothing,
    }

    sealed class Registry
    {
        public readonly List<RoomItemReceiver> spawnPoints = [];
    }

    public string originalRoomName;
    public ReceiveBehaviour receiveBehaviour;
    public bool beginFall = true;
    public FrameworkEventTransform ItemSpawned;

    public event Action<Draggable> OnItemSpawned;

    static List<RoomItemReceiver> SpawnPoints => World.Own<Registry>().spawnPoints;

    protected override void Created() => SpawnPoints.Add(this);

    protected override void Destroyed() => SpawnPoints.Remove(this);

    /// <summary>False when no receiver takes things from the holder's room.</summary>
    public static bool TryToSpawn(RoomItemTransferTagHolder holder)
    {
        var receiver = SpawnPoints.Find(receiver => receiver.originalRoomName == holder.originalRoomName);
        if (receiver == null)
            return false;
        receiver.Spawn(holder);
        return true;
    }

    public void Spawn(RoomItemTransferTagHolder holder)
    {
        var draggable = holder.Get<Draggable>();
        if (receiveBehaviour == ReceiveBehaviour.AddToSocket)
            AddToSocket(holder);
        else if (receiveBehaviour == ReceiveBehaviour.SetPosition)
            SetPosition(holder, draggable);
        OnItemSpawned.Raise(draggable);
        ItemSpawned.Invoke(holder.transform);
    }

    void AddToSocket(RoomItemTransferTagHolder holder)
    {
        if (socket != null)
            socket.TryToReceive(holder.sceneObject);
        else
            Debug.LogWarning(GetType().Name + " ReceiveBehaviour set to AddToSocket but no socket defined!", this);
    }

    void SetPosition(RoomItemTransferTagHolder holder, Draggable draggable)
    {
        holder.transform.Position = transform.Position;
        if (!beginFall)
            return;
        if (draggable != null)
            draggable.BeginFall();
        else
            Debug.LogWarning(GetType().Name + " beginFall checked but no draggable!", this);
    }
}
