namespace Tests;

public class SynthTests
{
    static float[] Left(AudioClip clip)
    {
        var all = new float[clip.samples * clip.channels];
        clip.GetData(all, 0);
        return [.. all.Where((_, i) => i % clip.channels == 0)];
    }

    /// <summary>How much of one pitch is in a part of a sound, and where its wave stands at the beginning.</summary>
    static Complex Ask(ReadOnlySpan<float> part, double hz)
    {
        var sum = Complex.Zero;
        for (int i = 0; i < part.Length; i++)
            sum += part[i] * Complex.FromPolarCoordinates(2.0 / part.Length, -Math.Tau * hz * i / AudioClip.frequency);
        return sum;
    }

    [TestCase("pluck d=1.5 f=523", 0)]
    [TestCase("pluck d=1.5 f=523", -19)]
    [TestCase("pluck d=1.5 f=523", 12)]
    [TestCase("hit m=bar f=523 d=1", 7)]
    [TestCase("saw f=523 lp=1500 d=1", -12)]
    [TestCase("sqr f=523 d=1", 5)]
    [TestCase("sin f=523 d=1 fm=1/1/.2", 3)]
    public void Instruments_are_in_tune(string layer, float semitones)
    {
        var name = "test-" + layer.Replace(' ', '-');
        AudioClip.Add($"{name}: {layer}");
        var sound = Left(AudioClip.Of(name).Up(semitones)).AsSpan();
        double hz = 523 * Math.Pow(2, semitones / 12);

        // A wave that is a little higher stands a little further on in the next part.
        int part = AudioClip.frequency / 20;
        double turned =
            (Ask(sound[(2 * part)..(3 * part)], hz) / Ask(sound[part..(2 * part)], hz)).Phase / Math.Tau - hz * part / AudioClip.frequency;
        double cents = 1200 * Math.Log2(1 + (turned - Math.Round(turned)) * AudioClip.frequency / part / hz);
        Assert.That(cents, Is.EqualTo(0).Within(4));
    }

    [TestCase("noise bp=500/8")]
    [TestCase("noise lp=500")]
    public void What_is_played_higher_sounds_higher(string layer)
    {
        var name = "test-" + layer.Replace(' ', '-');
        AudioClip.Add($"{name}: {layer} d=1 k=0");
        Assert.That(Corners(AudioClip.Of(name).Up(12)), Is.GreaterThan(1.5 * Corners(AudioClip.Of(name))));

        // How bent the wave is: the more, the higher what it is made of.
        static double Corners(AudioClip clip)
        {
            var sound = Left(clip);
            return Math.Sqrt(sound.Zip(sound.Skip(1), (now, next) => Math.Pow(next - now, 2)).Sum() / sound.Sum(now => now * now));
        }
    }

    [Test]
    public void What_swings_in_a_loop_comes_round()
    {
        AudioClip.Add("test-wobble loop=1: sin f=100 trem=2.4/.9 vib=3.3/1");
        var sound = Left(AudioClip.Of("test-wobble"));
        float inside = sound.Zip(sound.Skip(1), (now, next) => MathF.Abs(next - now)).Max();
        Assert.That(MathF.Abs(sound[0] - sound[^1]), Is.LessThan(inside * 1.1f));
        Assert.That(sound[..441].Max(MathF.Abs), Is.EqualTo(sound[^441..].Max(MathF.Abs)).Within(0.01f));
    }

    [Test]
    public void A_tune_sounds_as_it_is_written()
    {
        AudioClip.Add(
            """
            test-tone hold=.2: sin f=523.25 k=0
            tune test-tune bpm=240 rev=0
              chords: C | F
              test-tone low=C5: C5 . 3 - | 1 5 b *
            """
        );
        var sound = Left(AudioClip.Of("test-tune")).AsSpan();
        var notes = new (string, double)[] { ("C", 523.25), ("E", 659.26), ("F", 698.46), ("A", 880) };

        var heard = new List<string>();
        for (int step = 0, length = sound.Length / 8; step < 8; step++)
        {
            var part = sound.Slice(step * length + length / 10, length * 8 / 10).ToArray();
            heard.Add(string.Concat(notes.Where(note => Ask(part, note.Item2).Magnitude > 0.03).Select(note => note.Item1)));
        }
        Assert.That(string.Join(' ', heard), Is.EqualTo("C  E E F C F CFA"));
    }
}
