namespace Game;

/// <summary>A fan over a stove: each tap makes it stronger, and after the strongest it is off.</summary>
public sealed class ExhaustHood : Component
{
    [Needed]
    public SceneObject onButton,
        offButton;

    /// <summary>A lamp for each strength.</summary>
    [Needed]
    public List<SceneObject> powerIndicators = [];

    /// <summary>The strength of the next tap, and whether that switches it off.</summary>
    [NotStored]
    public int index;

    [NotStored]
    public bool isOn;

    /// <summary>How long its steam lives, and how much longer with each strength.</summary>
    public float defaultLifeTime = 1,
        addLifeTime = 0.2f;

    [Needed]
    public ActionAudioControl fanLoop;
    public ActionAudioControl fanSwitch;
    public float defaultVolume = 0.3f,
        addVolume = 0.25f;

    Clickable click;
    ActionParticleSystemControl psController;

    protected override void Started()
    {
        click = Get<Clickable>();
        psController = Get<ActionParticleSystemControl>();
        click.onPointerTap += OnTap;
        fanLoop.control.volume = defaultVolume;
    }

    protected override void Destroyed()
    {
        if (click != null)
            click.onPointerTap -= OnTap;
    }

    void OnTap(UpInputData tap)
    {
        fanSwitch.OrNull()?.Execute();
        var steam = psController.target.sceneObject.Below<ParticleSystem>();
        onButton.SetActive(!isOn);
        offButton.SetActive(isOn);
        if (isOn)
            SwitchOff(steam);
        else
            GetStronger(steam);
    }

    void SwitchOff(ParticleSystem steam)
    {
        foreach (var lamp in powerIndicators)
            lamp.SetActive(false);
        index = 0;
        steam.lifetime = defaultLifeTime;
        fanLoop.SetVolume(defaultVolume, 0);
        fanLoop.Revert();
        psController.Revert();
        isOn = false;
    }

    void GetStronger(ParticleSystem steam)
    {
        powerIndicators[index].SetActive(true);
        if (index == 0)
        {
            psController.Execute();
            fanLoop.Execute();
        }
        else
        {
            steam.lifetime = steam.lifetime.Most + addLifeTime;
            if (fanLoop.control.volume + addVolume <= 1 && fanLoop.control.AudioController != null)
                fanLoop.control.AudioController.Volume += addVolume;
        }
        if (index + 1 == powerIndicators.Count)
            isOn = true;
        else
            index++;
    }
}
