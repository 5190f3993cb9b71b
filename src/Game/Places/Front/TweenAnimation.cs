namespace Game;

/// <summary>Movements that an author wrote down for an object, or for one picture of a screen. They start when they are told to.</summary>
public sealed class TweenAnimation : Component
{
    public enum Change
    {
        Move,
        Turn,
        Scale,
        Fade,
    }

    public sealed class Step
    {
        public Change change;

        /// <summary>A place, a size, or an angle or opacity in its x.</summary>
        public Vector3 to;
        public float delay,
            seconds = 1;
        public Ease ease;

        /// <summary><see cref="Tween.Forever"/> loops.</summary>
        public int rounds = 1;
    }

    public Step[] steps = [];

    /// <summary>Started last, in the order of the steps.</summary>
    public readonly List<(Tween Tween, bool Loops)> tweens = [];

    public void Play()
    {
        tweens.ForEach(static one => one.Tween.Stop());
        tweens.Clear();
        foreach (var step in steps)
        {
            var tween = step.change switch
            {
                Change.Move => this.MoveTo(step.to, step.seconds, step.ease),
                Change.Turn => this.TurnTo(step.to.X, step.seconds, step.ease),
                Change.Scale => this.ScaleTo(step.to, step.seconds, step.ease),
                _ => Get<Graphic>().FadeTo(step.to.X, step.seconds, step.ease),
            };
            tweens.Add((tween.After(step.delay).Repeat(step.rounds), step.rounds == Tween.Forever));
        }
    }
}
