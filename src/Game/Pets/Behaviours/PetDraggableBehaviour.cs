namespace Game;

/// <summary>How a pet answers being touched, carried and put down, and which floor it stands on.</summary>
public class PetDraggableBehaviour : PetBehaviour, IPetDraggableBehaviour, IDisposable
{
    protected readonly Draggable draggable;
    protected PlacementCollider currentPlacement;
    protected Contact? currentCollision;

    /// <summary>False while it falls.</summary>
    bool _canInteractWith = true;

    public PetDraggableBehaviour(PetBase pet, Draggable draggable)
        : base(pet)
    {
        this.draggable = draggable;
        var parent = draggable.transform.parent;
        if (draggable.draggableRigidbody2D.type == BodyType.Kinematic && parent != null)
            FindFloor(parent);
        draggable.onPointerDown += Draggable_onPointerDown;
        draggable.OnDroppedInAir += Draggable_OnDroppedInAir;
        draggable.onPointerTap += Draggable_onPointerTap;
        draggable.onPointerDrag += Draggable_onPointerDrag;
        draggable.OnFellDown += Draggable_OnFellDown;
        draggable.OnPlacedOnGround += Draggable_OnPlacedOnGround;
    }

    public PlacementCollider CurrentPlacement => currentPlacement;
    public Contact? CurrentCollision => currentCollision;

    /// <summary>What has landed on a solid surface is saved in one of its groups, and must still know that surface tomorrow.</summary>
    void FindFloor(Transform parent)
    {
        currentPlacement = parent.Get<PlacementCollider>();
        if (parent.sceneObject.Has<SubPlacementCollider>() && parent.sceneObject.Above<PlacementCollider>() is { } solid)
            currentCollision = new(draggable.supportCollider, solid.EventCollider);
    }

    public void Dispose()
    {
        draggable.onPointerDown -= Draggable_onPointerDown;
        draggable.OnDroppedInAir -= Draggable_OnDroppedInAir;
        draggable.onPointerTap -= Draggable_onPointerTap;
        draggable.onPointerDrag -= Draggable_onPointerDrag;
        draggable.OnFellDown -= Draggable_OnFellDown;
        draggable.OnPlacedOnGround -= Draggable_OnPlacedOnGround;
    }

    public virtual void Draggable_onPointerDown(DownInputData input)
    {
        if (!_canInteractWith || draggable.Get<SocketHandlerBase>().CurrentSocket != null)
            return;
        if (pet.Get<PetAnimator>() is { IsJumpAnimationPlaying: true } animator)
        {
            animator.SetToIdle();
            pet.ChangeState(StateType.Standing);
        }
        if (pet.CurrentState != StateType.Standing || pet.CurrentMovementMode != MovementMode.None)
            pet.ChangeState(StateType.Standing);
    }

    public virtual void Draggable_onPointerUp(UpInputData input) { }

    public virtual void Draggable_onPointerTap(UpInputData input)
    {
        var parent = pet.transform.parent;
        if (_canInteractWith && (parent == null || !parent.sceneObject.Has<SocketBase>()))
            pet.PlayNextTapSequence();
    }

    public virtual void Draggable_onPointerDrag(DragInputData input)
    {
        if (pet.CurrentState != StateType.Dragged)
            pet.ChangeState(StateType.Dragged);
    }

    void Draggable_OnDroppedInAir(DraggableBase dropped) => _canInteractWith = false;

    public virtual void Draggable_OnPlacedOnGround(PlacementCollider placement) => Land(placement, null);

    public virtual void Draggable_OnFellDown(Contact collision, DraggableBase fallen) => Land(null, collision);

    void Land(PlacementCollider placement, Contact? collision)
    {
        (currentPlacement, currentCollision) = (placement, collision);
        _canInteractWith = true;
        pet.ChangeState(StateType.Standing);
    }
}

/// <summary>A pet that also looks the way it is being carried.</summary>
public sealed class PetFlipInAirDraggableBehaviour(PetBase pet, Draggable draggable, PetLeftRightMovementBehaviour movementBehaviour)
    : PetDraggableBehaviour(pet, draggable)
{
    readonly PetLeftRightMovementBehaviour _movementBehaviour = movementBehaviour;

    public override void Draggable_onPointerDrag(DragInputData input)
    {
        base.Draggable_onPointerDrag(input);
        _movementBehaviour?.CheckPositionAndFlip();
    }
}
