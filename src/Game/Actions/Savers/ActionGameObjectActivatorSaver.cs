namespace Game;

/// <summary>Saves an activator's flag, and applies it on load.</summary>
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
        if (Activator.OrNull() is not { } activator || !serializer.TryDeserialize(input, ref _customState))
            return;
        activator.isOn = _customState.isOn;
        // Before its creation step its target may still be empty.
        var target = activator.target == null ? activator.transform : activator.target;
        target.sceneObject.SetActive(!activator.isOn);
    }
}
