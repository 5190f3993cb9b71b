/*
 * Connects the panel's buttons to three modules: one holds the character copies, two hand out
 * copies of clothes and accessories. Created builds the modules and wires the buttons; nothing is
 * shown until HandleCharactersCloned receives the copies and picks the first. From then on each
 * click asks a catalogue for a piece, has characterModule put it on currentCharacter, destroys the
 * piece shown before and remembers the new one. That memory lives in the old fields of the
 * catalogue modules, which also clear it before a room is saved. Changing the person or the
 * category dresses the three outfit slots anew.
 */
namespace Game;

/// <summary>
/// The wardrobe viewer: testers step through copies of the people, and dress them in everything that lies in the open room, one piece at a time.
/// It lies behind the testers' panel, and leaves nothing behind in any save.
/// </summary>
public sealed class TeoriticalManualTest : Component
{
    public const string WEARABLE_HOLDER_CONST = "WearableHolder";
    /// <summary>
    /// Follows the four ordinary categories, whose children have the indices 0 to 3.
    /// </summary>
    public const int BABY_CATEGORY_BUTTON_INDEX = 4;

    [Needed]
    public Transform charactersParent;
    public Button previousCharacter,
        nextCharacter,
        changeCharacterState,
        changeCategoryButton,
        previousHat,
        nextHat,
        previousGlasses,
        nextGlasses,
        previousNecklace,
        nextNecklace,
        previousShoe,
        nextShoe,
        previousGlove,
        nextGlove;

    /// <summary>Its children tell the categories apart; the last one is for babies.</summary>
    [Needed]
    public Transform OutfitCategoriesButtons;

    [Needed]
    public SceneObject otherDimensionPanel,
        realDimensionPanel;
    public Button dimensionChangerButton;
    public SceneObject wearableHolder;

    /// <summary>
    /// Empty until the copies arrive, then the very list that characterModule keeps.
    /// </summary>
    List<CharacterController> characterClones = [];
    /// <summary>
    /// Null until the copies arrive; the handlers that change a person or clothes do nothing before
    /// that.
    /// </summary>
    CharacterController currentCharacter;
    /// <summary>
    /// Position of currentCharacter in characterClones.
    /// </summary>
    int currentCharacterIndex;
    ManagerRunner managerRunner;
    CharactersTestModule characterModule;
    WearablesTestModule wearablesModule;
    OutfitsTestModule outfitsModule;

    protected override void Created()
    {
        managerRunner = ManagerRunner.FindManagerRunner();
        // In this order they hear of a new room: whoever is copied there is dressed from the catalogues at once.
        wearablesModule = new(managerRunner);
        outfitsModule = new(managerRunner);
        characterModule = new(managerRunner);
        // In time although the module already listens: its constructor only subscribes, and copies
        // are made when a room loads.
        characterModule.OnCharactersCloned += HandleCharactersCloned;

        Wire(previousCharacter, HandlePreviousCharacterClicked);
        Wire(nextCharacter, HandleNextCharacterClicked);
        Wire(changeCharacterState, HandleChangeCharacterState);
        Wire(changeCategoryButton, ChangeCategoryButtonClicked);
        Wire(previousHat, HandlePreviousHatClicked);
        Wire(nextHat, HandleNextHatClicked);
        Wire(previousGlasses, HandlePreviousGlassesClicked);
        Wire(nextGlasses, HandleNextGlassesClicked);
        Wire(previousNecklace, HandlePreviousNecklaceClicked);
        Wire(nextNecklace, HandleNextNecklaceClicked);
        Wire(previousShoe, HandlePreviousShoeClicked);
        Wire(nextShoe, HandleNextShoeClicked);
        Wire(previousGlove, HandlePreviousGloveClicked);
        Wire(nextGlove, HandleNextGloveClicked);
        Wire(dimensionChangerButton, DimensionChangerCLicked);

        // Used only if no holder was set beforehand. The characters module needs it before the
        // first room load, as it undresses each copy while cloning.
        if (wearableHolder == null)
            Scenes.Active.Add(wearableHolder = new(WEARABLE_HOLDER_CONST));
        characterModule.wearableHolder = wearableHolder;

        static void Wire(Button button, Action handler)
        {
            // A button that is not set is skipped, so a panel may do without some of them.
            if (button != null)
                button.tapped += handler;
        }
    }

    void DimensionChangerCLicked()
    {
        otherDimensionPanel.SetActive(false);
        realDimensionPanel.SetActive(true);
    }

    // ---- people ----

    void HandleCharactersCloned(List<CharacterController> characters)
    {
        // A main menu without characters still raises the event; returning here keeps
        // currentCharacter null, and characterClones[0] is not reached.
        if (characters.Count == 0)
            return;
        characterClones = characters;
        foreach (var character in characterClones)
        {
            // All copies stand on the same spot, which works because only one is shown at a time.
            character.transform.SetParent(charactersParent, keepPlace: false);
            character.transform.localPosition = Vector3.Zero;
            character.transform.localScale = Vector3.One;
        }
        currentCharacter = characterClones[0];
        characterModule.ShowCharacter(currentCharacter);
        // The indices start at 0, so stepping back puts on the last piece of each list. A kind
        // with no pieces is simply left out.
        HandlePreviousTopOutfitClicked();
        HandlePreviousGlassesClicked();
        HandlePreviousHatClicked();
        HandlePreviousGloveClicked();
        HandlePreviousNecklaceClicked();
        HandlePreviousShoeClicked();
        SwitchToCategoryButtonByIndex(outfitsModule.currentCategoryIndex);
    }

    void HandlePreviousCharacterClicked() => StepCharacter(-1);

    void HandleNextCharacterClicked() => StepCharacter(1);

    void StepCharacter(int by)
    {
        // Also guards the division below: with a current character, Count is at least 1.
        if (currentCharacter == null)
            return;
        // Count is added because % keeps the sign in C#: with three people, going back from 0
        // gives (0 - 1 + 3) % 3 = 2.
        currentCharacterIndex = (currentCharacterIndex + by + characterClones.Count) % characterClones.Count;
        // The old person is undressed before the switch. Hat, glasses, necklace and shoes land
        // under the holder and stay remembered until the next step of their kind or a save, so the
        // new person starts without them.
        characterModule.ClearAndHideCharacter(currentCharacter);
        // Read before currentCharacter changes, since IsBaby always speaks of the current one.
        bool wasBaby = IsBaby;
        currentCharacter = characterClones[currentCharacterIndex];
        if (IsBaby)
        {
            outfitsModule.ChangeToBabyCategory();
            SwitchToCategoryButtonByIndex(BABY_CATEGORY_BUTTON_INDEX);
        }
        else if (wasBaby)
            ChangeCategoryButtonClicked();
        characterModule.ShowCharacter(currentCharacter);
        RefreshOutfitsByCategory();
    }

    bool IsBaby => currentCharacter.age == CharacterAge.Baby;

    void HandleChangeCharacterState()
    {
        if (currentCharacter != null)
            characterModule.ChangeCharacterState(currentCharacter);
    }

    // ---- outfits ----

    void ChangeCategoryButtonClicked()
    {
        // Babies have a single category, so there is nothing to change to.
        if (currentCharacter == null || IsBaby)
            return;
        // The module moves first: the two calls below read its new lists and its new index.
        outfitsModule.ChangeToNextCategory();
        RefreshOutfitsByCategory();
        SwitchToCategoryButtonByIndex(outfitsModule.currentCategoryIndex);
    }

    /// <summary>
    /// Leaves just the child at this index active; an index beyond the children hides them all.
    /// </summary>
    void SwitchToCategoryButtonByIndex(int index)
    {
        for (int i = 0; i < OutfitCategoriesButtons.childCount; i++)
            OutfitCategoriesButtons.Child(i).sceneObject.SetActive(i == index);
    }

    void RefreshOutfitsByCategory()
    {
        // All three slots are emptied before any is filled, so no piece of the old category is
        // worn together with the new ones. A slot without pieces in this category stays bare.
        outfitsModule.DestroyOldTopOutfit();
        outfitsModule.DestroyOldMiddleOutfit();
        outfitsModule.DestroyOldBottomOutfit();
        HandlePreviousTopOutfitClicked();
        HandlePreviousMiddleOutfitClicked();
        HandlePreviousBottomOutfitClicked();
    }

    public void HandlePreviousTopOutfitClicked() =>
        ChangeOutfit(outfitsModule.GetPreviousTopOutfit, outfitsModule.DestroyOldTopOutfit, ref outfitsModule.oldTopOutfit);

    public void HandleNextTopOutfitClicked() =>
        ChangeOutfit(outfitsModule.GetNextTopOutfit, outfitsModule.DestroyOldTopOutfit, ref outfitsModule.oldTopOutfit, keepsLast: true);

    public void HandlePreviousMiddleOutfitClicked() =>
        ChangeOutfit(outfitsModule.GetPreviousMiddleOutfit, outfitsModule.DestroyOldMiddleOutfit, ref outfitsModule.oldMiddleOutfit);

    public void HandleNextMiddleOutfitClicked() =>
        ChangeOutfit(
            outfitsModule.GetNextMiddleOutfit,
            outfitsModule.DestroyOldMiddleOutfit,
            ref outfitsModule.oldMiddleOutfit,
            keepsLast: true
        );

    public void HandlePreviousBottomOutfitClicked() =>
        ChangeOutfit(outfitsModule.GetPreviousBottomOutfit, outfitsModule.DestroyOldBottomOutfit, ref outfitsModule.oldBottomOutfit);

    public void HandleNextBottomOutfitClicked() =>
        ChangeOutfit(
            outfitsModule.GetNextBottomOutfit,
            outfitsModule.DestroyOldBottomOutfit,
            ref outfitsModule.oldBottomOutfit,
            keepsLast: true
        );

    /// <param name="keepsLast">When there is no other piece; without it that leaves none.</param>
    void ChangeOutfit(Func<SceneObject> get, Action destroyOld, ref SceneObject shown, bool keepsLast = false)
    {
        // Checked before get(), which already puts a copy into the scene that nobody would wear or
        // destroy.
        if (currentCharacter == null)
            return;
        var piece = get();
        if (piece == null && keepsLast)
            return;
        // With null this puts nothing on, and the lines below still remove the old piece: that is
        // how stepping back through an empty list bares a slot.
        characterModule.EquipOutfitOnCharacter(piece, currentCharacter);
        // shown refers to the same field that destroyOld reads and clears. Storing the new piece
        // before this call would destroy it at once.
        destroyOld();
        shown = piece;
    }

    // ---- accessories ----

    void HandlePreviousHatClicked() => ChangeHat(wearablesModule.GetPreviousHat);

    void HandleNextHatClicked() => ChangeHat(wearablesModule.GetNextHat);

    /// <summary>
    /// The accessory kinds all work like this one: the handlers choose the direction, and this
    /// method ties together the socket, the cleanup and the remembered piece of its kind.
    /// </summary>
    void ChangeHat(Func<SceneObject> get) =>
        Change(get, characterModule.EquipHatOnCharacter, wearablesModule.DestroyOldHat, ref wearablesModule.oldHat);

    void HandlePreviousGlassesClicked() => ChangeGlasses(wearablesModule.GetPreviousGlasses);

    void HandleNextGlassesClicked() => ChangeGlasses(wearablesModule.GetNextGalesses);

    void ChangeGlasses(Func<SceneObject> get) =>
        Change(get, characterModule.EquipGlassesOnCharacter, wearablesModule.DestroyOldGlasses, ref wearablesModule.oldGlasses);

    void HandlePreviousNecklaceClicked() => ChangeNecklace(wearablesModule.GetPreviousNecklace);

    void HandleNextNecklaceClicked() => ChangeNecklace(wearablesModule.GetNextNecklace);

    void ChangeNecklace(Func<SceneObject> get) =>
        Change(get, characterModule.EquipNecklaceOnCharacter, wearablesModule.DestroyOldNecklace, ref wearablesModule.oldNecklace);

    void HandlePreviousShoeClicked() => ChangeShoe(wearablesModule.GetPreviousShoe);

    void HandleNextShoeClicked() => ChangeShoe(wearablesModule.GetNextShoe);

    void ChangeShoe(Func<SceneObject> get) =>
        Change(get, characterModule.EquipShoesOnCharacter, wearablesModule.DestroyOldShoe, ref wearablesModule.oldShoe);

    void HandlePreviousGloveClicked() => ChangeGlove(wearablesModule.GetPreviousGlove);

    void HandleNextGloveClicked() => ChangeGlove(wearablesModule.GetNextGlove);

    void ChangeGlove(Func<SceneObject> get) =>
        Change(get, characterModule.EquipGlovesOnCharacter, wearablesModule.DestroyOldGlove, ref wearablesModule.oldGlove);

    /// <summary>With none of its kind in the room, the last one stays on.</summary>
    void Change(Func<SceneObject> get, Action<SceneObject, CharacterController> equip, Action destroyOld, ref SceneObject shown)
    {
        // The order matters here too: without a person get() is not called, so no stray copy is
        // made.
        if (currentCharacter == null || get() is not { } piece)
            return;
        // Equipping moves the old piece out of the socket, destroyOld then removes it, and only
        // after that may the field take the new one. Gloves are remembered across people, so a new
        // pair also removes the one a previous person still wears.
        equip(piece, currentCharacter);
        destroyOld();
        shown = piece;
    }
}
