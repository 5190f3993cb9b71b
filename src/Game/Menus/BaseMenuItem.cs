namespace Game;

/// <summary>A menu that can be hidden, or stay in view but not react.</summary>
public interface IMenu
{
    void Show();
    void Hide();
    void Enable();
    void Disable();
}

/// <summary>A menu that the <see cref="MenuManager"/> shows and hides.</summary>
public abstract class BaseMenuItem : Component, IMenu
{
    public event Action OnShown,
        OnHidden;

    public virtual void Disable() => enabled = false;

    public virtual void Enable() => enabled = true;

    public virtual void Hide()
    {
        sceneObject.SetActive(false);
        DispatchHiddenEvent();
    }

    public virtual void Show()
    {
        sceneObject.SetActive(true);
        DispatchShownEvent();
    }

    protected virtual void DispatchShownEvent() => OnShown.Raise(this);

    protected virtual void DispatchHiddenEvent() => OnHidden.Raise(this);
}
