namespace Game;

/// <summary>Each tap plays the next song, to which the people on its floor dance; after the last one there is silence.</summary>
public sealed class DJStand : Component
{
    [Needed]
    public Clickable clickable;

    [Needed]
    public AudioClip[] audioClips;

    [Needed]
    public LoudnessAudioControlBase audioController;

    [Needed]
    public CharacterDanceMoves characterDanceMoves;
    public bool isOn;

    [NotStored]
    public int currentClipIndex;

    protected override void Started()
    {
        clickable.onPointerTap += Tapped;
        audioController.OnSoundStop += characterDanceMoves.StopDancing;
        TryToStartDance();
    }

    protected override void Destroyed()
    {
        if (clickable != null)
            clickable.onPointerTap -= Tapped;
        if (audioController != null)
            audioController.OnSoundStop -= characterDanceMoves.StopDancing;
    }

    void TryToStartDance()
    {
        if (!isOn)
            return;
        characterDanceMoves.StartDancing();
        audioController.OnLoudnessReachedInterval += characterDanceMoves.PlayMoveByIndex;
    }

    void Tapped(UpInputData tap)
    {
        if (!isOn)
        {
            isOn = true;
            TryToStartDance();
            Play(0);
            return;
        }
        if (currentClipIndex + 1 == audioClips.Length)
        {
            TurnOff();
            return;
        }
        audioController.StopSound();
        Play(currentClipIndex + 1);
        characterDanceMoves.StartDancing(); // the end of the last song has ended the dance
    }

    /// <summary>Silence, as after the last song.</summary>
    public void TurnOff()
    {
        if (!isOn)
            return;
        audioController.StopSound();
        isOn = false;
        characterDanceMoves.StopDancing();
        audioController.OnLoudnessReachedInterval -= characterDanceMoves.PlayMoveByIndex;
        currentClipIndex = 0;
    }

    void Play(int index)
    {
        currentClipIndex = index;
        audioController.SetAudioClip(audioClips[index]);
        audioController.StartSound();
    }
}
