namespace Game;

/// <summary>Copies whatever paper lies on its glass, with all that is on it.</summary>
public sealed class PhotoCopier : Component
{
    [InNames(Named.KeyTags)]
    const string Paper = "PaperKey";

    [Needed]
    public SimpleSpawner spawner;

    /// <summary>The glass.</summary>
    public Socket socket;

    /// <summary>Where copies come out.</summary>
    [Needed]
    public Socket spawnInSocket;

    protected override void Started()
    {
        if (socket != null)
            socket.shouldReceiveSocketHandler += IgnoreSocket;
    }

    protected override void Destroyed()
    {
        if (socket != null)
            socket.shouldReceiveSocketHandler -= IgnoreSocket;
    }

    bool IgnoreSocket(SocketHandlerBase handler, ZoneEventData zoneEventData, DraggableEventData draggableEventData) =>
        CheckPapper(handler.transform);

    /// <summary>Anything whose kind has "PaperKey" in its name.</summary>
    public bool CheckPapper(Transform it) => it.Get<DataHolderKeyTag>() is { } kind && $"{kind.GetValue()}".Contains(Paper);

    /// <summary>For the button.</summary>
    public void CopyObject()
    {
        if (socket == null || socket.Count == 0 || spawner == null || !CheckPapper(socket.ElementAt(0).transform))
            return;
        spawner.item = socket.ElementAt(0).sceneObject;
        var before = spawner.LastSpawned;
        spawner.SpawnItem();
        var copy = spawner.LastSpawned;
        if (copy == null || ReferenceEquals(copy, before))
            return; // too soon: the last copy may be in somebody's hand by now
        var handler = copy.Get<DraggableSocketHandler>();
        handler.RemovedFromSocket(socket, setNullParent: true); // it believes to lie where its original lies
        spawnInSocket.TryToReceive(handler);
    }
}
