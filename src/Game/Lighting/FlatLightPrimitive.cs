namespace Game;

/// <summary>Anything that takes part in the lighting: a receiver, an ambient volume or a light source.</summary>
public abstract class FlatLightPrimitive : Component
{
    public event Action<FlatLightPrimitive> OnEnabled,
        OnDisabled;
    public FrameworkEventTransform EnabledEvent,
        DisabledEvent;
    public event Action onDestroyed;

    [NotStored]
    public FlatLightController manager;

    [NotStored]
    public bool inited;

    /// <summary>It was initialised, and lighting is on.</summary>
    protected bool TakesPart => inited && manager is { enabled: true };

    /// <param name="controller">Without one it takes the running game's.</param>
    public virtual void Init(FlatLightController controller) => manager = controller ?? GetManager();

    public virtual void SetManager(FlatLightController controller) => manager = controller;

    public FlatLightController GetManager()
    {
        if (ManagerRunner.Find<EnvironmentManager>() is not { } environment)
            return null;
        if (environment.flatLightManager is null)
        {
            Debug.LogWarning("FlatLightController not found for <b>" + sceneObject.name + "</b>", this);
            enabled = false;
        }
        return environment.flatLightManager;
    }

    // The controller initialises what a room opens with; this is for a lamp that is brought in later.
    protected override void Started()
    {
        if (!inited && GetManager() is { IsRoomOpen: true } controller)
        {
            Init(controller);
            controller.Refresh();
        }
    }

    protected override void Enabled()
    {
        OnEnabled.Raise(this);
        EnabledEvent.Invoke(transform);
    }

    protected override void Disabled()
    {
        OnDisabled.Raise(this);
        DisabledEvent.Invoke(transform);
    }

    protected override void Destroyed() => onDestroyed.Raise();
}
