namespace Engine;

/// <summary>
/// One playing sound. The game sets its targets (left and right gain, pitch, stop); the audio thread ramps to them, because jumps click.
/// </summary>
/// <param name="isCut">A piece of something that goes on, such as a purr, heard once: it has no end of its own.</param>
sealed class Voice(Task<short[]> samples, int channels, double position, float chance, bool isCut)
{
    const int Rate = AudioClip.frequency;

    /// <summary>Seconds in which a sound that is cut short fades out.</summary>
    const float Cut = 0.15f;

    /// <summary>Its base gain: mono is shared between the two speakers, and loops are softer than one-shots.</summary>
    readonly float gain =
        channels > 1 ? MathF.Sqrt(2)
        : isCut ? 2
        : 1;

    /// <summary>The fade-in in frames: short, to keep attacks sharp; only music that resumes midway fades in slowly.</summary>
    float slowness = (channels > 1 && position > Rate ? 0.7f : 0.003f) * Rate;

    /// <summary>The fade-out in frames once it shall end; 0 while it goes on.</summary>
    float ending;
    Vector2 loudness,
        wanted;

    /// <summary>The left and right gain.</summary>
    public Vector2 Loudness
    {
        set => wanted = ending > 0 ? Vector2.Zero : value * gain;
    }
    public float Pitch = 1;
    public bool Loops;

    public void Wait() => samples.Wait();

    /// <summary>Both are the same sound, heard once, and begin within 30 ms.</summary>
    public bool IsTwinOf(Voice other) => position == 0 && !Loops && other.HasJustBegun(samples);

    bool HasJustBegun(Task<short[]> sound) => ReferenceEquals(sound, samples) && !Loops && ending == 0 && position < 0.03 * Rate;

    /// <summary>The same hum from another thing fades out: on top of each other they would only boom.</summary>
    public void TakesOverFrom(Voice other)
    {
        if (isCut)
            other.EndHum(samples);
    }

    void EndHum(Task<short[]> sound)
    {
        if (isCut && ending == 0 && ReferenceEquals(sound, samples))
            End(Cut);
    }

    public bool IsLouderThan(Voice other) => wanted.LengthSquared() > other.wanted.LengthSquared();

    public void End(float seconds)
    {
        wanted = Vector2.Zero;
        ending = seconds * Rate / MathF.Max(MathF.Max(loudness.X, loudness.Y), 0.001f);
    }

    /// <summary>Adds its next part, left and right in turn; false when nothing more will come.</summary>
    public bool Mix(Span<float> into)
    {
        if (!samples.IsCompletedSuccessfully)
            return ending == 0 && !samples.IsFaulted;

        var sound = samples.Result;
        int frames = sound.Length / channels;
        if (isCut && ending == 0 && position >= frames - Cut * Rate * Pitch * chance)
            End(Cut);
        var most = new Vector2(1 / (ending > 0 ? ending : slowness));
        for (int i = 0; i < into.Length; i += 2)
        {
            if (position >= frames)
            {
                if (!Loops)
                    return false;
                position %= frames;
            }
            int now = (int)position,
                next = now + 1 < frames ? now + 1
                : Loops ? 0
                : now;
            float part = (float)(position - now);
            float left = sound[now * channels],
                right = sound[now * channels + channels - 1];
            left += (sound[next * channels] - left) * part;
            right += (sound[next * channels + channels - 1] - right) * part;

            loudness = Vector2.Clamp(wanted, loudness - most, loudness + most);
            into[i] += left * loudness.X;
            into[i + 1] += right * loudness.Y;
            position += Pitch * chance;
        }
        if (loudness != wanted)
            return true;
        slowness = 0.02f * Rate;
        return ending == 0;
    }
}
