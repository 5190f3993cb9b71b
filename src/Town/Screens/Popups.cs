namespace Town;

public static partial class Screens
{
    /// <summary>Lies over everything else, from the first moment on.</summary>
    public static UIScreenManager Popups(SceneObject it)
    {
        it.Add(new Canvas { order = 10 });
        var screens = it.Add(
            new UIScreenManager
            {
                PopupMessage = it.Put(NoInternet),
                PopupNoSpace = it.Put(NoSpace),
                PopupDownload = it.Put(DownloadQuestion),
            }
        );
        it.Add(new UITextureSetter { Popups = [screens.PopupMessage, screens.PopupNoSpace, screens.PopupDownload] });
        return screens;
    }

    public static UIPopupMessage NoInternet(SceneObject it)
    {
        var popup = Popup(it, new UIPopupMessage(), Art.Ui.PopupNoInternet, Texts.ErrorMessagesNoInternet);
        PopupButton(it, "Exit", Art.Ui.MarkConfirm, Palette.Leaf).sceneObject.Add(new UICloseButton { Target = popup });
        return popup;
    }

    public static UIPopupNoSpace NoSpace(SceneObject it)
    {
        var popup = Popup(it, new UIPopupNoSpace(), Art.Ui.PopupNoSpace, Texts.ErrorMessagesNoSpace);
        popup.Exit = PopupButton(it, "Exit", Art.Ui.MarkConfirm, Palette.Leaf);
        return popup;
    }

    public static UIPopupDownload DownloadQuestion(SceneObject it) =>
        Question(it, new UIPopupDownload(), Art.Ui.PopupDownload, Texts.PopupDownload);

    public static UIPopupPermission PermissionQuestion(SceneObject it) =>
        Question(it, new UIPopupPermission(), Art.Promo.PopupPermission, Texts.PopupPermission, card: Art.Ui.Panel);

    /// <summary>All that a second copy of the game shows.</summary>
    public static Button OpenAlready(SceneObject it) => CantBegin(it, Texts.ErrorMessagesOpenAlready);

    /// <summary>All that is shown where nothing can be saved. Which folder that is stands in the label of that name.</summary>
    public static Button CantSave(SceneObject it)
    {
        var exit = CantBegin(it, Texts.ErrorMessagesCantSave);
        exit.sceneObject.transform.parent.sceneObject.Text(FolderLabel, (0, -65), 17, Palette.VioletDeep, width: 430, lines: 2);
        return exit;
    }

    public const string FolderLabel = "Folder";

    static Button CantBegin(SceneObject it, string key)
    {
        it.Add(new Canvas());
        var card = it.Child("Card");
        card.transform.localScale = new(1.2f, 1.2f, 1);
        Popup(card, new UIPopupMessage(), Art.Ui.AppIcon, key, card: Art.Ui.Panel).HideOnStart = false;
        return PopupButton(card, "Exit", Art.Ui.MarkConfirm, Palette.Leaf);
    }

    /// <summary>A card with a picture and two lines of text.</summary>
    /// <param name="card">Without one it gets that of the running game.</param>
    static T Popup<T>(SceneObject it, T popup, Sprite picture, string key, Sprite card = null)
        where T : UIPopup
    {
        it.Add(new Area());
        it.Add(new Image { catchesFingers = false });
        it.Image(Art.Ui.Panel, scale: 1.25f).sprite = card;
        it.Image(picture, at: (0, 160), scale: 1.3f);
        (popup.Message, popup.HideOnStart) = (Localized(it.Text("Text", (0, -8), 28, Palette.VioletDeep, width: 440), key), true);
        return it.Add(popup);
    }

    /// <summary>Its buttons stand in a row, so that one alone is in the middle.</summary>
    static T Question<T>(SceneObject it, T popup, Sprite picture, string key, Sprite card = null)
        where T : UIPopupQuestion
    {
        Popup(it, popup, picture, key, card).WarningIcon = it.Image(Icons.Warning, (-195, 110), 0.72f);
        var row = it.Panel("Buttons", (400, 100), at: (0, -140));
        row.Row(spacing: 50).alignment = new(0.5f);
        popup.Exit = Answer("Exit", Art.Ui.MarkClose, Palette.Coral, Texts.PopupBtnCancel);
        popup.Ok = Answer("Ok", Art.Ui.MarkConfirm, Palette.Leaf, Texts.PopupBtnOk);
        return popup;

        Button Answer(string name, Sprite mark, Color tint, string word)
        {
            var button = PopupButton(row.sceneObject, name, mark, tint);
            var label = Localized(button.sceneObject.Text("Word", (0, -70), 22, Palette.VioletDeep), word);
            label.style = label.style with { outline = 5 };
            return button;
        }
    }

    static Button PopupButton(SceneObject on, string name, Sprite mark, Color tint) => on.RoundButton(name, mark, tint, (0, -140), 1.15f);

    static Label Localized(Label label, string key) => label.sceneObject.Add(new LocalizedText { Text = label, key = key }).Text;
}

/// <summary>A button that can be heard.</summary>
public sealed class Click : Component, ITouchable
{
    public void TouchDown(Touch touch) => Sounds.Play(Sfx.Button);
}

/// <summary>Springs up to its full size whenever it is shown.</summary>
public sealed class SpringsUp : Component
{
    /// <summary>Its size at first; 0 is out of nothing.</summary>
    public float from;
    public float delay,
        seconds = 0.35f;

    protected override void Enabled()
    {
        transform.localScale = new(from, from, 1);
        this.ScaleTo(1, seconds, Ease.OutBack).After(delay);
    }

    protected override void Disabled() => transform.StopTweens();
}
