using SkiaSharp;
using Topten.RichTextKit;

namespace Engine;

/// <summary>Horizontal alignment. Start is on the left, in Arabic and Hebrew on the right.</summary>
public enum TextAlign
{
    Start,
    Middle,
    End,
}

/// <summary>The style of a text. Lengths are in the units of the object that shows it.</summary>
public readonly record struct TextStyle()
{
    /// <summary>The em size; capital letters are seven tenths of it in every typeface.</summary>
    public float size { get; init; } = 0.3f;

    /// <summary>1 is the usual distance between lines.</summary>
    public float lineSpacing { get; init; } = 1;

    public TextAlign align { get; init; } = TextAlign.Middle;

    /// <summary>Longer lines are wrapped; 0 never wraps.</summary>
    public float width { get; init; }

    /// <summary>What goes beyond ends in an ellipsis; 0 allows any number.</summary>
    public int maxLines { get; init; }

    /// <summary>How far the outline reaches out from the letters.</summary>
    public float outline { get; init; }
}

/// <summary>A text set in lines of letters. It can be made and drawn on any thread.</summary>
public sealed class TextLayout
{
    /// <summary>Put before an Arabic or Hebrew text, so that it runs from the right even if its first word is a Latin name.</summary>
    public const char FromRight = '\u200F';

    const float Em = 100,
        Capital = 0.7f,
        LineHeight = 1.2f;

    /// <summary>Breadth and height of its lines; single letters and the outline may reach a little beyond.</summary>
    public readonly Vector2 size;

    // Both in hundredths of the text's size, from the top left, y downwards. Null when there is nothing to see.
    readonly SKTextBlob letters;
    readonly SKRect ink;
    readonly float scale,
        outline;

    [ThreadStatic]
    static TextBlock block;

    public TextLayout(string text, in TextStyle style, TextFonts fonts)
    {
        scale = style.size / Em;
        outline = style.outline / scale;
        bool fromRight = StartsFromRight(text);

        block ??= new();
        block.Clear();
        block.BaseDirection = fromRight ? TextDirection.RTL : TextDirection.LTR;
        block.Alignment =
            style.align == TextAlign.Middle ? TextAlignment.Center
            : fromRight == (style.align == TextAlign.End) ? TextAlignment.Left
            : TextAlignment.Right;
        block.MaxWidth = style.width > 0 ? style.width / scale : null;
        block.MaxLines = style.maxLines > 0 ? style.maxLines : null;
        block.AddText(text.TrimStart(FromRight), new Style { FontSize = Em * Capital / fonts.Capital });
        fonts.Lay(block);

        // Typefaces disagree about the height of a line, so lines are placed by their capitals: each has them in its middle.
        float lineHeight = Em * LineHeight * style.lineSpacing;
        size = new Vector2(block.MaxWidth ?? block.MeasuredWidth, lineHeight * block.Lines.Count) * scale;
        using var all = new SKTextBlobBuilder();
        for (int i = 0; i < block.Lines.Count; i++)
        {
            var line = block.Lines[i];
            float down = lineHeight * (i + 0.5f) + Em * Capital / 2 - (line.YCoord + line.BaseLine);
            foreach (var run in line.Runs)
                if (run.RunKind != FontRunKind.TrailingWhitespace)
                    Add(all, run, down, ref ink);
        }
        letters = ink.IsEmpty ? null : all.Build();
        ink.Inflate(outline, outline);
    }

    static void Add(SKTextBlobBuilder all, FontRun run, float down, ref SKRect ink)
    {
        var places = run.GlyphPositions.ToArray();
        var boxes = new SKRect[places.Length];
        using var font = new SKFont(run.Typeface, run.Style.FontSize) { Hinting = SKFontHinting.None, Subpixel = true };
        font.GetGlyphWidths(run.Glyphs.AsSpan(), default, boxes);
        for (int i = 0; i < places.Length; i++)
        {
            places[i].Y += down;
            boxes[i].Offset(places[i]);
            if (boxes[i].Width > 0)
                ink = ink.IsEmpty ? boxes[i] : SKRect.Union(ink, boxes[i]);
        }
        all.AddPositionedRun(run.Glyphs.AsSpan(), font, places);
    }

    /// <summary>The first letter that has a direction decides for the whole text.</summary>
    static bool StartsFromRight(string text)
    {
        foreach (char letter in text)
            if (letter is >= '\u0590' and < '\u0900' or FromRight or >= '\uFB1D' and < '\uFE00' or >= '\uFE70' and < '\uFEFF')
                return true;
            else if (char.IsLetter(letter))
                return false;
        return false;
    }

    /// <summary>Padding around the letters, in pixels, which keeps the edges smooth when the text is rotated.</summary>
    const int Border = 2;

    /// <summary>
    /// The letters in white and, if there is an outline, below them a second picture of the same size with the outline in white,
    /// so that either takes any colour when it is drawn. Null when there is nothing to see.
    /// </summary>
    /// <param name="box">The part of the text that one picture shows, from the top left, y downwards.</param>
    public unsafe Texture Draw(float pixelsPerUnit, out Rect box)
    {
        box = default;
        if (letters is null)
            return null;

        float pixels = pixelsPerUnit * scale;
        int width = (int)MathF.Ceiling(ink.Width * pixels) + 2 * Border,
            height = (int)MathF.Ceiling(ink.Height * pixels) + 2 * Border;
        int all = outline > 0 ? height * 2 : height;
        box = new(
            ink.Left * scale - Border / pixelsPerUnit,
            ink.Top * scale - Border / pixelsPerUnit,
            width / pixelsPerUnit,
            height / pixelsPerUnit
        );

        var picture = new byte[width * all * 4];
        fixed (byte* start = picture)
        {
            using var surface = SKSurface.Create(
                new SKImageInfo(width, all, SKColorType.Rgba8888, SKAlphaType.Premul),
                (nint)start,
                width * 4
            );
            using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
            var canvas = surface.Canvas;
            canvas.Translate(Border, Border);
            canvas.Scale(pixels);
            canvas.Translate(-ink.Left, -ink.Top);
            canvas.DrawText(letters, 0, 0, paint);
            if (outline > 0)
            {
                paint.Style = SKPaintStyle.StrokeAndFill;
                paint.StrokeWidth = outline * 2;
                paint.StrokeJoin = SKStrokeJoin.Round;
                canvas.Translate(0, height / pixels);
                canvas.DrawText(letters, 0, 0, paint);
            }
        }
        return new(width, all, picture);
    }
}
