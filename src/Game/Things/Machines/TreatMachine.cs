namespace Game;

/// <summary>Shakes at each press of its button, and half a second later a treat falls out of a spawner that may stand elsewhere in the room.</summary>
public sealed class TreatMachine : Component
{
    const float CONST_shakePositionStrength = 0.05f,
        CONST_spawnDelay = 0.5f;
    const int CONST_shakeRotationStrength = 40;

    /// <summary>Each part of it shakes.</summary>
    [Needed]
    public Transform animatedTransformsParent;
    public Clickable buttonClickable;
    public GuidReference spawnerGuidReference;

    Transform[] animatedTransforms;
    RoomManager roomManager;
    SimpleSpawner simpleSpawner;

    protected override void Started()
    {
        roomManager = ManagerRunner.Find<RoomManager>();
        if (roomManager != null)
            roomManager.OnRoomLoaded += OnRoomLoaded;
        if (buttonClickable != null)
            buttonClickable.onPointerTap += Pressed;
        animatedTransforms = [.. animatedTransformsParent.Children];
        OnRoomLoaded(null); // it may have been loaded before this first step
    }

    protected override void Destroyed()
    {
        if (roomManager != null)
            roomManager.OnRoomLoaded -= OnRoomLoaded;
        if (buttonClickable != null)
            buttonClickable.onPointerTap -= Pressed;
    }

    void OnRoomLoaded(Room room)
    {
        if (spawnerGuidReference is not null && spawnerGuidReference.gameObject != null)
            simpleSpawner = spawnerGuidReference.gameObject.Get<SimpleSpawner>();
    }

    void Pressed(UpInputData tap)
    {
        foreach (var part in animatedTransforms)
        {
            part.ShakePlace(new(CONST_shakePositionStrength), 1, 10, 90, fades: true);
            part.ShakeTurn(CONST_shakeRotationStrength, 1, 10, 90, fades: true);
        }
        CallLater(nameof(SpawnTreat), CONST_spawnDelay);
    }

    void SpawnTreat() => simpleSpawner.OrNull()?.SpawnItem();
}
