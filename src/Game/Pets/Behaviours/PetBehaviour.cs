using System.Collections;

namespace Game;

/// <summary>One thing that a pet does. Its routines run on the manager runner, so they go on while the pet is inactive.</summary>
public abstract class PetBehaviour(PetBase pet)
{
    protected readonly PetBase pet = pet;
    protected readonly ManagerRunner managerRunner = ManagerRunner.FindManagerRunner();

    /// <summary>Null where there is no runner any more.</summary>
    protected Routine StartRoutine(IEnumerator steps) => managerRunner == null ? null : managerRunner.StartRoutine(steps);

    protected void StopRoutine(Routine routine)
    {
        if (managerRunner != null)
            routine?.Stop();
    }
}

public interface IPetMovementBehaviour
{
    /// <summary>World units a tick.</summary>
    float MoveSpeedValue { get; set; }
    bool IsMoving { get; }
    void Move();
    void Stop();
}

public interface IPetAnimationBehaviour
{
    bool IsExecuting { get; }
    void Start();
    void Stop();
}

public interface IPetStateBehaviour
{
    /// <summary>Starts the animation of the pet's current state.</summary>
    void Update();
}

public interface IPetDirtBehaviour
{
    bool DirtObjectsAreActive { get; }
    void ActivateDirtObjects();
    void DeactivateDirtObjects();
    void UpdateDirtObjectsPositions();
}

public interface IPetBlinkBehaviour
{
    bool IsExecuting { get; }
    void StartBlinking();
    void StopBlinking();
}

public interface IPetTricksBehaviour
{
    PetTrickType CurrentTrick { get; }
    void Start(PetTrickType trick);
    void Stop();
}

public interface IPetTrick
{
    PetTrickType TrickType { get; }
    bool IsExecuting { get; }
    void Start();
    void Stop();
}

public interface IPetSocketBehaviour
{
    void SocketHandler_OnOverSocketEnter(SocketBase socket, ZoneEventData zone, DraggableEventData draggable);
    void SocketHandler_OnOverSocketExit(SocketBase socket, ZoneEventData zone, DraggableEventData draggable);
    void SocketHandler_OnReceivedBySocket(Socket socket);
    void SocketHandler_OnRemovedFromSocket(Socket socket);
    void MouthAccessorySocket_onRemovedHandlerBase(SocketBase socket, SocketHandlerBase item);
    void MouthAccessorySocket_onReceivedHandlerBase(SocketBase socket, SocketHandlerBase item);
    bool IsSittingSocket(Socket socket);
    bool IsSleepingSocket(Socket socket);
}

public interface IPetDraggableBehaviour
{
    /// <summary>The area on which the pet was put down; null after a fall.</summary>
    PlacementCollider CurrentPlacement { get; }

    /// <summary>What the pet landed on after its last fall; null after it was put down.</summary>
    Contact? CurrentCollision { get; }
    void Draggable_onPointerDown(DownInputData input);
    void Draggable_onPointerUp(UpInputData input);
    void Draggable_onPointerTap(UpInputData input);
    void Draggable_onPointerDrag(DragInputData input);
    void Draggable_OnPlacedOnGround(PlacementCollider placement);
    void Draggable_OnFellDown(Contact collision, DraggableBase draggable);
}
