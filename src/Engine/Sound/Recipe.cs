namespace Engine;

/// <summary>What a layer of a sound is made of.</summary>
enum Wave
{
    Sin,
    Tri,
    Saw,
    Sqr,
    Noise,

    /// <summary>Something hard that is struck: partials that die away.</summary>
    Hit,

    /// <summary>A plucked string.</summary>
    Pluck,

    /// <summary>Bubbles: many short tones that rise.</summary>
    Drops,

    /// <summary>Crackling: many short noises.</summary>
    Bits,
}

/// <summary>How an effect or an instrument is made: layers that sound together.</summary>
sealed class Recipe
{
    public readonly string name;

    /// <summary>Seconds after which it begins anew; 0 = it ends.</summary>
    public readonly float loop;

    /// <summary>An instrument that sounds as long as its note is held, and so long by itself; 0 = it dies away in its own time.</summary>
    public readonly float hold;

    /// <summary>The amount of reverb.</summary>
    public readonly float reverb;

    /// <summary>Semitones by which it is higher or lower each time it is heard: no two knocks are alike.</summary>
    public readonly float vary;

    /// <summary>LUFS; an instrument may be softer in tunes.</summary>
    public readonly float loudness,
        loudnessInTunes;

    public readonly Layer[] layers;

    /// <summary>One line of a sound file.</summary>
    public Recipe(string line)
    {
        int colon = line.IndexOf(':');
        if (colon < 0)
            throw new FormatException("a recipe is written \"name: layer | layer\"");
        var head = new Words(line[..colon]);
        name = head.name;
        loop = head.Number("loop", 0);
        hold = head.Number("hold", 0);
        reverb = head.Number("rev", 0);
        vary = head.Number("vary", 0);
        loudness = head.Number("lv", loop > 0 ? -28 : -20);
        loudnessInTunes = head.Number("note", loudness);
        head.End();
        layers = Array.ConvertAll(line[(colon + 1)..].Split('|'), text => new Layer(text, loop));
    }

    /// <summary>How long it lasts by itself.</summary>
    public float Seconds() => Seconds(hold);

    /// <summary>How long it lasts when its note is held for so long.</summary>
    public float Seconds(float held)
    {
        if (loop > 0)
            return loop;
        float end = 0;
        foreach (var layer in layers)
            end = Math.Max(end, layer.StartOf(layer.repeats.Length - 1) + layer.jitter / 2 + layer.Seconds(held));
        return end + (reverb > 0 ? ReverbTail : 0);
    }

    public const float ReverbTail = 0.2f;
}

/// <summary>A low-frequency oscillator: rate and depth, which may change until the sound ends.</summary>
readonly struct Swing(float[] parts)
{
    public readonly float rate = parts[0],
        depth = parts[1],
        depthAtEnd = parts[parts.Length - 1];

    public bool IsOn => depth != 0 || depthAtEnd != 0;

    public float DepthAt(float x) => depth + (depthAtEnd - depth) * x;
}

/// <summary>One partial of something struck: its pitch, how long it rings and how loud it is, against the lowest.</summary>
readonly struct Partial(float[] parts)
{
    public readonly float pitch = parts[0],
        length = parts[1],
        loudness = parts[2];
}

/// <summary>One generator with its envelope and filters, struck once or several times.</summary>
sealed class Layer
{
    public readonly Wave wave;

    /// <summary>Hz, gliding from each to the next; drops and bits lie between the first two.</summary>
    public readonly float[] pitch;

    /// <summary>Seconds.</summary>
    public readonly float start,
        fadeIn,
        fadeOut;

    /// <summary>How fast it dies away: e to the power of this, over its length.</summary>
    public readonly float decay;
    public readonly float loudness;

    /// <summary>Semitones of each time it is struck.</summary>
    public readonly float[] repeats;
    public readonly float gap,
        gapGrowth,
        jitter,
        scatter,
        fall;

    public readonly Swing vibrato,
        tremolo,
        modulation;

    /// <summary>Filters in Hz, gliding; null = none.</summary>
    public readonly float[] lowPass,
        highPass,
        bandPass;
    public readonly float sharpness = 1.5f;
    public readonly float drive;

    /// <summary>How much noise goes through the same filters.</summary>
    public readonly float breath;

    /// <summary>Three formants in Hz for each vowel that it speaks; null = it doesn't.</summary>
    public readonly float[][] vowels;

    public readonly Partial[] partials;
    public readonly float brightness,
        dropsPerSecond,
        dropLength;

    readonly float length;

    static readonly Dictionary<string, string> materials = new()
    {
        ["wood"] = "1/1/1,2.42/.6/.5,3.8/.4/.3,5.9/.25/.15",
        ["tin"] = "1/.7/.6,1.51/1/1,2.27/.9/.7,3.42/.8/.6,4.18/.6/.5,5.63/.5/.4,7.9/.35/.25",
        ["glass"] = "1/.9/.2,1.7/.8/.5,2.6/1/.7,4.3/.6/.4",
        ["bar"] = "1/1/1,3.93/.35/.3,9.2/.12/.12",
        ["bell"] = "1/1/1,2.01/.8/.35,3.01/.5/.2,5.4/.3/.12",
        ["skin"] = "1/1/1,1.59/.7/.5,2.14/.5/.35,2.65/.35/.2",
    };

    static readonly Dictionary<string, float[]> formants = new()
    {
        ["a"] = [800, 1200, 2500],
        ["e"] = [500, 1850, 2500],
        ["i"] = [300, 2300, 3000],
        ["o"] = [520, 900, 2400],
        ["u"] = [320, 800, 2250],
    };

    public Layer(string text, float loop)
    {
        var words = new Words(text);
        if (!Enum.TryParse(words.name, ignoreCase: true, out wave))
            throw new FormatException($"there is no generator \"{words.name}\"");

        pitch = words.Numbers("f", '>', 523);
        start = words.Number("t", 0);
        length = words.Number("d", loop);
        loudness = words.Number("g", 0.5f);

        if (loop == 0 || words.Has("d")) // what goes on for a whole loop has no beginning and no end
        {
            fadeIn = words.Number("a", 0.002f);
            fadeOut = words.Number("r", 0.01f);
        }

        if (wave is Wave.Drops or Wave.Bits)
        {
            dropsPerSecond = words.Number("rate", 40);
            dropLength = words.Number("len", 1);
            if (pitch.Length < 2)
                pitch = [pitch[0], pitch[0] * 3];
        }
        if (wave is Wave.Hit)
            partials = Array.ConvertAll(Named(materials, words.Text("m", "wood")).Split(','), part => new Partial(Parts(part, 3)));
        else if (wave is Wave.Pluck)
            brightness = words.Number("b", 0.5f);
        else
            decay = words.Number("k", loop > 0 || wave is Wave.Drops or Wave.Bits ? 0 : 5);

        repeats = words.Has("n") ? new float[(int)words.Number("n", 1)] : words.Numbers("seq", ',', 0);
        gap = words.Number("gap", 0.1f);
        gapGrowth = words.Number("acc", 1);
        jitter = words.Number("j", 0);
        scatter = words.Number("pj", 0);
        fall = words.Number("fall", 1);

        vibrato = Swings("vib");
        tremolo = Swings("trem");
        modulation = new(Parts(words.Text("fm", "0/0"), 2));

        lowPass = words.Numbers("lp", '>', null);
        highPass = words.Numbers("hp", '>', null);
        if (words.Has("bp"))
        {
            var band = words.Text("bp").Split('/');
            bandPass = Words.Numbers(band[0], '>');
            if (band.Length > 1)
                sharpness = Words.Number(band[1]);
        }
        if (words.Has("vow"))
        {
            float size = words.Number("size", 1);
            vowels = Array.ConvertAll(
                words.Text("vow").Split('>'),
                vowel =>
                    formants.TryGetValue(vowel, out var hz)
                        ? Array.ConvertAll(hz, f => f * size)
                        : throw new FormatException($"there is no vowel \"{vowel}\"")
            );
        }
        breath = words.Number("breath", 0);
        drive = words.Number("drive", 0);
        words.End();

        Swing Swings(string key)
        {
            var parts = Parts(words.Text(key, "0/0"), 2);
            if (loop > 0 && !words.Has("d")) // a whole number of times, so that it doesn't click
                parts[0] = (float)Math.Max(1, Math.Round(parts[0] * loop)) / loop;
            return new(parts);
        }
    }

    /// <summary>How long one stroke of it lasts.</summary>
    public float Seconds(float held) =>
        length > 0 ? length
        : held > 0 ? held + fadeOut
        : 0.2f;

    /// <summary>When it is struck for the nth time, counted from 0.</summary>
    public float StartOf(int n) => start + gap * (gapGrowth == 1 ? n : (1 - (float)Math.Pow(gapGrowth, n)) / (1 - gapGrowth));

    static string Named(Dictionary<string, string> lists, string name) => lists.TryGetValue(name, out var list) ? list : name;

    static float[] Parts(string text, int least)
    {
        var parts = Words.Numbers(text, '/');
        return parts.Length >= least ? parts : throw new FormatException($"\"{text}\" needs {least} numbers");
    }
}
