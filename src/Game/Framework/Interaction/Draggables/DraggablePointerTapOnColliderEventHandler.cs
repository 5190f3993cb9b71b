namespace Game;

/// <summary>Tells of taps only while the whole thing stands on its surface, and when it is picked up again.</summary>
public sealed class DraggablePointerTapOnColliderEventHandler : DraggableInsideColliderChecker
{
    /// <summary>The collider that is tested is there only from a tap to the next pick-up.</summary>
    public bool toggleColliderToTest = true;

    public FrameworkEvent Tapped,
        LeftCollider;

    protected override void Started()
    {
        base.Started();
        Toggle(false);
        if (draggable == null)
            return;
        draggable.onPointerTap += _ => Tap();
        draggable.onPointerMoved += _ => Leave();
    }

    void Tap()
    {
        Toggle(true);
        if (CheckIfInsideOrOnCollider())
            Tapped.Invoke();
    }

    void Leave()
    {
        LeftCollider.Invoke();
        Toggle(false);
    }

    void Toggle(bool isThere)
    {
        if (toggleColliderToTest && colliderToTest != null)
            colliderToTest.sceneObject.SetActive(isThere);
    }
}
