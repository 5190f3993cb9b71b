namespace Game;

/// <summary>The stickers of one kind for the big helicopter: what each part of it gets, and where.</summary>
[Serializable]
public sealed class HelicopterStickers
{
    public SpriteRenderer body,
        backDoorClosed,
        backDoorOpen,
        frontDoorClosed,
        frontDoorOpen;
    public Sprite bodySticker,
        backDoorClosedSticker,
        backDoorOpenSticker,
        frontDoorClosedSticker,
        frontDoorOpenSticker;
    public Vector2 bodyPosition,
        backDoorClosedPosition,
        backDoorOpenPosition,
        frontDoorClosedPosition,
        frontDoorOpenPosition;

    public void SetSprites()
    {
        Put(body, bodySticker, bodyPosition);
        Put(backDoorClosed, backDoorClosedSticker, backDoorClosedPosition);
        Put(backDoorOpen, backDoorOpenSticker, backDoorOpenPosition);
        Put(frontDoorClosed, frontDoorClosedSticker, frontDoorClosedPosition);
        Put(frontDoorOpen, frontDoorOpenSticker, frontDoorOpenPosition);

        static void Put(SpriteRenderer on, Sprite sticker, Vector2 place)
        {
            on.sprite = sticker;
            on.transform.localPosition = new(place, 0);
        }
    }

    /// <summary>For authors: notes where the stickers are now.</summary>
    public void SetPositions()
    {
        bodyPosition = PlaceOf(body);
        backDoorClosedPosition = PlaceOf(backDoorClosed);
        backDoorOpenPosition = PlaceOf(backDoorOpen);
        frontDoorClosedPosition = PlaceOf(frontDoorClosed);
        frontDoorOpenPosition = PlaceOf(frontDoorOpen);

        static Vector2 PlaceOf(SpriteRenderer part) => new(part.transform.localPosition.X, part.transform.localPosition.Y);
    }
}

/// <summary>
/// Gives a helicopter another colour and other stickers. A small model shows the choice while the player leafs through it; the choice is
/// kept for every room that has the helicopter.
/// </summary>
public sealed class HelicopterCustomizer : Component
{
    const string ColorKey = "HelicopterPaintColor",
        StickerKey = "HelicopterPaintSticker";

    public Color[] helicopterColors = [];
    public HelicopterStickers[] bigHelicopterStickers = [];

    // For each kind, the sticker of the small model and its place.
    public Sprite[] smallHelicopterStickers = [];
    public Vector2[] smallHelicopterStickerPositions = [];

    /// <summary>The small model is only there while something is chosen.</summary>
    public bool disableMiniHelicopter = true;

    [Needed]
    public Clickable applyButton,
        colorsButton,
        stickersButton,
        nextArrowButton,
        previousArrowButton;
    public SpriteRenderer[] bigPartsToColor = [],
        smallPartsToColor = [];

    [Needed]
    public SpriteRenderer smallHelicopterSticker;

    [Needed]
    public SceneObject miniHelicopter;

    [Needed]
    public ActionSpriteTint helicopterColorTinter;

    /// <summary>Shut and open.</summary>
    public ActionGameObjectAnimator doorFront,
        doorBack;

    [NotStored]
    public int colorIndex,
        stickerIndex;

    [NotStored]
    public bool isChangingColor,
        isChangingSticker;

    RoomManager roomManager;

    protected override void Started()
    {
        roomManager = ManagerRunner.Find<RoomManager>();
        if (roomManager != null)
        {
            roomManager.OnRoomBeforeSave += RoomBeforeSave;
            roomManager.OnRoomLoaded += RoomLoaded;
        }
        nextArrowButton.onPointerTap += PressedNext;
        previousArrowButton.onPointerTap += PressedPrevious;
        colorsButton.onPointerTap += PressedColors;
        stickersButton.onPointerTap += PressedStickers;
        applyButton.onPointerTap += PressedApply;
    }

    protected override void Destroyed()
    {
        if (roomManager != null)
        {
            roomManager.OnRoomBeforeSave -= RoomBeforeSave;
            roomManager.OnRoomLoaded -= RoomLoaded;
        }
        nextArrowButton.onPointerTap -= PressedNext;
        previousArrowButton.onPointerTap -= PressedPrevious;
        colorsButton.onPointerTap -= PressedColors;
        stickersButton.onPointerTap -= PressedStickers;
        applyButton.onPointerTap -= PressedApply;
    }

    // ---- what is kept ----

    void RoomLoaded(Room room) => LoadCustomizations();

    void RoomBeforeSave(Room room) => SaveCurrentCustomizations();

    public void LoadCustomizations()
    {
        colorIndex = Known(Preferences.Int(ColorKey, colorIndex), helicopterColors.Length);
        stickerIndex = Known(Preferences.Int(StickerKey, stickerIndex), bigHelicopterStickers.Length);
        SmallHelicopterChangeColor();
        SmallHelicopterChangeSticker();
        BigHelicopterChangeColor();
        BigHelicopterChangeSticker();
    }

    /// <summary>There may have been more to choose from when it was kept.</summary>
    static int Known(int index, int count) => index >= 0 && index < count ? index : 0;

    public void SaveCurrentCustomizations()
    {
        Preferences.Set(ColorKey, colorIndex);
        Preferences.Set(StickerKey, stickerIndex);
    }

    public void DeleteCustomizations()
    {
        Preferences.Delete(ColorKey);
        Preferences.Delete(StickerKey);
    }

    // ---- the buttons ----

    void PressedNext(UpInputData tap) => PressedNext();

    void PressedPrevious(UpInputData tap) => PressedPrevious();

    void PressedColors(UpInputData tap) => PressedColors();

    void PressedStickers(UpInputData tap) => PressedStickers();

    void PressedApply(UpInputData tap) => PressedApply();

    public void PressedNext() => Leaf(true);

    public void PressedPrevious() => Leaf(false);

    void Leaf(bool forwards)
    {
        if (isChangingColor)
        {
            SafeColorIndex(forwards);
            SmallHelicopterChangeColor();
        }
        else if (isChangingSticker)
        {
            SafeStickerIndex(forwards);
            SmallHelicopterChangeSticker();
        }
    }

    /// <summary>One on, or one back; after the last comes the first.</summary>
    public int SafeColorIndex(bool increment) => colorIndex = Step(colorIndex, increment, helicopterColors.Length);

    /// <inheritdoc cref="SafeColorIndex"/>
    public int SafeStickerIndex(bool increment) => stickerIndex = Step(stickerIndex, increment, bigHelicopterStickers.Length);

    static int Step(int index, bool forwards, int count) => (index + (forwards ? 1 : count - 1)) % count;

    public void PressedColors() => (isChangingColor, isChangingSticker) = (Choose(!isChangingColor), false);

    public void PressedStickers() => (isChangingColor, isChangingSticker) = (false, Choose(!isChangingSticker));

    bool Choose(bool begins)
    {
        if (begins)
        {
            miniHelicopter.SetActive(true);
            SmallHelicopterChangeColor();
            SmallHelicopterChangeSticker();
        }
        else if (disableMiniHelicopter)
            miniHelicopter.SetActive(false);
        return begins;
    }

    public void PressedApply()
    {
        BigHelicopterChangeColor();
        BigHelicopterChangeSticker();
    }

    // ---- what is seen ----

    public void SmallHelicopterChangeColor() => Paint(smallPartsToColor);

    public void BigHelicopterChangeColor() => Paint(bigPartsToColor);

    void Paint(SpriteRenderer[] parts)
    {
        foreach (var part in parts)
        {
            helicopterColorTinter.SetTarget(part.transform);
            helicopterColorTinter.SetExecuteColor(helicopterColors[colorIndex]);
            helicopterColorTinter.Execute();
        }
    }

    public void SmallHelicopterChangeSticker()
    {
        smallHelicopterSticker.sprite = smallHelicopterStickers[stickerIndex];
        smallHelicopterSticker.transform.localPosition = new(smallHelicopterStickerPositions[stickerIndex], 0);
    }

    public void BigHelicopterChangeSticker() => bigHelicopterStickers[stickerIndex].SetSprites();

    // ---- for authors ----

    public void OpenDoorsEditor() => ShowDoors(1);

    public void CloseDoorsEditor() => ShowDoors(0);

    void ShowDoors(int frame)
    {
        foreach (var door in (ReadOnlySpan<ActionGameObjectAnimator>)[doorFront, doorBack])
            for (int i = 0; i < door.gameObjects.Length; i++)
                door.gameObjects[i].SetActive(i == frame);
    }
}
