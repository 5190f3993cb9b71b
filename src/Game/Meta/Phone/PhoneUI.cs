namespace Game;

/// <summary>The phone on the screen. This is as much of it as the menus need.</summary>
public abstract class PhoneUI : Component
{
    /// <summary>The tasks that are marked as new until they have been called once.</summary>
    public string[] notificationTaskIds = [];

    public abstract bool IsVisible { get; }
}
