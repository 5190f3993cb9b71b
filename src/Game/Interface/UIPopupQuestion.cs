namespace Game;

/// <summary>A popup with a button to agree and one to refuse. It never hides by itself: the callbacks decide.</summary>
public abstract class UIPopupQuestion : UIPopup
{
    [Needed]
    public Button Ok,
        Exit;

    [Needed]
    public Image WarningIcon;

    /// <summary>All texts are keys; the buttons' may be empty.</summary>
    public void Show(
        bool isWarning,
        string message,
        string okButtonText,
        Action okButtonCallback,
        bool showCancelButton,
        string cancelButtonText,
        Action cancelButtonCallback
    )
    {
        Show();
        SetMessage(message);
        Rewire(Ok, okButtonCallback);
        SetKey(Ok, okButtonText, "popup_btn_ok");
        Exit.sceneObject.SetActive(showCancelButton);
        Rewire(Exit, showCancelButton ? cancelButtonCallback : null);
        if (showCancelButton)
            SetKey(Exit, cancelButtonText, "popup_btn_cancel");
        WarningIcon.enabled = isWarning;
    }

    static void SetKey(Button button, string key, string otherwise) =>
        button.sceneObject.Below<LocalizedText>().Key = string.IsNullOrEmpty(key) ? otherwise : key;
}

public sealed class UIPopupDownload : UIPopupQuestion;

public sealed class UIPopupPermission : UIPopupQuestion;
