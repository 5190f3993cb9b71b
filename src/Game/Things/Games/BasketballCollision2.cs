namespace Game;

/// <summary>Below the hoop of a basketball machine: whatever passes counts, each thing once in a while.</summary>
public sealed class BasketballCollision2 : Component
{
    /// <summary>Seconds in which a ball that bounces up again doesn't count.</summary>
    public float cooldownForBall;

    [Needed]
    public BasketBallArcadeGame basketballArcadeGameScript;

    /// <summary>When each of them last passed.</summary>
    readonly Dictionary<Draggable, float> ballAndTimeTriggered = [];

    protected override void TriggerEntered(Collider other)
    {
        if (
            other.sceneObject.Above<Draggable>() is not { } ball
            || ballAndTimeTriggered.TryGetValue(ball, out float last) && Time.Now <= last + cooldownForBall
        )
            return;
        ballAndTimeTriggered[ball] = Time.Now;
        if (basketballArcadeGameScript.isPlaying)
            basketballArcadeGameScript.IncrementScore();
    }
}
