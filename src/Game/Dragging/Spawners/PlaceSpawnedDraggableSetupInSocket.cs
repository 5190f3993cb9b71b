namespace Game;

/// <summary>Puts whatever a spawner makes into a socket.</summary>
public sealed class PlaceSpawnedDraggableSetupInSocket : SaveableBehaviour
{
    [Needed]
    public SimpleSpawner spawner;

    [Needed]
    public Socket targetSocket;

    protected override void Started() => spawner.OnItemSpawned += Place;

    protected override void Destroyed() => spawner.OrNull()?.OnItemSpawned -= Place;

    void Place(SceneObject spawned)
    {
        if (spawned.Below<DraggableSocketHandler>(inactive: true) is not { } handler)
        {
            Debug.LogError($"There is no draggable socket handler under {spawned}!", this);
            return;
        }
        handler.transform.SetParent(transform);
        if (handler.sceneObject != spawned)
            spawned.Destroy();
        if (!targetSocket.TryToReceive(handler))
            Debug.LogError($"{targetSocket} cannot receive {handler}!", this);
    }
}
