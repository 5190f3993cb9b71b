/*
 * Switches a sprite, a pair of things or a target's visibility between two states, and restores
 * such states from saves. The sprite swap and the activator pass through Switch, which puts events
 * around their Show; the thing swap leaves the work to its module and raises none of these events.
 * isOn carries the state, and the savers set the visible side from it directly, so that loading
 * raises no swap events. Both swaps can have the colliders recalculated after a change.
 */
namespace Game;

/// <summary>Tells before and after it does something, is undone or toggled.</summary>
public abstract class ActionSwapBase : ActionBase
{
    public Action ExecuteStart,
        ExecuteEnd,
        RevertStart,
        RevertEnd,
        ToggleStart,
        ToggleEnd;
    public FrameworkEvent OnExecuteStart,
        OnExecuteEnd,
        OnRevertStart,
        OnRevertEnd,
        OnToggleStart,
        OnToggleEnd;

    protected void Switch(bool isOn)
    {
        Tell(isOn ? ExecuteStart : RevertStart, isOn ? OnExecuteStart : OnRevertStart);
        Show(isOn);
        // Recorded between Show and the end events: a start listener that reads the field finds
        // the old state, an end listener the new one.
        this.isOn = isOn;
        Tell(isOn ? ExecuteEnd : RevertEnd, isOn ? OnExecuteEnd : OnRevertEnd);
    }

    protected abstract void Show(bool isOn);

    /// <summary>
    /// Listeners in code hear of it before the wired ones.
    /// </summary>
    protected static void Tell(Action code, FrameworkEvent wired)
    {
        code.Raise();
        wired.Invoke();
    }
}

/// <summary>Shows another picture, and the first one again.</summary>
public sealed class ActionSpriteSwap : ActionSwapBase
{
    public Sprite original,
        swap;

    /// <summary>What can be touched follows what is seen.</summary>
    public bool updateColliders;
    public bool updateOnStart = true;

    /// <summary>
    /// Looked up at each use, so a changed target is followed at once; null without a target, which
    /// makes Execute and Revert do nothing.
    /// </summary>
    SpriteRenderer Renderer => target == null ? null : target.Get<SpriteRenderer>();

    protected override void Started()
    {
        if (Renderer == null)
            Debug.LogWarning($"{GetType().FullName} does not have a <b>SpriteRenderer</b> to swap sprites for <b>{name}</b>");
        else if (updateOnStart)
            Reapply();
    }

    public override void Execute()
    {
        if (!enabled || Renderer == null)
            return;
        Switch(true);
        // Comes after the new picture is set, since the colliders are to follow it; the end events
        // have been raised by then.
        Refit();
    }

    public override void Revert()
    {
        if (!enabled || Renderer == null)
            return;
        Switch(false);
        Refit();
    }

    protected override void Show(bool isOn) => Renderer.sprite = isOn ? swap : original;

    public void Toggle()
    {
        if (!enabled)
            return;
        Tell(ToggleStart, OnToggleStart);
        ExecuteRevert();
        Tell(ToggleEnd, OnToggleEnd);
        Refit();
    }

    void Refit()
    {
        if (updateColliders)
            this.RefitColliders();
    }
}

/// <summary>
/// Shared by both swaps. The draggable is sought from the action, not from its target, and without
/// one there is only a warning.
/// </summary>
static class Refitting
{
    internal static void RefitColliders(this ActionBase action)
    {
        if (action.Get<Draggable>() is { } toy)
            toy.CalculateColliders(true, true);
        else
            Debug.LogWarning($"{action.GetType().FullName} no draggable found to update colliders on: {action}");
    }
}

/// <summary>Shows another thing in place of the first one.</summary>
public sealed class ActionGameObjectSwap : ActionBase
{
    public ActionModuleSceneObjectSwap actionModule;

    /// <summary>What can be touched follows what is seen.</summary>
    public bool updateColliders;
    public bool updateOnStart;

    protected override void Started()
    {
        if (updateOnStart)
            Reapply();
    }

    public override void Execute()
    {
        if (!enabled)
            return;
        actionModule.Execute();
        isOn = true;
        Refit();
    }

    public override void Revert()
    {
        if (!enabled)
            return;
        actionModule.Revert();
        isOn = false;
        Refit();
    }

    public void Toggle()
    {
        if (!enabled)
            return;
        if (actionModule.targetSceneObject != null)
        {
            // Read before the module toggles: a target that is active now gives isOn = true,
            // whatever the flag was before. Without a target the flag stays as it is, and only the
            // refit below still runs.
            isOn = actionModule.targetSceneObject.ActiveSelf;
            actionModule.Toggle();
        }
        Refit();
    }

    void Refit()
    {
        if (updateColliders)
            this.RefitColliders();
    }
}

/// <summary>Puts its target away, and back.</summary>
public class ActionGameObjectActivator : ActionSwapBase
{
    public override void Execute()
    {
        if (enabled)
            Switch(true);
    }

    public override void Revert()
    {
        if (enabled)
            Switch(false);
    }

    /// <summary>
    /// On means hidden: Execute passes true and deactivates the target, Revert passes false and
    /// activates it.
    /// </summary>
    protected override void Show(bool isOn) => target.sceneObject.SetActive(!isOn);

    /// <summary>Whatever it is now, it is the other then.</summary>
    public virtual void Toggle()
    {
        if (!enabled)
            return;
        Tell(ToggleStart, OnToggleStart);
        // The flag and the target's own active state are each flipped from what they are now. Show
        // is not used, so only the toggle events are raised, and the end listeners find both
        // already changed.
        isOn = !isOn;
        target.sceneObject.SetActive(!target.sceneObject.ActiveSelf);
        Tell(ToggleEnd, OnToggleEnd);
    }
}

/// <summary>Which of its two pictures a swap showed.</summary>
public sealed class ActionSpriteSwapSaver : ActionBaseSaver
{
    public override void Load(USerializer serializer, SerializerInput input)
    {
        base.Load(serializer, input);
        // Runs after the base has loaded, as the picture is chosen by isOn. The action's own
        // transform stands in for a target that isn't set yet.
        if (TargetActionBase is not ActionSpriteSwap swap)
            Debug.LogError(name + " Doesn't have an ActionSpriteSwap component", sceneObject);
        else if ((swap.target != null ? swap.target : swap.transform).Get<SpriteRenderer>() is { } renderer)
            renderer.sprite = swap.isOn ? swap.swap : swap.original;
    }
}

/// <summary>Whether an activator had put its target away.</summary>
public sealed class ActionGameObjectActivatorSaver : SaveableBehaviour
{
    [Serializable]
    public sealed class CustomState
    {
        public bool isOn;
    }

    public ActionGameObjectActivator targetActivator;
    CustomState _customState = new();

    public override void SetTarget(Component target)
    {
        if (target is ActionGameObjectActivator activator)
            targetActivator = activator;
    }

    /// <summary>
    /// Found at first use and then kept. When there is none it logs an error and gives null, on
    /// which Save writes nothing and Load reads nothing.
    /// </summary>
    ActionGameObjectActivator Activator
    {
        get
        {
            if (targetActivator == null)
                targetActivator = Get<ActionGameObjectActivator>();
            if (targetActivator == null)
                Debug.LogError("There is no ActionGameObjectActivator attached to " + name);
            return targetActivator;
        }
    }

    public override void Save(USerializer serializer, SerializerOutput output)
    {
        if (Activator.OrNull() is not { } activator)
            return;
        _customState.isOn = activator.isOn;
        serializer.Serialize(output, _customState);
    }

    public override void Load(USerializer serializer, SerializerInput input)
    {
        base.Load(serializer, input);
        // A failed read leaves both the flag and the target as they are.
        if (Activator.OrNull() is not { } activator || !serializer.TryDeserialize(input, ref _customState))
            return;
        activator.isOn = _customState.isOn;
        // It may not have woken yet, and then doesn't know its own thing as its target.
        var target = activator.target == null ? activator.transform : activator.target;
        // The same inversion as in the activator's Show: a saved isOn of true leaves the target
        // inactive.
        target.sceneObject.SetActive(!activator.isOn);
    }
}
