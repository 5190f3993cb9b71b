namespace Game;

/// <summary>A page of the phone.</summary>
public abstract class PhoneScreen : Component
{
    public ScreenType screenType;

    /// <summary>The phone opens here.</summary>
    public bool isDefaultScreen;

    protected PhoneUI phoneUI;
    protected PhoneSystemManager phoneSystemManager;

    public event Action OnShow,
        OnHide;

    public virtual void Init(PhoneUI phoneUI, PhoneSystemManager phoneSystemManager) =>
        (this.phoneUI, this.phoneSystemManager) = (phoneUI, phoneSystemManager);

    /// <param name="taskId">The task that the player is choosing or has called; empty for none.</param>
    public virtual void Show(string taskId)
    {
        sceneObject.SetActive(true);
        OnShow.Raise(this);
    }

    public virtual void Hide()
    {
        sceneObject.SetActive(false);
        OnHide.Raise(this);
    }

    /// <summary>Marks the buttons of these tasks as new, except those that have been called.</summary>
    public virtual void ShowNotifications(string[] notificationsIds) { }

    public virtual void EnableButtons() { }

    public virtual void EnableButton(string taskId) { }
}

/// <summary>One text.</summary>
public sealed class TooltipsScreen : PhoneScreen
{
    public void ShowTooltip(string tooltipText) => sceneObject.Below<Label>(inactive: true).text = tooltipText;
}
