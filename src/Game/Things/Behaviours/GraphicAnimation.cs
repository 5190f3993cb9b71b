namespace Game;

/// <summary>Lets three copies of a picture run to a point one after the other, without end: a conveyor belt, a landscape that goes by.</summary>
public sealed class GraphicAnimation : Component
{
    public sealed class LoopAnimation
    {
        /// <summary>Where the copies go.</summary>
        public Transform transformToMoveTo;

        /// <summary>The first one begins half way and doesn't come back; the others follow each other.</summary>
        public Transform firstSprite,
            secondSprite,
            thirdSprite;

        /// <summary>Seconds for the whole way.</summary>
        public float duration;

        GraphicAnimation owner;
        Tween firstTweener,
            secondTweener,
            thirdTweener;

        public void SetOwner(GraphicAnimation owner) => this.owner = owner;

        public void Play()
        {
            if (!owner.sceneObject.IsActive)
                return;
            var end = transformToMoveTo.Position;
            firstTweener = firstSprite.MoveToWorld(end, duration / 2, Ease.Linear);
            secondTweener = secondSprite.MoveToWorld(end, duration, Ease.Linear).Repeat();
            thirdTweener = thirdSprite.MoveToWorld(end, duration, Ease.Linear).After(duration / 2).Repeat();
        }

        public void Pause()
        {
            firstTweener.Pause();
            secondTweener.Pause();
            thirdTweener.Pause();
        }

        public void Resume()
        {
            firstTweener.Resume();
            secondTweener.Resume();
            thirdTweener.Resume();
        }
    }

    public LoopAnimation[] loopAnimations;

    protected override void Started() => PlayAnimation();

    protected override void Enabled() => ResumeAnimation();

    protected override void Disabled() => PauseAnimation();

    public void PlayAnimation()
    {
        foreach (var one in loopAnimations)
        {
            one.SetOwner(this);
            one.Play();
        }
    }

    public void PauseAnimation()
    {
        foreach (var one in loopAnimations)
            one.Pause();
    }

    public void ResumeAnimation()
    {
        foreach (var one in loopAnimations)
            one.Resume();
    }
}
