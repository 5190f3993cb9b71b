namespace Game;

/// <summary>
/// A label on something that isn't finished, for developers only: holding it shows which thing that is, a tap takes the label away.
/// </summary>
public sealed class DirtyObjectMarker : Component
{
    /// <summary>Follows the name of what it marks.</summary>
    public const string SUBSTRING_FLAG = "_dirtyMarker";

    Clickable clickable;
    TextRenderer label;

    protected override void Started()
    {
        clickable = sceneObject.Below<Clickable>(inactive: true);
        label = sceneObject.Below<TextRenderer>(inactive: true);
        HideName();
        clickable.onPointerTap += Tapped;
        clickable.onPointerDown += Pressed;
        clickable.onPointerUp += Released;
        if (name.IndexOf(SUBSTRING_FLAG) is >= 0 and var end)
            label.text = name[..end];
        clickable.sceneObject.SetActive(true);
        if (!App.HasDeveloperTools)
            sceneObject.Destroy();
    }

    void Tapped(UpInputData input) => sceneObject.Destroy();

    void Pressed(DownInputData input) => CallLater(nameof(ShowName), 1);

    void Released(UpInputData input) => CancelCalls(nameof(ShowName));

    void ShowName()
    {
        label.sceneObject.SetActive(true);
        CallLater(nameof(ChangeTextColorToBlack), 2);
    }

    void ChangeTextColorToBlack()
    {
        label.color = Color.Black;
        CallLater(nameof(HideName), 2);
    }

    void HideName()
    {
        label.sceneObject.SetActive(false);
        label.color = Color.White;
    }
}
