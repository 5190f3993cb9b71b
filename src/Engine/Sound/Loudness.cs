namespace Engine;

/// <summary>How loud people find a sound, in LUFS: as broadcasters measure it (ITU-R BS.1770), without their gate.</summary>
static class Loudness
{
    /// <summary>Samples that are weighed together; 40 of them make the 400 ms in which ears judge.</summary>
    const int Portion = AudioClip.frequency / 100,
        Portions = 40;

    /// <summary>No peak goes beyond -3 dB of what can be played.</summary>
    const float Highest = 0.7f;

    /// <param name="right">Null = one channel.</param>
    /// <param name="whole">Of all of it; otherwise of its loudest 400 ms.</param>
    public static float Of(ReadOnlySpan<float> left, ReadOnlySpan<float> right, bool whole)
    {
        var energy = new double[left.Length / Portion + 1];
        Hear(left, energy);
        Hear(right, energy);
        if (whole)
            return InDecibels(energy.Sum() / left.Length);

        double now = 0,
            loudest = 0;
        for (int i = 0; i < energy.Length; i++)
        {
            now += energy[i] - (i >= Portions ? energy[i - Portions] : 0);
            loudest = Math.Max(loudest, now);
        }
        return InDecibels(loudest / (Portions * Portion));

        static float InDecibels(double power) => (float)(10 * Math.Log10(power + 1e-12) - 0.691);
    }

    /// <summary>
    /// Applies the K-weighting: a high shelf and a high-pass, given for 48,000 samples a second and converted to our rate.
    /// </summary>
    static void Hear(ReadOnlySpan<float> sound, double[] energy)
    {
        double a = 0,
            b = 0,
            c = 0,
            d = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            double x = sound[i],
                y = 1.5308412300498355 * x + a;
            a = -2.6509799951536985 * x + 1.6636551132560204 * y + b;
            b = 1.1690790799210682 * x - 0.7125954280732254 * y;
            double z = y + c;
            c = -2 * y + 1.9891696736297957 * z + d;
            d = y - 0.9891990357870394 * z;
            energy[i / Portion] += z * z;
        }
    }

    /// <summary>Normalises a sound to this loudness and softens peaks that would clip.</summary>
    public static void Level(Span<float> left, Span<float> right, float loudness, bool whole)
    {
        float peak = MathF.Max(Peak(left), Peak(right));
        if (peak == 0)
            return;
        float gain = MathF.Min(MathF.Pow(10, (loudness - Of(left, right, whole)) / 20), 1.3f / peak);
        Apply(left, gain, peak * gain > Highest);
        Apply(right, gain, peak * gain > Highest);
    }

    static float Peak(ReadOnlySpan<float> sound)
    {
        float peak = 0;
        foreach (float sample in sound)
            peak = MathF.Max(peak, MathF.Abs(sample));
        return peak;
    }

    static void Apply(Span<float> sound, float gain, bool softens)
    {
        foreach (ref float sample in sound)
            sample = softens ? Highest * Synth.Soften(sample * gain / Highest) : sample * gain;
    }
}
