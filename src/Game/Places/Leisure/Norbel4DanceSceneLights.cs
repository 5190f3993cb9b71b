using System.Collections;

namespace Game;

/// <summary>The lights of the dance show: lamps fill up on both sides, the floor blinks, and lasers come from the disco ball.</summary>
public sealed class Norbel4DanceSceneLights : Component
{
    /// <summary>From bottom to top.</summary>
    [Needed]
    public SceneObject[] sideLightsLeft,
        sideLightsRight;

    /// <summary>Two of them.</summary>
    [Needed]
    public SpriteRenderer[] laserBeams;

    /// <summary>Six pictures of a beam.</summary>
    [Needed]
    public Sprite[] laserBeamSprites;

    [Needed]
    public SceneObject floorLight;

    [NotStored]
    public bool sideFloorLights;

    /// <summary>Sparkles lie below it.</summary>
    public ActionSpriteAnimator discoBallAnim;

    /// <summary>The next time that the disco ball starts, the lasers do.</summary>
    [NotStored]
    public bool first = true,
        stopLaser;

    ParticleSystemEntity Sparkles => discoBallAnim.OrNull()?.sceneObject.Below<ParticleSystemEntity>();

    protected override void Started()
    {
        if (discoBallAnim == null)
            return;
        discoBallAnim.OnAnimationExecute += BallStarted;
        discoBallAnim.OnAnimationPause += BallPaused;
    }

    protected override void Destroyed()
    {
        if (discoBallAnim == null)
            return;
        discoBallAnim.OnAnimationExecute -= BallStarted;
        discoBallAnim.OnAnimationPause -= BallPaused;
    }

    public void StartSideAndFloor()
    {
        sideFloorLights = true;
        Restart(SideLights(), nameof(SideLights));
        Restart(FloorLight(), nameof(FloorLight));
        if (discoBallAnim != null)
            discoBallAnim.Execute();
    }

    /// <summary>They may run already: a room that was left during a change of shows finishes it when it opens again.</summary>
    void Restart(IEnumerator lights, string name)
    {
        StopRoutines(name);
        StartRoutine(lights, name);
    }

    public void ResetAnimations()
    {
        StopRoutines();
        sideFloorLights = false;
        first = true;
        if (discoBallAnim != null)
            discoBallAnim.Pause();
        Sparkles.OrNull()?.Stop();
        ShowBeams(null);
    }

    void ShowBeams(Sprite frame)
    {
        foreach (var beam in laserBeams)
            beam.sprite = frame;
    }

    IEnumerator SideLights()
    {
        const int HighestSwitchedOff = 3;
        Wait next = Wait.Seconds(0.35f),
            full = Wait.Seconds(0.45f);

        while (sideFloorLights)
        {
            for (int i = 0; i < sideLightsLeft.Length; i++)
            {
                Switch(i, true);
                yield return next;
            }
            yield return full;
            for (int i = HighestSwitchedOff; i >= 0 && i < sideLightsLeft.Length; i--)
            {
                Switch(i, false);
                yield return next;
            }
        }

        void Switch(int i, bool on)
        {
            sideLightsLeft[i].SetActive(on);
            sideLightsRight[i].SetActive(on);
        }
    }

    IEnumerator FloorLight()
    {
        var blink = Wait.Seconds(0.3f);
        while (sideFloorLights)
        {
            floorLight.SetActive(true);
            yield return blink;
            floorLight.SetActive(false);
            yield return blink;
        }
    }

    void BallStarted(object ball, int frame, int frames)
    {
        Sparkles.OrNull()?.Play();
        if (!first)
            return;
        (first, stopLaser) = (false, false);
        StartRoutine(Lasers());
    }

    void BallPaused(object ball, int frame, int frames) => first = stopLaser = true;

    IEnumerator Lasers()
    {
        const int Frames = 6;
        var next = Wait.Seconds(0.4f);

        for (int frame = 0; ; frame = (frame + 1) % Frames)
        {
            ShowBeams(laserBeamSprites[frame]);
            if (stopLaser)
                break;
            yield return next;
        }
        ShowBeams(null);
    }
}
