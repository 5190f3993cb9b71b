/*
 * Keeps one button per callable task in taskButtons and passes showing, hiding, enabling and
 * notification marks on to them. Init finds the managers, subscribes to focus and builds the
 * buttons, first from the designer's tasks and then from the stored records. That order matters,
 * because the filter for stored records looks at the buttons that exist already. Subclasses choose
 * the template, the parent and the filter by overriding the Instantiate methods, and may rebuild
 * everything on focus.
 */
namespace Game;

/// <summary>A button for each task that can be called: those that the designer lists for this screen, and those that the sibling games have stored.</summary>
public abstract class TaskSelectionScreen : PhoneScreen
{
    public event Action OnButtonsCreated;

    /// <summary>
    /// Replaced by a new array with each added button, never null; a loop that is already running
    /// keeps the array it began with.
    /// </summary>
    protected TaskSelectUIButton[] taskButtons = [];
    protected SaveManager saveManager;
    protected AppManager appManager;

    public override void Init(PhoneUI phoneUI, PhoneSystemManager phoneSystemManager)
    {
        base.Init(phoneUI, phoneSystemManager);
        // Without a phone system or a runner the screen stays without buttons and never hears of
        // focus.
        if (phoneSystemManager == null || ManagerRunner.FindManagerRunner() is not { } runner)
            return;
        runner.OnFocus += ManagerRunner_OnFocus;
        // Both managers are needed while the buttons are made, so they are filled in before
        // SetupTaskButtons.
        runner.FillManager(ref saveManager);
        runner.FillManager(ref appManager);
        SetupTaskButtons();
    }

    /// <summary>A sibling game may have been installed or played meanwhile.</summary>
    protected virtual void ManagerRunner_OnFocus()
    {
        foreach (var button in taskButtons)
            button.SetStateBasedOnDiskStatus();
        ShowNotifications(phoneUI.notificationTaskIds);
    }

    // ---- making the buttons ----

    protected virtual void SetupTaskButtons()
    {
        InstantiateDataButtons();
        InstantiateJsonButtons();
        DispatchButtonsCreated();
    }

    protected void DispatchButtonsCreated() => OnButtonsCreated.Raise(this);

    protected virtual void InstantiateDataButtons() => InstantiateDataButtons(phoneUI.taskButtonPrefab, transform);

    protected virtual void InstantiateJsonButtons() =>
        InstantiateJsonButtons(phoneUI.taskButtonPrefab, transform, record => !HasStoredButton(record.taskId));

    protected void InstantiateDataButtons(SceneObject template, Transform parent)
    {
        // A task with limitToTargetGame set gets no button while its target is the active game;
        // without that flag, only the screen type decides.
        foreach (var task in phoneSystemManager.GetDataTasks())
            if (task.screenType == screenType && !(task.limitToTargetGame && appManager.IsActiveGame(task.targetGameId)))
                AddButton(
                    template,
                    parent,
                    new()
                    {
                        taskId = task.taskId,
                        bundleId = appManager.GetIdentifierFromGameId(task.targetGameId),
                        gotoScreenType = task.gotoScreenType,
                        showIntermediaryScreen = task.showIntermediaryScreen,
                    }
                );
    }

    protected void InstantiateJsonButtons(SceneObject template, Transform parent, Predicate<ShareableVehicleTaskInfoJSON> isWanted)
    {
        foreach (var record in phoneSystemManager.GetJsonTasks())
            if (record.gotoScreenType == screenType && isWanted(record))
                AddButton(template, parent, record);
    }

    /// <summary>
    /// Both conditions must hold. A stored id that has no button yet gives false, so its record
    /// gets one; a second record with the same stored id then finds that button and is skipped.
    /// </summary>
    protected bool HasStoredButton(string taskId) => saveManager.PhoneTaskExistsOnDisk(taskId) && TaskHasAlreadyAButton(taskId);

    void AddButton(SceneObject template, Transform parent, ShareableVehicleTaskInfoJSON record)
    {
        var button = template.Copy(parent).Get<TaskSelectUIButton>();
        button.sceneObject.name = record.taskId;
        button.TaskInfo = record;
        button.IconSprite = phoneSystemManager.LoadTaskSprite(record.taskId);
        taskButtons = [.. taskButtons, button];
    }

    protected void DestroyTaskButtons()
    {
        foreach (var button in taskButtons)
            button.sceneObject.Destroy();
        // Emptied so that later loops and TaskHasAlreadyAButton don't meet destroyed buttons.
        taskButtons = [];
    }

    public bool TaskHasAlreadyAButton(string taskId) => Array.Exists(taskButtons, button => button.TaskInfo?.taskId == taskId);

    // ---- showing them ----

    public override void Show(string taskId)
    {
        base.Show(taskId);
        foreach (var button in taskButtons)
        {
            button.sceneObject.SetActive(true);
            button.SetStateBasedOnDiskStatus();
        }
    }

    public override void Hide()
    {
        base.Hide();
        foreach (var button in taskButtons)
        {
            button.SetStateBasedOnDiskStatus();
            button.sceneObject.SetActive(false);
        }
    }

    public override void EnableButtons()
    {
        foreach (var button in taskButtons)
            if (!button.EnableLocked)
                button.Enable();
    }

    /// <summary>
    /// Unlike EnableButtons, this doesn't ask for EnableLocked: the named task's button is enabled
    /// either way.
    /// </summary>
    public override void EnableButton(string taskId)
    {
        foreach (var button in taskButtons)
            if (button.TaskInfo.taskId == taskId)
                button.Enable();
    }

    public override void ShowNotifications(string[] ids)
    {
        foreach (var button in taskButtons)
            if (ids.Contains(button.TaskInfo.taskId) && !saveManager.PhoneTaskWasCalledAtLeastOnce(button.TaskInfo.taskId))
                button.EnableNotificationIcon();
    }
}

/// <summary>
/// Takes the base behaviour as it is: buttons from the phone UI's template, directly under its own
/// transform.
/// </summary>
public sealed class AppsScreen : TaskSelectionScreen;
