namespace Game;

/// <summary>The dot of one page of the carousel.</summary>
public sealed class CarouselTabItem : Component
{
    /// <summary>Seen while its page is.</summary>
    [Needed]
    public SceneObject _activeGameObject;

    [Needed]
    public Button _button;

    public event Action<CarouselTabItem> Clicked;

    protected override void Started() => _button.tapped += Click;

    public void SetEnabled(bool isActive) => _activeGameObject.SetActive(isActive);

    public void Click() => Clicked.Raise(this);
}
