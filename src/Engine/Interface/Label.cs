/*
 * Measures its text to size the graphic and again to centre it in Box when drawn, both through one
 * Lettering, which is told to forget when the label is disabled.
 */
namespace Engine;

/// <summary>A text. Lengths in its style are the canvas's units.</summary>
public sealed class Label : Graphic
{
    public string text = "";
    public TextStyle style = new() { size = 30 };
    public Color outlineColor = Color.White;

    readonly Lettering lettering = new();

    public Label() => catchesFingers = false;

    protected override Rect OwnBox => Rect.Around(Vector2.Zero, lettering.Measure(text ?? "", style));

    protected internal override void Draw(Batch batch)
    {
        var size = lettering.Measure(text ?? "", style);
        var middle = Box.Middle;
        // Y points up, so this is the top left corner of the centred text.
        lettering.Draw(batch, transform.World, new(middle.X - size.X / 2, middle.Y + size.Y / 2), color, outlineColor);
    }

    protected internal override void Disabled() => lettering.Forget();
}
