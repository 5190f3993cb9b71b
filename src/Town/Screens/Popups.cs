namespace Town;

public static partial class Screens
{
    /// <summary>Lies over everything else, from the first moment on.</summary>
    public static UIScreenManager Popups(SceneObject it)
    {
        it.Add(new Canvas { order = 10 });
        return it.Add(new UIScreenManager { PopupNoSpace = it.Put(NoSpace) });
    }

    public static UIPopupNoSpace NoSpace(SceneObject it)
    {
        it.Add(new Area());
        var exit = Popup(it, Art.Ui.PopupNoSpace, Texts.ErrorMessagesNoSpace);
        return it.Add(new UIPopupNoSpace { HideOnStart = true, Exit = exit });
    }

    /// <summary>All that a second copy of the game shows.</summary>
    public static Button OpenAlready(SceneObject it)
    {
        it.Add(new Canvas());
        var card = it.TiedTo((0.5f, 0.5f), "Card");
        card.transform.localScale = new(1.2f, 1.2f, 1);
        return Popup(card, Art.Ui.AppIcon, Texts.ErrorMessagesOpenAlready);
    }

    /// <summary>A card with a picture, two lines of text and a button to say that one has seen it.</summary>
    static Button Popup(SceneObject it, Sprite picture, string key)
    {
        it.Image(Art.Ui.Panel, scale: 1.25f);
        it.Image(picture, at: (0, 160), scale: 1.3f);
        var text = it.Child("Text", at: (0, -8));
        var label = text.Add(
            new Label
            {
                color = Palette.VioletDeep,
                style = new() { size = 28, width = 440 },
            }
        );
        text.Add(new LocalizedText { Text = label, key = key });
        var button = it.Button(
            Art.Ui.ButtonRound,
            Art.Ui.ButtonRoundPressed,
            Art.Ui.MarkConfirm,
            at: (0, -140),
            scale: 1.15f,
            tint: Palette.Leaf
        );
        button.sceneObject.Add(new Click());
        return button;
    }
}

/// <summary>A button that can be heard.</summary>
public sealed class Click : Component, ITouchable
{
    public void TouchDown(Touch touch) => Sounds.Play(Sfx.Button);
}
