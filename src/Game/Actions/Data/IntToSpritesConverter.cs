using System.Collections;

namespace Game;

/// <summary>Shows a number with a picture for each digit, and counts seconds down on it.</summary>
public sealed class IntToSpritesConverter
{
    public int currentShowingNumber;

    /// <summary>0 to 9.</summary>
    public Sprite[] digitalNumberSprites;

    /// <summary>Ones, tens, hundreds and so on.</summary>
    public SpriteRenderer[] digitalNumberSpriteRenderers;

    /// <summary>The component on which the countdown runs.</summary>
    public Component host;

    /// <summary>Called a second after 0 was shown.</summary>
    public Action CountDownFinished;
    Routine countDown;

    public IntToSpritesConverter() { }

    public IntToSpritesConverter(Sprite[] digitalNumberSprites, SpriteRenderer[] digitalNumberSpriteRenderers, Component host) =>
        (this.digitalNumberSprites, this.digitalNumberSpriteRenderers, this.host) = (
            digitalNumberSprites,
            digitalNumberSpriteRenderers,
            host
        );

    /// <summary>Places that it doesn't need show 0, and so do digits without a picture and whatever is below 1.</summary>
    public void ShowNumber(int number)
    {
        currentShowingNumber = number;
        foreach (var place in digitalNumberSpriteRenderers)
        {
            int digit = number > 0 ? number % 10 : 0;
            if (digitalNumberSprites.Length > 0)
                place.sprite = digitalNumberSprites[digit < digitalNumberSprites.Length ? digit : 0];
            number /= 10;
        }
    }

    public void StartCountDown(int time)
    {
        countDown?.Stop();
        countDown = host.StartRoutine(CountDown(time));
    }

    IEnumerator CountDown(int time)
    {
        for (; time >= 0; time--)
        {
            ShowNumber(time);
            yield return Wait.Seconds(1);
        }
        CountDownFinished.Raise();
    }

    public int PauseCountDown()
    {
        countDown?.Stop();
        return currentShowingNumber;
    }

    public void ResumeCountDown() => StartCountDown(currentShowingNumber);

    public void ResetCountDown()
    {
        countDown?.Stop();
        ShowNumber(0);
    }
}
