namespace Game;

/// <summary>Things lie on the surface of this object, such as shallow water or a tray. People fall past it, and stand on the ground before it.</summary>
public sealed class LetsPeopleThrough : Component
{
    /// <summary>With one, people and pets that fit behind it from head to foot may stand there, and no others.</summary>
    public Renderer door;

    PlacementCollider surface;

    protected override void Created()
    {
        surface = Get<PlacementCollider>();
        surface.canHoldCollider += MayStay;
    }

    bool MayStay(Collider what) =>
        door == null
            ? what.Get<CharacterController>() is null
            : what.Get<ILiving>() is null
                || surface.EventCollider.Bounds.Top + what.Get<Draggable>().draggableCollider.Bounds.Height < door.Bounds.Top;
}
