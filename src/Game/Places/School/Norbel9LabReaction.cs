namespace Game;

/// <summary>What one substance does in the distilling apparatus.</summary>
public sealed class Norbel9LabReaction
{
    /// <summary>The substance.</summary>
    public KeyTag keyTag;

    /// <summary>Shown on the screen.</summary>
    public Sprite screenSprite;
    public ActionAudioControl audioControl;
    public ParticleSystemEntity psEntity;
    public FrameworkEvent onStarted;
}
