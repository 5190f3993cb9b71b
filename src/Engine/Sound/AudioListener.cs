namespace Engine;

/// <summary>The point from which sounds are heard: the middle of the picture.</summary>
public sealed class AudioListener : Component
{
    /// <summary>World units to the side from which a sound comes out of one speaker only: the edge of the picture.</summary>
    internal float Reach => Camera.Main == null ? 6.8f : Camera.Main.Seen.Width / 2;

    protected internal override void Enabled() => Sounds.listener = this;

    protected internal override void Disabled()
    {
        if (ReferenceEquals(Sounds.listener, this))
            Sounds.listener = null;
    }
}
