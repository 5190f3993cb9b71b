namespace Game;

/// <summary>
/// Catches a ball that comes into it, so that it falls through the net: nobody can hold it, only the net stops it, and it is drawn in front.
/// Once it is out it is a ball like any other.
/// </summary>
public sealed class BallDetector : Component
{
    const int layerFloor = Layers.Floor,
        layerObjectInteranctive = Layers.ObjectInteractive,
        layerObjectWithSelf = Layers.ObjectWithSelf;

    /// <summary>What a ball's text is.</summary>
    public const string stringRequiredForBall = "basketball";
    const float StuckSeconds = 2,
        HeightOfNet = 2;

    public int ballSortingOrder = 24000;

    /// <summary>The one that is in it.</summary>
    [NotStored]
    public Draggable ballDraggable;

    float supportColliderOffsetOnY;
    ManagerRunner managerRunner;
    RoomManager roomManager;

    protected override void Started()
    {
        managerRunner = ManagerRunner.FindManagerRunner();
        roomManager = ManagerRunner.Find<RoomManager>();
        if (roomManager != null)
            roomManager.OnRoomBeforeSave += RoomBeforeSave;
    }

    protected override void Destroyed()
    {
        if (roomManager != null)
            roomManager.OnRoomBeforeSave -= RoomBeforeSave;
    }

    public static bool IsBall(Collider thing) => thing.Get<DataHolderString>()?.GetValue() == stringRequiredForBall;

    protected override void TriggerEntered(Collider other)
    {
        if (
            sceneObject.Layer == layerObjectWithSelf
            || ballDraggable != null
            || other.sceneObject.Above<Socket>() is not null
            || !IsBall(other)
            || other.Get<Draggable>() is not { } ball
        )
            return;
        ballDraggable = ball;
        ball.sortingGroup.order = ballSortingOrder;
        ball.transform.SetParent(null);
        ball.enabled = false;
        CallLater(nameof(ReactivateDraggableIfStuck), StuckSeconds);
        ball.Get<ActionGameObjectActivator>()?.Revert();
        sceneObject.Layer = ball.sceneObject.Layer = layerObjectWithSelf;
        supportColliderOffsetOnY = ball.supportCollider.offset.Y;
        ball.supportCollider.offset = ball.supportCollider.offset with { Y = 0 };
    }

    protected override void TriggerLeft(Collider other)
    {
        if (sceneObject.Layer == layerFloor || ballDraggable == null || !IsBall(other) || other.sceneObject != ballDraggable.sceneObject)
            return;
        other.Get<ActionGameObjectActivator>()?.Execute();
        ballDraggable.enabled = true;
        sceneObject.Layer = layerFloor;
        ballDraggable.sceneObject.Layer = layerObjectInteranctive;
        ballDraggable.supportCollider.offset = ballDraggable.supportCollider.offset with { Y = supportColliderOffsetOnY };
        ballDraggable.BeginFall(); // only what falls onto something is saved
        ballDraggable = null;
    }

    /// <summary>Shakes a ball that hangs in the net, and lets fingers have it again.</summary>
    public void ReactivateDraggableIfStuck()
    {
        const int Strongest = 50;

        var push = new Vector2(World.Random.Next(-Strongest, Strongest), World.Random.Next(-Strongest, Strongest));
        if (ballDraggable == null || ballDraggable.enabled)
            return;
        ballDraggable.Get<Body>()?.AddForce(push);
        ballDraggable.enabled = true;
    }

    /// <summary>No save finds a ball in the net.</summary>
    void RoomBeforeSave(Room room)
    {
        if (ballDraggable == null)
            return;
        ballDraggable.transform.Place -= new Vector2(0, HeightOfNet);
        TriggerLeft(ballDraggable.draggableCollider);
    }
}
