namespace Game;

/// <summary>Lets a finger pull a physics body along, as long as the finger stays near.</summary>
public sealed class Carried5SimpleDraggable : Component
{
    [Needed]
    public Clickable clickable;

    [Needed]
    public Transform draggableTransform;

    [Needed]
    public Body draggableRigidbody;

    /// <summary>Another body that comes to rest with it.</summary>
    public Body colliderRigidbody;

    /// <summary>A finger farther away pulls no more.</summary>
    public float maxDistance = 3;

    /// <summary>The part of the way to the finger that it covers in a second.</summary>
    public float dragSpeed = 10;

    protected override void Started()
    {
        clickable.onPointerHold += Held;
        clickable.onPointerUp += Released;
    }

    protected override void Destroyed()
    {
        if (clickable == null)
            return;
        clickable.onPointerHold -= Held;
        clickable.onPointerUp -= Released;
    }

    void Held(HoldInputData hold)
    {
        var way = hold.worldPosition - draggableTransform.Place;
        if (way.Length() > maxDistance)
            Stop();
        else
            draggableRigidbody.velocity = way * dragSpeed;
    }

    void Released(UpInputData release) => Stop();

    void Stop()
    {
        draggableRigidbody.velocity = Vector2.Zero;
        if (colliderRigidbody != null)
            colliderRigidbody.velocity = Vector2.Zero;
    }
}
