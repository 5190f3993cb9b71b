/*
 * Copies the particle control's isOn to and from a record of its own, behind the one from
 * ActionBaseSaver; loading only sets the flag.
 */
namespace Game;

/// <summary>Saves a particle control's flag.</summary>
public sealed class ActionParticleSystemControlSaver
    : ActionSaver<ActionParticleSystemControl, ActionParticleSystemControlSaver.CustomState>
{
    [Serializable]
    public sealed class CustomState
    {
        public bool isOn;
    }

    protected override void Note(ActionParticleSystemControl from, CustomState state) => state.isOn = from.isOn;

    protected override void Apply(CustomState state, ActionParticleSystemControl to) => to.isOn = state.isOn;
}
