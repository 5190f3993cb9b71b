namespace Game;

/// <summary>Throws the loose things that come into its trigger: a slide, a fan, a vent. It reports whatever comes in.</summary>
public sealed class TriggerZone : Component
{
    public enum TriggerType
    {
        /// <summary>In every physics step: what is in there moves on steadily.</summary>
        OnTriggerStay,

        /// <summary>Once.</summary>
        OnTriggerEnter,
    }

    /// <summary>The impulse of a throw.</summary>
    public float forceX = 5,
        forceY;
    public TriggerType triggerType;
    public KeyTag[] draggablesToIgnore;

    public event Action<Transform> OnTriggerEnter,
        OnTriggerStay;
    public FrameworkEventTransform triggerEnter,
        triggerStay;

    public void SetXForce(float xForce) => forceX = xForce;

    public void SetYForce(float yForce) => forceY = yForce;

    protected override void TriggerEntered(Collider other)
    {
        if (!enabled || triggerType != TriggerType.OnTriggerEnter)
            return;
        Throw(other);
        OnTriggerEnter.Raise(other.transform);
        triggerEnter.Invoke(other.transform);
    }

    protected override void TriggerStays(Collider other)
    {
        if (!enabled || triggerType != TriggerType.OnTriggerStay)
            return;
        Throw(other);
        OnTriggerStay.Raise(other.transform);
        triggerStay.Invoke(other.transform);
    }

    void Throw(Collider other)
    {
        if (other.Get<Draggable>() is not { } item || ShouldIgnore(item))
            return;
        var body = item.draggableRigidbody2D;
        body.type = BodyType.Dynamic;
        body.velocity = Vector2.Zero;
        body.AddForce(new(forceX, forceY), ForceMode.Impulse);
    }

    bool ShouldIgnore(Draggable item) =>
        item.Get<SocketHandlerBase>() is { InSocket: true }
        || item.Get<DraggableStackableBase>() is { IsInStack: true }
        || item.keyTag != null && Array.Exists(draggablesToIgnore, tag => tag == item.keyTag);
}
