namespace Town;

/// <summary>The looks of the main menu: the bar behind its buttons, the cross on its corner button, and the page at which the drawer is open.</summary>
public sealed class MenuBar : Component
{
    const float Seconds = 0.3f;

    /// <summary>What the bar leaves free on its left, and on its right, where another button has the corner.</summary>
    const float Left = 17,
        Right = 125;

    /// <summary>Keeps all pictures at hand that the menus are dressed with.</summary>
    [Needed]
    public MenuManagerData data;

    [Needed]
    public Area pill;
    public float length;

    /// <summary>On the corner button, while the menu is closed and open.</summary>
    [Needed]
    public Image dots,
        cross;

    [Needed]
    public Image[] pages;

    [Needed]
    public Sprite pageFace,
        openPageFace;

    protected override void Created() => cross.transform.localScale = Vector3.Zero;

    protected override void Started()
    {
        CloseGaps();
        if (ManagerRunner.Find<MenuManager>()?.menuCharacter.OrNull() is not { } drawer)
            return;
        drawer.OnOpened += MarkPage;
        drawer.OnClosed += _ => MarkPage(-1);
    }

    /// <summary>Not every sibling game has all buttons.</summary>
    void CloseGaps()
    {
        float last = 0,
            gap = 0;
        foreach (var button in Get<ContextMenu>().modules)
        {
            float x = button.position.X;
            if (!button.active)
                gap += x - last;
            last = x;
            button.position.X = x - gap;
        }
        length -= gap;
    }

    void MarkPage(int open)
    {
        for (int i = 0; i < pages.Length; i++)
            pages[i].sprite = i == open ? openPageFace : pageFace;
    }

    public void Unfold() => Change(length, dots, cross, 0.8f, delay: 0);

    /// <summary>The buttons go first.</summary>
    public void Fold() => Change(0, cross, dots, 1, delay: 0.15f);

    void Change(float width, Image goes, Image comes, float size, float delay)
    {
        pill.StopTweens();
        pill.TweenTo(static area => area.sizeDelta.X, static (area, x) => area.sizeDelta.X = x, width, Seconds).After(delay);
        goes.transform.StopTweens();
        goes.transform.localScale = Vector3.Zero;
        comes.ScaleTo(size, Seconds, Ease.OutBack);
    }

    /// <summary>In a narrow window all of it gets smaller.</summary>
    protected override void LateUpdate()
    {
        float scale = MathF.Min(1, (Get<Area>().Around.Width - Right) / (Left + length));
        if (transform.localScale.X != scale)
            transform.localScale = new(scale, scale, 1);
    }
}
