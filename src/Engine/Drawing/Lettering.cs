namespace Engine;

/// <summary>The cached layout and texture of one visible text. They are made anew only when it changes or is shown larger.</summary>
public sealed class Lettering
{
    string text;
    TextStyle style;
    TextFonts fonts;
    TextLayout layout;

    Texture picture;
    Rect box;
    float pixelsPerUnit;

    /// <summary>Breadth and height of the text as it is now.</summary>
    public Vector2 Measure(string text, in TextStyle style)
    {
        var current = TextFonts.Current;
        if (layout is null || text != this.text || style != this.style || !ReferenceEquals(fonts, current))
        {
            Forget();
            layout = new(text, style, current);
            (this.text, this.style, fonts) = (text, style, current);
        }
        return layout.size;
    }

    /// <summary>Draws what was last measured, with its top left corner at a point of its own units, y upwards there.</summary>
    public void Draw(Batch batch, in Matrix3x2 matrix, Vector2 corner, Color color, Color outline)
    {
        var onScreen = matrix * batch.View;
        float wanted = MathF.Max(new Vector2(onScreen.M11, onScreen.M12).Length(), new Vector2(onScreen.M21, onScreen.M22).Length());
        if (wanted == 0)
            return;

        // Growing texts stay sharp; what shrinks a little may keep its picture.
        if (wanted > pixelsPerUnit * 1.01f || wanted < pixelsPerUnit / 2)
        {
            picture?.Dispose();
            pixelsPerUnit = wanted;
            picture = layout.Draw(wanted, out box);
        }
        if (picture is null)
            return;

        var place = new Rect(corner.X + box.Left, corner.Y - box.Bottom - box.Height, box.Width, box.Height);
        if (style.outline > 0)
            batch.Quad(picture, matrix, place, new(0, 0.5f), Vector2.One, outline with { A = outline.A * color.A });
        batch.Quad(picture, matrix, place, Vector2.Zero, new(1, style.outline > 0 ? 0.5f : 1), color);
    }

    /// <summary>Frees the texture until the text is drawn again.</summary>
    public void Forget()
    {
        picture?.Dispose();
        picture = null;
        pixelsPerUnit = 0;
    }
}
