namespace Game;

/// <summary>
/// Designs shirts. On its screen the player chooses a sticker, a colour or a kind of shirt, steps through them and has the shirt printed.
/// </summary>
public sealed class Norbel9ClothesMachine : Component
{
    [InNames(Named.Parts)]
    const string Arm = "arm",
        Sticker = "Sticker";

    public enum SettingType
    {
        Sticker = 0,
        Color = 1,
        ShirtType = 2,
    }

    [Needed]
    public Clickable selectPrevious,
        selectNext,
        apply;

    /// <summary>Each holds the tag of what it lets choose.</summary>
    public List<Clickable> settingButtons = [];

    /// <summary>Each sticker as it is worn and as it lies folded.</summary>
    public Sprite[] torsoStickerSprite = [],
        foldedSickerSprite = [];
    public Color[] colorsArray = [];

    /// <summary>The kinds of shirts.</summary>
    public Outfit[] outfitArray = [];

    [Needed]
    public KeyTag stickerKeyTag,
        colorKeyTag,
        typeKeyTag;
    public SettingType settingType;
    public ActionAudioControl outfitFinishedAudio;
    public ParticleSystemEntity psEntity;

    /// <summary>Where the shirt on the screen is, and where printed ones come out: into the socket there, if it has one.</summary>
    [Needed]
    public Transform screenTransformParent,
        instantiatedGoParent;

    [NotStored]
    public int selectIndex,
        selectMaxValue,
        outfitIndex,
        colorsIndex,
        stickerIndex;

    [NotStored]
    public bool firstStart = true;

    /// <summary>The shirt on the screen.</summary>
    [NotStored]
    public SceneObject instantiatedGoOnScreen;

    protected override void Started()
    {
        settingType = SettingType.Color;
        selectPrevious.onPointerTap += SelectPrevious;
        selectNext.onPointerTap += SelectNext;
        apply.onPointerTap += ApplyCurrentSetting;
        foreach (var button in settingButtons)
            button.onPointerTap += SettingButtonsTap;
        if (!firstStart)
            return;
        (selectIndex, selectMaxValue) = (0, colorsArray.Length - 1);
        InstantiateNewOutfitOnScreen();
        firstStart = false;
    }

    protected override void Destroyed()
    {
        selectPrevious.OrNull()?.onPointerTap -= SelectPrevious;
        selectNext.OrNull()?.onPointerTap -= SelectNext;
        apply.OrNull()?.onPointerTap -= ApplyCurrentSetting;
        foreach (var button in settingButtons)
            button.OrNull()?.onPointerTap -= SettingButtonsTap;
    }

    // ---- the screen ----

    void InstantiateNewOutfitOnScreen()
    {
        instantiatedGoOnScreen.OrNull()?.Destroy();
        instantiatedGoOnScreen = outfitArray[outfitIndex].spriteSetsParent.sceneObject.Copy(screenTransformParent);
        instantiatedGoOnScreen.Add(new FlatLightReceiver());
        instantiatedGoOnScreen.SetActive(true);
        SetStickerOnScreen();
        SetColorOnScreen();
    }

    /// <summary>The torso and the sleeves.</summary>
    void SetColorOnScreen()
    {
        var parts = instantiatedGoOnScreen.transform;
        var color = colorsArray[colorsIndex];
        parts.Child(0).Get<SpriteRenderer>().FlatLightSpriteRendererSetColor(color);
        for (int i = 1; i < parts.childCount; i++)
            if (parts.Child(i).sceneObject is var part && part.name.Contains(Arm, StringComparison.OrdinalIgnoreCase))
                foreach (var sleeve in part.AllBelow<SpriteRenderer>())
                    sleeve.FlatLightSpriteRendererSetColor(color);
    }

    void SetStickerOnScreen()
    {
        foreach (var part in instantiatedGoOnScreen.AllBelow<SpriteRenderer>())
            if (part.name.Contains(Sticker))
            {
                part.sprite = torsoStickerSprite[stickerIndex];
                part.FlatLightSpriteRendererSetColor(Color.White);
                return;
            }
    }

    void SettingButtonsTap(UpInputData tap)
    {
        if (((Component)tap.target).Get<DataHolderKeyTag>()?.GetValue() is { } tag)
            NewSettingSelected(tag);
    }

    void NewSettingSelected(KeyTag tag)
    {
        if (tag == stickerKeyTag)
            Choose(SettingType.Sticker, torsoStickerSprite.Length, stickerIndex);
        else if (tag == colorKeyTag)
            Choose(SettingType.Color, colorsArray.Length, colorsIndex);
        else if (tag == typeKeyTag)
            Choose(SettingType.ShirtType, outfitArray.Length, outfitIndex);

        void Choose(SettingType type, int count, int index) => (settingType, selectMaxValue, selectIndex) = (type, count - 1, index);
    }

    void SelectPrevious(UpInputData tap) => SelectButtons(-1);

    void SelectNext(UpInputData tap) => SelectButtons(1);

    void SelectButtons(int increment)
    {
        int i = selectIndex + increment;
        selectIndex =
            i > selectMaxValue ? 0
            : i < 0 ? selectMaxValue
            : i;
        switch (settingType)
        {
            case SettingType.Sticker:
                stickerIndex = selectIndex;
                SetStickerOnScreen();
                break;
            case SettingType.Color:
                colorsIndex = selectIndex;
                SetColorOnScreen();
                break;
            case SettingType.ShirtType:
                outfitIndex = selectIndex;
                InstantiateNewOutfitOnScreen();
                break;
        }
    }

    // ---- printing ----

    void ApplyCurrentSetting(UpInputData tap)
    {
        var printed = outfitArray[outfitIndex].sceneObject.Copy(instantiatedGoParent, active: false);
        _ = new Norbel9ClothesSettings(
            torsoStickerSprite[stickerIndex],
            foldedSickerSprite[stickerIndex],
            printed.Get<Outfit>(),
            colorsArray[colorsIndex],
            outfitIndex
        );
        printed.SetActive(true);
        instantiatedGoParent.Get<Socket>()?.TryToReceive(printed);
        outfitFinishedAudio.OrNull()?.Execute();
        psEntity.OrNull()?.Play();
    }
}
