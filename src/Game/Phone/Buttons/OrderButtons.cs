namespace Game;

/// <summary>Orders a pizza.</summary>
public sealed class PizzaSelectUIButton : PhoneSystemUIButton
{
    const string TaskId = "pizza_vehicle";

    /// <summary>Which one the courier brings.</summary>
    public int index;

    protected override void OnPointerClick(Touch eventData)
    {
        if (phoneSystemManager.HasActiveTask || !TryToBegin())
            return;
        base.OnPointerClick(eventData);
        phoneUI.SetCurrentTaskId(TaskId);
        phoneUI.RunCurrentTask("", this);
        phoneUI.ShowDefaultScreen();
        phoneUI.Hide();
    }
}

/// <summary>Calls the sleigh.</summary>
public sealed class SantaButton : PhoneSystemUIButton
{
    const string SANTA_TASK_ID = "santa_sleigh_vehicle",
        NORBEL1_BUNDLE_ID = "norbel.home";

    protected override void OnPointerClick(Touch eventData)
    {
        if (phoneSystemManager.HasActiveTask || !TryToBegin())
            return;
        base.OnPointerClick(eventData);
        if (ServicesManager.CurrentState == ServicesManager.State.Initialized)
            AnalyticsClient.Current.LogEvent("phone", new AnalyticsParameter("task", SANTA_TASK_ID));
        phoneUI.SetCurrentTaskId(SANTA_TASK_ID);
        phoneUI.RunCurrentTask(NORBEL1_BUNDLE_ID, this);
        phoneSystemManager.HidePhoneUI();
    }
}
