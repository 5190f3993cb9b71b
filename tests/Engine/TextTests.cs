using SkiaSharp;

namespace Tests;

public class TextTests
{
    static readonly TextFonts english = TextFonts.For("English");

    /// <summary>Where the letters are drawn in a box that is much wider than they are.</summary>
    [TestCase("Hello", TextAlign.Start, "left")]
    [TestCase("Hello", TextAlign.Middle, "middle")]
    [TestCase("Hello", TextAlign.End, "right")]
    [TestCase("שלום", TextAlign.Start, "right")]
    [TestCase("3 أيام", TextAlign.End, "left", TestName = "A number has no direction")]
    [TestCase("Norbel: שלום", TextAlign.Start, "left")]
    [TestCase("\u200FNorbel: שלום", TextAlign.Start, "right", TestName = "Marked as Hebrew, though it begins with a Latin name")]
    public void Stands_where_its_script_begins(string text, TextAlign align, string expected)
    {
        new TextLayout(
            text,
            new()
            {
                size = 1,
                width = 30,
                align = align,
            },
            english
        ).Draw(10, out var seen);
        float middle = seen.Middle.X;
        Assert.That(
            middle < 10 ? "left"
                : middle > 20 ? "right"
                : "middle",
            Is.EqualTo(expected)
        );
    }

    [TestCase("Boats and crabs", 0f, 0, 1)]
    [TestCase("Boats and crabs", 4f, 0, 3)]
    [TestCase("Boats and crabs", 4f, 2, 2)]
    [TestCase("Boats\ncrabs", 0f, 0, 2)]
    [TestCase("小船螃蟹和灯塔", 5f, 0, 2, TestName = "Chinese is wrapped without spaces")]
    public void Takes_as_many_lines_as_it_needs(string text, float width, int maxLines, int expected)
    {
        var style = new TextStyle
        {
            size = 1,
            width = width,
            maxLines = maxLines,
        };
        float oneLine = new TextLayout("x", style, english).size.Y;
        Assert.That(new TextLayout(text, style, english).size.Y / oneLine, Is.EqualTo(expected).Within(0.01f));
    }

    [Test]
    public void Letters_that_a_typeface_lacks_come_from_another()
    {
        // The boxes that stand for missing letters are all of one width.
        var widths = "漢жש궁".Select(letter => new TextLayout($"{letter}", new(), english).size.X);
        Assert.That(widths.Distinct().Count(), Is.EqualTo(4));
    }

    [Test]
    public void Letters_that_none_of_ours_has_come_from_the_system()
    {
        const string Knight = "♞";
        Assume.That(SKFontManager.Default.MatchCharacter(Knight[0]), Is.Not.Null);
        float missing = new TextLayout("\uE123", new(), english).size.X;
        Assert.That(new TextLayout(Knight, new(), english).size.X, Is.Not.EqualTo(missing));
    }

    [TestCase("")]
    [TestCase(" \n ")]
    public void Nothing_to_say_is_no_picture(string text) =>
        Assert.That(new TextLayout(text, new() { outline = 0.1f }, english).Draw(100, out _), Is.Null);

    [Test]
    public void Its_edges_follow_what_it_says()
    {
        World.Begin();
        var sign = new SceneObject("sign") { transform = { localPosition = new(5, 2, 0) } };
        var text = sign.Add(new TextRenderer { text = "Hi", pivot = new(0, 0.5f) });
        Scenes.Active.Add(sign);
        float before = text.Bounds.Width;

        text.text = "Hi there";
        Assert.That(text.Bounds.Width, Is.GreaterThan(before * 2));
        Assert.That((text.Bounds.Left, text.Bounds.Middle.Y), Is.EqualTo((5f, 2f)));

        text.style = text.style with { size = text.style.size * 2 };
        Assert.That(text.Bounds.Width, Is.GreaterThan(before * 4));
    }
}
