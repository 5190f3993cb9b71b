using System.Collections.Concurrent;
using System.Reflection;
using Town;

namespace Tests;

public class SoundFileTests
{
    static IEnumerable<AudioClip> Members(Type type) =>
        type.GetProperties(BindingFlags.Static | BindingFlags.Public).Select(member => (AudioClip)member.GetValue(null));

    [Test]
    public void Every_sound_can_be_heard_and_none_clicks_or_hurts()
    {
        var faults = new ConcurrentBag<string>();
        Parallel.ForEach(
            Members(typeof(Sfx)).Concat(Members(typeof(Instruments))),
            clip =>
            {
                var sound = new float[clip.samples + 3];
                clip.GetData(sound, 0);
                if (!sound[^3..].SequenceEqual(sound[..3])) // after its end it begins anew
                    faults.Add($"{clip.name} doesn't last {clip.length} s");
                float peak = 0,
                    corner = 0;
                for (int i = 1; i <= clip.samples - 2; i++)
                {
                    peak = MathF.Max(peak, MathF.Abs(sound[i]));
                    corner = MathF.Max(corner, Corner(i));
                }
                if (!(peak is > 0.03f and < 0.71f))
                    faults.Add($"{clip.name} has its peak at {peak}");
                // Where it begins anew, or where it begins and ends in silence.
                if (MathF.Max(Corner(clip.samples - 1), Corner(clip.samples)) > corner * 1.5f)
                    faults.Add($"{clip.name} clicks at its seam");

                float Corner(int i) => MathF.Abs(sound[i - 1] - 2 * sound[i] + sound[i + 1]);
            }
        );
        Assert.That(faults, Is.Empty);
    }
}
