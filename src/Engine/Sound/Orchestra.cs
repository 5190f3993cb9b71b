using System.Buffers;

namespace Engine;

/// <summary>Plays tunes, every note an instrument's recipe.</summary>
static class Orchestra
{
    /// <summary>Left and right in turn.</summary>
    public static short[] Play(Score score, Func<string, Recipe> instruments)
    {
        var struck = score.notes.GroupBy(note => (note.Instrument, note.Pitch, Held: Held(instruments(note.Instrument), note))).ToArray();
        var sounds = new float[struck.Length][];
        Parallel.For(0, struck.Length, new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) }, i =>
        {
            var (instrument, pitch, held) = struck[i].Key;
            sounds[i] = Synth.Render(instruments(instrument), pitch, held: held);
        });

        int frames = Synth.Frames(score.seconds);
        float[] left = new float[frames], right = new float[frames];
        for (int i = 0; i < struck.Length; i++)
            foreach (var note in struck[i])
            {
                int at = (int)(note.Start * AudioClip.frequency);
                Synth.Mix(sounds[i], left, at, note.Left, !score.isPlayedOnce);
                Synth.Mix(sounds[i], right, at, note.Right, !score.isPlayedOnce);
            }
        Reverb.Add(left, score.reverb, !score.isPlayedOnce);
        Reverb.Add(right, score.reverb, !score.isPlayedOnce, wider: 23);
        Loudness.Level(left, right, score.loudness, whole: true);
        if (score.isPlayedOnce)
        {
            Synth.FadeOut(left);
            Synth.FadeOut(right);
        }

        var both = new short[frames * 2];
        for (int i = 0; i < frames; i++)
            (both[2 * i], both[2 * i + 1]) = (Synth.Rounded(left[i]), Synth.Rounded(right[i]));
        return both;
    }

    /// <summary>Instruments that die away in their own time sound the same however long a note is written.</summary>
    static float Held(Recipe instrument, Note note) => instrument.hold > 0 ? note.Held : 1;
}
