namespace Game;

/// <summary>Activates one object in place of another.</summary>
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
        RaiseExecuteStart();
        targetSceneObject.SetActive(false);
        swapTargetSceneObject.SetActive(true);
        RaiseExecuteEnd();
    }

    /// <summary>Shows the target again and hides the other.</summary>
    public void Revert(Transform target, Transform swap)
    {
        if (!Take(target, swap))
            return;
        RaiseRevertStart();
        targetSceneObject.SetActive(true);
        swapTargetSceneObject.SetActive(false);
        RaiseRevertEnd();
    }

    /// <summary>Executes when the target is active, otherwise reverts.</summary>
    public void Toggle(Transform target = null, Transform swap = null)
    {
        if (targetSceneObject == null)
            return;
        RaiseToggleStart();
        if (targetSceneObject.ActiveSelf)
            Execute(target, swap);
        else
            Revert(target, swap);
        RaiseToggleEnd();
    }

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
