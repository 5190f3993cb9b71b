using System.Collections;

namespace Game;

/// <summary>
/// Sends keyed messages to other objects, such as two bells that ring for each other. An object reacts
/// to the keys of its receiver modules.
/// </summary>
public class ActionReaction : ActionBase
{
    public sealed class Module
    {
        public bool enabled = true;
        public string key = "";

        /// <summary>Seconds until a receiver reacts, in the next tick at the earliest.</summary>
        public float delay;

        /// <summary>Checked with the receiver as the source and the sender as the target.</summary>
        public RawConditions.Block conditions = new();

        /// <summary>A sender raises it with each receiver that accepted, a receiver with its own target.</summary>
        public FrameworkEventTransform events = new();

        public Module() { }

        public Module(Module other) => (enabled, key, delay) = (other.enabled, other.key, other.delay);

        public void ReceiveReaction(Transform target) => events.Invoke(target);
    }

    public Module[] senders,
        receivers;

    public virtual void SendReaction(SceneObject target, string key, bool strictKeyCheck = true, int nthParent = 0)
    {
        if (target != null)
            SendReaction(target.transform, key, strictKeyCheck, nthParent);
    }

    /// <summary>Sends to every reaction on and below the target, or below its ancestor so many levels up.</summary>
    public virtual void SendReaction(Transform target, string key, bool strictKeyCheck = true, int nthParent = 0)
    {
        if (!IsRunning || target == null)
            return;
        if (nthParent > 0)
            target = target.GetNthParent(nthParent);
        if (target is null)
            return;

        ActionReaction[] all =
        [
            .. target.sceneObject.AllBelow<ActionReaction>().Where(one => one.ReceiveReaction(transform, key, strictKeyCheck)),
        ];
        foreach (var module in senders)
            if (module.key == key)
                foreach (var one in all)
                    module.events.Invoke(one.transform);
    }

    /// <summary>Answers whether it will react: a receiver's key must contain the sent one, ignoring case.</summary>
    public virtual bool ReceiveReaction(Transform target, string key, bool strictKeyCheck = true)
    {
        if (!IsRunning || target == null)
            return false;
        bool reacts = false;
        foreach (var module in receivers)
            if (module.key.Contains(key, StringComparison.OrdinalIgnoreCase) && module.conditions.Check(sceneObject, target.sceneObject))
            {
                StartRoutine(React(module));
                reacts = true;
            }
        return reacts;
    }

    IEnumerator React(Module module)
    {
        yield return Wait.Seconds(module.delay);
        module.ReceiveReaction(target);
    }
}
