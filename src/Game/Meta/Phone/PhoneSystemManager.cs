namespace Game;

/// <summary>Starts what the phone calls, and hands it on from room to room and from game to game.</summary>
public abstract class PhoneSystemManager : ManagerBase
{
    public PhoneUI phoneUI;
    public bool showFrameworkLogs = true;

    public override int Order => ManagerOrder.PHONE_SYSTEM_MANAGER;

    /// <summary>What runs now; null for nothing.</summary>
    public IShareableTask CurrentlyStartedTask { get; protected set; }

    public abstract IShareableTask StartTask(string taskId, string bundleId);

    /// <summary>Queues the task for the next visit to this game's entrance.</summary>
    public abstract void PrepareTask(string taskId, string bundleId);
    public abstract void SetActiveTask(IShareableTask task);
    public abstract void EndActiveTask();
    public abstract void CancelActiveTask();

    /// <summary>Takes the task out of the queue that the sibling games share.</summary>
    public abstract void EndJsonTask(string taskId, string bundleId);
    public abstract void AddTaskInfoToJsonQueue(string taskId, string bundleId);

    /// <summary>Whether something waits to drive into the open room.</summary>
    public abstract bool HasScheduledTask();
    public abstract bool IsTaskActiveInJson(string taskId);
    public abstract List<PhoneTaskInfo> GetDataTasks();
    public abstract IEnumerable<ShareableVehicleTaskInfoJSON> GetJsonTasks();
    public abstract Sprite LoadTaskSprite(string taskId);

    public abstract bool ButtonsAreOnCooldown { get; }
    public abstract void TaskButtonsWentToCooldown();

    public abstract void ShowPhoneUI();
    public abstract void HidePhoneUI();

    /// <summary>The one in the main menu.</summary>
    public abstract void EnablePhoneButton();
    public abstract void DisablePhoneButton();
}
