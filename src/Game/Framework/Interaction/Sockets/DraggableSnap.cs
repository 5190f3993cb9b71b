namespace Game;

/// <summary>Parts of a carried thing lean towards the place where it would sit, and glide back when it leaves that.</summary>
public sealed class DraggableSnap
{
    const float anchorSnapDistance = 0.01f, speedOn = 10, durationOff = 0.15f;

    /// <summary>Which way they lean.</summary>
    public bool snapX = true, snapY = true;

    /// <summary>How far left of the anchor and below it they lean to.</summary>
    public Vector2 offset;
    public bool nextSnapIsInstant;

    /// <summary>They have arrived there; they are on their way back. Both tell from which anchor.</summary>
    public event Action<Transform> OnLockEnd, OnUnlock;

    DraggableSocketHandler.SnapModule[] modules = [];
    Transform whole;
    Vector2[] last = [];
    Tween[] back = [];
    bool isAnchored, isFirstStep;

    /// <summary>Null while nothing leans.</summary>
    public Transform Anchor { get; private set; }

    public void Lock(DraggableSocketHandler.SnapModule[] targets, Transform anchor)
    {
        if (Anchor is not null || targets.Length == 0)
            return;
        if (Array.Exists(targets, static module => module.transform == null))
        {
            Debug.LogWarning($"{GetType()} Snap preview is checked but no transform is defined: you should either set snap modules to 0 or set specific transforms!", anchor);
            return;
        }
        foreach (var tween in back)
            tween.Stop();
        (modules, Anchor, whole) = (targets, anchor, targets[0].transform.sceneObject.Above<DraggableSocketHandler>().transform);
        last = Array.ConvertAll(modules, static module => module.transform.Place);
        (isAnchored, isFirstStep) = (false, true);
    }

    /// <summary>One step, in every tick in which it is carried there.</summary>
    public void Update()
    {
        for (int i = 0; i < modules.Length && Anchor is not null; i++)
        {
            var module = modules[i];
            var from = whole.Place;
            var pull = (Anchor.Place - offset - from) * Math.Clamp(module.rate, 0, 1);
            var goal = from + new Vector2(snapX ? pull.X : 0, snapY ? pull.Y : 0);
            bool arrives = false;
            if (!isAnchored)
            {
                goal = Vector2.Lerp(last[i], goal, nextSnapIsInstant ? 1 : speedOn * Time.Step);
                isAnchored = Vector2.Distance(last[i], goal) < anchorSnapDistance;
                arrives = isAnchored && !isFirstStep;
            }
            isFirstStep = false;
            last[i] = module.transform.Place = goal;
            if (arrives)
                OnLockEnd.Raise(Anchor);
        }
        nextSnapIsInstant = false;
    }

    public void Unlock()
    {
        if (Anchor is not { } anchor)
            return;
        Anchor = null;
        GlideBack();
        OnUnlock.Raise(anchor);
    }

    void GlideBack() => back = Array.ConvertAll(modules, static module => module.transform.MoveTo(Vector3.Zero, durationOff));

    /// <summary>All of the thing goes to where its parts have just leant: whatever moves it next sets off from where it is seen.</summary>
    public void Follow()
    {
        if (!Array.Exists(back, static tween => tween.Running))
            return;
        var lean = modules[0].transform.Position - whole.Position;
        whole.Position += lean;
        foreach (var (module, tween) in modules.Zip(back))
        {
            tween.Stop();
            module.transform.Position -= lean;
        }
        GlideBack();
    }
}
