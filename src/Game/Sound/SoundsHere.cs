namespace Game;

/// <summary>Sounds that come from where a component is.</summary>
public static class SoundsHere
{
    /// <summary>Plays a clip once, in 3D. Nothing happens without a clip or a sound manager.</summary>
    public static void PlayHere(this Component source, AudioClip clip) =>
        SoundManager.GetSoundManager()?.Play(clip, is3D: true, target: source.transform);

    /// <summary>A 3D player of the clip that belongs to this component alone; null without a clip or a sound manager.</summary>
    public static AudioController AllocateHere(this Component source, AudioClip clip, bool loops = false, bool is3D = true)
    {
        if (clip == null || SoundManager.GetSoundManager() is not { } sounds)
            return null;
        var player = sounds.Allocate(clip, lockController: true, is3D, source.transform);
        player.Loop = loops;
        if (player.Parent != source.transform)
            (player.Parent, player.is3D) = (source.transform, is3D); // what is put away takes it along, too, when it goes
        return player;
    }
}
