namespace Game;

/// <summary>Has the popups that any part of the game may need, from the first moment to the last.</summary>
public sealed class UIScreenManager : UIObject
{
    sealed class Held
    {
        public UIScreenManager first;
    }

    [Needed]
    public UIPopupNoSpace PopupNoSpace;

    /// <summary>Null before the first one wakes.</summary>
    public static UIScreenManager Instance => World.Own<Held>().first;

    protected override void Created()
    {
        base.Created();
        Scenes.Keep(sceneObject);
        if (World.Own<Held>().first == null)
            World.Own<Held>().first = this;
    }

    public void ShowNoSpacePopup() => PopupNoSpace.Show();
}

/// <summary>Tells that the disk is too full for saves.</summary>
public sealed class UIPopupNoSpace : UIObject
{
    [Needed]
    public Button Exit;

    public override void Show()
    {
        base.Show();
        Exit.tapped = Hide;
    }
}
