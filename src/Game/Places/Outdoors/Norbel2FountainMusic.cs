using System.Collections;

namespace Game;

/// <summary>Lets a fountain dance to its tune: where that is loud the jets rise, and the lamps in the water change their colour.</summary>
public sealed class Norbel2FountainMusic : Component
{
    /// <summary>Of a loudness times its multiplier: up to this it is a quiet passage.</summary>
    const float Quiet = 4;
    const float QuietLifetime = 1.2f;

    /// <summary>Samples that one measurement looks at.</summary>
    public int sampleDataLength = 1024;

    /// <summary>Seconds between two of them.</summary>
    public float waitTime;

    /// <summary>From the loudness, 0 to 1, to the speed of the jets, and to the seconds that a drop lives.</summary>
    public float speedMultiplyer,
        lifetimeMultiplyer;
    public ParticleSystem[] waters;

    /// <summary>Three tunes.</summary>
    public AudioClip[] musics;

    [Needed]
    public AudioSource source;
    public Color[] colors;
    public SpriteRenderer[] spots;

    /// <summary>Its state chooses the tune; the third one is silence.</summary>
    [Needed]
    public ActionGameObjectAnimator sculptureAnim;
    public FrameworkEvent started;

    AudioClip clip;
    float[] clipSampleData = [];
    float clipLoudness;
    FlatLightSource[] lightSources = [];

    protected override void Started() => lightSources = Array.ConvertAll(spots, static spot => spot.Get<FlatLightSource>());

    /// <summary>For wiring to the changes of the sculpture.</summary>
    public void CheckSculpture()
    {
        if (sculptureAnim.currentIndex == 2)
        {
            Rest();
            return;
        }
        source.clip = musics[sculptureAnim.currentIndex is 0 or 1 ? sculptureAnim.currentIndex : 2];
        Execute();
    }

    public void Rest()
    {
        source.Stop();
        foreach (var water in waters)
            water.Stop();
        Tint(new(0, 0, 0, 0));
    }

    public void Execute()
    {
        foreach (var water in waters)
            water.Play();
        if (clipSampleData.Length != sampleDataLength)
            clipSampleData = new float[sampleDataLength];
        clip = source.clip;
        source.Play();
        StopRoutines(); // two would only measure twice as often
        StartRoutine(ExecuteEnum());
        started.Invoke();
    }

    IEnumerator ExecuteEnum()
    {
        var wait = Wait.Seconds(waitTime);
        while (source.isPlaying)
        {
            yield return wait;
            if (GetLoudness() * speedMultiplyer > Quiet)
            {
                ChangeParticle();
                CalcColor();
            }
            else
                foreach (var water in waters)
                    (water.speed, water.lifetime) = (Quiet, QuietLifetime);
        }
    }

    /// <summary>The mean amplitude of what is heard now, 0 to 1.</summary>
    public float GetLoudness() => clipLoudness = source == null ? 0 : clip.LoudnessAt(source.SamplePosition(), clipSampleData);

    void ChangeParticle()
    {
        foreach (var water in waters)
            (water.speed, water.lifetime) = (clipLoudness * speedMultiplyer, clipLoudness * lifetimeMultiplyer);
    }

    void CalcColor()
    {
        int level = (int)MathF.Floor(clipLoudness * speedMultiplyer);
        ChangeColor(level < colors.Length ? level - 3 : 0);
    }

    public void ChangeColor(int colorIndex) => Tint(colors[colorIndex < 0 || colorIndex >= colors.Length ? 0 : colorIndex]);

    void Tint(Color colour)
    {
        for (int i = 0; i < spots.Length; i++)
        {
            spots[i].FlatLightSpriteRendererSetColor(colour);
            if (i < lightSources.Length && lightSources[i] != null)
                lightSources[i].color = colour.WithAlpha(0);
        }
    }
}
