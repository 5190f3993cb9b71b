namespace Engine;

/// <summary>Everything that sounds now.</summary>
public static class Sounds
{
    sealed class State
    {
        public readonly List<AudioSource> playing = [];
        public AudioListener listener;
        public float volume = 1;
    }

    static State Now => World.Own<State>();

    internal static AudioListener listener { get => Now.listener; set => Now.listener = value; }

    /// <summary>Of the whole game, 0 to 1.</summary>
    public static float volume { get => Now.volume; set => Now.volume = value; }

    /// <summary>Once, from where a thing is now or from everywhere.</summary>
    public static void Play(AudioClip clip, Transform at = null, float volume = 1, float pitch = 1)
    {
    }

    internal static void Add(AudioSource source)
    {
        if (!Now.playing.Contains(source))
            Now.playing.Add(source);
    }

    /// <summary>After everything has moved, the camera too.</summary>
    internal static void Tick()
    {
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
