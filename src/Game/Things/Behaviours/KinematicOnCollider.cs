namespace Game;

/// <summary>Holds loose things still that touch its collider, until the player picks them up.</summary>
public sealed class KinematicOnCollider : Component
{
    /// <summary>Those that it holds.</summary>
    public List<Draggable> draggables = [];

    protected override void Started()
    {
        foreach (var item in draggables)
            if (item != null)
                item.onPointerDown += ResetKinematicWhenDown;
    }

    protected override void Destroyed()
    {
        foreach (var item in draggables)
            if (item != null)
                item.onPointerDown -= ResetKinematicWhenDown;
    }

    protected override void ContactBegan(Contact contact)
    {
        var touched = contact.Other.sceneObject;
        if (
            touched.Get<Draggable>() is not { kinematicWhenDown: false } item
            || touched.Get<DraggableSocketHandler>() is not { InSocket: false }
            || touched.Get<DraggableStackable>() is { IsInStack: true }
        )
            return;
        draggables.Add(item);
        item.onPointerDown += ResetKinematicWhenDown;
        item.kinematicWhenDown = true;
        item.draggableRigidbody2D.type = BodyType.Kinematic;
    }

    public void ResetKinematicWhenDown(DownInputData inputData)
    {
        var item = (Draggable)inputData.target;
        item.kinematicWhenDown = false;
        item.onPointerDown -= ResetKinematicWhenDown;
        draggables.Remove(item);
        draggables.RemoveAll(static one => one == null);
    }
}
