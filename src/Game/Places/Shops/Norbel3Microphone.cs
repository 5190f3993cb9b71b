namespace Game;

/// <summary>A karaoke microphone: a ring fills while it is held, and then it sings.</summary>
public sealed class Norbel3Microphone : Component
{
    const float FillPerTick = 0.002f;

    [Needed]
    public Canvas canvas;

    [Needed]
    public Image loadingScreen,
        microphoneImage;

    Clickable clickable;
    AudioSource microphoneAud;
    float startTime;

    protected override void Started()
    {
        clickable = Get<Clickable>();
        microphoneAud = Get<AudioSource>();
        clickable.onPointerHold += Held;
        clickable.onPointerUp += Released;
        clickable.onPointerDown += Pressed;
    }

    protected override void Destroyed()
    {
        if (clickable == null)
            return;
        clickable.onPointerHold -= Held;
        clickable.onPointerUp -= Released;
        clickable.onPointerDown -= Pressed;
    }

    void Pressed(DownInputData finger)
    {
        microphoneImage.sceneObject.SetActive(true);
        startTime = Time.Now;
    }

    void Held(HoldInputData finger) => loadingScreen.fillAmount += FillPerTick;

    void Released(UpInputData finger)
    {
        microphoneImage.sceneObject.SetActive(false);
        loadingScreen.fillAmount = 0;
        microphoneAud.Play();
    }
}
