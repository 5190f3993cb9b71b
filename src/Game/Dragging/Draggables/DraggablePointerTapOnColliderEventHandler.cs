namespace Game;

/// <summary>Reports taps only while the draggable lies wholly inside its surface, and reports when it is picked up again.</summary>
public sealed class DraggablePointerTapOnColliderEventHandler : DraggableInsideColliderChecker
{
    /// <summary>The tested collider is active only from a tap to the next pick-up.</summary>
    public bool toggleColliderToTest = true;

    public event Action OnTapped,
        OnLeftCollider;
    public FrameworkEvent Tapped,
        LeftCollider;

    protected override void Started()
    {
        base.Started();
        SetColliderActive(false);
        if (draggable == null)
            return;
        draggable.onPointerTap += Tap;
        draggable.onPointerMoved += Leave;
    }

    void Tap(UpInputData tap)
    {
        SetColliderActive(true);
        if (!CheckIfInsideOrOnCollider())
            return;
        OnTapped.Raise(this);
        Tapped.Invoke();
    }

    void Leave(DragInputData drag)
    {
        OnLeftCollider.Raise(this);
        LeftCollider.Invoke();
        SetColliderActive(false);
    }

    void SetColliderActive(bool active)
    {
        if (toggleColliderToTest && colliderToTest != null)
            colliderToTest.sceneObject.SetActive(active);
    }
}
