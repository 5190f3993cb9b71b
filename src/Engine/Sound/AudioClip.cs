using System.Collections.Concurrent;

namespace Engine;

/// <summary>
/// One sound. It is made from its recipe on a worker thread when it is first needed; how long it lasts is known before.
/// </summary>
public sealed class AudioClip : DataAsset
{
    /// <summary>Samples a second, of each channel.</summary>
    public const int frequency = 44100;

    static readonly ConcurrentDictionary<string, SoundText> texts = [];
    static readonly ConcurrentDictionary<(string name, float semitones, int variant), AudioClip> all = [];

    readonly string recipe;
    readonly float semitones;
    readonly int variant;

    /// <summary>Semitones by which it is higher or lower each time.</summary>
    readonly float vary;

    /// <summary>Whether it loops by nature: a hum, or music.</summary>
    internal readonly bool goesOn;

    /// <summary>Seconds.</summary>
    public readonly float length;

    /// <summary>Tunes have two, interleaved; everything else has one.</summary>
    public readonly int channels;

    public bool isTune => channels == 2;

    /// <summary>Its length in samples per channel.</summary>
    public int samples => (int)MathF.Ceiling(length * frequency);

    Task<short[]> made;

    /// <summary>The tunes whose samples are cached, oldest first. A playing voice keeps its own reference.</summary>
    static readonly Queue<AudioClip> tunes = [];
    const int TunesKept = 2;

    AudioClip(string recipe, float semitones, int variant)
    {
        if (!texts.TryGetValue(recipe, out var text))
            throw new ArgumentException($"There is no sound \"{recipe}\"");
        (this.recipe, this.semitones, this.variant) = (recipe, semitones, variant);
        name = recipe + (semitones == 0 ? "" : $" {semitones:+0.##;-0.##}") + (variant == 1 ? "" : $" #{variant}");
        int line = 0;
        if (text.IsTune)
            (length, channels, goesOn) = (new Score(text.Lines, ref line).seconds, 2, true);
        else
        {
            var made = new Recipe(text.Lines[0]);
            (length, channels, vary, goesOn) = (made.Seconds(), 1, made.vary, made.loop > 0);
        }
    }

    /// <summary>The same object for the same name, so that sounds compare by reference.</summary>
    public static AudioClip Of(string name) => Of(name, 0, 1);

    /// <summary>The same; null when there is none.</summary>
    public static AudioClip Find(string name) => texts.ContainsKey(name) ? Of(name) : null;

    static AudioClip Of(string recipe, float semitones, int variant) =>
        all.GetOrAdd((recipe, semitones, variant), static key => new(key.name, key.semitones, key.variant));

    /// <summary>The same sound transposed by semitones, at the same length.</summary>
    public AudioClip Up(float semitones) => Of(recipe, this.semitones + semitones, variant);

    /// <summary>The same sound with another random seed, so that no two footsteps are alike.</summary>
    public AudioClip Variant(int number) => Of(recipe, semitones, number);

    /// <summary>Starts a voice of it, so many seconds in.</summary>
    internal Voice Begin(double position = 0, bool loops = false)
    {
        float chance = vary == 0 ? 1 : MathF.Pow(2, vary * (2 * World.Random.NextSingle() - 1) / 12);
        return new(Samples(), channels, position * frequency, chance, isCut: goesOn && !loops);
    }

    /// <summary>Its samples are made, and <see cref="GetData"/> won't wait for them. Asking has them made.</summary>
    public bool isReady => Samples().IsCompletedSuccessfully;

    /// <summary>Reads from this sample on (of each channel; interleaved), -1 to 1, and from the beginning again after the end.</summary>
    public void GetData(Span<float> into, int offset)
    {
        var all = Samples().Result;
        int at = offset * channels % all.Length;
        foreach (ref float sample in into)
        {
            sample = all[at] / (float)short.MaxValue;
            if (++at == all.Length)
                at = 0;
        }
    }

    /// <summary>All its samples, -32768 to 32767. It is made on worker threads, once.</summary>
    internal Task<short[]> Samples()
    {
        lock (this)
        {
            if (made is null)
            {
                made = Task.Run(Make);
                made.ContinueWith(
                    static (task, clip) => Log.Error(task.Exception, (AudioClip)clip),
                    this,
                    TaskContinuationOptions.OnlyOnFaulted
                );
                if (isTune)
                    KeepTune();
            }
            return made;
        }
    }

    void KeepTune()
    {
        AudioClip oldest = null;
        lock (tunes)
        {
            tunes.Enqueue(this);
            if (tunes.Count > TunesKept)
                oldest = tunes.Dequeue();
        }
        if (oldest is not null)
            oldest.made = null;
    }

    internal short[] Make()
    {
        var text = texts[recipe];
        int line = 0;
        if (text.IsTune)
            return Orchestra.Play(new(text.Lines, ref line), static name => new(texts[name].Lines[0]));
        var sound = Synth.Render(new(text.Lines[0]), semitones, variant);
        var rounded = new short[sound.Length];
        for (int i = 0; i < sound.Length; i++)
            rounded[i] = Synth.Rounded(sound[i]);
        return rounded;
    }

    internal static IEnumerable<AudioClip> All => texts.Keys.Select(Of);

    /// <summary>Makes the recipes of a sound file known.</summary>
    public static void Add(string file)
    {
        foreach (var text in SoundFile.Read(file))
            texts[text.Name] = text;
    }
}
