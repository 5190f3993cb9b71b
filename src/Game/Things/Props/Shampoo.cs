namespace Game;

/// <summary>What can be washed: the side of the head.</summary>
public interface IShampooInteractor
{
    bool CanApplyShampoo();
    void PlayShampooParticles(ParticleSystemEntity particleSystemEntity);
    void StopShampooParticles(bool instant);
    void CancelStopShampooParticles();
}

/// <summary>A bottle that tilts towards the head that it is held over, and then makes the hair foam.</summary>
public class Shampoo : Component
{
    public bool rotate = true;

    /// <summary>Seconds that it takes to tilt.</summary>
    public float rotationDuration = 0.3f;

    /// <summary>In degrees.</summary>
    public float rotationAngle = 45;

    /// <summary>Seconds that it stays tilted afterwards.</summary>
    public float rotatedCooldown = 1;

    /// <summary>Foam of its own; without one the head's is taken.</summary>
    public ParticleSystemEntity particleSystemEntity;

    /// <summary>Sockets that count as heads.</summary>
    public SocketTag[] socketTags = [];
    public FrameworkEvent animationStart,
        animationEnd,
        shampooAdded;
    public event Action onAnimationStart,
        onAnimationEnd,
        onShampooAdded;

    DraggableSocketHandler handler;
    Draggable draggable;

    /// <summary>What can be washed on the head that it is held over.</summary>
    IShampooInteractor shampooInteractor;
    Tween tilt;

    protected override void Started()
    {
        handler = Get<DraggableSocketHandler>();
        if (handler != null)
        {
            handler.OneAtATime(socket => socket.HasTag(socketTags), Handler_onOverSocketEnter, Handler_onOverSocketExit);
            handler.shouldBeReceivedBySocket += Handler_onShouldBeReceivedBySocket;
        }
        draggable = Get<Draggable>();
        if (draggable != null)
            draggable.onPointerUp += Released;
    }

    protected override void Destroyed()
    {
        if (handler != null)
            handler.shouldBeReceivedBySocket -= Handler_onShouldBeReceivedBySocket;
        if (draggable != null)
            draggable.onPointerUp -= Released;
    }

    static IShampooInteractor InteractorAt(SocketBase socket) =>
        socket.transform.parent == null ? null : socket.transform.parent.sceneObject.Below<IShampooInteractor>();

    protected virtual bool Handler_onShouldBeReceivedBySocket(Socket socket, ZoneEventData zone, DraggableEventData by) =>
        InteractorAt(socket)?.CanApplyShampoo() ?? true;

    protected virtual void Handler_onOverSocketEnter(SocketBase socket, ZoneEventData zone, DraggableEventData by)
    {
        shampooInteractor = InteractorAt(socket);
        if (rotate)
            Rotate(socket.transform.Place.X < transform.Place.X ? 1 : -1);
        else
            StartControllerParticles();
    }

    protected virtual void Handler_onOverSocketExit(SocketBase socket, ZoneEventData zone, DraggableEventData by)
    {
        shampooInteractor = null;
        if (rotate)
            RotateBack();
    }

    void Released(UpInputData release)
    {
        if (rotate)
            RotateBack();
    }

    void Rotate(int direction)
    {
        RotateBack();
        tilt = transform.Child(0).TurnTo(rotationAngle * direction, rotationDuration).Do(Tilted);
        onAnimationStart.RaiseThen(animationStart);
    }

    void Tilted()
    {
        onAnimationEnd.RaiseThen(animationEnd);
        StartControllerParticles();
        CallLater(nameof(RotateBack), rotatedCooldown);
    }

    void RotateBack()
    {
        CancelCalls(nameof(RotateBack));
        tilt.Stop();
        transform.Child(0).localRotation = 0;
    }

    /// <summary>Applies it to the head that it is held over.</summary>
    public virtual void StartControllerParticles()
    {
        shampooInteractor.OrNull()?.PlayShampooParticles(particleSystemEntity);
        onShampooAdded.RaiseThen(shampooAdded);
    }
}
