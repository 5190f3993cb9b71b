namespace Game;

/// <summary>The phone on the screen.</summary>
public abstract class PhoneUI : Component
{
    /// <summary>What the buttons of the screens' lists are made from.</summary>
    public SceneObject taskButtonPrefab;
    public bool showContactsButton = true,
        showSantaButton;

    /// <summary>The tasks that are marked as new until they have been called once.</summary>
    public string[] notificationTaskIds = [];

    public event Action<IShareableTask> OnTaskStarted;

    public abstract bool IsVisible { get; }
    public PhoneScreen[] PhoneScreens { get; protected set; } = [];
    public PhoneScreen ActiveScreen { get; protected set; }

    /// <summary>It tells a courier which pizza to bring.</summary>
    public PhoneSystemUIButton LastPressedTaskButton { get; protected set; }

    public abstract void Show();

    /// <summary>Takes a quarter of a second.</summary>
    public abstract void Hide();
    public abstract void ShowDefaultScreen();
    public abstract void ShowCustomScreen(ScreenType screenType);
    public abstract void EnableButton(string taskId);
    public abstract void SetCurrentTaskId(string taskId);

    /// <summary>Null when the player must be taken to the entrance first.</summary>
    public abstract IShareableTask RunCurrentTask(string bundleId, PhoneSystemUIButton button);
    public abstract void SetActiveTask(IShareableTask task);

    /// <summary>The bar that sends a waiting vehicle on, or away.</summary>
    /// <param name="showNavigation">Whether it can be sent on to another game.</param>
    public abstract void ShowOnSceneNavigationUI(bool showNavigation);
    public abstract void HideOnSceneNavigationUI();
    public abstract void DispatchNotificationEvents();

    protected void DispatchTaskStarted(IShareableTask task) => OnTaskStarted.Raise(task);
}

/// <summary>One of the phone's pages.</summary>
public abstract class PhoneScreen : Component
{
    public ScreenType screenType;
    public bool isDefaultScreen;
}

/// <summary>A button on the phone.</summary>
public abstract class PhoneSystemUIButton : Component
{
    public abstract void Enable();
    public abstract void Disable();
    public abstract void EnableNotificationIcon();
    public abstract void DisableNotificationIcon();
    public abstract void ShowLockedIcon();
    public abstract void HideLockedIcon();
}

/// <summary>Orders a pizza.</summary>
public abstract class PizzaSelectUIButton : PhoneSystemUIButton
{
    /// <summary>Which one the courier brings.</summary>
    public int index;
}

/// <summary>The bar that sends a waiting vehicle on, or away.</summary>
public abstract class VehicleNavigatorUIButton : Component
{
    public abstract void Show(bool showNavigation);
    public abstract void Hide();
}
