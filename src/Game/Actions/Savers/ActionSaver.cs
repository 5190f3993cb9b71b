/*
 * Writes two records in a row: first the flag through ActionBaseSaver, then the state that a
 * subclass fills in Note. Load reads them in the same order, which must not change, and hands the
 * second to Apply only if it could be read.
 */
namespace Game;

/// <summary>Saves a further record for a certain kind of action.</summary>
/// <typeparam name="TState">What stands in the file behind that, by the names of its fields.</typeparam>
public abstract class ActionSaver<T, TState> : ActionBaseSaver
    where T : ActionBase
    where TState : class, new()
{
    /// <summary>
    /// One instance serves every save and load, so a field that Note leaves alone keeps its last
    /// value.
    /// </summary>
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

    /// <summary>
    /// Only names the missing component in the error message.
    /// </summary>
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
