namespace Game;

/// <summary>
/// Turns the phone on its side and lets it grow until only its screen is seen, and back again. The games stand below it, far from any room,
/// where a camera of their own looks at them.
/// </summary>
public sealed class PhoneMiniGameAnimation : Component
{
    const int CONST_CULLING_MASK_NOTHING = 0,
        CONST_CULLING_MASK_EVERYTHING = Layers.All;

    const float Seconds = 1;

    /// <summary>How large the drawing of the phone is at rest, and when it fills the window.</summary>
    public float originalPhoneCanvasUniformScale = 0.45333f,
        scaledPhoneCanvasUniformScale = 1.5f;

    /// <summary>The drawing of the phone, which is only seen while it turns.</summary>
    [Needed]
    public Transform canvasTransform;

    [Needed]
    public Camera miniGameCamera;

    [Needed]
    public PhoneMiniGameUI phoneMiniGameUI;

    SceneObject phoneUiGameObject;
    PhoneSystemManager phoneSystemManager;
    DailyGiftManager dailyGiftManager;
    InputManager inputManager;
    Canvas uiCanvas;
    Camera mainCamera;
    ManagerRunner runner;
    Sequence sequence = Sequence.None;
    bool isOpen;

    public event Action OnOpeningAnimationEnded,
        OnClosingAnimationEnded;

    protected override void Started()
    {
        runner = ManagerRunner.FindManagerRunner();
        runner.FillManager(ref phoneSystemManager);
        runner.FillManager(ref dailyGiftManager);
        runner.FillManager(ref inputManager);
        if (runner.GetManager<RoomManager>() is { } roomManager)
            roomManager.OnRoomBeforeSave += BeforeSave;
        EnableInput();
        if (phoneMiniGameUI == null)
            Debug.LogWarning("Please asign a value to the phoneMiniGameUI variable");
        phoneUiGameObject = phoneSystemManager.OrNull()?.phoneUI.OrNull()?.sceneObject;
        if (phoneUiGameObject == null)
            Debug.LogWarning("Please asign a value to the phoneUiGameObject variable");
        uiCanvas = phoneUiGameObject.OrNull()?.Above<Canvas>();
        mainCamera = Camera.Main;
    }

    // ---- opening ----

    public void StartOpening()
    {
        AllowInterruptions(false);
        uiCanvas.enabled = false;
        canvasTransform.sceneObject.SetActive(true);
        sequence.Stop();
        sequence = Play()
            .Then(canvasTransform.TurnTo(90, Seconds, Ease.InSine))
            .Then(canvasTransform.ScaleTo(Flat(scaledPhoneCanvasUniformScale), Seconds, Ease.InSine))
            .Do(EndOpening);
    }

    void EndOpening()
    {
        ChangeToMiniGameCamera();
        canvasTransform.sceneObject.SetActive(false);
        phoneMiniGameUI.sceneObject.SetActive(true);
        OnOpeningAnimationEnded.Raise(this);
    }

    public void ChangeToMiniGameCamera()
    {
        DisableInput();
        miniGameCamera.transform.localPosition = new(0, miniGameCamera.orthographicSize / transform.localScale.X, -10);
        mainCamera.cullingMask = CONST_CULLING_MASK_NOTHING;
        miniGameCamera.enabled = true;
    }

    // ---- closing ----

    public void StartClosing()
    {
        ChangeToMainCamera();
        canvasTransform.sceneObject.SetActive(true);
        phoneMiniGameUI.sceneObject.SetActive(false);
        sequence.Stop();
        sequence = Play()
            .Then(canvasTransform.ScaleTo(Flat(originalPhoneCanvasUniformScale), Seconds, Ease.InSine))
            .Then(canvasTransform.TurnTo(0, Seconds, Ease.InSine))
            .Do(EndClosing);
    }

    public void ChangeToMainCamera()
    {
        EnableInput();
        miniGameCamera.enabled = false;
        mainCamera.cullingMask = CONST_CULLING_MASK_EVERYTHING;
    }

    void EndClosing()
    {
        EndTask();
        phoneSystemManager.phoneUI.Show();
        AllowInterruptions(true);
        canvasTransform.sceneObject.SetActive(false);
        uiCanvas.enabled = true;
        OnClosingAnimationEnded.Raise(this);
    }

    /// <summary>Puts everything back at once, wherever the phone was.</summary>
    public void ForceCloseMiniGame(string taskId)
    {
        phoneSystemManager.EndJsonTask(taskId, "");
        PutBack();
    }

    /// <summary>The game is gone already while the phone turns back.</summary>
    void BeforeSave(Room room)
    {
        if (sequence.Running)
            PutBack();
    }

    void PutBack()
    {
        sequence.Stop();
        ChangeToMainCamera();
        AllowInterruptions(true);
        canvasTransform.sceneObject.SetActive(false);
        phoneMiniGameUI.sceneObject.SetActive(false);
        (canvasTransform.localScale, canvasTransform.localRotation) = (Flat(originalPhoneCanvasUniformScale), 0);
        EndTask();
        uiCanvas.enabled = true;
    }

    /// <summary>The phone is free for the next task.</summary>
    void EndTask()
    {
        phoneSystemManager.EndActiveTask();
        phoneSystemManager.EnablePhoneButton();
    }

    static Vector3 Flat(float scale) => new(scale, scale, 1);

    /// <summary>No gift window, and no sticker for the book, while a game is open.</summary>
    void AllowInterruptions(bool areAllowed)
    {
        if (dailyGiftManager != null)
            dailyGiftManager.enableDailyGifts = areAllowed;
        if (isOpen != areAllowed)
            return;
        isOpen = !areAllowed;
        runner.RunningMiniGames += isOpen ? 1 : -1;
    }

    public void EnableInput() => inputManager.ToggleInputs(active: true, drop: true);

    public void DisableInput() => inputManager.ToggleInputs(active: false, drop: true);
}
