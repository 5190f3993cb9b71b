namespace Game;

/// <summary>How loud a sound is at the place where it plays. Only its own samples count, no volume and no distance.</summary>
static class HeardLoudness
{
    /// <summary>The mean amplitude, 0 to 1, of as many samples as the buffer holds. 0 until the sound has been made.</summary>
    /// <param name="from">Of each channel.</param>
    internal static float LoudnessAt(this AudioClip clip, int from, float[] buffer)
    {
        if (clip == null || buffer.Length == 0 || !clip.isReady)
            return 0;
        clip.GetData(buffer, from);
        float sum = 0;
        foreach (float sample in buffer)
            sum += MathF.Abs(sample);
        return sum / buffer.Length;
    }

    /// <summary>Where it plays now, in samples of each channel.</summary>
    internal static int SamplePosition(this AudioSource source) => (int)(source.time * AudioClip.frequency);
}
