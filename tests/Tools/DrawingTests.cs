using SkiaSharp;

namespace Tests;

/// <summary>From the file that somebody drew to its place on a packed page.</summary>
public class DrawingTests
{
    string folder;

    [SetUp]
    public void MakeFolder() => folder = Directory.CreateTempSubdirectory().FullName;

    [TearDown]
    public void RemoveFolder() => Directory.Delete(folder, recursive: true);

    const string Opening = "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"-10 -20 20 22\">\n";

    [TestCase("<rect x=\"-8\" y=\"-18\" width=\"16\" height=\"18\" fill=\"#FF8177\"/></svg>", null)]
    [TestCase(
        "<rect x=\"-8\" y=\"-18\" width=\"16\" height=\"18\" fill=\"#FF8178\"/></svg>",
        "(2,45): error : fill=\"#FF8178\" is not a colour of palette.json."
    )]
    [TestCase("<path d=\"M0 0L5 x\"/></svg>", "(2,7): error : d=\"M0 0L5 x\" can't be read.")]
    [TestCase("\n<circle r=\"1O\"/></svg>", "(3,9): error : r=\"1O\" can't be read.")]
    [TestCase("<circle r=\"10\" fill=\"url(#glow)\"/></svg>", "(2,16): error : fill=\"url(#glow)\" can't be read.")]
    [TestCase("<text>A</text></svg>", "(2,2): error : <text> is not used in our drawings.")]
    [TestCase("<path d=\"M0 0\">\n", "(3,1): error : ")]
    public void A_broken_drawing_says_where(string rest, string error)
    {
        var file = folder + "/lamp.svg";
        File.WriteAllText(file, Opening + rest);
        void Read() => Checked.Read(file, ["#FF8177"]);

        if (error is null)
            Assert.DoesNotThrow(Read);
        else
            Assert.That(Assert.Throws<BrokenPicture>(Read).Message, Does.StartWith(file + error));
    }

    [TestCase("", "#F00")]
    [TestCase(" recolour=#FF0000:#00A6ED", "#00A6ED")]
    [TestCase(" fill=#B4ACBC", "#B4ACBC")]
    [TestCase(" recolour=#FF0000:#00A6ED recolour=#00A6ED:#FF8177", "#FF8177")]
    public void Pictures_change_their_colours(string how, string expected)
    {
        File.WriteAllText(folder + "/icons.json", """{"icons":{"box":{"body":"<path fill=\"#f00\" d=\"M0 0h32v32H0z\"/>"}}}""");
        using var pixels = new Gallery(folder, folder + "/icons.json").Find("icon:box" + how).Paint(8, 8);
        Assert.That(pixels.GetPixel(4, 4), Is.EqualTo(SKColor.Parse(expected)));
    }

    [Test]
    public void A_colour_that_a_picture_lacks_is_an_error_where_it_was_asked_for()
    {
        var yarn = new Use(Sprite.Of("icon:yarn recolour=#123456:#FF8177", default), 1, new("Toys.cs", 7));
        Assert.That(
            Assert
                .Throws<BrokenPicture>(() =>
                    yarn.Blame(_ => Drawing.Icon("<path fill=\"#f00\" d=\"M0 0h9v9z\"/>").Changed("recolour=#123456:#FF8177"))
                )
                .Message,
            Is.EqualTo("Toys.cs(7): error : \"icon:yarn recolour=#123456:#FF8177\" has no fill #123456, only #f00.")
        );
    }

    /// <summary>Drawn where it was drawn: what the packing cut off or added must not move a picture.</summary>
    [TestCase("-50 -100 100 102", "x=\"-30\" y=\"-80\" width=\"40\" height=\"80\"", 1f, -0.3f, 0f, 0.4f, 0.8f)]
    [TestCase("-50 -100 100 102", "x=\"-30\" y=\"-80\" width=\"40\" height=\"80\"", 0.5f, -0.3f, 0f, 0.4f, 0.8f)]
    [TestCase(
        "0 -768 1366 768",
        "x=\"0\" y=\"-768\" width=\"1366\" height=\"768\"",
        1f,
        0f,
        0f,
        13.66f,
        7.68f,
        TestName = "A wall fills its screen"
    )]
    public void Packed_pictures_keep_their_place(
        string viewBox,
        string rectangle,
        float scale,
        float left,
        float bottom,
        float width,
        float height
    )
    {
        File.WriteAllText(
            folder + "/lamp.svg",
            $"<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"{viewBox}\"><rect {rectangle} fill=\"#FF8177\"/></svg>"
        );
        Sheet.Make(folder + "/Room.pages", "", new Gallery(folder, null), [new(Sprite.Of("lamp", default), scale, null)]);

        var cell = PageFile.Read(folder + "/Room.pages").cells["lamp"];
        var pixel = cell.Box.Size / ((cell.To - cell.From) * new Vector2(cell.Page.width, cell.Page.height));
        Assert.That(cell.Box.Left + pixel.X, Is.EqualTo(left).Within(0.0001));
        Assert.That(cell.Box.Bottom + pixel.Y, Is.EqualTo(bottom).Within(0.0001));
        Assert.That(cell.Box.Right - pixel.X, Is.EqualTo(left + width).Within(0.0001));
        Assert.That(cell.Box.Top - pixel.Y, Is.EqualTo(bottom + height).Within(0.0001));
    }

    [Test]
    public void Pictures_on_a_page_never_overlap()
    {
        var chance = new Random(1);
        var page = new Skyline(200, 200);
        var taken = new bool[200, 200];
        int placed = 0;
        for (int i = 0; i < 400; i++)
        {
            int wide = chance.Next(1, 40),
                high = chance.Next(1, 40);
            if (!page.Place(wide, high, out int left, out int top))
                continue;
            placed++;
            for (int x = left; x < left + wide; x++)
            for (int y = top; y < top + high; y++)
            {
                Assert.That(taken[x, y], Is.False);
                taken[x, y] = true;
            }
        }
        Assert.That(placed, Is.GreaterThan(80));
        Assert.That(taken.Cast<bool>().Count(used => used), Is.GreaterThan(200 * 200 * 3 / 4));
    }
}
