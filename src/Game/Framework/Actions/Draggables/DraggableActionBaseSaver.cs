namespace Game;

/// <summary>Remembers that an action was on; how that shows again is up to the action.</summary>
public sealed class DraggableActionBaseSaver : ComponentSaver<DraggableActionBase, DraggableActionBaseSaver.State>
{
    [Serializable]
    public sealed class State
    {
        public bool isOn;
    }

    protected override void Note(DraggableActionBase from, State state) => state.isOn = from.isOn;

    protected override void Apply(State state, DraggableActionBase to) => to.isOn = state.isOn;
}
