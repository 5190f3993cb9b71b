namespace Engine;

/// <summary>Plays one-shot sounds and keeps track of all playing sources.</summary>
public static class Sounds
{
    sealed class State : IDisposable
    {
        public readonly List<AudioSource> playing = [];
        public AudioListener listener;
        public float volume = 1;

        public void Dispose() => Speaker.Silence();
    }

    static State Now => World.Own<State>();

    internal static AudioListener listener
    {
        get => Now.listener;
        set => Now.listener = value;
    }

    /// <summary>The master volume, 0 to 1.</summary>
    public static float volume
    {
        get => Now.volume;
        set => Now.volume = value;
    }

    /// <summary>
    /// Plays a sound once, at a transform's current place or without a place. Loops and moving sounds need an <see cref="AudioSource"/>.
    /// </summary>
    public static void Play(AudioClip clip, Transform at = null, float volume = 1, float pitch = 1)
    {
        if (!Speaker.IsOpen)
            return;
        var voice = clip.Begin();
        voice.Loudness = Hear(at, volume);
        voice.Pitch = pitch;
        Speaker.Add(voice);
    }

    /// <summary>Whether a tune other than this source's is audible.</summary>
    public static bool HasTune(AudioSource except)
    {
        foreach (var source in Now.playing)
            if (source.isPlaying && source.clip.isTune && !ReferenceEquals(source, except) && source.Loudness != Vector2.Zero)
                return true;
        return false;
    }

    /// <summary>Synthesises these sounds ahead of need, one at a time, to leave the processors to the room that is loading.</summary>
    public static void Prepare(params AudioClip[] clips)
    {
        if (Speaker.IsOpen)
            _ = OneByOne();

        async Task OneByOne()
        {
            foreach (var clip in clips)
                await ((Task)clip.Samples()).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        }
    }

    /// <summary>Writes every sound there is to a folder, as WAV.</summary>
    public static void WriteAll(string folder)
    {
        Directory.CreateDirectory(folder);
        foreach (var clip in AudioClip.All)
            WavFile.Write(Path.Combine(folder, clip.name + ".wav"), clip.Samples().Result, clip.channels);
    }

    /// <summary>How loud a sound is in the left and the right speaker.</summary>
    /// <param name="from">Null = from everywhere.</param>
    /// <param name="blend">How much its place matters, 0 to 1.</param>
    internal static Vector2 Hear(
        Transform from,
        float loudness,
        float blend = 1,
        float minDistance = 1,
        float maxDistance = 15,
        Rolloff rolloff = Rolloff.Linear,
        float spread = 0
    )
    {
        float side = 0;
        if (from is not null && blend > 0 && listener is { } ears)
        {
            var away = from.Place - ears.transform.Place;
            float distance = away.Length();
            float left =
                rolloff == Rolloff.Logarithmic
                    ? minDistance / MathF.Max(distance, minDistance)
                    : 1 - Math.Clamp((distance - minDistance) / MathF.Max(maxDistance - minDistance, 0.001f), 0, 1);
            loudness *= 1 + (left - 1) * blend;
            side = Math.Clamp(away.X / ears.Reach, -1, 1) * blend * (1 - spread / 720);
        }
        return loudness * new Vector2(MathF.Sqrt((1 - side) / 2), MathF.Sqrt((1 + side) / 2));
    }

    internal static void Add(AudioSource source)
    {
        if (!Now.playing.Contains(source))
            Now.playing.Add(source);
    }

    /// <summary>Updates the sources' gains, after everything has moved.</summary>
    internal static void Tick()
    {
        Speaker.Set(volume, App.IsPaused);
        var playing = Now.playing;
        for (int i = playing.Count - 1; i >= 0; i--)
        {
            if (playing[i].isPlaying)
                playing[i].Tick();
            if (!playing[i].isPlaying)
                playing.RemoveAt(i);
        }
    }
}
