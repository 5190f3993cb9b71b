namespace Game;

/// <summary>Opens the contacts. It is marked as new while one of them is.</summary>
public sealed class ContactsButton : CustomScreenUIButton
{
    ContactsScreen contactsScreen;

    public void Initialize()
    {
        InitializeManagers();
        SetContactsScreenReference();
    }

    public void SetContactsScreenReference()
    {
        screenInfo = contactsScreen =
            Array.FindLast(phoneUI.PhoneScreens, static screen => screen.screenType == ScreenType.Contacts) as ContactsScreen;
        if (contactsScreen != null)
            contactsScreen.OnButtonsCreated += MarkIfNew;
    }

    protected override void Destroyed()
    {
        if (contactsScreen != null)
            contactsScreen.OnButtonsCreated -= MarkIfNew;
    }

    void MarkIfNew()
    {
        if (ShouldHaveNotificationActive())
            EnableNotificationIcon();
        else
            DisableNotificationIcon();
    }

    public bool ShouldHaveNotificationActive()
    {
        if (contactsScreen != null)
            return contactsScreen
                .sceneObject.AllBelow<TaskSelectUIButton>(inactive: true)
                .Select(static button => button.TaskInfo.taskId)
                .Any(task => phoneUI.notificationTaskIds.Contains(task) && !saveManager.PhoneTaskWasCalledAtLeastOnce(task));
        return false;
    }

    protected override void OnPointerClick(Touch eventData)
    {
        base.OnPointerClick(eventData);
        DisableNotificationIcon();
    }
}
