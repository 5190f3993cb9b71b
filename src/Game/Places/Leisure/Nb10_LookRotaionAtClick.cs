namespace Game;

/// <summary>A pointer that turns to the button that is tapped. No button can be tapped meanwhile.</summary>
public sealed class Nb10_LookRotaionAtClick : Component
{
    const float FirstStep = 0.1f,
        EveryStep = 0.01f;

    /// <summary>Parts of the same thing as the pointer, which turns about its middle.</summary>
    public Clickable[] clickables;

    [Needed]
    public Transform rotationTarget;

    /// <summary>Seconds for a turn.</summary>
    public float rotationTime = 1;

    /// <summary>Where it points at first.</summary>
    [Needed]
    public Transform resetDirection;
    public FrameworkEvent OnRotationStart,
        OnRotationStop;

    [NotStored]
    public float currentRotationTime;

    /// <summary>Degrees at the end and at the beginning of a turn.</summary>
    [NotStored]
    public float newRotation,
        startRotation;

    [NotStored]
    public Transform currentClickableSelected;

    protected override void Started()
    {
        startRotation = rotationTarget.localRotation;
        ResetRotation();
        foreach (var button in clickables ?? [])
            button.onPointerTap += Tapped;
    }

    protected override void Destroyed()
    {
        foreach (var button in clickables ?? [])
            if (button != null)
                button.onPointerTap -= Tapped;
    }

    public void ResetRotation()
    {
        CancelCalls();
        currentRotationTime = 0;
        currentClickableSelected = resetDirection;
        StartRotation();
    }

    void Tapped(UpInputData tap)
    {
        if (Array.Find(clickables, button => ReferenceEquals(button, tap.target)) is { } button)
            currentClickableSelected = button.transform;
        StartRotation();
    }

    void StartRotation()
    {
        if (WillCall(nameof(Rotate)))
            return;
        SetCanBeTapped(false);
        OnRotationStart.Invoke();
        CallEvery(nameof(Rotate), FirstStep, EveryStep);
    }

    void Rotate()
    {
        if (currentRotationTime >= rotationTime)
        {
            StopRotation();
            return;
        }
        currentRotationTime += Time.Step;
        var up = currentClickableSelected.localPosition;
        newRotation = MathF.Atan2(-up.X, up.Y) * 180 / MathF.PI;
        float shortWay = MathF.IEEERemainder(newRotation - startRotation, 360);
        rotationTarget.localRotation = startRotation + shortWay * Math.Clamp(currentRotationTime / rotationTime, 0, 1);
    }

    void StopRotation()
    {
        startRotation = rotationTarget.localRotation;
        CancelCalls(nameof(Rotate));
        currentRotationTime = 0;
        OnRotationStop.Invoke();
        SetCanBeTapped(true);
    }

    void SetCanBeTapped(bool can)
    {
        foreach (var button in clickables ?? [])
            button.clickableCollider.enabled = can;
    }
}
