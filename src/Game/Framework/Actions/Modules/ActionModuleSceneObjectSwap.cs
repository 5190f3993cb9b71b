/*
 * Switches between two scene objects at once by setting one inactive and the other active, and
 * tells listeners before and after. The base holds the target and paired events, one for code and
 * one for wiring, which the subclass raises through the Tell methods. Execute and Revert first
 * hand their arguments to Take, which remembers them and stops the change unless both things are
 * known. Toggle picks one of the two by the target's own active flag, so its events enclose
 * theirs.
 */
namespace Game;

/// <summary>Does something to a thing at once, and tells before and after.</summary>
public abstract class ActionModuleSceneObject
{
    public SceneObject targetSceneObject;

    public event Action OnExecuteStart,
        OnExecuteEnd,
        OnRevertStart,
        OnRevertEnd,
        OnToggleStart,
        OnToggleEnd;
    public FrameworkEvent ExecuteStart = new(),
        ExecuteEnd = new(),
        RevertStart = new(),
        RevertEnd = new(),
        ToggleStart = new(),
        ToggleEnd = new();

    /// <summary>
    /// C# lets only the declaring class raise an event, so subclasses come through these methods.
    /// </summary>
    protected void TellExecuteStart() => Tell(OnExecuteStart, ExecuteStart);

    protected void TellExecuteEnd() => Tell(OnExecuteEnd, ExecuteEnd);

    protected void TellRevertStart() => Tell(OnRevertStart, RevertStart);

    protected void TellRevertEnd() => Tell(OnRevertEnd, RevertEnd);

    protected void TellToggleStart() => Tell(OnToggleStart, ToggleStart);

    protected void TellToggleEnd() => Tell(OnToggleEnd, ToggleEnd);

    static void Tell(Action code, FrameworkEvent wired)
    {
        // Subscribers in code hear of it before what is wired.
        code.Raise();
        wired.Invoke();
    }
}

/// <summary>One thing in place of another.</summary>
public sealed class ActionModuleSceneObjectSwap : ActionModuleSceneObject
{
    public SceneObject swapTargetSceneObject;

    public void Execute() => Execute(null, null);

    public void Revert() => Revert(null, null);

    /// <summary>Hides the target and shows the other. What is given replaces what it had.</summary>
    public void Execute(Transform target, Transform swap)
    {
        if (!Take(target, swap))
            return;
        TellExecuteStart();
        targetSceneObject.SetActive(false);
        swapTargetSceneObject.SetActive(true);
        TellExecuteEnd();
    }

    /// <summary>Shows the target again and hides the other.</summary>
    public void Revert(Transform target, Transform swap)
    {
        if (!Take(target, swap))
            return;
        TellRevertStart();
        targetSceneObject.SetActive(true);
        swapTargetSceneObject.SetActive(false);
        TellRevertEnd();
    }

    /// <summary>Whichever is hidden now.</summary>
    public void Toggle(Transform target = null, Transform swap = null)
    {
        if (targetSceneObject == null)
            return;
        TellToggleStart();
        if (targetSceneObject.ActiveSelf)
            Execute(target, swap);
        else
            Revert(target, swap);
        // Told even when Execute or Revert gave up because the other thing is missing.
        TellToggleEnd();
    }

    /// <summary>
    /// What is given is stored before the check and stays stored when the answer is false. Null
    /// keeps the earlier value: Execute(null, b) changes only the other thing.
    /// </summary>
    bool Take(Transform target, Transform swap)
    {
        if (target != null)
            targetSceneObject = target.sceneObject;
        if (swap != null)
            swapTargetSceneObject = swap.sceneObject;
        if (targetSceneObject != null && swapTargetSceneObject != null)
            return true;
        Debug.LogWarning(GetType().FullName + " target or swap GO are null.");
        return false;
    }
}
