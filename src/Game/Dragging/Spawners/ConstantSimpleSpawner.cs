namespace Game;

/// <summary>A spawner that keeps items coming by itself.</summary>
public class ConstantSimpleSpawner : SimpleSpawner
{
    public enum SpawnOptions
    {
        InstantSpawn = 0,
        AutoSpawn = 1,
    }

    /// <summary>
    /// Items are either being spawned after one has been picked up or automatically at fixed intervals. One that is picked up sooner than
    /// the time limit allows is not replaced, so keep that short.
    /// </summary>
    public SpawnOptions spawnOptions;

    protected override void Started()
    {
        base.Started();
        if (spawnOptions == SpawnOptions.AutoSpawn)
            CallEvery(nameof(SpawnItem), spawnTimeLimit, spawnTimeLimit);
        else if (LastSpawned == null)
            SpawnItem();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        CancelCalls(nameof(SpawnItem));
    }

    protected override void SpawnedDraggable_OnPointerDrag(DragInputData inputData)
    {
        base.SpawnedDraggable_OnPointerDrag(inputData);
        LastSpawned = null;
        if (spawnOptions == SpawnOptions.InstantSpawn)
            SpawnItem();
    }
}
