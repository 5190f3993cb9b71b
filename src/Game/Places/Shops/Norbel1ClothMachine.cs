using System.Collections;

namespace Game;

/// <summary>
/// Dyes the clothes in its socket, or puts a picture on them: the player chooses which of the two, then a colour or a picture, and starts it.
/// </summary>
public sealed class Norbel1ClothMachine : Component
{
    /// <summary>So high up wait the parts that aren't shown.</summary>
    const float OutOfSight = 100;

    [Needed]
    public Socket torsoSocket;

    /// <summary>Lets the button for pictures be tapped.</summary>
    [Needed]
    public BoxCollider stickerButtonCollider;
    public Clickable colorClickable;

    /// <summary>The panels with the colours and with the pictures.</summary>
    [Needed]
    public Transform colorSelect,
        patternSelect;

    /// <summary>Marks what was chosen last.</summary>
    [Needed]
    public Transform buttonGlow;
    public ParticleSystemEntity particleEntity,
        particleEntityPattern;

    [Needed]
    public SpriteRenderer colorButton,
        patternButton;

    /// <summary>Covers the button for pictures while the clothes have no place for one.</summary>
    [Needed]
    public SpriteRenderer blockSticker;

    /// <summary>The pictures as they are worn and as they lie folded, and where each is loaded from; all four in the same order.</summary>
    public Sprite[] patterns = [];
    public AssetReference<Sprite>[] normalStickerAddresses = [];
    public Sprite[] patternsFolded = [];
    public AssetReference<Sprite>[] foldedStickerAddresses = [];

    /// <summary>How many buttons one scroll of the panel moves on.</summary>
    public int patternsInRow;

    /// <summary>It puts on pictures now, and doesn't dye.</summary>
    public bool isPattern;

    /// <summary>Clear while none is chosen.</summary>
    [NotStored]
    public Color currentColor;

    [NotStored]
    public int currentIndex;

    [NotStored]
    public Outfit outfit;

    [NotStored]
    public Scrollable scroll;

    /// <summary>How many buttons for pictures there are.</summary>
    [NotStored]
    public int patterLenght;

    /// <summary>All that is being dyed.</summary>
    [NotStored]
    public Outfit[] outfits = [];

    protected override void Started()
    {
        buttonGlow.MoveY(OutOfSight);
        currentColor = currentColor.WithAlpha(0);
        ShowPatterns();
        if (isPattern)
            SelectPatterns();
        else
            SelectColors();
        if (torsoSocket.Count > 0)
            OnReceive();
        torsoSocket.onReceivedHandlerBase += Received;
    }

    protected override void Destroyed()
    {
        if (torsoSocket != null)
            torsoSocket.onReceivedHandlerBase -= Received;
    }

    void ShowPatterns()
    {
        scroll = patternSelect.sceneObject.Below<Scrollable>(inactive: true);
        if (scroll == null)
            return;
        SpriteRenderer[] buttons = [.. scroll.sceneObject.AllBelow<SpriteRenderer>(inactive: true)];
        patterLenght = buttons.Length;
        if (patterns.Length == patternsFolded.Length)
            foreach (var (button, pattern) in buttons.Zip(patterns))
                button.sprite = pattern;
    }

    // ---- what it does ----

    public void SelectPatterns() => Select(true, patternSelect, patternButton, colorSelect, colorButton);

    public void SelectColors() => Select(false, colorSelect, colorButton, patternSelect, patternButton);

    void Select(bool pattern, Transform panel, SpriteRenderer button, Transform otherPanel, SpriteRenderer otherButton)
    {
        isPattern = pattern;
        otherPanel.MoveY(OutOfSight);
        panel.MoveY(0);
        (button.ownColor, otherButton.ownColor) = (Color.White, Color.White.WithAlpha(0.5f));
        // From the colour that it marked, which may just have been put away with its panel.
        buttonGlow.SetParent(button.transform.parent, keepPlace: false);
        buttonGlow.localPosition = button.transform.localPosition with { Z = buttonGlow.localPosition.Z };
    }

    // ---- what is chosen ----

    /// <summary>The next colour that the swatch holds.</summary>
    public void ChangeColor(SpriteRenderer swatch)
    {
        if (swatch.Get<DataHolderColor>() is { } colors)
            ChangeColor(colors.GetValue(), swatch.transform);
    }

    /// <param name="target">Is marked; may be null.</param>
    public void ChangeColor(Color color, Transform target)
    {
        currentColor = color;
        if (target == null)
            return;
        buttonGlow.SetParent(target, keepPlace: false);
        buttonGlow.localPosition = Vector3.Zero;
    }

    /// <param name="index">Of the button, counted from the second page of the panel.</param>
    public void ChangePatternIndex(int index)
    {
        if (scroll != null)
            currentIndex = index + patternsInRow * scroll.scroll;
    }

    public void SelectNextPattern() => currentIndex = currentIndex + 1 < patterLenght ? currentIndex + 1 : 0;

    public void SelectPrevPattern() => currentIndex = currentIndex > 0 ? currentIndex - 1 : Math.Max(0, patterLenght - 1);

    /// <summary>Does nothing: colours are chosen by tapping them.</summary>
    public void SelectNextColor() { }

    /// <inheritdoc cref="SelectNextColor"/>
    public void SelectPrevColor() { }

    // ---- the clothes ----

    void Received(SocketBase socket, SocketHandlerBase item) => OnReceive();

    public void OnReceive() => AllowPatterns(HasPattern());

    public void OnRemove() => AllowPatterns(false);

    void AllowPatterns(bool areAllowed)
    {
        (blockSticker.enabled, stickerButtonCollider.enabled) = (!areAllowed, areAllowed);
        if (!areAllowed)
            SelectColors();
    }

    public void EmptySocket() => outfit = null;

    public void UpdateSocket() => outfit = torsoSocket.sceneObject.Below<Outfit>(inactive: true);

    public bool HasPattern()
    {
        UpdateSocket();
        return outfit != null && outfit.TakesStickers;
    }

    /// <summary>The first part of it that isn't white.</summary>
    public static int GetColorChannel(Outfit outfit) => Math.Max(0, outfit.FirstColouredChannel);

    // ---- what is done ----

    public void MakeChange()
    {
        if (isPattern)
            ChangePattern(currentIndex);
        else if (currentColor.A != 0)
            ChangeClothColor(currentColor);
    }

    /// <summary>All that the socket holds is dyed; what shows the new colour is there one tick later.</summary>
    public void ChangeClothColor(Color color)
    {
        UpdateSocket();
        if (outfit == null || torsoSocket.Count == 0 || color.A == 0 || isPattern)
            return;
        outfits = [.. torsoSocket.sceneObject.AllBelow<Outfit>(inactive: true)];
        torsoSocket.TryToRemoveAll();
        int channel = GetColorChannel(outfits[0]);
        foreach (var one in outfits)
            one.TintLayers(channel, color);
        currentColor = color;
        StartRoutine(PutBack());
    }

    IEnumerator PutBack()
    {
        yield return null;
        foreach (var one in outfits)
            if (one != null)
                PutBack(one);
    }

    /// <summary>Without the sound of something new.</summary>
    void PutBack(Outfit garment)
    {
        garment.Owner.muteNextDropsound = true;
        torsoSocket.TryToReceive(garment.Handler);
        garment.Owner.muteNextDropsound = false;
    }

    public void ChangePattern(int index)
    {
        UpdateSocket();
        if (outfit == null || index < 0 || index >= patterns.Length || !isPattern)
            return;
        currentIndex = index;
        var garment = outfit;
        garment.SetNormalStickerSprite(patterns[index]);
        garment.SetFOldedStickerSprite(patternsFolded[index]);
        torsoSocket.TryToRemoveAll();
        PutBack(garment);
        if (garment.Get<OutfitSaver>() is { } saver)
            saver.SetStickerAddress(normalStickerAddresses[index].runtimeKey, foldedStickerAddresses[index].runtimeKey);
        else
            Debug.LogError($"{garment.sceneObject.name} doesn't have an outfitSaver!", garment);
    }

    public void PlayParticle()
    {
        var effect = isPattern ? particleEntityPattern : particleEntity;
        if (effect != null && (!isPattern || HasPattern()))
            effect.Play();
    }
}
