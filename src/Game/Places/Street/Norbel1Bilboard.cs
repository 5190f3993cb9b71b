using System.Collections;

namespace Game;

/// <summary>Shows one moving advert after the other, any of them each time.</summary>
public sealed class Norbel1Bilboard : Component
{
    /// <summary>Seconds for each advert.</summary>
    public float timeToDisplayFor = 6;

    /// <summary>The first picture of each is what is seen of it while another one shows.</summary>
    public ActionSpriteAnimator[] theAds;
    public AudioClip sound;

    AudioController ac;
    Routine cycle;

    /// <summary>The next call of <see cref="ExecuteRevert"/> stops it.</summary>
    bool hasToStop;

    protected override void Started() => ac = this.AllocateHere(sound, loops: true);

    public void Execute()
    {
        if (ac != null && !ac.IsPlaying)
            ac.Play();
        cycle?.Stop();
        cycle = StartRoutine(Cycle());
    }

    /// <summary>The adverts stand still; its hum goes on.</summary>
    public void Revert()
    {
        cycle?.Stop();
        foreach (var ad in theAds)
            ad.enabled = false;
    }

    public void ExecuteRevert()
    {
        if (hasToStop)
            Revert();
        else
            Execute();
        hasToStop = !hasToStop;
    }

    IEnumerator Cycle()
    {
        while (theAds.Length > 0)
        {
            var shown = theAds[World.Random.Next(theAds.Length)];
            shown.enabled = true;
            shown.Execute();
            foreach (var other in theAds)
                if (other != shown)
                {
                    other.ResetAnimation();
                    other.enabled = false;
                }
            yield return Wait.Seconds(timeToDisplayFor);
        }
    }
}
