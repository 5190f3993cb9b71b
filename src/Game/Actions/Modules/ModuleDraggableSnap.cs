/*
 * Runs a small cycle: Lock stores the pair, Update glides the target to the anchor and then pins
 * it there, and Unlock lets it go. The anchor field doubles as the state, since Lock refuses while
 * it is set and Update does nothing without it. Start, arrival and release are reported through
 * Raise while both fields are still set.
 */
namespace Game;

/// <summary>Pulls a transform onto an anchor, and holds it there until it is unlocked.</summary>
public sealed class ModuleDraggableSnap : Module
{
    const float ArrivalDistance = 0.01f,
        ApproachSpeed = 10,
        ReleaseSeconds = 0.15f;

    /// <summary>With the part and its anchor.</summary>
    public event Action<Transform, Transform> OnLockStart,
        OnLockEnd,
        OnUnlock;

    public FrameworkEventTransform SendLockTarget = new(),
        SendAnchorTarget = new();
    public FrameworkEvent LockStarted = new(),
        LockEnded = new(),
        Unlocked = new();

    /// <summary>Sockets are anchors only with one of these.</summary>
    public SocketTag[] tags = [];

    /// <summary>Subtracted from the anchor's position.</summary>
    public Vector2 offset;

    /// <summary>It has arrived, and follows.</summary>
    [NotStored]
    public bool isAnchored;

    /// <summary>
    /// The place the approach has reached, kept here and not read back, so anything else that moves
    /// the target meanwhile is overridden.
    /// </summary>
    Vector3 last;
    Tween release;
    Transform target,
        anchor;

    public ModuleDraggableSnap() { }

    public ModuleDraggableSnap(SocketTag[] tags, Vector2 offset) => (this.tags, this.offset) = (tags, offset);

    public void Lock(Transform target, Socket anchor, SocketTag[] tags = null, Vector2? offset = null)
    {
        if (Array.Exists(tags ?? this.tags, anchor.HasTag))
            Lock(target, anchor.transform, tags, offset);
    }

    /// <summary>Nothing happens while it has another anchor.</summary>
    public void Lock(Transform target, Transform anchor, SocketTag[] tags = null, Vector2? offset = null)
    {
        if (this.anchor != null)
            return;
        this.tags = tags ?? this.tags;
        this.offset = offset ?? this.offset;
        // A release still running would pull the target against the new approach.
        release.Stop();
        (this.target, this.anchor, isAnchored) = (target, anchor, false);
        last = target.Position;
        Raise(OnLockStart, LockStarted);
    }

    /// <summary>To be called in every tick.</summary>
    public void Update()
    {
        if (anchor == null || target == null)
            return;
        var goal = anchor.Place - offset;
        if (isAnchored)
        {
            target.Position = new(goal, anchor.Position.Z);
            return;
        }
        // Covers a share of the remaining way: a tick of 0.02 s takes a fifth of it, and one of
        // 0.1 s or more goes all the way.
        var next = Vector2.Lerp(new(last.X, last.Y), goal, Math.Clamp(Time.Step * ApproachSpeed, 0, 1));
        var place = new Vector3(next, 0);
        // Measures this tick's step, not the distance left, so a small gap may remain; the next
        // Update closes it by placing the target on the goal.
        if (Vector3.Distance(last, place) < ArrivalDistance)
        {
            isAnchored = true;
            Raise(OnLockEnd, LockEnded);
        }
        // A listener to the lock end may have called Unlock, which clears the target.
        if (target != null)
            target.Position = place;
        last = place;
    }

    public void Unlock()
    {
        if (target != null && anchor != null)
        {
            release.Stop();
            release = target.MoveTo(Vector3.Zero, ReleaseSeconds);
            // Raised before the fields are cleared, so listeners get the pair, and a Lock from one
            // of them is refused because the anchor is still set.
            Raise(OnUnlock, Unlocked);
        }
        (isAnchored, target, anchor) = (false, null, null);
    }

    void Raise(Action<Transform, Transform> code, FrameworkEvent wired)
    {
        SendLockTarget.Invoke(target);
        SendAnchorTarget.Invoke(anchor);
        code.Raise(target, anchor);
        wired.Invoke();
    }
}
