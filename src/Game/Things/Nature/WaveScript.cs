using System.Collections;

namespace Game;

/// <summary>A row of things that hop one after the other, as a wave runs through a stadium.</summary>
public sealed class WaveScript : Component
{
    /// <summary>The height of one hop from its beginning (0) to its end (1), where it should be 0 again.</summary>
    public Curve wave;

    /// <summary>In the order of the wave.</summary>
    public Transform[] elements;

    /// <summary>Seconds in which the wave runs through the row.</summary>
    public float duration = 5;

    /// <summary>Seconds of one hop.</summary>
    public float jumpDuration = 1;
    public float amplitude = 0.3f;

    /// <summary>Where those stand that are in the air, and how many hops each is in: a hop that began in mid-air must not end there.</summary>
    readonly Dictionary<Transform, (Vector3 ground, int hops)> hopping = [];

    public void StartWave() => StartRoutine(MakeWave());

    public IEnumerator MakeWave()
    {
        foreach (var element in elements)
        {
            StartRoutine(BuildingJump(element));
            yield return Wait.Seconds(duration / elements.Length);
        }
    }

    public IEnumerator BuildingJump(Transform element)
    {
        var (ground, hops) = hopping.GetValueOrDefault(element, (element.localPosition, 0));
        hopping[element] = (ground, hops + 1);
        for (float time = 0; time < jumpDuration; )
        {
            time += Time.Step;
            yield return Next.EndOfFrame;
            element.localPosition = new(ground.X, ground.Y + wave.At(time / jumpDuration) * amplitude, 0);
        }
        hops = hopping[element].hops - 1;
        if (hops > 0)
            hopping[element] = (ground, hops);
        else
            hopping.Remove(element);
    }
}
