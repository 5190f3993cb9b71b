namespace Game;

/// <summary>A studio camera: while it is on, screens show five times a second what it sees.</summary>
public sealed class StageCamera : Component
{
    const float Every = 0.2f;

    /// <summary>What the camera films into.</summary>
    [NotStored]
    public Texture renderTexture;

    [Needed]
    public SpriteRenderer[] spriteRenderers;

    [Needed]
    public Clickable clickable;

    [NotStored]
    public bool isOn;

    [NotStored]
    public Texture createdTexture;

    [NotStored]
    public Sprite createdSprite;

    protected override void Started()
    {
        createdTexture = new(renderTexture.width, renderTexture.height);
        clickable.onPointerTap += Tapped;
    }

    protected override void Destroyed()
    {
        if (clickable != null)
            clickable.onPointerTap -= Tapped;
        createdTexture?.Dispose();
    }

    void Tapped(UpInputData tap)
    {
        isOn = !isOn;
        foreach (var screen in spriteRenderers)
            screen.enabled = isOn;
        if (isOn)
            CallEvery(nameof(ShowLiveFeed), Every, Every);
        else
            CancelCalls(nameof(ShowLiveFeed));
    }

    void ShowLiveFeed()
    {
        const float PixelsPerUnit = 100;

        Convert(renderTexture);
        var size = new Vector2(createdTexture.width, createdTexture.height) / PixelsPerUnit;
        createdSprite = Sprite.Of(createdTexture, Rect.Around(Vector2.Zero, size));
        foreach (var screen in spriteRenderers)
            screen.sprite = createdSprite;
    }

    /// <summary>Copies a picture to the screens' own.</summary>
    public void Convert(Texture from) => createdTexture.Cover(from);
}
