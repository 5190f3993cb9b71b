namespace Engine;

/// <summary>
/// A piece of behaviour on a thing. The engine calls the hooks below, in this order:
/// Created (first activation, once) → Enabled → Started (once, before the first step) → PhysicsStep, Update, LateUpdate
/// → Disabled → Destroyed (only if it was created).
/// </summary>
public abstract partial class Component : EngineObject
{
    [NotStored] public SceneObject sceneObject;
    [Stored] bool isEnabled = true;

    internal Kind kind;
    internal bool created, running, started;

    public Transform transform => sceneObject.transform;
    public Scene scene => sceneObject.scene;

    /// <summary>Its own switch; it runs only while its thing is active too.</summary>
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

    /// <summary>A direct child came, went or changed its place among the others.</summary>
    protected internal virtual void ChildrenChanged() { }

    public T Get<T>() where T : class => sceneObject.Get<T>();

    public void Destroy() => Steps.Destroy(this);

    public override string ToString() => sceneObject is null ? base.ToString() : $"{sceneObject.name} ({GetType().Name})";
}
