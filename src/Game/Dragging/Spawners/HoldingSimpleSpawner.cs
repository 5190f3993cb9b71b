namespace Game;

/// <summary>A spawner whose places are sockets or surfaces, which hold each new item from the start.</summary>
public class HoldingSimpleSpawner : SimpleSpawner
{
    IHoldGameObject holder;

    protected override void Started()
    {
        OnItemSpawned += HandToHolder;
        base.Started();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        OnItemSpawned -= HandToHolder;
    }

    protected override void SetupSpawnedDraggable(Draggable draggable)
    {
        // Its fall, which begins now, already hands it to whatever is below.
        holder = draggable.transform.parent.OrNull()?.Get<IHoldGameObject>();
        base.SetupSpawnedDraggable(draggable);
    }

    void HandToHolder(SceneObject spawned)
    {
        if (!holder.Exists())
            return;
        if (holder.CanHold(spawned))
            holder.HoldMe(spawned);
        else
            Debug.LogWarning($"{GetType().Name} Can not add spawned item to {holder}", this);
        holder = null;
    }
}
