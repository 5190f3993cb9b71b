namespace Game;

/// <summary>Pushes the loose things in its trigger sideways.</summary>
public sealed class Norbel9TriggerZone : Component
{
    /// <summary>The impulse; to the left below 0.</summary>
    public float forceValue;

    protected override void TriggerStays(Collider other)
    {
        if (other.Get<Draggable>() is not { } item || other.Get<Body>() is not { } body)
            return;
        bool isCarried = item.transform.parent.OrNull() is { } holder && holder.sceneObject.Above<Draggable>() is not null,
            isHeld = item.Get<SocketHandlerBase>() is { InSocket: true }; // its socket would still count it
        if (isCarried || isHeld)
            return;
        body.type = BodyType.Dynamic;
        body.velocity = Vector2.Zero;
        body.AddForce(new(forceValue, 0), ForceMode.Impulse);
    }
}
