namespace Game;

/// <summary>Belongs to a thing that plays music: when it begins, whatever else played before is silenced.</summary>
public sealed class MusicPlayer : Component
{
    sealed class Stage
    {
        public MusicPlayer last;
    }

    /// <summary>Raised when another one begins.</summary>
    public FrameworkEvent silenced;

    protected override void Destroyed()
    {
        var stage = World.Own<Stage>();
        if (ReferenceEquals(stage.last, this))
            stage.last = null;
    }

    public void Begin()
    {
        var stage = World.Own<Stage>();
        var before = stage.last;
        stage.last = this;
        if (before != null && before != this)
            before.silenced.Invoke();
    }
}
