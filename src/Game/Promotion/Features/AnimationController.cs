namespace Game;

/// <summary>Plays one of several idle animations, chosen at random, at a steady interval.</summary>
public sealed class AnimationController : Component
{
    /// <summary>Triggers of the animator beside it.</summary>
    public string[] idleAnimations = [];

    /// <summary>Seconds.</summary>
    public float animationInterval = 2;

    /// <summary>The interval is drawn once, up to so many seconds shorter or longer.</summary>
    public float randomIntervalValue;
    public bool useSoftIntervalRandomiser;

    Animator anim;

    protected override void Started()
    {
        anim = Get<Animator>();
        float interval = animationInterval + (useSoftIntervalRandomiser ? randomIntervalValue * (2 * World.Random.NextSingle() - 1) : 0);
        if (anim == null)
            Log.Error("No Animator Found!", this);
        else if (idleAnimations.Length > 0)
            CallEvery(nameof(ChooseRandomAnimation), interval, interval);
    }

    public void ChooseRandomAnimation() => anim.SetTrigger(idleAnimations[World.Random.Next(idleAnimations.Length)]);

    public void ChooseSpecificAnimation(string trigger) => anim.SetTrigger(trigger);
}
