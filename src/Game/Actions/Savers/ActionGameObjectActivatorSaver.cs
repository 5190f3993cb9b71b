/*
 * Keeps an activator's flag in a record and on load also sets the target's active state to match.
 * Saving and Loaded use targetActivator directly, so HasRecord has to be asked before them: its
 * getter looks the activator up and stores it in that field.
 */
namespace Game;

/// <summary>Saves an activator's flag, and applies it on load.</summary>
public sealed class ActionGameObjectActivatorSaver : SaveableBehaviour<ActionGameObjectActivatorSaver.CustomState>
{
    [Serializable]
    public sealed class CustomState
    {
        public bool isOn;
    }

    public ActionGameObjectActivator targetActivator;

    public override void SetTarget(Component target)
    {
        if (target is ActionGameObjectActivator activator)
            targetActivator = activator;
    }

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

    protected override bool HasRecord => Activator != null;

    protected override void Saving() => state.isOn = targetActivator.isOn;

    protected override void Loaded()
    {
        targetActivator.isOn = state.isOn;
        // Before its creation step its target may still be empty.
        var target = targetActivator.target == null ? targetActivator.transform : targetActivator.target;
        // The flag is inverted: an activator that is on has its target inactive.
        target.sceneObject.SetActive(!state.isOn);
    }
}
