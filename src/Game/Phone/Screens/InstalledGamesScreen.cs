namespace Game;

/// <summary>The sibling games that a vehicle can drive to, below a picture of the vehicle.</summary>
public sealed class InstalledGamesScreen : PhoneScreen
{
    [Needed]
    public Image topBanner;

    public override void Init(PhoneUI phoneUI, PhoneSystemManager phoneSystemManager)
    {
        base.Init(phoneUI, phoneSystemManager);
        topBanner.sceneObject.SetActive(false);
    }

    /// <param name="taskId">The task that runs, when null.</param>
    public override void Show(string taskId)
    {
        base.Show(taskId);
        if (taskId is null && phoneSystemManager.HasActiveTask)
            taskId = phoneSystemManager.CurrentlyStartedTask.TaskId;
        topBanner.sceneObject.SetActive(false);
        if (
            taskId is null
            || phoneSystemManager.GetDataTasks().Find(task => task.taskId == taskId && task.BannerIcon != null) is not { } shown
        )
            return;
        topBanner.sprite = shown.BannerIcon;
        topBanner.sceneObject.SetActive(true);
    }
}
