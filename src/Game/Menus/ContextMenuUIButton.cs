namespace Game;

/// <summary>A menu button on a canvas, beside a <see cref="Button"/>.</summary>
public class ContextMenuUIButton : ContextMenuBase, ITouchable
{
    /// <summary>Seconds after a tap in which it takes no other.</summary>
    public float coolDown;

    /// <summary>The picture on it that tells what it does.</summary>
    [Needed]
    public Image image;

    public Button button => Get<Button>();

    public override void SetActive(bool active)
    {
        if (button != null)
            button.interactable = active;
    }

    void ITouchable.TouchDown(Touch touch)
    {
        if (button.OrNull() is not { interactable: true, enabled: true })
            return;
        Tap();
        if (coolDown <= 0)
            return;
        button.interactable = false;
        CallLater(nameof(MakeButtonInteractable), coolDown);
    }

    void MakeButtonInteractable() => button.interactable = true;
}
