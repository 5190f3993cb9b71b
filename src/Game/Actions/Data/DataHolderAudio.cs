namespace Game;

/// <summary>Clips that it can play at its own position.</summary>
public sealed class DataHolderAudio : DataHolderBase<AudioClip>
{
    public void Play(int index, float volume = 1, bool is3D = true, bool lockIt = false)
    {
        if (Has(index))
            PlayAudio(values[index], volume, is3D, lockIt);
    }

    public void PlayNext(float volume = 1, bool is3D = true, bool lockIt = false) => PlayAudio(GetValue(), volume, is3D, lockIt);

    public void PlayRandom(float volume = 1, bool is3D = true, bool lockIt = false) => PlayAudio(GetRandomValue(), volume, is3D, lockIt);

    /// <param name="lockIt">Changes nothing.</param>
    public void PlayAudio(AudioClip clip, float volume = 1, bool is3D = true, bool lockIt = false)
    {
        if (clip != null && SoundManager.GetSoundManager() is { } sounds && sounds != null)
            sounds.Play(clip, volume, is3D: is3D, target: transform);
    }
}
