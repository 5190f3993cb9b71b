/*
 * Tells modules when scene objects come into or leave an area, and each module passes that on
 * through its events, send targets and delegates. In Collider2D mode the trigger callbacks walk
 * the modules directly. Separately, Update polls a circle or box: Poll fills newHits, and Update
 * compares that with oldHits to raise exits first and enters after. Only polling records in each
 * module's inside list who got an enter, so that the matching exit reaches the same modules.
 */
namespace Game;

/// <summary>
/// Raises events when objects enter and leave an area: its own triggers, or a shape that it polls.
/// </summary>
public sealed class TriggerEvents : Component
{
    public enum TriggerType
    {
        Collider2D,
        Raycast2D,
    }

    public enum RaycastType
    {
        Circle,
        Rectangle,
    }

    public sealed class FrameworkEventGO : FrameworkEvent<SceneObject>;

    public sealed class Module
    {
        public bool enabled = true;
        public RawConditions.Block conditions = new();
        public FrameworkEventGO enterEvents = new(),
            exitEvents = new();
        public FrameworkEventTransform enterSendTarget = new(),
            exitSendTarget = new();

        [NotStored]
        public Action<SceneObject> onEnter,
            onExit;

        /// <summary>The objects for which polling raised this module's enter events, and that haven't left.</summary>
        internal readonly List<SceneObject> inside = [];

        internal bool Accepts(SceneObject thing) => conditions.Check(null, thing);

        internal void Enter(SceneObject thing)
        {
            enterEvents.Invoke(thing);
            enterSendTarget.Invoke(thing.transform);
            onEnter.Raise(thing);
        }

        internal void Exit(SceneObject thing)
        {
            exitEvents.Invoke(thing);
            exitSendTarget.Invoke(thing.transform);
            onExit.Raise(thing);
        }
    }

    /// <summary>
    /// Gates only the trigger callbacks; whether polling runs depends on raycastMask alone.
    /// </summary>
    public TriggerType triggerType;
    public RaycastType raycastType;

    /// <summary>The layers that it polls; with none it doesn't poll.</summary>
    public int raycastMask;

    /// <summary>Of the rectangle; x is also the circle's radius.</summary>
    public Vector2 raycastSize = Vector2.One;

    /// <summary>Seconds between two polls.</summary>
    public float raycastCooldown = 0.1f;
    public Vector2 raycastOffset;
    public Module[] modules = [];

    /// <summary>
    /// The earliest Time.Now for the next poll: one at 5.0 with a cooldown of 0.1 sets it to 5.1.
    /// </summary>
    float time;
    readonly List<SceneObject> oldHits = [],
        newHits = [];

    // ---- trigger contacts: disabled modules count too, and the first module that refuses ends the walk ----

    protected override void TriggerEntered(Collider other)
    {
        if (!enabled || triggerType != TriggerType.Collider2D)
            return;
        foreach (var module in modules)
            if (module.Accepts(other.sceneObject))
                module.Enter(other.sceneObject);
            else
                return;
    }

    protected override void TriggerLeft(Collider other)
    {
        if (!enabled || triggerType != TriggerType.Collider2D)
            return;
        // Conditions are checked again at the moment of leaving, and inside isn't consulted on
        // this path.
        foreach (var module in modules)
            if (module.Accepts(other.sceneObject))
                module.Exit(other.sceneObject);
            else
                return;
    }

    // ---- polling ----

    protected override void Update()
    {
        if (raycastMask == 0 || Time.Now < time)
            return;
        time = Time.Now + raycastCooldown;
        Poll();

        for (int i = oldHits.Count - 1; i >= 0; i--)
            if (i < oldHits.Count && oldHits[i] is var old && !newHits.Contains(old)) // a listener may clear them
            {
                oldHits.RemoveAt(i);
                // Neither enabled nor the conditions count here: a module switched off meanwhile
                // still raises the exit for what it let in. An object that equals null by now is
                // dropped without events.
                foreach (var module in modules)
                    if (module.inside.Remove(old) && old != null)
                        module.Exit(old);
            }
        foreach (var found in newHits)
            if (!oldHits.Contains(found))
            {
                // Recorded even if no module takes it, so a refused object isn't asked about again
                // until it has left and come back.
                oldHits.Add(found);
                foreach (var module in modules)
                    if (module.enabled && module.Accepts(found))
                    {
                        // Added before the events, so that a listener calling Clear also removes
                        // this entry.
                        module.inside.Add(found);
                        module.Enter(found);
                    }
            }
    }

    void Poll()
    {
        var hits = new Hits();
        // The offset is added unrotated, so it doesn't turn with the object, though the box itself
        // does.
        var middle = transform.Place + raycastOffset;
        newHits.Clear();
        foreach (
            var hit in raycastType == RaycastType.Circle
                ? Physics.InCircle(middle, raycastSize.X, hits, raycastMask)
                : Physics.InBox(middle, raycastSize, transform.Rotation, hits, raycastMask)
        )
            if (hit.Collider.sceneObject is var found && !ReferenceEquals(found, sceneObject) && !newHits.Contains(found))
                newHits.Add(found);
    }

    /// <summary>What is still inside is found anew.</summary>
    public void Clear()
    {
        // newHits must stay untouched: a listener may call this while Update walks that list, and
        // changing it inside a foreach throws.
        oldHits.Clear();
        foreach (var module in modules)
            module.inside.Clear();
    }

    public void ActivateModule(int index, bool active)
    {
        // The cast turns -1 into 4294967295, so one comparison rejects negative and too large
        // indexes.
        if ((uint)index < modules.Length)
            modules[index].enabled = active;
    }

    public void ToggleModule(int index)
    {
        if ((uint)index < modules.Length)
            modules[index].enabled = !modules[index].enabled;
    }
}
