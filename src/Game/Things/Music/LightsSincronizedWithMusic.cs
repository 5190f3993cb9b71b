using System.Collections;

namespace Game;

/// <summary>Three taps play three songs, in whose loud passages lamps change their colours. A fourth one puts all out.</summary>
public sealed class LightsSincronizedWithMusic : Component
{
    const int TapsForOff = 4;
    const float Quiet = 4;

    /// <summary>Samples that one measurement looks at.</summary>
    public int sampleDataLength = 1024;

    /// <summary>Seconds between two of them.</summary>
    public float waitTime = 0.1f;

    /// <summary>How much a loudness, 0 to 1, counts.</summary>
    public float speedMultiplyer;

    [Needed]
    public Clickable musicClickable;

    [Needed]
    public AudioClip[] musics;

    [Needed]
    public AudioSource source;

    [Needed]
    public SpriteRenderer[] lights;
    public Color[] colors = [];
    public ParticleSystem[] particles = [];

    [NotStored]
    public AudioClip clip;

    [NotStored]
    public float[] clipSampleData = [];

    [NotStored]
    public float clipLoudness;

    [NotStored]
    public int musicIndex,
        clickCounter;

    protected override void Started() => musicClickable.onPointerTap += Tapped;

    protected override void Destroyed()
    {
        if (musicClickable != null)
            musicClickable.onPointerTap -= Tapped;
    }

    void Tapped(UpInputData tap)
    {
        if (clickCounter++ == 0)
        {
            foreach (var effect in particles)
                effect.Play();
            SetLights(true);
        }
        if (clickCounter == TapsForOff)
        {
            TurnOff();
            return;
        }
        source.clip = musics[ReturnMusicIndex()];
        Execute();
    }

    /// <summary>Silence, as after the fourth tap.</summary>
    public void TurnOff()
    {
        foreach (var effect in particles)
            effect.Stop();
        source.clip = null;
        clickCounter = 0;
        SetLights(false);
    }

    void SetLights(bool on)
    {
        foreach (var light in lights)
            light.sceneObject.SetActive(on);
    }

    /// <summary>The next song's number.</summary>
    public int ReturnMusicIndex() => musicIndex = (musicIndex + 1) % musics.Length;

    public void ModifySpeedMultiplyer(int value) => speedMultiplyer = value;

    void Execute()
    {
        clipSampleData = new float[sampleDataLength];
        clip = source.clip;
        source.Play();
        StopRoutines(); // two would only measure twice as often
        StartRoutine(Listen());
    }

    IEnumerator Listen()
    {
        var wait = Wait.Seconds(waitTime);
        while (source.isPlaying)
        {
            yield return wait;
            if (GetLoudness() * speedMultiplyer > Quiet)
                ChangeColors();
        }
    }

    float GetLoudness() => clipLoudness = source == null ? 0 : clip.LoudnessAt(source.SamplePosition(), clipSampleData);

    void ChangeColors()
    {
        const int Quietest = 3;

        int level = (int)MathF.Floor(GetLoudness() * speedMultiplyer),
            first = level < colors.Length ? Math.Max(level - Quietest, 0) : 0;
        for (int i = 0; i < lights.Length && colors.Length > 0; i++)
        {
            int colour = first + i % 2;
            lights[i].FlatLightSpriteRendererSetColor(colors[colour < colors.Length ? colour : 0]);
        }
    }
}
