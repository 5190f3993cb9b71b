namespace Game;

/// <summary>
/// Gives every finger to the front-most thing under it that nobody vetoes, and tells the background of fingers that nothing claims.
/// Whoever is made to let go hears of it late in the same tick.
/// </summary>
public sealed class InputManager : ManagerBase
{
    public int raycastLayerMask = Layers.Usual;

    /// <summary>A callback that answers true makes a candidate be passed over at this place.</summary>
    [NotStored]
    public Interogation<IInput, Vector2> shouldIgnoreIInput = new();

    // A finger on nothing is bound to null.
    readonly List<(int id, IInput target)> fingers = [];
    readonly List<int> toRelease = [];
    readonly List<IBlocker> found = [];
    bool isOff;

    /// <summary>Where, by which finger, and its place among all fingers.</summary>
    public event Action<Vector2, int, int> pointerBeforeDown,
        pointerDown,
        pointerUp;

    /// <summary>A finger that nothing claims moved.</summary>
    public event Action<Vector2, int, int> pointerBackground;

    public override int Order => ManagerOrder.INPUT_MANAGER;

    public override void HandleUpdate(ManagerRunner runner)
    {
        if (Camera.Main.OrNull() is not { } camera)
            return;
        foreach (var touch in Touches.Now)
        {
            if (isOff) // whoever heard of the last finger may have seen to that
                return;
            var place = camera.ToWorld(touch.ScreenPlace);
            switch (touch.Phase)
            {
                case TouchPhase.Began:
                    Down(place, touch.Id, touch.Index);
                    break;
                case TouchPhase.Moved:
                    Hold(place, touch.Id, touch.Index, isStationary: false);
                    break;
                case TouchPhase.Stationary:
                    Hold(place, touch.Id, touch.Index, isStationary: true);
                    break;
                default:
                    Up(place, touch.Id, touch.Index);
                    break;
            }
        }
    }

    void Down(Vector2 place, int id, int index)
    {
        if (Interface.Holds(id))
            return;
        pointerBeforeDown.Raise(place, id, index);
        var target = GetObjectAtPosition(place);
        if (IndexOf(id) < 0)
            fingers.Add((id, target));
        target?.PointerDown(place, id, index);
        pointerDown.Raise(place, id, index);
    }

    void Hold(Vector2 place, int id, int index, bool isStationary)
    {
        if (IndexOf(id) is not (>= 0 and var at))
            return;
        var target = fingers[at].target;
        if (target.Exists() && target.ShouldIgnoreBackground(place, id, index))
            target.PointerHold(place, id, index);
        else if (!isStationary)
            pointerBackground.Raise(place, id, index);
    }

    void Up(Vector2 place, int id, int index)
    {
        if (IndexOf(id) is >= 0 and var at)
        {
            var target = fingers[at].target;
            fingers.RemoveAt(at);
            if (target.Exists())
                target.PointerUp(place, id, index, discarded: false);
        }
        pointerUp.Raise(place, id, index);
    }

    /// <summary>What a finger put down here would get, or null.</summary>
    public IInput GetObjectAtPosition(Vector2 position)
    {
        found.Clear();
        IBlockerExtensions.PointCastForBlockers(position, raycastLayerMask, found);
        IBlockerExtensions.GetSortedBlockers(found);
        foreach (var blocker in found)
            if (blocker is IInput candidate && !shouldIgnoreIInput.AnyTrue(candidate, position))
                return candidate;
        return null;
    }

    public override void HandleLateUpdate(ManagerRunner runner) => ReleaseDropped();

    /// <summary>Whoever must let go does so now, and not only late in this tick.</summary>
    public void ReleaseDropped()
    {
        for (int i = 0; i < toRelease.Count; i++)
        {
            int id = toRelease[i];
            if (IndexOf(id) is not (>= 0 and var at) || ReferenceEquals(fingers[at].target, null))
                continue;
            var target = fingers[at].target; // a destroyed one frees its finger too
            fingers.RemoveAt(at); // first: whoever hears of it may ask for the same again
            if (target.Exists())
                target.PointerUp(Vector2.Zero, id, 0, discarded: true);
        }
        toRelease.Clear();
    }

    /// <summary>Everything that is held is let go late in this tick, without being dropped anywhere.</summary>
    public void DropAllInputs()
    {
        foreach (var (id, _) in fingers)
            toRelease.Add(id);
    }

    public void DropInput(IInput input)
    {
        if (IndexOf(input) is >= 0 and var at)
            toRelease.Add(fingers[at].id);
    }

    /// <summary>The finger that holds one thing holds another from now on; false when no finger holds the first.</summary>
    public bool SwitchInput(IInput oldInput, IInput input, Vector3 worldPosition)
    {
        if (IndexOf(oldInput) is not (>= 0 and var at))
            return false;
        int id = fingers[at].id;
        oldInput.PointerUp(Vector2.Zero, id, 0, discarded: true);
        // Whoever lets go may have changed the list.
        if (IndexOf(id) is >= 0 and var now)
            fingers[now] = (id, input);
        else
            fingers.Add((id, input));
        input.PointerDown(new(worldPosition.X, worldPosition.Y), id, 0);
        return true;
    }

    /// <summary>Puts a finger on a thing by hand.</summary>
    public void AddExplicitInput(IInput input, Vector2 worldPosition, int pointerID, int pointerIndex)
    {
        if (IndexOf(pointerID) < 0)
            fingers.Add((pointerID, input));
        input?.PointerDown(worldPosition, pointerID, pointerIndex);
        pointerDown.Raise(worldPosition, pointerID, pointerIndex);
    }

    /// <summary>While input is off, fingers are not even read.</summary>
    public void ToggleInputs(bool active, bool drop = true)
    {
        isOff = !active;
        if (drop)
            DropAllInputs();
    }

    public IInput[] GetInputs() => [.. from finger in fingers where finger.target.Exists() select finger.target];

    int IndexOf(int id)
    {
        for (int i = 0; i < fingers.Count; i++)
            if (fingers[i].id == id)
                return i;
        return -1;
    }

    int IndexOf(IInput target)
    {
        for (int i = 0; i < fingers.Count; i++)
            if (target is not null && ReferenceEquals(fingers[i].target, target))
                return i;
        return -1;
    }
}
