namespace Game;

/// <summary>A card with a text.</summary>
public class UIPopup : UIObject
{
    [Needed]
    public Label Message;

    /// <param name="message">A key, when the text is a localized one.</param>
    public virtual void SetMessage(string message)
    {
        if (Message.Get<LocalizedText>() is { } localized)
            localized.Key = message;
        else
            Message.text = message;
    }

    /// <summary>From now on the button calls only this.</summary>
    protected static void Rewire(Button button, Action callback) => (button.onClick.listeners, button.tapped) = ([], callback);
}

public sealed class UIPopupMessage : UIPopup;

/// <summary>Tells that the disk is too full for saves.</summary>
public sealed class UIPopupNoSpace : UIPopup
{
    [Needed]
    public Button Exit;

    public override void Show()
    {
        base.Show();
        Rewire(Exit, Hide);
    }
}
