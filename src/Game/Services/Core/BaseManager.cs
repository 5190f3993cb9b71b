namespace Game;

/// <summary>A service that exists once and outlives every scene. Of several the first is the one in use.</summary>
public abstract class BaseManager<T> : Component
    where T : BaseManager<T>
{
    sealed class Held
    {
        public T first;
    }

    /// <summary>Null before the first one wakes.</summary>
    public static T Instance => World.Own<Held>().first;

    public bool IsInitialized { get; protected set; }

    /// <summary>What its lines in the log begin with.</summary>
    public string Tag { get; private set; } = "";

    protected override void Created()
    {
        if (transform.parent == null)
            Scenes.Keep(sceneObject);
        if (Instance == null)
            World.Own<Held>().first = (T)this;
    }

    /// <summary>Overrides call this first and set <see cref="IsInitialized"/> last.</summary>
    public virtual void Initialize()
    {
        IsInitialized = false;
        Tag = GetType().Name + ": ";
    }
}
