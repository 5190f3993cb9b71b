/*
 * Sets the species apart from DefaultPet: three add only a type of their own, PetSnake narrows the
 * random draw and PetRabbit adds two faces.
 */
namespace Game;

public sealed class PetDog : DefaultPet;

public sealed class PetCat : DefaultPet;

public sealed class PetBird : DefaultPet;

/// <summary>A pet that never makes its sound unasked.</summary>
public sealed class PetSnake : DefaultPet
{
    /// <summary>
    /// Leaves out the base call, which would add the tap sound to the random draw. Sleeping,
    /// sitting and jumping remain, one chance in three each.
    /// </summary>
    protected override void CreateSpecificBehaviours() => CheckAnimator();
}

/// <summary>A pet that can make an angry face.</summary>
public sealed class PetRabbit : DefaultPet
{
    [Needed]
    public SpriteRenderer eyesRenderer,
        eyeborwsRenderer;
    public Sprite defaultEyesSprite,
        angryEyesSprite,
        defaultMouthSprite,
        angryMouthSprite,
        defaultEyebrowSprite,
        angryEyebrowSprite;

    public void SetToAngryVisualState()
    {
        ShowFace(angryEyesSprite, angryEyebrowSprite, angryMouthSprite);
        petBlinkBehaviour.StopBlinking();
    }

    public void SetToDefaultVisualState()
    {
        ShowFace(defaultEyesSprite, defaultEyebrowSprite, defaultMouthSprite);
        petBlinkBehaviour.StartBlinking();
    }

    void ShowFace(Sprite eyes, Sprite eyebrows, Sprite lips)
    {
        eyesRenderer.sprite = eyes;
        eyeborwsRenderer.sprite = eyebrows;
        // Looked up at each call and used unchecked, so mouth must be set and have a
        // SpriteRenderer that Below can find.
        mouth.Below<SpriteRenderer>().sprite = lips;
    }
}
