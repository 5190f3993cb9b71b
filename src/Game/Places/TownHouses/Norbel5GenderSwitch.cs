using System.Collections;

namespace Game;

/// <summary>A stage that welcomes a baby in one of three looks. Everything on it changes at once.</summary>
public sealed class Norbel5GenderSwitch : Component
{
    public enum Genders
    {
        neutral = 0,
        boy = 1,
        girl = 2,
    }

    const float PuffSeconds = 0.5f;

    /// <summary>The look that is shown, or about to be.</summary>
    [NotStored]
    public Genders currentGender;

    /// <summary>Played while the look changes.</summary>
    [Needed]
    public ParticleSystem changingParticle;

    [Needed]
    public ActionSpriteTint floorDesign;

    [Needed]
    public ActionSpriteSwap podium,
        guardAnimalLeft,
        guardAnimalRight;

    [Needed]
    public ActionSpriteTint curtainColor,
        curtainHighlightColor,
        ribbonColor,
        ribbonHighlightColor,
        ribbonStrapColor,
        ribbonStrapHighlightColor,
        curtainAboveCurtainColorL,
        curtainAboveCurtainColorR,
        curtainAboveCurtainHighlightColorL,
        curtainAboveCurtainHighlightColorR;

    [Needed]
    public ActionGameObjectSwap backDropColor;

    public ActionSpriteTint[] bandaretteColor2 = [],
        poleStripeColor1 = [],
        poleStripeColor2 = [],
        partyColors1 = [],
        partyColors2 = [];

    /// <summary>One for each look, in the order of <see cref="Genders"/>.</summary>
    public SceneObject[] giftAnimalLogo = [];

    public ActionSpriteTint[] curtainSprites = [],
        firstLetters = [],
        secondLetters = [];

    /// <summary>A colour for each look, in the order of <see cref="Genders"/>.</summary>
    [Needed]
    public DataHolderColor poleStripeColor1DH,
        poleStripeColor2DH,
        partyColors1DH,
        partyColors2DH,
        firstLetterColorsDH,
        secondLetterColorsDH;

    protected override void Started()
    {
        currentGender = Genders.boy;
        ChangeToBoy();
    }

    /// <param name="genderIndex">0 boy, 1 neutral, 2 girl; any other number is the next look.</param>
    public void ChangeGender(int genderIndex)
    {
        StartRoutine(Execute());
        currentGender = genderIndex switch
        {
            0 => Genders.boy,
            1 => Genders.neutral,
            2 => Genders.girl,
            _ => GetNextGender(),
        };
    }

    public Genders GetNextGender() =>
        currentGender switch
        {
            Genders.boy => Genders.neutral,
            Genders.neutral => Genders.girl,
            _ => Genders.boy,
        };

    /// <summary>Shows what was chosen last, when the smoke is thick enough.</summary>
    IEnumerator Execute()
    {
        changingParticle.Play();
        yield return Wait.Seconds(PuffSeconds);
        switch (currentGender)
        {
            case Genders.boy:
                ChangeToBoy();
                break;
            case Genders.neutral:
                ChangeToNeutral();
                break;
            case Genders.girl:
                ChangeToGirl();
                break;
        }
    }

    public void ChangeToBoy() => Show(Genders.boy);

    public void ChangeToNeutral() => Show(Genders.neutral);

    public void ChangeToGirl() => Show(Genders.girl);

    void Show(Genders look)
    {
        bool isBoy = look == Genders.boy,
            isGirl = look == Genders.girl;
        Set(!isGirl, floorDesign);
        Set(isGirl, podium);
        Set(isBoy, guardAnimalLeft);
        Set(isGirl, guardAnimalRight);
        Set(!isBoy, curtainColor, curtainHighlightColor);
        Set(!isGirl, ribbonColor, ribbonHighlightColor, ribbonStrapColor, ribbonStrapHighlightColor);
        Set(!isGirl, backDropColor);
        Set(!isBoy, curtainAboveCurtainColorL, curtainAboveCurtainColorR);
        Set(!isBoy, curtainAboveCurtainHighlightColorL, curtainAboveCurtainHighlightColorR);
        Set(!isBoy, bandaretteColor2);
        Tint(poleStripeColor1, poleStripeColor1DH);
        Tint(poleStripeColor2, poleStripeColor2DH);
        Tint(partyColors1, partyColors1DH);
        Tint(partyColors2, partyColors2DH);
        Tint(firstLetters, firstLetterColorsDH);
        Tint(secondLetters, secondLetterColorsDH);
        for (int i = 0; i < giftAnimalLogo.Length; i++)
            giftAnimalLogo[i].SetActive(i == (int)look);
        Set(!isBoy, curtainSprites);

        void Tint(ActionSpriteTint[] parts, DataHolderColor colours)
        {
            foreach (var part in parts)
            {
                part.SetExecuteColor(colours.GetValue((int)look));
                part.Execute();
            }
        }
    }

    static void Set(bool executed, params ReadOnlySpan<ActionBase> parts)
    {
        foreach (var part in parts)
            if (executed)
                part.Execute();
            else
                part.Revert();
    }
}
