/*
 * Execute and Revert walk the modules in order and let CheckModule test each enabled one of the
 * fitting type. A check compares the module's source with the action's target and leaves the
 * transform it found in the shared result field. When it holds, the module's events are raised
 * with the target, and its component then receives the result as its own target. The remaining
 * methods switch modules on and off by index.
 */
namespace Game;

/// <summary>Checks each module's conditions against its target, and raises the events of those that hold.</summary>
public sealed class ActionConditions : ActionBase
{
    public enum ModuleType
    {
        Execute,
        Revert,
        ExecuteAndRevert,
    }

    /// <summary>The source of a module's conditions: none, this object, the action's source, or the module's own.</summary>
    public enum SourceType
    {
        None,
        Self,
        General,
        Custom,
    }

    public enum TriggerType
    {
        None,
        DraggableTap,
        DraggablePointerDown,
        DraggablePointerUp,
        DraggableSocketEnter,
        DraggableSocketExit,
    }

    public sealed class FrameworkTransformDelegate : FrameworkEvent<Transform>;

    public sealed class Module
    {
        public bool enabled = true;
        public ModuleType type;
        public SourceType sourceType;

        /// <summary>Raised with the action's target.</summary>
        public FrameworkTransformDelegate executeEvents = new(),
            revertEvents = new();
        public SceneObject source;
        public RawConditions.Block block = new();

        /// <summary>Gets the transform that satisfied the conditions as its target.</summary>
        public Component component;
        public TriggerType[] triggerEvents;
    }

    public SceneObject source;

    /// <summary>The result transform of the latest check.</summary>
    [NotStored]
    public Transform result;
    public Module[] modules = [];

    public override void Execute()
    {
        // The property pattern also skips null entries. Modules of type ExecuteAndRevert pass both
        // this filter and the one in Revert.
        foreach (var module in modules)
            if (module is { enabled: true, type: not ModuleType.Revert } && CheckModule(module))
            {
                module.executeEvents.Invoke(target);
                // This comes after the events, so a listener that reads the component's target
                // still finds the former one.
                SetComponentTarget(module.component);
            }
        // Set even when no module's conditions held, so the next ExecuteRevert reverts.
        isOn = true;
    }

    public override void Revert()
    {
        foreach (var module in modules)
            if (module is { enabled: true, type: not ModuleType.Execute } && CheckModule(module))
            {
                module.revertEvents.Invoke(target);
                SetComponentTarget(module.component);
            }
        isOn = false;
    }

    public void Execute(Component on)
    {
        target = on.transform;
        Execute();
    }

    public void Revert(Component on)
    {
        target = on.transform;
        Revert();
    }

    /// <summary>
    /// Each check overwrites result, so after a run it belongs to the last module checked, whether
    /// or not that one held. Without a target the block is given null.
    /// </summary>
    bool CheckModule(Module module) => module.block.Check(GetSource(module), target == null ? null : target.sceneObject, out result);

    SceneObject GetSource(Module module) =>
        module.sourceType switch
        {
            SourceType.Self => sceneObject,
            SourceType.General => source,
            SourceType.Custom => module.source,
            _ => null,
        };

    /// <summary>
    /// Actions get their target field assigned directly, without a call to SetTarget. Other
    /// components are reached by reflection, as they share no type that declares a target.
    /// </summary>
    void SetComponentTarget(Component component)
    {
        if (component is ActionBase action)
            action.target = result;
        else if (component != null)
            SetComponentFieldValue(component, "target", result);
    }

    void SetComponentFieldValue(Component component, string fieldName, object value)
    {
        var type = component.GetType();
        // GetField finds public fields only, so a component whose target is a property or a
        // private field ends up here.
        if (type.GetField(fieldName) is not { } field)
            Debug.LogError($"{type.Name} has no field with the name {fieldName} on <b>{name}</b>", this);
        else if (value is not null && !field.FieldType.IsInstanceOfType(value))
            Debug.LogError($"{type.Name}.{fieldName}could not be set to {value} on <b>{name}</b>", this);
        else
            field.SetValue(component, value);
    }

    // ---- switching modules; an index that no module has does nothing ----

    public void ModuleSetActive(int index, bool active)
    {
        if (At(index) is { } module)
            module.enabled = active;
    }

    /// <summary>The opposite of <see cref="ModuleSetActive"/>, whatever it is now.</summary>
    public void ModuleToggleActive(int index, bool active) => ModuleSetActive(index, !active);

    public void ModuleExclusiveActive(int index)
    {
        // Looked up before the loop, so that a bad index leaves the modules as they are instead of
        // switching them all off.
        if (At(index) is not { } only)
            return;
        foreach (var module in modules)
            if (module is not null)
                module.enabled = ReferenceEquals(module, only);
    }

    /// <summary>The opposite of <see cref="ModuleSetActive"/>, for all.</summary>
    public void ModuleSetActiveAll(bool active)
    {
        foreach (var module in modules)
            if (module is not null)
                module.enabled = !active;
    }

    /// <summary>
    /// The cast turns a negative index into a huge number, -1 into 4294967295, so one comparison
    /// rejects both ends. An empty slot also gives null.
    /// </summary>
    Module At(int index) => (uint)index < modules.Length ? modules[index] : null;
}
