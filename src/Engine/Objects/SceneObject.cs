namespace Engine;

/// <summary>Anything with a transform: a scene object or one of its components.</summary>
public interface IPlaced
{
    Transform transform { get; }
}

/// <summary>An object in a scene: a name, a transform and components.</summary>
public sealed class SceneObject : EngineObject, IPlaced
{
    public readonly Transform transform;
    Transform IPlaced.transform => transform;
    internal readonly List<Component> components = [];
    bool activeSelf = true;
    int layer;

    /// <summary>The scene it lives in; an object without one is never active.</summary>
    public Scene scene { get; internal set; }

    /// <summary>Which physics layer its colliders are on.</summary>
    public int Layer
    {
        get => layer;
        set
        {
            layer = value;
            transform.Touch();
        }
    }

    /// <summary>Never written to a save.</summary>
    public bool dontSave;

    /// <summary>Where in the source it was written; only things made by content have it.</summary>
    public Authored author;

    public SceneObject(string name = "")
    {
        this.name = name;
        transform = Add(new Transform());
    }

    public IReadOnlyList<Component> Components => components;

    /// <summary>Something above it was destroyed.</summary>
    internal bool parentLeaves;
    public override bool IsLeaving => isDestroyed || parentLeaves;

    /// <summary>Its own active flag, whatever its parents are.</summary>
    public bool ActiveSelf => activeSelf;

    /// <summary>It and everything above it is switched on, and it lives in a scene.</summary>
    public bool IsActive { get; internal set; }

    public void SetActive(bool value)
    {
        if (activeSelf == value)
            return;
        activeSelf = value;
        Steps.Refresh(this);
    }

    /// <summary>Adds a component with the values it was made with; on a living thing it wakes at once.</summary>
    public T Add<T>(T component)
        where T : Component
    {
        component.kind = Kind.Of(component.GetType());
        component.kind.fill(component);
        component.sceneObject = this;
        component.name = name;
        components.Add(component);
        if (IsActive)
            Steps.Refresh(component);
        return component;
    }

    /// <summary>The first component of this kind, by class or interface; null when there is none.</summary>
    public T Get<T>()
        where T : class
    {
        foreach (var component in components)
            if (component is T found && (!component.IsLeaving || IsLeaving))
                return found;
        return null;
    }

    public bool Has<T>()
        where T : class => Get<T>() is not null;

    /// <inheritdoc cref="Get{T}"/>
    public Component Get(Type type)
    {
        foreach (var component in components)
            if (type.IsInstanceOfType(component) && (!component.IsLeaving || IsLeaving))
                return component;
        return null;
    }

    /// <summary>Moves it and all below it to another scene.</summary>
    internal void Enter(Scene to)
    {
        scene = to;
        foreach (var child in transform.children)
            child.sceneObject.Enter(to);
    }

    public void Destroy() => Steps.Destroy(this);

    /// <summary>
    /// Destroys it before this returns, destruction steps included. Only for the few places that can't wait for the end of the tick.
    /// </summary>
    public void DestroyNow() => Steps.DestroyNow(this);
}
