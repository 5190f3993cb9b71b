/// <summary>Making the sounds that a start needs, beside filling as many samples with the plainest wave.</summary>
sealed class SoundMaking : TimeFigure
{
    readonly AudioClip[] clips = Town.StandardSounds.Common;
    readonly float[] plain;

    public SoundMaking() => plain = new float[clips.Sum(clip => clip.samples)];

    public override double Bound => 100;

    protected override void Work()
    {
        foreach (var clip in clips)
            clip.Make();
    }

    protected override void Baseline()
    {
        float turn = 0;
        foreach (ref float sample in plain.AsSpan())
        {
            turn += 0.01f;
            if (turn > 1)
                turn -= 2;
            sample = turn;
        }
    }
}

/// <summary>A tenth of a second of 32 sounds from everywhere, all a little out of pitch, beside adding them up as they are.</summary>
sealed class SoundMixing : TimeFigure
{
    const int Voices = 32;
    readonly float[] heard = new float[2 * AudioClip.frequency / 10];
    readonly float[][] sounds = new float[Voices][];

    public SoundMixing()
    {
        World.Begin();
        Speaker.Open(isHeard: false);
        for (int i = 0; i < Voices; i++)
        {
            var thing = new SceneObject("Bell");
            thing.Add(
                new AudioSource
                {
                    clip = Town.Sfx.Water,
                    loop = true,
                    pitch = 0.9f + i * 0.01f,
                    spatialBlend = 1,
                }
            );
            Scenes.Active.Add(thing);
            thing.Get<AudioSource>().Play();
            sounds[i] = new float[heard.Length];
        }
        World.Current.Tick();
    }

    public override double Bound => 10;

    protected override void Work() => Speaker.Read(heard);

    protected override void Baseline()
    {
        Array.Clear(heard);
        foreach (var sound in sounds)
            for (int i = 0; i < heard.Length; i++)
                heard[i] += sound[i];
    }
}
