using System.Collections;

namespace Game;

/// <summary>Pipes that spout water: the more of them run, the louder it is. After the last one something is touched that danced on them.</summary>
public sealed class Norbel5PipeWaterAudioControl : Component
{
    [Needed]
    public ActionAudioControl pipeSound;

    /// <summary>Which pipes run.</summary>
    public bool[] onSounds = [];

    /// <summary>One for each pipe.</summary>
    public ParticleSystemEntity[] particles = [];

    /// <summary>What dances on the water.</summary>
    [Needed]
    public Clickable ballClickable;

    /// <summary>The volume of one pipe.</summary>
    [NotStored]
    public float incrementAmount;

    protected override void Started()
    {
        if (onSounds.Length == 0)
            Debug.LogError("There are no onSounds on Pipe water audio control!!!", this);
        else
            incrementAmount = MathF.Round(100f / onSounds.Length, MidpointRounding.ToEven) / 100;
        Recalculate();
    }

    void Recalculate()
    {
        pipeSound.SetVolume(Volume, 0);
        for (int i = 0; i < Math.Min(particles.Length, onSounds.Length); i++)
            if (onSounds[i])
                particles[i].Play();
            else
                particles[i].Stop();
    }

    float Volume => incrementAmount * onSounds.Count(static isOn => isOn);

    /// <summary>Turns a pipe on or off.</summary>
    public void ChangeBool(int index, bool value)
    {
        onSounds[index] = value;
        Recalculate();
        StartRoutine(TouchBallWhenDry());
    }

    IEnumerator TouchBallWhenDry()
    {
        yield return Wait.Seconds(1);
        if (Volume == 0)
            ballClickable.PointerDown(Vector2.Zero, 0, 0);
    }
}
