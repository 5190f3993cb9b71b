namespace Game;

/// <summary>One drawing of an outfit as it is worn. The first layer of a group places the whole group.</summary>
public sealed class OutfitSpriteLayer
{
    /// <summary>Inside the outfit itself; the wearer gets a clone.</summary>
    public SpriteRenderer renderer;

    /// <summary>Zero for standing or an empty hand, one for sitting or a full hand.</summary>
    public Sprite spriteZeroAdult,
        spriteOneAdult;

    /// <summary>Tinting paints it white when it isn't.</summary>
    public bool tintable = true;
    public int channel = -1;

    /// <summary>1 on a torso layer that changes whenever the wearer sits down or stands up.</summary>
    public int special;
    public Vector2 offset;
    public float standingRotation,
        sittingRotation;

    public void Init()
    {
        if (spriteOneAdult == null)
            spriteOneAdult = spriteZeroAdult;
    }
}
