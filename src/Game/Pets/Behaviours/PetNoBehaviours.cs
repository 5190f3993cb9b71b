namespace Game;

// Behaviours that do nothing. A pet returns one from a factory to switch that slot off.

public sealed class PetNoMovementBehaviour(PetBase pet) : PetBehaviour(pet), IPetMovementBehaviour
{
    public float MoveSpeedValue
    {
        get => 0;
        set { }
    }
    public bool IsMoving => false;

    public void Move() { }

    public void Stop() { }
}

public sealed class PetNoMovementAnimationBehaviour(PetBase pet) : PetBehaviour(pet), IPetAnimationBehaviour
{
    public bool IsExecuting => false;

    public void Start() { }

    public void Stop() { }
}

public sealed class PetNoStateBehaviour(PetBase pet) : PetBehaviour(pet), IPetStateBehaviour
{
    public void Update() { }
}

public sealed class PetNoTricksBehaviour(PetBase pet) : PetBehaviour(pet), IPetTricksBehaviour
{
    public PetTrickType CurrentTrick => PetTrickType.None;
    public bool IsExecuting => false;

    public void Start(PetTrickType trick) { }

    public void Stop() { }
}

public sealed class PetNoSocketBehaviour : IPetSocketBehaviour
{
    public void SocketHandler_OnOverSocketEnter(SocketBase socket, ZoneEventData zone, DraggableEventData draggable) { }

    public void SocketHandler_OnOverSocketExit(SocketBase socket, ZoneEventData zone, DraggableEventData draggable) { }

    public void SocketHandler_OnReceivedBySocket(Socket socket) { }

    public void SocketHandler_OnRemovedFromSocket(Socket socket) { }

    public void MouthAccessorySocket_onRemovedHandlerBase(SocketBase socket, SocketHandlerBase item) { }

    public void MouthAccessorySocket_onReceivedHandlerBase(SocketBase socket, SocketHandlerBase item) { }

    public bool IsSittingSocket(Socket socket) => false;

    public bool IsSleepingSocket(Socket socket) => false;
}

public sealed class PetNoDraggableBehaviour : IPetDraggableBehaviour
{
    public PlacementCollider CurrentPlacement => null;
    public Contact? CurrentCollision => null;

    public void Draggable_onPointerDown(DownInputData input) { }

    public void Draggable_onPointerUp(UpInputData input) { }

    public void Draggable_onPointerTap(UpInputData input) { }

    public void Draggable_onPointerDrag(DragInputData input) { }

    public void Draggable_OnPlacedOnGround(PlacementCollider placement) { }

    public void Draggable_OnFellDown(Contact collision, DraggableBase draggable) { }
}
