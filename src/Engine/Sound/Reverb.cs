using System.Buffers;

namespace Engine;

/// <summary>The reverb of a small room: four feedback delays, each echo softer and duller.</summary>
static class Reverb
{
    const float Answer = 0.72f,
        Dullness = 0.45f;

    /// <param name="wider">Samples by which this side's walls stand further apart than the other's.</param>
    public static void Add(Span<float> sound, float loudness, bool isLoop, int wider = 0)
    {
        float[] a = new float[1433 + wider],
            b = new float[1601 + wider],
            c = new float[1867 + wider],
            d = new float[2053 + wider];
        int atA = 0,
            atB = 0,
            atC = 0,
            atD = 0;
        var dull = Vector4.Zero;
        loudness *= 0.25f;

        if (isLoop) // its end still rings when it begins
        {
            int end = Math.Min(sound.Length, AudioClip.frequency);
            var rented = Synth.Scratch.Rent(end);
            sound[^end..].CopyTo(rented);
            Run(rented.AsSpan(0, end));
            Synth.Scratch.Return(rented);
        }
        Run(sound);

        void Run(Span<float> part)
        {
            foreach (ref float sample in part)
            {
                var echo = new Vector4(a[atA], b[atB], c[atC], d[atD]);
                dull += (echo - dull) * Dullness;
                var back = dull * Answer + new Vector4(sample);
                (a[atA], b[atB], c[atC], d[atD]) = (back.X, back.Y, back.Z, back.W);
                if (++atA == a.Length)
                    atA = 0;
                if (++atB == b.Length)
                    atB = 0;
                if (++atC == c.Length)
                    atC = 0;
                if (++atD == d.Length)
                    atD = 0;
                sample += Vector4.Dot(echo, new(loudness));
            }
        }
    }
}
