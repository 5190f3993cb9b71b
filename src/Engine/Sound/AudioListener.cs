namespace Engine;

/// <summary>Where the player's ears are: the middle of the picture.</summary>
public sealed class AudioListener : Component
{
    /// <summary>World units to the side from which a sound comes out of one speaker only.</summary>
    public float reach = 6.8f;

    protected internal override void Enabled() => Sounds.listener = this;

    protected internal override void Disabled()
    {
        if (ReferenceEquals(Sounds.listener, this))
            Sounds.listener = null;
    }
}
