namespace Game;

/// <summary>Parts of a carried thing lean towards the place where it would sit, and glide back when it leaves that.</summary>
public sealed class DraggableSnap
{
    const float anchorSnapDistance = 0.01f,
        speedOn = 10,
        durationOff = 0.15f;

    /// <summary>Which way they lean.</summary>
    public bool snapX = true,
        snapY = true;

    /// <summary>How far left of the anchor and below it they lean to.</summary>
    public Vector2 offset;
    public bool nextSnapIsInstant;

    /// <summary>They have arrived there; they are on their way back. Both tell from which anchor.</summary>
    public event Action<Transform> OnLockEnd,
        OnUnlock;

    DraggableSocketHandler.SnapModule[] modules = [];
    Transform whole;

    /// <summary>Of each module.</summary>
    (Vector2 Last, Tween Back)[] ways = [];
    bool isAnchored,
        isFirstStep;

    /// <summary>Null while nothing leans.</summary>
    public Transform Anchor { get; private set; }

    public void Lock(DraggableSocketHandler.SnapModule[] targets, Transform anchor)
    {
        if (Anchor != null || targets.Length == 0)
            return;
        if (Array.Exists(targets, static module => module.transform == null))
        {
            Debug.LogWarning(
                $"{GetType()} Snap preview is checked but no transform is defined: you should either set snap modules to 0 or set specific transforms!",
                anchor
            );
            return;
        }
        foreach (var (_, back) in ways)
            back.Stop();
        (modules, Anchor, whole) = (targets, anchor, targets[0].transform.sceneObject.Above<DraggableSocketHandler>().transform);
        Array.Resize(ref ways, modules.Length);
        for (int i = 0; i < ways.Length; i++)
            ways[i].Last = modules[i].transform.Place;
        (isAnchored, isFirstStep) = (false, true);
    }

    /// <summary>One step, in every tick in which it is carried there.</summary>
    public void Update()
    {
        for (int i = 0; i < modules.Length && Anchor != null; i++)
        {
            var module = modules[i];
            var from = whole.Place;
            var pull = (Anchor.Place - offset - from) * Math.Clamp(module.rate, 0, 1);
            var goal = from + new Vector2(snapX ? pull.X : 0, snapY ? pull.Y : 0);
            bool arrives = false;
            if (!isAnchored)
            {
                goal = Vector2.Lerp(ways[i].Last, goal, nextSnapIsInstant ? 1 : speedOn * Time.Step);
                isAnchored = Vector2.Distance(ways[i].Last, goal) < anchorSnapDistance;
                arrives = isAnchored && !isFirstStep;
            }
            isFirstStep = false;
            ways[i].Last = module.transform.Place = goal;
            if (arrives)
                OnLockEnd.Raise(Anchor);
        }
        nextSnapIsInstant = false;
    }

    public void Unlock()
    {
        if (Anchor.OrNull() is not { } anchor)
            return;
        Anchor = null;
        GlideBack();
        OnUnlock.Raise(anchor);
    }

    void GlideBack()
    {
        for (int i = 0; i < ways.Length; i++)
            ways[i].Back = modules[i].transform.MoveTo(Vector3.Zero, durationOff);
    }

    /// <summary>All of the thing goes to where its parts have just leant: whatever moves it next sets off from where it is seen.</summary>
    public void Follow()
    {
        if (!Array.Exists(ways, static way => way.Back.Running))
            return;
        var lean = modules[0].transform.Position - whole.Position;
        whole.Position += lean;
        for (int i = 0; i < ways.Length; i++)
        {
            ways[i].Back.Stop();
            modules[i].transform.Position -= lean;
        }
        GlideBack();
    }
}
