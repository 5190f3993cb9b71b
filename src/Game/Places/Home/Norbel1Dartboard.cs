namespace Game;

/// <summary>Holds a dart that flies into it from its open side.</summary>
public sealed class Norbel1Dartboard : Component
{
    /// <summary>Darts arrive moving left; otherwise right.</summary>
    public bool leftSide;

    [Needed]
    public Socket socket;

    /// <summary>Its texts are those of darts.</summary>
    [Needed]
    public SocketLimiter limiter;

    string[] limitList;

    protected override void Started() => limitList = limiter.stringList;

    protected override void TriggerEntered(Collider other)
    {
        if (other.Get<Draggable>() is not { IsRespawning: false } dart || other.Get<DataHolderString>() is not { } tags)
            return;
        float speed = dart.draggableRigidbody2D.velocity.X;
        bool comesRight = leftSide ? speed < 0 : speed > 0 && dart.transform.Place.X > socket.transform.Place.X;
        if (comesRight && limitList.Any(tag => tags.ValueExists(tag)))
            socket.TryToReceive(dart.sceneObject);
    }
}
