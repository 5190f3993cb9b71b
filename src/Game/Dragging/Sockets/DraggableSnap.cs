using SnapModule = Game.DraggableSocketHandler.SnapModule;

namespace Game;

/// <summary>The snap preview: parts of a carried thing ease towards where it would sit, and glide back when it leaves the socket.</summary>
public sealed class DraggableSnap
{
    public const float anchorSnapDistance = 0.01f,
        speedOn = 10,
        durationOff = 0.15f;

    /// <summary>The axes on which the parts are pulled.</summary>
    public bool snapX = true,
        snapY = true;

    /// <summary>Raised with the parts and the anchor: when they set off, when they have arrived, and when they start back.</summary>
    public event Action<SnapModule[], Transform> OnLockStart,
        OnLockEnd,
        OnUnlock;
    public FrameworkEvent LockStarted = new(),
        LockEnded = new(),
        Unlocked = new();

    /// <summary>A lock that names a socket needs one of these on it.</summary>
    public SocketTag[] tags = [];

    /// <summary>Subtracted from the anchor's position.</summary>
    public Vector2 offset;

    /// <summary>The parts have arrived, and follow without easing.</summary>
    [NotStored]
    public bool isAnchored;
    public bool nextSnapIsInstant;

    SnapModule[] modules = [];
    Vector2[] lastPositions = [];
    Tween[] glides = [];

    /// <summary>The carried thing itself.</summary>
    Transform root;
    Transform anchor;
    bool isFirstStep;

    /// <summary>Stays set when the anchor is destroyed, so that the parts still glide back.</summary>
    bool isLocked;

    public DraggableSnap() { }

    public DraggableSnap(SocketTag[] tags, Vector2 offset) => (this.tags, this.offset) = (tags, offset);

    public void Lock(SnapModule target, Socket anchor, SocketTag[] tags = null, Vector2? offset = null)
    {
        if (anchor.HasTag(tags ?? this.tags))
            Lock(target, anchor.transform, tags, offset);
    }

    public void Lock(SnapModule target, Transform anchor, SocketTag[] tags = null, Vector2? offset = null) =>
        Lock([target], anchor, tags, offset);

    /// <summary>Starts a preview, unless one is running.</summary>
    public void Lock(SnapModule[] targets, Transform anchor, SocketTag[] tags = null, Vector2? offset = null)
    {
        if (isLocked)
            return;
        this.tags = tags ?? this.tags;
        this.offset = offset ?? this.offset;
        foreach (var glide in glides)
            glide.Stop();
        modules = targets;
        Array.Resize(ref glides, targets.Length);
        Array.Resize(ref lastPositions, targets.Length);
        for (int i = 0; i < targets.Length; i++)
            if (HasTransform(i))
                lastPositions[i] = targets[i].transform.Place;
            else
                Debug.LogWarning(
                    $"{GetType()} Snap preview is checked but no transform is defined: you should either set snap modules to 0 or set specific transforms!",
                    anchor
                );
        if (targets.Length == 0 || !HasTransform(0))
            return;

        root = targets[0].transform.sceneObject.Above<DraggableSocketHandler>().transform;
        (this.anchor, isLocked, isAnchored, isFirstStep) = (anchor, true, false, true);
        OnLockStart.Raise(modules, anchor);
        LockStarted.Invoke();
    }

    bool HasTransform(int module) => modules[module] is not null && modules[module].transform != null;

    /// <summary>One easing step; call it in every tick of the hover.</summary>
    public void Update()
    {
        for (int i = 0; i < modules.Length && anchor != null; i++)
        {
            if (!HasTransform(i))
                continue;
            var pull = (anchor.Place - offset - root.Place) * Math.Clamp(modules[i].rate, 0, 1);
            var next = root.Place + new Vector2(snapX ? pull.X : 0, snapY ? pull.Y : 0);
            bool arrives = false;
            if (!isAnchored)
            {
                next = Vector2.Lerp(lastPositions[i], next, nextSnapIsInstant ? 1 : speedOn * Time.Step);
                isAnchored = Vector2.Distance(lastPositions[i], next) < anchorSnapDistance;
                arrives = isAnchored && !isFirstStep;
            }
            isFirstStep = false;
            lastPositions[i] = modules[i].transform.Place = next;
            if (!arrives)
                continue;
            OnLockEnd.Raise(modules, anchor);
            LockEnded.Invoke();
        }
        nextSnapIsInstant = false;
    }

    public void Unlock()
    {
        if (!isLocked)
            return;
        var released = anchor;
        (anchor, isLocked, isAnchored) = (null, false, false);
        GlideBack();
        OnUnlock.Raise(modules, released);
        Unlocked.Invoke();
    }

    void GlideBack()
    {
        for (int i = 0; i < modules.Length; i++)
        {
            glides[i].Stop();
            if (HasTransform(i))
                glides[i] = modules[i].transform.MoveTo(Vector3.Zero, durationOff);
        }
    }

    /// <summary>Moves the whole thing to where its preview was just seen, so that the receive tween starts there and nothing jumps.</summary>
    public void MoveRootToPreview()
    {
        if (glides.Length == 0 || !glides[0].Running)
            return;
        var shift = modules[0].transform.Position - root.Position;
        root.Position += shift;
        for (int i = 0; i < modules.Length; i++)
            if (HasTransform(i))
                modules[i].transform.Position -= shift;
        GlideBack();
    }
}
