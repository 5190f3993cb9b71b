namespace Game;

/// <summary>The hairdresser's shower: while its handle is held it turns to the head of whoever sits in the wash chair.</summary>
public sealed class Norbel3HairWasher : Component
{
    /// <summary>What turns.</summary>
    [Needed]
    public Transform sprites;
    public float clampMinDegrees = -90,
        clampMaxDegrees = 90;
    public Socket sitsocket;
    public Clickable clickable;
    public float animateSpeed = 12;

    ModuleDraggableLookAt lookAtModule;
    CharacterController car;

    protected override void Started()
    {
        lookAtModule = new(animateSpeed);
        if (sitsocket != null)
        {
            sitsocket.onReceivedHandlerBase += Received;
            sitsocket.onRemovedHandlerBase += Removed;
            car = sitsocket.sceneObject.Below<CharacterController>();
        }
        if (clickable != null)
        {
            clickable.onPointerHold += Held;
            clickable.onPointerUp += Released;
        }
    }

    protected override void Destroyed()
    {
        if (sitsocket != null)
        {
            sitsocket.onReceivedHandlerBase -= Received;
            sitsocket.onRemovedHandlerBase -= Removed;
        }
        if (clickable != null)
        {
            clickable.onPointerHold -= Held;
            clickable.onPointerUp -= Released;
        }
        lookAtModule?.StopLookAt();
    }

    void Received(SocketBase chair, SocketHandlerBase arrived) => car = chair.sceneObject.Below<CharacterController>() ?? car;

    void Removed(SocketBase chair, SocketHandlerBase left)
    {
        lookAtModule.StopLookAt();
        car = null;
    }

    void Held(HoldInputData finger)
    {
        if (car != null)
            lookAtModule.LookAt(car.socketData.hat, sprites, new(clampMinDegrees, clampMaxDegrees));
    }

    void Released(UpInputData finger) => lookAtModule.StopLookAt();
}
