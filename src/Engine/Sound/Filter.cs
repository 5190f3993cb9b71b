namespace Engine;

/// <summary>Up to four parallel filters with one input, whose outputs are summed.</summary>
struct Filter
{
    /// <summary>The filters' state from earlier samples.</summary>
    Vector4 one,
        two;

    // What the input and the two memories add to the answer and to the next memories.
    Vector4 answerIn,
        answerOne,
        answerTwo,
        oneIn,
        oneOne,
        oneTwo,
        twoIn,
        twoOne,
        twoTwo;

    /// <param name="hz">Of each filter.</param>
    /// <param name="low">How loud each lets through what lies below, around and above its pitch.</param>
    Filter(Vector4 hz, float sharpness, Vector4 low, Vector4 band, Vector4 high)
    {
        hz = Vector4.Clamp(hz, new(20), new(18000)) * (MathF.PI / AudioClip.frequency);
        Vector4 bend = new(MathF.Tan(hz.X), MathF.Tan(hz.Y), MathF.Tan(hz.Z), MathF.Tan(hz.W));
        float damping = 1 / sharpness;

        var highIn = Vector4.One / (Vector4.One + bend * (bend + new Vector4(damping)));
        Vector4 highOne = -highIn * (bend + new Vector4(damping)),
            highTwo = -highIn;
        Vector4 bandIn = bend * highIn,
            bandOne = bend * highOne + Vector4.One,
            bandTwo = bend * highTwo;
        Vector4 lowIn = bend * bandIn,
            lowOne = bend * bandOne,
            lowTwo = bend * bandTwo + Vector4.One;

        band *= damping; // as loud at its pitch however sharp it is
        answerIn = low * lowIn + band * bandIn + high * highIn;
        answerOne = low * lowOne + band * bandOne + high * highOne;
        answerTwo = low * lowTwo + band * bandTwo + high * highTwo;
        (oneIn, oneOne, oneTwo) = (2 * bandIn, 2 * bandOne - Vector4.One, 2 * bandTwo);
        (twoIn, twoOne, twoTwo) = (2 * lowIn, 2 * lowOne, 2 * lowTwo - Vector4.One);
    }

    public static Filter Low(float hz) => new(new(hz), 0.8f, Vector4.UnitX, default, default);

    public static Filter High(float hz) => new(new(hz), 0.7f, default, default, Vector4.UnitX);

    public static Filter Band(float hz, float sharpness, float loudness) =>
        new(new(hz), sharpness, default, Vector4.UnitX * loudness, default);

    /// <summary>
    /// A formant filter: like a mouth, it rings at three frequencies, and lets hardly anything through above them.
    /// The middle one is upside down, or they would cancel each other out in between.
    /// </summary>
    public static Filter Vowel(Vector3 hz) => new(new(hz, 1000), 7, new Vector4(1.6f, -1, 0.45f, 0) / 7, default, default);

    public float Next(float sample)
    {
        Vector4 wasOne = one,
            wasTwo = two;
        one = oneIn * sample + oneOne * wasOne + oneTwo * wasTwo;
        two = twoIn * sample + twoOne * wasOne + twoTwo * wasTwo;
        return Vector4.Dot(answerIn * sample + answerOne * wasOne + answerTwo * wasTwo, Vector4.One);
    }

    /// <param name="tuned">The filter at each point of the sound, 0 to 1.</param>
    /// <param name="changes">Whether it is another one everywhere.</param>
    public static void Run(Span<float> sound, bool isLoop, bool changes, Func<float, Filter> tuned)
    {
        var filter = tuned(0);
        if (isLoop) // it has heard the end when it begins
            for (
                int start = Math.Max(0, sound.Length - Synth.Before) / Synth.Stretch * Synth.Stretch;
                start < sound.Length;
                start += Synth.Stretch
            )
            {
                Retune(start, sound.Length);
                foreach (float sample in sound[start..Math.Min(start + Synth.Stretch, sound.Length)])
                    filter.Next(sample);
            }
        for (int start = 0; start < sound.Length; start += Synth.Stretch)
        {
            Retune(start, sound.Length);
            foreach (ref float sample in sound[start..Math.Min(start + Synth.Stretch, sound.Length)])
                sample = filter.Next(sample);
        }

        void Retune(int start, int length)
        {
            if (changes)
                filter = tuned((float)start / length) with { one = filter.one, two = filter.two };
        }
    }
}
