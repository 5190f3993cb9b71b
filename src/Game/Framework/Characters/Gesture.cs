namespace Game;

/// <summary>Something that a person does when tapped: a face, a movement of the arms, a sound, and perhaps a thing that comes out of the pocket.</summary>
public sealed class Gesture
{
    public CharacterEmotionType emotion = CharacterEmotionType.Smile;

    /// <summary>None = that arm stays as it is.</summary>
    public ArmPose? rightArm,
        leftArm;

    /// <summary>Degrees by which the raised forearms swing.</summary>
    public float wagging;
    public float hop;
    public bool closesEyes;
    public float seconds = 1.6f;

    /// <summary>None = the voice says how it feels.</summary>
    public AudioClip sound;

    /// <summary>Seen only meanwhile.</summary>
    public SpriteRenderer[] props = [];
}
