using System.Collections;

namespace Game;

/// <summary>Pushes whatever lands on it: a trampoline, a basket on a spring. What doesn't fit falls through; pets may get a place of their own.</summary>
public sealed class Phisics2DOnCollisionEnter : Component
{
    public enum PhysicActionType
    {
        AddForce = 0,
        AddVelocity = 1,
    }

    public PhysicActionType physicActionType;

    /// <summary>A force for one physics step, or a velocity. Without either it only plays its effects.</summary>
    public Vector2 forceValue;

    /// <summary>Seconds until what was pushed comes to rest on surfaces again.</summary>
    public float timeToResetKinematicWhenDown = 0.1f;

    /// <summary>What sticks out at a side doesn't fit.</summary>
    public bool insideCollider;

    /// <summary>What falls through belongs to nothing any more, and is drawn at that order.</summary>
    public bool setNullParentWhenFalling;
    public int draggableSortingOrderWhenFalling;

    public ParticleSystemEntity psOnCollision;
    public ActionAudioControl audioControl;

    /// <summary>Receives the pets that land here.</summary>
    public Socket socketForReceive;

    /// <summary>Raised after the push, and with what will be pushed before it.</summary>
    public FrameworkEvent OnExecuteForce;
    public FrameworkEventTransform OnExecuteForceTarget;

    /// <summary>What landed last.</summary>
    Body _rigidBody;
    Draggable _draggable;
    Collider thisCollider;

    /// <summary>Those pushed that will come to rest on surfaces again, in the order of their pushes.</summary>
    readonly Queue<Draggable> restless = [];

    protected override void Started() => thisCollider = Get<Collider>();

    protected override void ContactBegan(Contact contact)
    {
        if (contact.Toy() is not { } item)
            return;
        (_draggable, _rigidBody) = (item, item.Get<Body>());
        if (_rigidBody == null || !IsDraggableFitting(item) || insideCollider && !IsInsideCollider(item))
        {
            StartRoutine(DropDraggable(item));
            return;
        }
        if (forceValue.Length() > 1e-5f)
            Execute();
        psOnCollision.OrNull()?.Play();
        if (audioControl != null && !audioControl.isOn)
            audioControl.Execute();
        if (socketForReceive != null && item.Get<DefaultPet>() is { } pet)
            StartRoutine(ReceivePetInSocket(pet));
    }

    public bool IsDraggableFitting(Draggable draggable) => draggable.Touch().Width <= thisCollider.Bounds.Width;

    public bool IsInsideCollider(Draggable draggable)
    {
        Rect item = draggable.Touch(),
            own = thisCollider.Bounds;
        return item.Left >= own.Left && item.Right <= own.Right;
    }

    /// <summary>Pushes what landed last.</summary>
    public void Execute()
    {
        _rigidBody.type = BodyType.Dynamic;
        if (_draggable.kinematicWhenDown)
        {
            restless.Enqueue(_draggable);
            CallLater(nameof(ResetKinematicWhenDown), timeToResetKinematicWhenDown);
        }
        _draggable.kinematicWhenDown = false;
        _rigidBody.velocity = Vector2.Zero;
        _draggable.DispatchOnDroppedInAir();
        OnExecuteForceTarget.Invoke(_draggable.transform);
        if (physicActionType == PhysicActionType.AddVelocity)
            AddVelocity();
        else
            AddForce();
    }

    public void AddForce()
    {
        _rigidBody.AddForce(forceValue);
        OnExecuteForce.Invoke();
    }

    public void AddVelocity()
    {
        _rigidBody.velocity += forceValue;
        OnExecuteForce.Invoke();
    }

    public void ResetKinematicWhenDown()
    {
        if (restless.TryDequeue(out var item) && item != null)
            item.kinematicWhenDown = true;
    }

    IEnumerator DropDraggable(Draggable item)
    {
        const float Down = 0.1f;

        yield return item.DropThrough(thisCollider, Down);
        if (!setNullParentWhenFalling || item == null)
            yield break;
        item.SetNullParent();
        item.sortingGroup.order = draggableSortingOrderWhenFalling;
    }

    IEnumerator ReceivePetInSocket(DefaultPet pet)
    {
        yield return Next.EndOfFrame;
        if (pet != null)
            socketForReceive.TryToReceive(pet.sceneObject);
    }
}
