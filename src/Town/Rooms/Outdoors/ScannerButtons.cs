namespace Town;

/// <summary>Greys out the arrow that the scanner doesn't listen to now.</summary>
public sealed class ScannerButtons : Component
{
    [Needed]
    public ItemScanner scanner;
    public Color back,
        forward;

    public void Show()
    {
        Paint(scanner.leftButton, back);
        Paint(scanner.rightButton, forward);
    }

    static void Paint(Clickable button, Color colour) =>
        button.sceneObject.Below<SpriteRenderer>().ownColor = button.enabled ? colour : Palette.Stone;
}
