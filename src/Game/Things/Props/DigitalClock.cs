using System.Globalization;

namespace Game;

/// <summary>Shows the time of the player's own clock.</summary>
public sealed class DigitalClock : Component
{
    [Needed]
    public TextRenderer clockText;

    /// <summary>Seconds from one look at the clock to the next.</summary>
    public int updateTimeAfter = 60;

    protected override void Started() => StartUpdateTime();

    public void StartUpdateTime()
    {
        if (!WillCall(nameof(UpdateTime)))
            CallEvery(nameof(UpdateTime), 1, updateTimeAfter);
    }

    public void StopUpdateTime() => CancelCalls(nameof(UpdateTime));

    public void UpdateTime() => GetTime();

    public void GetTime()
    {
        Span<char> now = stackalloc char[5];
        Device.Current.Now.TryFormat(now, out _, "HH:mm", CultureInfo.InvariantCulture);
        if (!now.SequenceEqual(clockText.text))
            clockText.text = now.ToString();
    }

    public void ShowTime() => Show(true);

    public void HideTime() => Show(false);

    public void ShowHideTime() => Show(clockText != null && !clockText.sceneObject.ActiveSelf);

    void Show(bool isShown)
    {
        if (clockText != null)
            clockText.sceneObject.SetActive(isShown);
    }
}
