namespace Game;

/// <summary>Has the popups that any part of the game may need, from the first moment to the last.</summary>
public sealed class UIScreenManager : UIObject
{
    sealed class Held
    {
        public UIScreenManager first;
    }

    [Needed]
    public UIPopup PopupMessage;

    [Needed]
    public UIPopupNoSpace PopupNoSpace;

    [Needed]
    public UIPopupDownload PopupDownload;

    /// <summary>Null before the first one wakes.</summary>
    public static UIScreenManager Instance => World.Own<Held>().first;

    protected override void Created()
    {
        base.Created();
        Scenes.Keep(sceneObject);
        if (Instance == null)
            World.Own<Held>().first = this;
    }

    public void ShowNoSpacePopup() => PopupNoSpace.Show();

    public void ShowNoInternetConnectionPopup()
    {
        PopupMessage.SetMessage("error_messages_no_internet");
        PopupMessage.Show();
    }
}
