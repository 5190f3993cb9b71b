namespace Game;

/// <summary>A coin buys one song out of three; the arrows turn its carousel of records to the next one.</summary>
public sealed class JukeBox : Component
{
    const int Songs = 3;

    [Needed]
    public Clickable rightArrow,
        leftArrow,
        buttonToggle;

    /// <summary>Three songs.</summary>
    [Needed]
    public AudioClip[] audioClips;

    /// <summary>Degrees that an arrow turns the records by.</summary>
    public float leftRotation,
        rightRotation;

    [Needed]
    public Transform cdsTransform;

    /// <summary>Its own box decides whether coins fit.</summary>
    [Needed]
    public Socket coinSocket;

    [Needed]
    public ActionAudioControl actionAudioControl;

    /// <summary>The song that is chosen.</summary>
    public int audioIndex;

    /// <summary>Somebody has paid.</summary>
    [NotStored]
    public bool isCanPlay;
    public FrameworkEvent isOn,
        isOff;

    /// <summary>Where the carousel comes to rest, however fast the arrows are tapped.</summary>
    float turned;

    BoxCollider CoinSlot => coinSocket.Get<BoxCollider>();

    protected override void Started()
    {
        rightArrow.onPointerTap += Next;
        leftArrow.onPointerTap += Previous;
        buttonToggle.onPointerTap += Toggle;
        turned = cdsTransform.localRotation;
        actionAudioControl.SetAudioClip(audioClips[audioIndex]);
    }

    protected override void Destroyed()
    {
        if (rightArrow != null)
            rightArrow.onPointerTap -= Next;
        if (leftArrow != null)
            leftArrow.onPointerTap -= Previous;
        if (buttonToggle != null)
            buttonToggle.onPointerTap -= Toggle;
    }

    /// <summary>For wiring to when the coin has gone in.</summary>
    public void TransformExecuteEnd()
    {
        if (coinSocket.Count == 0)
            return;
        coinSocket.ElementAt(0).Get<Draggable>().DestroyMe(forever: false, scaleDown: false, deactivate: true);
        CoinSlot.enabled = false;
        isCanPlay = true;
    }

    void Toggle(UpInputData tap)
    {
        if (!isCanPlay)
            return;
        if (actionAudioControl.isOn)
            StopMusic();
        else
            StartMusic();
    }

    public void StartMusic()
    {
        actionAudioControl.Execute();
        isOn.Invoke();
    }

    public void StopMusic()
    {
        if (!actionAudioControl.isOn)
            return;
        actionAudioControl.Revert();
        isCanPlay = false;
        CoinSlot.enabled = true;
        isOff.Invoke();
    }

    void Previous(UpInputData tap) => Choose(audioIndex - 1, leftRotation);

    void Next(UpInputData tap) => Choose(audioIndex + 1, rightRotation);

    void Choose(int song, float turn)
    {
        StopMusic();
        cdsTransform.StopTweens();
        cdsTransform.SpinTo(turned += turn, 1);
        audioIndex = (song + Songs) % Songs;
        actionAudioControl.SetAudioClip(audioClips[audioIndex]);
    }
}
