namespace Game;

/// <summary>
/// A torso in a machine wears a shirt and trousers. On its screen others are chosen, colours and stickers; what is chosen is put on, or takes
/// two seconds of work during which nothing can be touched.
/// </summary>
public sealed class Nb7_PajamaMachine : Component
{
    public enum MenuSelection
    {
        pants,
        shirt,
        color,
        sticker,
        off,
    }

    const float SecondsOfWork = 2;

    [NotStored]
    public MenuSelection menuSelection;

    [Needed]
    public Clickable selectIsPants,
        selectIsShirt,
        selectIsStickers,
        selectIsColor,
        applyChanges,
        selectNext,
        selectPrevious,
        screenSwitch;

    /// <summary>The looks of the four buttons for the kinds of change.</summary>
    public Sprite selectedButton,
        unselectedButton;

    /// <summary>What the torso wears.</summary>
    [NotStored]
    public Outfit outfitPants,
        outfitShirt;

    [Needed]
    public Socket mannequinTorso;

    [Needed]
    public SpriteRenderer screenSprite;
    public FrameworkEvent onStartCostumizeClothes,
        onStopCostumizeClothes;

    [NotStored]
    public int stickersAmount,
        stickerIndex,
        colorAmount,
        colorIndex;

    /// <summary>On each page a mannequin wears one garment.</summary>
    [Needed]
    public Scrollable scrollableShirt,
        scrollablePants;
    public Color[] colors = [];

    /// <summary>Shows the chosen colour.</summary>
    public Sprite colorSprite;

    /// <summary>Without it nothing is tinted.</summary>
    public ActionSpriteTint spriteTinter;
    public Sticker[] stickers = [];

    [NotStored]
    public bool isCostumizing,
        isMachineActive;

    (Clickable button, MenuSelection kind)[] Categories =>
        [
            (selectIsPants, MenuSelection.pants),
            (selectIsShirt, MenuSelection.shirt),
            (selectIsColor, MenuSelection.color),
            (selectIsStickers, MenuSelection.sticker),
        ];

    protected override void Started()
    {
        (stickersAmount, colorAmount) = (stickers.Length, colors.Length);
        Listen(true);
        SocketCkeck();
        TurnMachineOff();
        UpdateVisuals();
        SetStickerButtonFunctionality(HasSticker(outfitShirt));
    }

    protected override void Destroyed()
    {
        Listen(false);
        CancelCalls();
    }

    void Listen(bool listens)
    {
        mannequinTorso.onReceivedHandlerBase -= Received;
        mannequinTorso.onRemovedHandlerBase -= Removed;
        if (listens)
        {
            mannequinTorso.onReceivedHandlerBase += Received;
            mannequinTorso.onRemovedHandlerBase += Removed;
        }
        Tap(selectIsPants, PantsTapped);
        Tap(selectIsShirt, ShirtTapped);
        Tap(selectIsColor, ColorTapped);
        Tap(selectIsStickers, StickersTapped);
        Tap(applyChanges, ApplyTapped);
        Tap(selectNext, NextTapped);
        Tap(selectPrevious, PreviousTapped);
        Tap(screenSwitch, SwitchTapped);

        void Tap(Clickable button, Action<UpInputData> does)
        {
            if (button == null)
                return;
            button.onPointerTap -= does;
            if (listens)
                button.onPointerTap += does;
        }
    }

    /// <summary>Finds what it wears already.</summary>
    void SocketCkeck()
    {
        foreach (var garment in mannequinTorso.sceneObject.AllBelow<Outfit>())
            Notice(garment);
    }

    /// <summary>What is shirt and trousers in one counts as a shirt.</summary>
    void Notice(Outfit garment)
    {
        if (garment.isShirt)
            outfitShirt = outfitShirt != null ? outfitShirt : garment;
        else if (garment.isPants)
            outfitPants = outfitPants != null ? outfitPants : garment;
    }

    // ---- the screen ----

    void TurnMachineOn() => Turn(MenuSelection.pants);

    void TurnMachineOff() => Turn(MenuSelection.off);

    void Turn(MenuSelection to)
    {
        isMachineActive = screenSprite.enabled = to is not MenuSelection.off;
        SetSelectionButtons(isMachineActive);
        menuSelection = to;
    }

    void SetSelectionButtons(bool areOn) => applyChanges.enabled = selectNext.enabled = selectPrevious.enabled = areOn;

    void Select(MenuSelection kind)
    {
        Turn(kind);
        UpdateVisuals();
    }

    void PantsTapped(UpInputData tap) => Select(MenuSelection.pants);

    void ShirtTapped(UpInputData tap) => Select(MenuSelection.shirt);

    void ColorTapped(UpInputData tap) => Select(MenuSelection.color);

    void StickersTapped(UpInputData tap) => Select(MenuSelection.sticker);

    void SwitchTapped(UpInputData tap)
    {
        if (isCostumizing)
            return;
        if (isMachineActive)
            TurnMachineOff();
        else
            TurnMachineOn();
        UpdateVisuals();
    }

    void UpdateVisuals()
    {
        UpdateVisualCategorySelectionButtons();
        UpdateVisualSelectionButtons();
    }

    void UpdateVisualCategorySelectionButtons()
    {
        foreach (var (button, kind) in Categories)
            button.Get<SpriteRenderer>().sprite = kind == menuSelection ? selectedButton : unselectedButton;
    }

    void UpdateVisualSelectionButtons()
    {
        screenSprite.enabled = menuSelection is MenuSelection.color or MenuSelection.sticker;
        scrollablePants.sceneObject.SetActive(menuSelection is MenuSelection.pants);
        scrollableShirt.sceneObject.SetActive(menuSelection is MenuSelection.shirt);
        if (menuSelection is MenuSelection.color)
        {
            screenSprite.sprite = colorSprite;
            SetScreenColorSprite(screenSprite.transform, colors[colorIndex]);
        }
        else if (menuSelection is MenuSelection.sticker)
        {
            SetScreenColorSprite(screenSprite.transform, Color.White);
            screenSprite.sprite = stickers[stickerIndex].sticker;
        }
    }

    void SetScreenColorSprite(Transform picture, Color color)
    {
        if (spriteTinter == null)
            return;
        spriteTinter.SetTarget(picture);
        spriteTinter.SetExecuteColor(color);
        spriteTinter.Execute();
    }

    void NextTapped(UpInputData tap) => Step(1);

    void PreviousTapped(UpInputData tap) => Step(-1);

    void Step(int by)
    {
        switch (menuSelection)
        {
            case MenuSelection.pants or MenuSelection.shirt:
                var rack = menuSelection is MenuSelection.pants ? scrollablePants : scrollableShirt;
                if (by > 0)
                    rack.NextPage();
                else
                    rack.PreviousPage();
                break;
            case MenuSelection.color:
                colorIndex = (colorIndex + by + colorAmount) % colorAmount;
                UpdateVisualSelectionButtons();
                break;
            case MenuSelection.sticker:
                stickerIndex = (stickerIndex + by + stickersAmount) % stickersAmount;
                UpdateVisualSelectionButtons();
                break;
        }
    }

    // ---- other clothes ----

    void ApplyTapped(UpInputData tap)
    {
        if (menuSelection is MenuSelection.pants)
            SetPants();
        else if (menuSelection is MenuSelection.shirt)
            SetShirt();
        else
            StartCooldown(SecondsOfWork);
    }

    void SetPants() => Exchange(scrollablePants, outfitPants);

    void SetShirt() => Exchange(scrollableShirt, outfitShirt);

    /// <summary>The garment on the screen and the one on the torso change places.</summary>
    void Exchange(Scrollable rack, Outfit worn)
    {
        var page = rack.transform.Child(rack.current).sceneObject;
        var shown = page.Below<Outfit>();
        var display = page.Below<CharacterMannequin>(inactive: true).socketData.outfit;
        if (shown != null)
            TakeOff(shown.Handler);
        if (worn != null)
        {
            TakeOff(worn.Handler);
            display.TryToReceive(worn.Handler);
        }
        if (shown != null)
            mannequinTorso.TryToReceive(shown.Handler);
    }

    static void TakeOff(SocketHandlerBase garment) => ((Socket)garment.CurrentSocket).OrNull()?.TryToRemove(garment, drop: true);

    // ---- colours and stickers ----

    void StartCooldown(float time)
    {
        if (
            menuSelection is MenuSelection.off
            || outfitPants == null && outfitShirt == null
            || menuSelection is MenuSelection.sticker && !HasSticker(outfitShirt)
        )
            return;
        mannequinTorso.DisableAllElements();
        isCostumizing = true;
        SetCategoryButtons(false);
        SetSelectionButtons(false);
        onStartCostumizeClothes.Invoke();
        CallLater(nameof(Cooldown), time);
    }

    void SetCategoryButtons(bool areOn)
    {
        foreach (var (button, _) in Categories)
            button.enabled = areOn;
    }

    void Cooldown()
    {
        var kind = menuSelection;
        SetSelectionButtons(true);
        SetCategoryButtons(true);
        isCostumizing = false;
        ApplyCostumizationSetup();
        onStopCostumizeClothes.Invoke();
        mannequinTorso.EnableAllElements();
        SetStickerButtonFunctionality(HasSticker(outfitShirt));
        menuSelection = kind; // the shirt was off for a moment, and without one there are no stickers to choose
        UpdateVisualCategorySelectionButtons();
    }

    void ApplyCostumizationSetup()
    {
        if (menuSelection is MenuSelection.sticker && outfitShirt != null)
        {
            SetSticker();
            ReaddShirt();
        }
        else if (menuSelection is MenuSelection.color)
        {
            Tint(outfitShirt);
            Tint(outfitPants);
            ReaddShirt();
        }
    }

    /// <summary>Puts it on once more, so that it is drawn anew; the trousers follow.</summary>
    void ReaddShirt()
    {
        Readd(outfitShirt);
        CallLater(nameof(ReaddPants), 0.1f);
    }

    void ReaddPants() => Readd(outfitPants);

    void Readd(Outfit garment)
    {
        if (garment == null)
            return;
        TakeOff(garment.Handler);
        mannequinTorso.TryToReceive(garment.Handler);
    }

    /// <summary>Dyes the first part of a garment that isn't white.</summary>
    void Tint(Outfit garment)
    {
        if (garment == null)
            return;
        if (garment.FirstColouredChannel is >= 0 and var channel)
            garment.TintLayers(channel, colors[colorIndex]);
    }

    static bool HasSticker(Outfit shirt) => shirt != null && shirt.TakesStickers;

    void SetSticker()
    {
        var chosen = stickers[stickerIndex];
        outfitShirt
            .Get<OutfitSaver>()
            ?.SetStickerAddress(chosen.assetReferenceSticker.runtimeKey, chosen.assetReferenceFoldedSticker.runtimeKey);
        outfitShirt.SetNormalStickerSprite(chosen.sticker);
        outfitShirt.SetFOldedStickerSprite(chosen.foldedSticker);
    }

    void SetStickerButtonFunctionality(bool enabled)
    {
        selectIsStickers.enabled = enabled;
        var color = enabled ? Color.White : new(0.6f, 0.6f, 0.6f);
        selectIsStickers.Get<SpriteRenderer>().ownColor = color;
        selectIsStickers.transform.Child(0).Get<SpriteRenderer>().ownColor = color;
        if (enabled || menuSelection is not MenuSelection.sticker)
            return;
        menuSelection = MenuSelection.off; // its screen stays as it is
        UpdateVisualCategorySelectionButtons();
    }

    // ---- the torso ----

    void Received(SocketBase torso, SocketHandlerBase item)
    {
        if (isCostumizing || item.Get<Outfit>() is not { } garment)
            return;
        if (garment.isJacket)
        {
            mannequinTorso.TryToRemove(item, drop: true);
            return;
        }
        Notice(garment);
        SetStickerButtonFunctionality(HasSticker(outfitShirt));
    }

    void Removed(SocketBase torso, SocketHandlerBase item)
    {
        Debug.LogInfo(item.name);
        if (outfitPants != null && item.name.Contains(outfitPants.name))
            outfitPants = null;
        else if (outfitShirt != null && item.name.Contains(outfitShirt.name))
        {
            outfitShirt = null;
            SetStickerButtonFunctionality(false);
        }
    }
}
