using System.Collections;

namespace Game;

/// <summary>How a small window bounces in and out, and how far from the edges of the picture it keeps.</summary>
public class PopupAnimation
{
    public float WaitTime = 1,
        AnimationDuration = 1;
    public Vector2 EndScale = new(0.05f, 0.05f);

    /// <summary>So far from the edges of the picture the middle of a window stays.</summary>
    public Vector2 offsetFromCameraBounds = new(2.5f, 1.25f);

    public Vector2 KeepInside(Camera camera, Vector2 place)
    {
        var seen = camera.Seen;
        var reach = Vector2.Max(seen.Size / 2 - offsetFromCameraBounds, Vector2.Zero);
        return Vector2.Clamp(place, seen.Middle - reach, seen.Middle + reach);
    }
}

/// <summary>A small window in the room. It bounces in, waits and bounces out; its button cuts the wait short.</summary>
public abstract class BouncingPopup : Component
{
    const string Routine = "ShowOrHide";

    [Needed]
    public Button OkButton;

    [NotStored]
    public Action OnHideCallback;

    bool isRunning;

    protected void HideAtOk(PopupAnimation properties) =>
        OkButton.tapped += () =>
        {
            OkButton.interactable = false;
            Run(IE_Hide(properties));
        };

    public void Animate(PopupAnimation properties) => Run(IE_Show(properties));

    /// <summary>Ends what it is doing; the window stays.</summary>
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

    internal static void DestroyAllBelow(SceneObject thing)
    {
        foreach (var popup in thing.AllBelow<BouncingPopup>().Reverse().ToArray())
        {
            popup.Stop();
            popup.DestroyMe();
        }
    }

    void Run(IEnumerator routine)
    {
        StopRoutines(Routine);
        isRunning = true;
        StartRoutine(routine, Routine);
    }

    IEnumerator IE_Show(PopupAnimation properties)
    {
        transform.localScale = Vector3.UnitZ;
        transform.ScaleTo(new Vector3(properties.EndScale, 1), properties.AnimationDuration, Ease.OutBounce);
        yield return Wait.Seconds(properties.AnimationDuration + properties.WaitTime);
        yield return Shrink(properties.AnimationDuration);
    }

    public virtual IEnumerator IE_Hide(PopupAnimation properties) => Shrink(properties.AnimationDuration);

    IEnumerator Shrink(float seconds)
    {
        transform.StopTweens();
        transform.ScaleTo(Vector3.UnitZ, seconds, Ease.InBounce);
        yield return Wait.Seconds(seconds);
        isRunning = false;
        OnHideCallback.Raise();
        DestroyMe();
    }
}
