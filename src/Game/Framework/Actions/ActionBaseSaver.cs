namespace Game;

/// <summary>
/// Remembers whether an action was done. The action itself makes that visible at its first step, or the saver of a certain kind of action
/// does when it loads.
/// </summary>
public class ActionBaseSaver : SaveableBehaviour
{
    [Serializable]
    public sealed class State
    {
        public bool isOn;
    }

    public ActionBase TargetActionBase;
    protected State _baseState = new();

    public override void Save(USerializer serializer, SerializerOutput output)
    {
        if (TargetActionBase == null)
        {
            Debug.LogError("ActionBaseSaver has no target. Name: " + sceneObject.name, sceneObject);
            return;
        }
        _baseState.isOn = TargetActionBase.isOn;
        serializer.Serialize(output, _baseState);
    }

    public override void Load(USerializer serializer, SerializerInput input)
    {
        base.Load(serializer, input);
        if (TargetActionBase != null && serializer.TryDeserialize(input, ref _baseState))
            TargetActionBase.isOn = _baseState.isOn;
    }
}

/// <summary>Remembers more of a certain kind of action.</summary>
/// <typeparam name="TState">What stands in the file behind that, by the names of its fields.</typeparam>
public abstract class ActionSaver<T, TState> : ActionBaseSaver
    where T : ActionBase
    where TState : class, new()
{
    TState _customState = new();

    public override void SetTarget(Component target)
    {
        if (target is T action)
            TargetActionBase = action;
    }

    protected T Action
    {
        get
        {
            if (TargetActionBase is T action)
                return action;
            Debug.LogError($"{name} Doesn't have an {Kind} component", sceneObject);
            return null;
        }
    }

    protected virtual string Kind => typeof(T).Name;

    public override void Save(USerializer serializer, SerializerOutput output)
    {
        base.Save(serializer, output);
        if (Action.OrNull() is not { } action)
            return;
        Note(action, _customState);
        serializer.Serialize(output, _customState);
    }

    public override void Load(USerializer serializer, SerializerInput input)
    {
        base.Load(serializer, input);
        if (Action.OrNull() is { } action && serializer.TryDeserialize(input, ref _customState))
            Apply(_customState, action);
    }

    protected abstract void Note(T from, TState state);
    protected abstract void Apply(TState state, T to);
}
