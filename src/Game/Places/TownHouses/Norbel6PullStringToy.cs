namespace Game;

/// <summary>A toy with a string: pulled down and let go, it glides back while the toy kicks to its tune.</summary>
public sealed class Norbel6PullStringToy : Component
{
    /// <summary>The finger holds the handle so far below its pivot.</summary>
    const float inputDataWorldPositionOffset = 0.4f;

    /// <summary>The lowest place of the handle, and the one where it rests.</summary>
    [Needed]
    public Transform minPositionToGo,
        maxPositionToGo;
    public float stringGoBackDuration;
    public Clickable handle;
    public AudioClip pullingSound,
        mainMusic;

    [Needed]
    public ActionBase leftPawAnimation,
        rightPawAnimation;

    [NotStored]
    public AudioController audioControllerPullingSound,
        audioControllerMainMusic;

    [NotStored]
    public float clampedValue;

    Tween stringTweener;

    protected override void Started()
    {
        audioControllerPullingSound = this.AllocateHere(pullingSound, loops: true);
        audioControllerMainMusic = this.AllocateHere(mainMusic);
        if (handle == null)
            return;
        handle.onPointerHold += Handle_OnPointerHold;
        handle.onPointerUp += Handle_OnPointerUp;
    }

    protected override void Destroyed()
    {
        if (handle == null)
            return;
        handle.onPointerHold -= Handle_OnPointerHold;
        handle.onPointerUp -= Handle_OnPointerUp;
    }

    void Handle_OnPointerHold(HoldInputData finger)
    {
        stringTweener.Stop();
        RestPaws();
        audioControllerMainMusic.OrNull()?.Stop();

        float lowest = minPositionToGo.Place.Y,
            highest = maxPositionToGo.Place.Y;
        clampedValue = Math.Clamp(finger.worldPosition.Y + inputDataWorldPositionOffset, lowest, highest);
        var place = handle.transform.Position;
        bool isPulled = clampedValue < place.Y;
        if (isPulled)
            handle.transform.Position = place with { Y = clampedValue };
        if (!isPulled || clampedValue == lowest || clampedValue == highest)
            audioControllerPullingSound.OrNull()?.Stop();
        else if (audioControllerPullingSound.OrNull() is { IsPlaying: false } sound)
            sound.Play();
    }

    void Handle_OnPointerUp(UpInputData finger)
    {
        stringTweener.Stop();
        float back = handle.transform.localPosition.Y + maxPositionToGo.Place.Y - handle.transform.Place.Y;
        stringTweener = handle.MoveToY(back, stringGoBackDuration, Ease.Linear).Do(HandleTweener_OnMoveYComplete);
        leftPawAnimation.Execute();
        rightPawAnimation.Execute();
        if (audioControllerMainMusic.OrNull() is { IsPlaying: false } tune)
            tune.Play();
        audioControllerPullingSound.OrNull()?.Stop();
    }

    void HandleTweener_OnMoveYComplete() => RestPaws();

    void RestPaws()
    {
        leftPawAnimation.Revert();
        rightPawAnimation.Revert();
    }
}
