namespace Game;

/// <summary>Something on a canvas that comes and goes by its size: hidden, it is as small as nothing.</summary>
public class UIObject : Component
{
    public bool HideOnStart;

    public event Action ShowEvent,
        HideEvent;

    public bool IsHidden => transform.localScale == Vector3.Zero;

    protected override void Created()
    {
        if (HideOnStart)
            Hide();
    }

    public virtual void Show()
    {
        if (!IsHidden)
            return;
        transform.localScale = Vector3.One;
        ShowEvent.Raise();
    }

    public virtual void Hide()
    {
        if (IsHidden)
            return;
        transform.localScale = Vector3.Zero;
        HideEvent.Raise();
    }
}
