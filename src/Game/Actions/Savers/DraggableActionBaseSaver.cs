/*
 * Copies isOn between a draggable action and its record; loading sets the flag and calls nothing
 * that would replay the action.
 */
namespace Game;

/// <summary>Saves a draggable action's flag.</summary>
public sealed class DraggableActionBaseSaver : ComponentSaver<DraggableActionBase, DraggableActionBaseSaver.State>
{
    [Serializable]
    public sealed class State
    {
        public bool isOn;
    }

    public DraggableActionBase TargetDraggableActionBase => Target;

    protected override void Note(DraggableActionBase from, State state) => state.isOn = from.isOn;

    protected override void Apply(State state, DraggableActionBase to) => to.isOn = state.isOn;
}
