using System.Collections;

namespace Game;

/// <summary>Lets a string of lights run, blink or fill up; every tap begins the next pattern. A light is on while its object is active.</summary>
public sealed class LightsAnimation : Component
{
    /// <summary>A pattern runs, or all lights shine steadily.</summary>
    public bool isOn;
    public List<SceneObject> lightsList = [];

    /// <summary>Every other tap puts all lights out.</summary>
    public bool disableOnTap;

    /// <summary>Which pattern the last tap began: chase, alternate, fill and empty, steady, all dark.</summary>
    public int currentAnimation;

    /// <summary>Heard whenever a pattern switches a light.</summary>
    public ActionAudioControl lightSound;

    /// <summary>Seconds between two steps of each pattern.</summary>
    public float animation1Delay = 0.3f,
        animation2Delay = 0.5f,
        animation3FirstDelay = 0.3f;

    /// <summary>Seconds for which the third pattern rests when all lights are on.</summary>
    public float animation3SecondDelay = 0.5f;

    /// <summary>Raised each time that the chase has passed the last light.</summary>
    public FrameworkEvent onFirstAnimationEnded;

    Clickable click;

    protected override void Started()
    {
        click = Get<Clickable>();
        if (click != null)
            click.onPointerTap += Tapped;
    }

    protected override void Destroyed()
    {
        if (click != null)
            click.onPointerTap -= Tapped;
    }

    void Tapped(UpInputData tap) => LightsController();

    public void LightsController()
    {
        StopRoutines();
        ResetAnimation();
        if (disableOnTap && isOn)
        {
            isOn = false;
            if (currentAnimation == 3)
                currentAnimation = -1;
            return;
        }
        isOn = true;
        currentAnimation = (currentAnimation + 1) % 5;
        switch (currentAnimation)
        {
            case 0:
                StartLightAnimation1();
                break;
            case 1:
                StartLightAnimation2();
                break;
            case 2:
                StartLightAnimation3();
                break;
            case 3:
                StartLightAnimation4();
                break;
            default:
                isOn = false;
                break;
        }
    }

    public void StartLightAnimation1()
    {
        isOn = true;
        StartRoutine(LightAnimation1());
    }

    public void StartLightAnimation2()
    {
        isOn = true;
        StartRoutine(LightAnimation2());
    }

    public void StartLightAnimation3()
    {
        isOn = true;
        StartRoutine(LightAnimation3());
    }

    public void StartLightAnimation4()
    {
        isOn = true;
        ActivateAllLights();
    }

    public void ActivateAllLights() => SetAll(true);

    public void ResetAnimation() => SetAll(false);

    void SetAll(bool shines)
    {
        foreach (var light in lightsList)
            light.SetActive(shines);
    }

    /// <summary>One light runs along the string.</summary>
    public IEnumerator LightAnimation1()
    {
        while (isOn && lightsList.Count > 0)
        {
            for (int i = 0; i < lightsList.Count; i++)
            {
                Switch(i, true);
                yield return Wait.Seconds(animation1Delay);
                lightsList[i].SetActive(false);
                yield return Wait.Seconds(animation1Delay);
            }
            onFirstAnimationEnded.Invoke();
        }
    }

    /// <summary>Every other light, then the rest.</summary>
    public IEnumerator LightAnimation2()
    {
        while (isOn)
        {
            SwitchEveryOther(0, true);
            yield return Wait.Seconds(animation2Delay);
            SwitchEveryOther(0, false);
            SwitchEveryOther(1, true);
            yield return Wait.Seconds(animation2Delay);
            SwitchEveryOther(1, false);
        }
    }

    /// <summary>One light after the other goes on, then out.</summary>
    public IEnumerator LightAnimation3()
    {
        while (isOn)
        {
            for (int i = 0; i < lightsList.Count; i++)
            {
                Switch(i, true);
                yield return Wait.Seconds(animation3FirstDelay);
            }
            yield return Wait.Seconds(animation3SecondDelay);
            for (int i = 0; i < lightsList.Count; i++)
            {
                Switch(i, false);
                yield return Wait.Seconds(animation3FirstDelay);
            }
        }
    }

    void SwitchEveryOther(int first, bool shines)
    {
        for (int i = first; i < lightsList.Count; i += 2)
            Switch(i, shines);
    }

    void Switch(int light, bool shines)
    {
        if (lightSound != null)
            lightSound.Execute();
        lightsList[light].SetActive(shines);
    }
}

/// <summary>Saves which lights are on, and goes on with the pattern that ran.</summary>
public sealed class LightsAnimationSaver : ComponentSaver<LightsAnimation, LightsAnimationSaver.State>
{
    [Serializable]
    public sealed class State
    {
        public bool[] lights = [];
        public bool isOn;
        public int currentAnimation;
    }

    protected override void Note(LightsAnimation from, State state)
    {
        state.lights = [.. from.lightsList.Select(static light => light.ActiveSelf)];
        (state.isOn, state.currentAnimation) = (from.isOn, from.currentAnimation);
    }

    protected override void Apply(State state, LightsAnimation to)
    {
        foreach (var (light, shines) in to.lightsList.Zip(state.lights))
            light.SetActive(shines);
        (to.isOn, to.currentAnimation) = (state.isOn, state.currentAnimation);
    }

    protected override void Started()
    {
        if (!Target.isOn || Target.currentAnimation is not (>= 0 and < 3))
            return;
        Target.ResetAnimation();
        Target.StartRoutine(
            Target.currentAnimation switch
            {
                0 => Target.LightAnimation1(),
                1 => Target.LightAnimation2(),
                _ => Target.LightAnimation3(),
            }
        );
    }
}
