/*
 * Runs the life of one map window as a single named routine: it grows, waits, shrinks, reports
 * through OnHideCallback and destroys itself. Setup comes before Animate, so that the callback and
 * the button are ready. A tap on the button replaces that routine with one that only shrinks.
 */
using System.Collections;
using static Game.WorldPopupHandler;

namespace Game;

/// <summary>A small window on the map. It bounces in, waits and bounces out; its button cuts the wait short.</summary>
public class WorldPopup : Component
{
    const string Routine = "ShowOrHide";

    public AudioClip HideAudioClip;

    [Needed]
    public Button OkButton;

    [NotStored]
    public Action OnHideCallback;

    bool isRunning;

    public virtual void Setup(SceneObject parent, PopupAnimationProperties properties, Action onHideCallback)
    {
        OnHideCallback = onHideCallback;
        // The button is disabled first, so a second tap can't start the shrinking over.
        OkButton.tapped += () =>
        {
            OkButton.interactable = false;
            Run(IE_Hide(properties));
        };
    }

    public void Animate(PopupAnimationProperties properties) => Run(IE_Show(properties));

    public IEnumerator IE_Hide(PopupAnimationProperties properties)
    {
        // The sound plays as soon as this is called, since the method isn't an iterator itself. A
        // window that closes after its wait goes straight to Shrink, without the sound.
        this.PlayHere(HideAudioClip);
        return Shrink(properties.AnimationDuration);
    }

    /// <summary>
    /// Ends the routine and raises the callback, but leaves the object in place.
    /// </summary>
    public void Stop()
    {
        if (!isRunning)
            return;
        StopRoutines(Routine);
        isRunning = false;
        OnHideCallback.Raise();
    }

    public void DestroyMe()
    {
        if (this != null)
            sceneObject.Destroy();
    }

    void Run(IEnumerator routine)
    {
        StopRoutines(Routine);
        isRunning = true;
        StartRoutine(routine, Routine);
    }

    IEnumerator IE_Show(PopupAnimationProperties properties)
    {
        transform.localScale = Vector3.UnitZ;
        transform.ScaleTo(new Vector3(properties.EndScale, 1), properties.AnimationDuration, Ease.OutBounce);
        yield return Wait.Seconds(properties.AnimationDuration + properties.WaitTime);
        yield return Shrink(properties.AnimationDuration);
    }

    IEnumerator Shrink(float seconds)
    {
        // An early tap can come while the window still bounces in, and the two scalings would
        // compete.
        transform.StopTweens();
        transform.ScaleTo(Vector3.UnitZ, seconds, Ease.InBounce);
        yield return Wait.Seconds(seconds);
        // Cleared before the callback, so a Stop called from there doesn't raise it again.
        isRunning = false;
        OnHideCallback.Raise();
        DestroyMe();
    }
}
