namespace Game;

/// <summary>Something to stick on a face, and where it sits on a face of that age.</summary>
public sealed class FaceSticker
{
    public Sprite sprite;
    public Vector2 adultOffset,
        childOffset;
}

/// <summary>A chair with a screen: two buttons choose a sticker, the third puts it on the face of whoever sits there.</summary>
public sealed class FaceStickerMachine : Component
{
    const float WorkSeconds = 1;

    [Needed]
    public FaceSticker[] stickers;

    [Needed]
    public Clickable nextSticker,
        previousSticker,
        startStickerMachine;

    /// <summary>What is worn: the first sprite renderer on or below it shows the sticker.</summary>
    [Needed]
    public SceneObject faceMaskTemplate;

    [Needed]
    public Socket chairSocket;

    [Needed]
    public SpriteRenderer frontScreenRenderer,
        backScreenRenderer;
    public Sprite screenOn,
        screenOff;

    /// <summary>Where a new sticker appears.</summary>
    [Needed]
    public Transform spawnPosition;

    /// <summary>The screen shows it where it would sit on a grown-up's face.</summary>
    public bool applyOffsetOnScreen;
    public FrameworkEvent onMachineStart,
        onMachineEnd;

    int curentStickerIndex;

    /// <summary>It is at work, or off.</summary>
    bool isRunning = true;
    bool isChild;
    CharacterController characterController;

    protected override void Started()
    {
        nextSticker.onPointerTap += NextTapped;
        previousSticker.onPointerTap += PreviousTapped;
        startStickerMachine.onPointerTap += StartTapped;
        chairSocket.onReceivedHandlerBase += Received;
        chairSocket.onRemovedHandlerBase += Removed;
        if (chairSocket.sceneObject.Below<CharacterController>() is { } seated)
            SitDown(seated);
        else
            TurnOffMachine();
    }

    protected override void Destroyed()
    {
        nextSticker.onPointerTap -= NextTapped;
        previousSticker.onPointerTap -= PreviousTapped;
        startStickerMachine.onPointerTap -= StartTapped;
        chairSocket.onReceivedHandlerBase -= Received;
        chairSocket.onRemovedHandlerBase -= Removed;
        CancelCalls();
    }

    void Received(SocketBase chair, SocketHandlerBase arrived)
    {
        if (arrived.Get<CharacterController>() is { } character)
            SitDown(character);
    }

    void SitDown(CharacterController character)
    {
        (characterController, isChild) = (character, character.age != CharacterAge.Adult);
        TurnOnMachine();
    }

    void Removed(SocketBase chair, SocketHandlerBase left)
    {
        characterController = null;
        TurnOffMachine();
    }

    // ---- the screen ----

    public void TurnOnMachine()
    {
        curentStickerIndex = 0;
        SetButtons(true);
        backScreenRenderer.sprite = screenOn;
        isRunning = false;
        ShowSticker();
    }

    public void TurnOffMachine()
    {
        SetButtons(false);
        frontScreenRenderer.sprite = backScreenRenderer.sprite = screenOff;
        isRunning = true;
    }

    void SetButtons(bool areOn) => nextSticker.enabled = previousSticker.enabled = startStickerMachine.enabled = areOn;

    void ShowSticker()
    {
        var sticker = stickers[curentStickerIndex];
        if (sticker.sprite == null)
            return;
        frontScreenRenderer.sprite = sticker.sprite;
        if (applyOffsetOnScreen)
            frontScreenRenderer.transform.localPosition = new(sticker.adultOffset.X, sticker.adultOffset.Y, 0);
    }

    /// <summary>Moves on without showing it; after the last comes the first.</summary>
    public void IncrementIndex() => curentStickerIndex = (curentStickerIndex + 1) % stickers.Length;

    public void DecrementIndex() => curentStickerIndex = (curentStickerIndex + stickers.Length - 1) % stickers.Length;

    void NextTapped(UpInputData tap) => ShowNextSticker();

    void PreviousTapped(UpInputData tap) => ShowPreviousSticker();

    public void ShowNextSticker()
    {
        if (isRunning)
            return;
        IncrementIndex();
        ShowSticker();
    }

    public void ShowPreviousSticker()
    {
        if (isRunning)
            return;
        DecrementIndex();
        ShowSticker();
    }

    // ---- on the face ----

    void StartTapped(UpInputData tap) => StartMachine(WorkSeconds);

    public void StartMachine(float workTime)
    {
        if (characterController == null || isRunning)
            return;
        onMachineStart.Invoke();
        isRunning = true;
        CallLater(nameof(ApplySticker), workTime);
    }

    /// <summary>Who has left meanwhile gets none.</summary>
    public void ApplySticker()
    {
        if (characterController != null)
            characterController.socketData.face.TryToReceive(CreateSticker().Get<DraggableSocketHandler>());
        isRunning = false;
        onMachineEnd.Invoke();
    }

    SceneObject CreateSticker()
    {
        var sticker = stickers[curentStickerIndex];
        var mask = faceMaskTemplate.Copy(spawnPosition);
        var picture = mask.Below<SpriteRenderer>();
        var offset = isChild ? sticker.childOffset : sticker.adultOffset;
        picture.sprite = sticker.sprite;
        picture.transform.localPosition = new(offset.X, offset.Y, 0);
        return mask;
    }
}
