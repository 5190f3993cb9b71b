namespace Game;

/// <summary>Leaves a dropping at one of some spots when the room opens, and on every new day, unless one lies there still.</summary>
public class PoopGenerator : Component
{
    /// <summary>The day of the year on which it was here last.</summary>
    public int lastDay = -1;

    /// <summary>Any of them.</summary>
    [Needed]
    public SceneObject[] gameObjectToSpawn;

    [Needed]
    public Transform[] transformToSpawnArray;

    [NotStored]
    public SceneObject gameObjectSpawned;

    [NotStored]
    public Body objectToSpawnRigidBody;

    [NotStored]
    public Transform spawnInTransform;
    public int randomArrayIndex;

    protected override void Started() => UpdateDate();

    public void UpdateDate()
    {
        if (IsNewDay())
            GeneratePoop();
    }

    public bool IsNewDay()
    {
        int today = Device.Current.Now.DayOfYear;
        if (today == lastDay)
            return false;
        lastDay = today;
        return true;
    }

    public void GeneratePoop()
    {
        spawnInTransform = GetEmptyRandomTransform();
        if (spawnInTransform != null)
            gameObjectSpawned = gameObjectToSpawn[GetRandomPoop()].Copy(spawnInTransform);
        if (gameObjectSpawned == null)
            return;
        objectToSpawnRigidBody = gameObjectSpawned.Get<Body>();
        objectToSpawnRigidBody.OrNull()?.type = BodyType.Kinematic;
    }

    /// <summary>Null while a dropping lies at any of the spots.</summary>
    public Transform GetEmptyRandomTransform()
    {
        if (CheckIfThereIsAnySpawnedItem())
            return null;
        randomArrayIndex = new Randomizer(0, transformToSpawnArray.Length - 1).GetRandom();
        return transformToSpawnArray[randomArrayIndex];
    }

    public int GetRandomPoop() => World.Random.Next(gameObjectToSpawn.Length);

    public bool CheckIfThereIsAnySpawnedItem() => Array.Exists(transformToSpawnArray, static spot => spot.childCount > 0);
}
