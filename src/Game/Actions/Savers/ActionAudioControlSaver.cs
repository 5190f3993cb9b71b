namespace Game;

/// <summary>Saves an audio control's flag, clip and volume.</summary>
public sealed class ActionAudioControlSaver : ActionSaver<ActionAudioControl, ActionAudioControlSaver.CustomState>
{
    [Serializable]
    public sealed class CustomState
    {
        public int index;
        public float volume;
    }

    /// <summary>Every clip that it may play. Saves hold indexes into this list, so add new ones at the end.</summary>
    public AudioClip[] audioClips;

    protected override void Note(ActionAudioControl from, CustomState state)
    {
        var sound = from.control;
        // The clip may have been changed in play.
        int index = Array.LastIndexOf(audioClips, sound.AudioController == null ? sound.clip : sound.AudioController.Source.clip);
        if (index >= 0)
            state.index = index;
        state.volume = sound.volume;
    }

    protected override void Apply(CustomState state, ActionAudioControl to)
    {
        if (state.index >= 0 && state.index < audioClips.Length)
            to.control.clip = audioClips[state.index];
        to.control.volume = state.volume;
    }
}
