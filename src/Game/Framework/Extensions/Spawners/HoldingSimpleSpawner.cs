namespace Game;

/// <summary>A spawner whose places are sockets or surfaces, which hold each new item from the start.</summary>
public class HoldingSimpleSpawner : SimpleSpawner
{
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

    void HandToHolder(SceneObject spawned)
    {
        if (spawned.transform.parent.OrNull()?.Get<IHoldGameObject>() is not { } holder)
            return;
        if (holder.CanHold(spawned))
            holder.HoldMe(spawned);
        else
            Debug.LogWarning($"{GetType().Name} Can not add spawned item to {holder}", this);
    }
}
