namespace Game;

/// <summary>A page of the sticker book.</summary>
public sealed class GiftPage : Component
{
    public void Show(GiftMenu.ItemSet itemset)
    {
        for (int i = 0; i < itemset.items.Length; i++)
            if (itemset.items[i] != null)
                itemset.items[i].SetActive(itemset.current >= i);
        sceneObject.SetActive(true);
    }

    public void Hide() => sceneObject.SetActive(false);
}

/// <summary>A sticker, or the shadow of one that is still to come.</summary>
public sealed class GiftItem : Component
{
    public Color disabledColor = new(0, 0, 0, 0.5f);

    Graphic[] graphics;

    protected override void Created() => FindGraphics();

    // A page is drawn before it is first shown, and its stickers wake only then.
    Graphic[] FindGraphics() =>
        graphics ??= [.. sceneObject.AllBelow<Graphic>(inactive: true).Where(static part => part.sceneObject.ActiveSelf)];

    public void SetActive(bool active)
    {
        foreach (var graphic in FindGraphics())
            graphic.color = active ? Color.White : disabledColor;
    }
}
