using System.Collections;

namespace Game;

/// <summary>Lets a spawner make one thing after the other, each at any of some places.</summary>
public sealed class Norbel1RandomSpawner : Component
{
    [Needed]
    public Transform[] positions;

    /// <summary>Seconds between two things.</summary>
    public float timeToWait;
    public SimpleSpawner spawner;

    protected override void Started() => StartRoutine(waitAndSpawn());

    public IEnumerator waitAndSpawn()
    {
        yield return Wait.Seconds(timeToWait);
        if (spawner != null)
        {
            spawner.spawnTransform = positions[World.Random.Next(positions.Length)];
            spawner.SpawnItem();
        }
        StartRoutine(waitAndSpawn());
    }
}
