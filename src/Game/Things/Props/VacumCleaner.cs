namespace Game;

/// <summary>Switched on, it sucks up a piece of litter from the floor before its nozzle every few seconds.</summary>
public sealed class VacumCleaner : Component
{
    /// <summary>The nozzle.</summary>
    [Needed]
    public Transform target;

    /// <summary>What it never sucks up: itself.</summary>
    public Transform vaccumSelf;
    public float radius = 0.1f;
    public bool started;

    /// <summary>Seconds before the first sweep, and from one to the next.</summary>
    public float delay = 3;

    /// <summary>The layers on which it looks for litter.</summary>
    public int whatToHit = Layers.Usual;

    /// <summary>Only what has the first tag is litter, and nothing that has one of the others.</summary>
    public SocketTag trashTag;
    public SocketTag[] socketTagIgnore = [];

    /// <summary>Who vacuums: found by <see cref="CheckCharacter"/>.</summary>
    [NotStored]
    public CharacterController caracter;

    public FrameworkEvent onSucc,
        OnStarted,
        OnStopped;

    bool firstStart;
    readonly Hit[] hits = new Hit[Physics.MaxHits];

    protected override void Started()
    {
        if (vaccumSelf == null)
            vaccumSelf = transform;
        UpdateStarted();
    }

    protected override void Destroyed() => CancelCalls();

    public void SetStarted(bool start)
    {
        started = start;
        UpdateStarted();
    }

    /// <summary>Runs by itself while somebody has it in hand: call it with true when it was taken up, with false when it was put down.</summary>
    public void CheckCharacter(bool start)
    {
        if (start)
            caracter = sceneObject.Above<CharacterController>();
        if (caracter != null && started != start)
            SetStarted(start);
    }

    public void UpdateStarted()
    {
        if (started)
        {
            OnStarted.Invoke();
            CallEvery(nameof(UpdateSucc), delay, delay);
        }
        else if (firstStart)
        {
            OnStopped.Invoke();
            CancelCalls(nameof(UpdateSucc));
        }
        firstStart = true;
    }

    /// <summary>One piece at most, and none while something that can be tapped is in the way.</summary>
    public void UpdateSucc()
    {
        if (!started)
        {
            CancelCalls(nameof(UpdateSucc));
            return;
        }
        foreach (var hit in Physics.InCircle(target.Place, radius, hits, whatToHit))
        {
            var found = hit.Collider.sceneObject;
            if (ReferenceEquals(found.transform, vaccumSelf))
                continue;
            if (found.Has<Clickable>())
                return;
            if (found.Get<DraggableSocketHandler>() is not { } item)
                continue;
            int below = LayerBelow(item);
            Debug.LogInfo($"l2={Layers.Name(below)} l={below}={Layers.Floor}");
            if (!IsLitter(item) || below != Layers.Floor)
                continue;
            item.Get<Draggable>().DestroyMe(forever: false, scaleDown: true, deactivate: true);
            onSucc.Invoke();
            return;
        }
    }

    bool IsLitter(DraggableSocketHandler item) =>
        !Array.Exists(socketTagIgnore, tag => item.HasTag(tag, includeDisabled: false) is not null)
        && item.HasTag(trashTag, includeDisabled: false) is not null
        && !Living.AreOn(item.sceneObject);

    /// <summary>Of what it lies on: the floor, a table, a socket. Surfaces keep what lies on them sorted in a part of their own.</summary>
    static int LayerBelow(DraggableSocketHandler item)
    {
        var parent = item.transform.parent;
        if (parent?.Get<SubPlacementCollider>() is not null)
            parent = parent.parent;
        return parent?.sceneObject.Layer ?? Layers.Default;
    }
}
