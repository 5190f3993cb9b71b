namespace Engine;

/// <summary>How a sound gets softer with distance. <see cref="Custom"/> falls like <see cref="Linear"/>.</summary>
public enum Rolloff
{
    Custom,
    Logarithmic,
    Linear,
}

/// <summary>Plays one sound where its thing is. When it ends goes by the game's clock, with or without a sound card.</summary>
public sealed class AudioSource : Component
{
    [Stored]
    AudioClip sound;
    public bool loop,
        mute;
    public float volume = 1;

    /// <summary>2 = an octave higher and half as long.</summary>
    public float pitch = 1;

    /// <summary>0 = the same wherever it is, 1 = from its place.</summary>
    public float spatialBlend;

    /// <summary>World units within which it is loudest, and from which on it is silent.</summary>
    public float minDistance = 1,
        maxDistance = 15;
    public Rolloff rolloff = Rolloff.Linear;

    /// <summary>Degrees over which it spreads around the listener: at 360 it is panned half as far to its side as at 0.</summary>
    public float spread;

    double position;

    /// <summary>Its playing voice, if any.</summary>
    Voice voice;

    public bool isPlaying { get; private set; }

    /// <summary>Its gain in the left and the right speaker.</summary>
    internal Vector2 Loudness =>
        mute ? Vector2.Zero : Sounds.Hear(transform, volume, spatialBlend, minDistance, maxDistance, rolloff, spread);

    /// <summary>Its sound. Setting another one stops what plays.</summary>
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
        set
        {
            EndVoice();
            position = value;
        }
    }

    /// <summary>From the beginning, or on from where it was paused.</summary>
    public void Play()
    {
        if (sound is null || !IsRunning)
            return;
        if (isPlaying)
            Stop();
        isPlaying = true;
        Sounds.Add(this);
        if (Speaker.IsOpen)
            Speak(); // from where it is now: before the tick ends its thing may be gone
    }

    public void Pause()
    {
        isPlaying = false;
        EndVoice();
    }

    public void Stop()
    {
        isPlaying = false;
        position = 0;
        EndVoice();
    }

    /// <summary>Fades the voice out: music slowly, a hum faster, anything else just enough not to click.</summary>
    void EndVoice()
    {
        voice?.End(
            sound.isTune ? 0.7f
            : loop ? 0.15f
            : 0.03f
        );
        voice = null;
    }

    /// <summary>Starts synthesising its clip, so that a room's sounds are ready when it opens.</summary>
    protected internal override void Enabled()
    {
        if (sound is not null)
            Sounds.Prepare(sound);
    }

    /// <summary>
    /// Lets a one-shot sound play to its end although its object goes away, as doors do when they open and food when it is eaten.
    /// </summary>
    protected internal override void Disabled()
    {
        if (isPlaying && !loop && !sound.goesOn)
            voice = null;
        Stop();
    }

    internal void Tick()
    {
        if (Speaker.IsOpen)
            Speak();
        position += Time.Step * pitch;
        if (position < sound.length - 0.0001)
            return;
        if (loop)
        {
            position %= sound.length;
            return;
        }
        isPlaying = false;
        position = 0;
        voice = null; // the speaker is a little behind and plays it to its end
    }

    void Speak()
    {
        bool isNew = voice is null;
        if (isNew)
            voice = sound.Begin(position, loop);
        voice.Loudness = Loudness;
        voice.Pitch = pitch;
        voice.Loops = loop;
        if (isNew)
            Speaker.Add(voice);
    }
}
