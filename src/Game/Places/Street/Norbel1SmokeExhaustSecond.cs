using System.Collections;

namespace Game;

/// <summary>A slider for the strength of some smoke, and for how loud it is.</summary>
public sealed class Norbel1SmokeExhaustSecond : Component
{
    [NotStored]
    public float currentVolume;

    /// <summary>The knob.</summary>
    [Needed]
    public Transform dragTrans;

    [Needed]
    public Clickable click;

    /// <summary>A gauge that shrinks as the knob goes right.</summary>
    [Needed]
    public Transform line;

    [Needed]
    public ActionAudioControl audioControl;

    [Needed]
    public ActionParticleSystemControl psControl;

    /// <summary>How far the knob goes, across the room.</summary>
    public float minWorldValue,
        maxWorldValue;

    Vector2 _lastPosition;
    HoldInputData inputData;

    protected override void Started()
    {
        click.onPointerHold += Held;
        click.onPointerTap += Tapped;
        audioControl.Execute();
        audioControl.SetVolume(currentVolume, 0);
    }

    protected override void Destroyed()
    {
        if (click == null)
            return;
        click.onPointerHold -= Held;
        click.onPointerTap -= Tapped;
    }

    void MoveKnob(float x) => dragTrans.Place = new(Math.Clamp(x, minWorldValue, maxWorldValue), dragTrans.Place.Y);

    void Tapped(UpInputData tap) => MoveKnob(tap.worldPosition.X);

    void Held(HoldInputData hold)
    {
        inputData = hold;
        StartRoutine(Slide());
        _lastPosition = hold.worldPosition;
    }

    IEnumerator Slide()
    {
        const float Least = 0.001f,
            ShortestLife = 0.55f;

        if (Vector2.Distance(inputData.worldPosition, _lastPosition) > Least)
        {
            float x = inputData.worldPosition.X,
                part = (x - minWorldValue) / (maxWorldValue - minWorldValue);
            line.localScale = line.localScale with { X = Math.Clamp(1 - part, 0, 1) };
            currentVolume = Math.Clamp(part, 0, 1);
            audioControl.SetVolume(currentVolume, 0);
            psControl.Execute();
            if (dragTrans.Place.X != minWorldValue && dragTrans.Place.X != maxWorldValue)
                psControl.target.sceneObject.Below<ParticleSystem>(inactive: true).OrNull()?.lifetime = part + ShortestLife;
            MoveKnob(x);
            yield return Next.Tick;
        }
        if (dragTrans.Place.X == minWorldValue)
            psControl.Revert();
    }
}
