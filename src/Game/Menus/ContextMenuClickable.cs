namespace Game;

/// <summary>A menu button that stands in the room, on a <see cref="Clickable"/>.</summary>
public class ContextMenuClickable : ContextMenuBase
{
    Clickable clickable;
    bool inited;

    protected override void Created() => Init();

    protected override void Destroyed()
    {
        if (clickable != null)
            clickable.onPointerDown -= Touched;
    }

    public void Init()
    {
        if (inited)
            return;
        clickable = Get<Clickable>();
        if (clickable != null)
            clickable.onPointerDown += Touched;
        inited = true;
    }

    void Touched(DownInputData down) => Tap();

    public override Rect GetBounds() => clickable == null ? default : clickable.GetCollider().Bounds;

    public override void SetActive(bool active)
    {
        Init();
        if (clickable != null)
            clickable.enabled = active;
    }
}
