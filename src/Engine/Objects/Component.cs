namespace Engine;

/// <summary>
/// A piece of behaviour on a thing. The engine calls the hooks below, in this order:
/// Created (first activation, once) → Enabled → Started (once, before the first step) → PhysicsStep, Update, LateUpdate
/// → Disabled → Destroyed (only if it was created).
/// </summary>
public abstract partial class Component : EngineObject, IPlaced
{
    [NotStored]
    public SceneObject sceneObject;

    [Stored]
    bool isEnabled = true;

    internal Kind kind;
    internal bool created,
        running,
        started;

    public Transform transform => sceneObject.transform;
    public Scene scene => sceneObject.scene;

    /// <summary>Its own switch; it runs only while its object is active too.</summary>
    public bool enabled
    {
        get => isEnabled;
        set
        {
            isEnabled = value;
            if (sceneObject is not null)
                Steps.Refresh(this);
        }
    }

    /// <summary>
    /// Copies the private fields of the engine's base classes, which the generated copiers of other assemblies can't see.
    /// </summary>
    internal virtual void CopyHidden(Component to) => to.isEnabled = isEnabled;

    public override bool IsLeaving => isDestroyed || sceneObject.IsLeaving;

    /// <summary>Switched on, on an active thing of a scene.</summary>
    public bool IsRunning => isEnabled && sceneObject.IsActive && !IsLeaving;

    protected internal virtual void Created() { }

    protected internal virtual void Enabled() { }

    protected internal virtual void Started() { }

    protected internal virtual void PhysicsStep() { }

    protected internal virtual void Update() { }

    protected internal virtual void LateUpdate() { }

    protected internal virtual void Disabled() { }

    protected internal virtual void Destroyed() { }

    /// <summary>Called when a direct child was added, removed or reordered; not while a save is being restored.</summary>
    protected internal virtual void ChildrenChanged() { }

    // Contacts are told after each physics step, when anything may be changed: to the collider's thing and, when another, to its body's
    // thing; also to components that are switched off. What ended may have been destroyed meanwhile.
    protected internal virtual void ContactBegan(Contact contact) { }

    protected internal virtual void ContactStays(Contact contact) { }

    protected internal virtual void ContactEnded(Contact contact) { }

    /// <summary>A collider came into a trigger of this thing, or this thing's collider into that trigger.</summary>
    protected internal virtual void TriggerEntered(Collider other) { }

    protected internal virtual void TriggerStays(Collider other) { }

    protected internal virtual void TriggerLeft(Collider other) { }

    /// <summary>A renderer of this thing can be seen through a camera now. Told, like its end, also to what is switched off.</summary>
    protected internal virtual void CameIntoView() { }

    protected internal virtual void LeftView() { }

    public T Get<T>()
        where T : class => sceneObject.Get<T>();

    public void Destroy() => Steps.Destroy(this);

    public override string ToString() => sceneObject is null ? base.ToString() : $"{sceneObject.name} ({GetType().Name})";
}
