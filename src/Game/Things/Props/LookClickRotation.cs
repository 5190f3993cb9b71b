namespace Game;

/// <summary>Turns a thing to point up at whichever of its buttons was tapped.</summary>
public sealed class LookClickRotation : Component
{
    /// <summary>What turns; itself when nothing is set.</summary>
    public Transform target;
    public Clickable[] clickables;

    /// <summary>Seconds for a turn.</summary>
    public float rotationTime = 1;

    /// <summary>No button answers while it turns.</summary>
    public bool deactivateClickables;

    /// <summary>It begins at <see cref="startAngle"/>, not as it stands.</summary>
    public bool constantStartAngle = true;
    public float startAngle = 30;
    public FrameworkEvent onRotationStart,
        onRotationStop;

    float initialRotation;

    protected override void Started()
    {
        if (target == null)
            target = transform;
        initialRotation = constantStartAngle ? startAngle : target.Rotation;
        target.TurnToWorld(initialRotation, rotationTime);
        SetClickables(true);
        foreach (var button in clickables)
            button.onPointerTap += Tapped;
    }

    protected override void Destroyed()
    {
        foreach (var button in clickables)
            if (button != null)
                button.onPointerTap -= Tapped;
    }

    void SetClickables(bool isOn)
    {
        foreach (var button in clickables)
            button.enabled = isOn;
    }

    void Tapped(UpInputData tap)
    {
        // Within its cool-down an earlier button counts as the tapped one.
        var button = Array.Find(clickables, static one => one.IsCoolingDown);
        var way = (button != null ? button.transform.Place : Vector2.Zero) - target.Place;
        if (deactivateClickables)
            SetClickables(false);
        onRotationStart.Invoke();
        target.TurnToWorld(way.Angle() - 90, rotationTime);
        CancelCalls(nameof(CallStopRotationEvent));
        CallLater(nameof(CallStopRotationEvent), rotationTime);
    }

    void CallStopRotationEvent()
    {
        SetClickables(true);
        onRotationStop.Invoke();
    }
}
