namespace Game;

/// <summary>Sends a letter every now and then: first two folded ones, then any kind.</summary>
public sealed class Norbel1LetterSpawner : Component
{
    const int Kinds = 3,
        FoldedFirst = 2;

    /// <summary>At least three of each.</summary>
    public SimpleSpawner[] origamiSpawners,
        simpleLetterSpawners;

    /// <summary>Seconds before each letter.</summary>
    public float waitTime;

    [NotStored]
    public int timesSpawned;

    protected override void Started() => CallEvery(nameof(Spawn), waitTime, waitTime);

    void Spawn()
    {
        var spawner =
            timesSpawned < FoldedFirst ? origamiSpawners[timesSpawned]
            : World.Random.Next(2) == 0 ? origamiSpawners[World.Random.Next(Kinds)]
            : simpleLetterSpawners[World.Random.Next(Kinds)];
        spawner.SpawnItem();
        timesSpawned++;
    }
}
