namespace Game;

/// <summary>
/// Turns touches into pointer calls: binds each finger to the front-most target that nobody vetoes, and reports unclaimed movement as a
/// background drag. Forced releases are queued and delivered late in the same tick.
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
    bool disabledInputs;
    float lastTouchTime = float.NegativeInfinity;

    /// <summary>With the world position, the pointer id and the pointer index.</summary>
    public event Action<Vector2, int, int> pointerBeforeDown,
        pointerDown,
        pointerUp;

    /// <summary>A finger that nothing claims moved.</summary>
    public event Action<Vector2, int, int> pointerBackground;

    /// <summary>All touches of this tick have been handled.</summary>
    public event Action inputHandled;

    /// <summary>Fingers do nothing now.</summary>
    public bool IsSwitchedOff => disabledInputs;

    /// <summary>How many fingers are down, those on the background included.</summary>
    public int InputsCount => fingers.Count;

    /// <summary>Since the last finger was lifted, from the menus too; 0 while one is down.</summary>
    public float SecondsWithoutTouch => Time.Now - lastTouchTime;

    public override int Order => ManagerOrder.INPUT_MANAGER;

    public override void HandleUpdate(ManagerRunner runner)
    {
        if (Touches.Now.Length > 0)
            lastTouchTime = Time.Now;
        if (Camera.Main != null)
            foreach (var touch in Touches.Now)
                Handle(touch);
        inputHandled.Raise();
    }

    void Handle(Touch touch)
    {
        if (disabledInputs)
        {
            if (touch.IsOver)
                Unbind(touch.Id);
            return;
        }
        var place = Camera.Main.ToWorld(touch.ScreenPlace);
        if (touch.Phase == TouchPhase.Began)
            Down(place, touch.Id, touch.Index);
        else if (touch.IsOver)
            Up(place, touch.Id, touch.Index);
        else
            Hold(place, touch.Id, touch.Index, isStationary: touch.Phase == TouchPhase.Stationary);
    }

    /// <summary>A finger that lifts while input is off never comes back: what it held would hang in the air.</summary>
    void Unbind(int id)
    {
        fingers.RemoveAll(finger => finger.id == id && !finger.target.Exists());
        DropInput(id);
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
        if (target.Exists())
            target.PointerAt(place, id);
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
        IBlockerExtensions.GetSortedBlockers<IInput>(found);
        foreach (IInput candidate in found)
            if (!shouldIgnoreIInput.AnyTrue(candidate, position))
                return candidate;
        return null;
    }

    public override void HandleLateUpdate(ManagerRunner runner) => ReleaseDropped();

    /// <summary>Delivers the queued forced releases now.</summary>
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

    /// <summary>Queues a forced release of every finger: what is held is let go without being dropped into anything.</summary>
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

    public void DropInput(int pointerID) => toRelease.Add(pointerID);

    /// <summary>Hands the finger of one target over to another; false when no finger holds the first.</summary>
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

    /// <summary>Binds a finger to a target from code and presses it.</summary>
    public void AddExplicitInput(IInput input, Vector2 worldPosition, int pointerID, int pointerIndex)
    {
        if (IndexOf(pointerID) < 0)
            fingers.Add((pointerID, input));
        input?.PointerDown(worldPosition, pointerID, pointerIndex);
        pointerDown.Raise(worldPosition, pointerID, pointerIndex);
    }

    /// <summary>Switches all input on or off; by default everything held is released too.</summary>
    public void ToggleInputs(bool active, bool drop = true)
    {
        disabledInputs = !active;
        if (drop)
            DropAllInputs();
    }

    public IInput[] GetInputs() => [.. from finger in fingers where finger.target.Exists() select finger.target];

    /// <summary>The same into the caller's list, for whoever asks in every tick.</summary>
    public void GetInputs(List<IInput> into)
    {
        into.Clear();
        foreach (var (_, target) in fingers)
            if (target.Exists())
                into.Add(target);
    }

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
