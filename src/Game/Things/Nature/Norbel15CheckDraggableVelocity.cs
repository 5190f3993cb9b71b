namespace Game;

/// <summary>Notes how fast the last thing fell that came through its trigger.</summary>
public sealed class Norbel15CheckDraggableVelocity : Component
{
    [NotStored]
    public float yVelocity;

    protected override void TriggerEntered(Collider other)
    {
        if (other.Get<Draggable>() is { } item)
            yVelocity = item.draggableRigidbody2D.velocity.Y;
    }
}
