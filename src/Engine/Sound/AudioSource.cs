namespace Engine;

/// <summary>How a sound gets softer with distance. <see cref="Custom"/> falls like <see cref="Linear"/>.</summary>
public enum Rolloff { Custom, Logarithmic, Linear }

/// <summary>Plays one sound where its thing is. When it ends goes by the game's clock, with or without a sound card.</summary>
public sealed class AudioSource : Component
{
    [Stored] AudioClip sound;
    public bool loop, mute;
    public float volume = 1;

    /// <summary>2 = an octave higher and half as long.</summary>
    public float pitch = 1;

    /// <summary>0 = the same wherever it is, 1 = from its place.</summary>
    public float spatialBlend;

    /// <summary>World units within which it is loudest, and from which on it is silent.</summary>
    public float minDistance = 1, maxDistance = 15;
    public Rolloff rolloff = Rolloff.Linear;

    /// <summary>Degrees.</summary>
    public float spread;

    double position;

    public bool isPlaying { get; private set; }

    /// <summary>Another sound ends the one that plays.</summary>
    public AudioClip clip
    {
        get => sound;
        set
        {
            if (ReferenceEquals(sound, value))
                return;
            Stop();
            sound = value;
        }
    }

    /// <summary>Seconds into the sound.</summary>
    public float time
    {
        get => (float)position;
        set => position = value;
    }

    /// <summary>The same in samples of each channel.</summary>
    public int timeSamples => (int)(position * AudioClip.frequency);

    /// <summary>From the beginning, or on from where it was paused.</summary>
    public void Play()
    {
        if (sound is null || !IsRunning)
            return;
        if (isPlaying)
            Stop();
        isPlaying = true;
        Sounds.Add(this);
    }

    public void Pause() => isPlaying = false;

    public void Stop()
    {
        isPlaying = false;
        position = 0;
    }

    protected internal override void Disabled() => Stop();

    internal void Tick()
    {
        position += Time.Step * pitch;
        if (position < sound.length - 0.0001)
            return;
        if (loop)
            position %= sound.length;
        else
            Stop();
    }
}
