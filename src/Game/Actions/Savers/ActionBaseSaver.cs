namespace Game;

/// <summary>
/// Saves an action's flag. The action makes that visible at its first frame, or the saver of a certain kind of action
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
