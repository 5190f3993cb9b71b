namespace Game;

/// <summary>An outfit with a belly that only adult women show, until the baby is born.</summary>
public sealed class PregnantOutfit : Outfit
{
    /// <summary>The belly among the torso layers; its clone is found by its name.</summary>
    public Transform pregnantTransform;
    public bool shouldHidePregnantState;
    public bool isPregnantStateActive = true;

    /// <summary>Whether a baby is expected, also while the wearer sleeps and her clothes aren't drawn.</summary>
    public bool IsPregnantStateActive() => isPregnantStateActive && !shouldHidePregnantState;

    public Transform GetPregnantCloneTransform() => Array.Find(torsoClone, IsBelly)?.transform;

    bool IsBelly(SpriteRenderer clone) =>
        clone != null && pregnantTransform != null && clone.sceneObject.name == pregnantTransform.sceneObject.name;

    public override void Equip(CharacterBase characterBase, Socket socket)
    {
        base.Equip(characterBase, socket);
        DeactivateClonesForNonPregnantsAndMannequins();
    }

    public override void Unequip()
    {
        base.Unequip();
        (shouldHidePregnantState, isPregnantStateActive) = (false, true);
        SetAllClonesState(true);
    }

    public override void UpdateVisualClones()
    {
        base.UpdateVisualClones();
        DeactivateClonesForNonPregnantsAndMannequins();
    }

    public override void SetSpecificClonesState(SpriteRenderer[] renderers, bool active)
    {
        base.SetSpecificClonesState(renderers, active);
        DeactivateClonesForNonPregnantsAndMannequins();
    }

    public override void SetAllClonesState(bool active)
    {
        base.SetAllClonesState(active);
        DeactivateClonesForNonPregnantsAndMannequins();
    }

    public void HidePregnantState()
    {
        ShowBelly(false);
        shouldHidePregnantState = true;
    }

    public void ShowPregnantState()
    {
        ShowBelly(true);
        shouldHidePregnantState = false;
    }

    void DeactivateClonesForNonPregnantsAndMannequins()
    {
        isPregnantStateActive = true;
        bool isWrongWearer =
            character != null
            && (character is CharacterMannequin || character.gender != CharacterGender.Female || character.age != CharacterAge.Adult);
        if (isWrongWearer || shouldHidePregnantState)
            ShowBelly(false);
    }

    void ShowBelly(bool show)
    {
        foreach (var clone in torsoClone)
            if (IsBelly(clone))
                clone.sceneObject.SetActive(show);
        isPregnantStateActive = show; // also where there is no belly to be seen: she may have slept since the last visit
    }
}

/// <summary>Saves that the baby has been born, for as long as the outfit stays on.</summary>
public sealed class PregnantOutfitSaver : ComponentSaver<PregnantOutfit, PregnantOutfitSaver.State>
{
    [Serializable]
    public sealed class State
    {
        public bool shouldHidePregnantState;
    }

    protected override void Note(PregnantOutfit from, State state) => state.shouldHidePregnantState = from.shouldHidePregnantState;

    protected override void Apply(State state, PregnantOutfit to) =>
        (to.shouldHidePregnantState, to.isPregnantStateActive) = (state.shouldHidePregnantState, !state.shouldHidePregnantState);
}
