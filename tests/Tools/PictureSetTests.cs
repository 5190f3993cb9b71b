namespace Tests;

/// <summary>A tiny town is planned, packed and drawn: which sets are open when, and that nothing is blank meanwhile.</summary>
public class PictureSetTests
{
    static readonly Rect square = new(-0.5f, -0.5f, 1, 1);
    static readonly Sprite face = Sprite.Of("test-face", square),
        stove = Sprite.Of("test-stove", square),
        bed = Sprite.Of("test-bed", square),
        apple = Sprite.Of("test-apple", square),
        gift = Sprite.Of("test-gift", square),
        fence = Sprite.Of("test-fence", square),
        wall = Sprite.Of("test-wall", square);

    static readonly Dictionary<Sprite, string> shapes = new()
    {
        // One pixel and one gap in turn, as packed.
        [fence] = string.Concat(Enumerable.Range(-50, 100).Select(static x => $"""<path d="M{x} -50h.5V50h-.5z"/>""")),
        [wall] = """<path d="M-50 -50H50V50H-50z" fill="#0A0"/>""",
    };

    public sealed class Catalogue : Component
    {
        public AssetReference<Sprite> offer;
    }

    SpriteRenderer shown;

    static SceneObject Thing(Sprite look, params SceneObject[] parts)
    {
        var thing = new SceneObject(look.source);
        thing.Add(new SpriteRenderer { sprite = look });
        foreach (var part in parts)
            part.transform.SetParent(thing.transform, keepPlace: false);
        return thing;
    }

    [SetUp]
    public void Pack()
    {
        Storage.StartEmpty();
        var toy = Thing(apple);
        toy.Add(new Draggable());
        var bedroom = Thing(bed);
        bedroom.Add(new Catalogue { offer = gift });
        var census = new Census();
        var plan = new SetPlan(
            [new(face, 1, null), new(fence, 1, null), new(wall, 0.985f, null)],
            new() { ["Kitchen"] = census.Of(Thing(stove, toy.CopyApart())), ["Bedroom"] = census.Of(bedroom) },
            new() { ["Apple"] = census.Of(toy) },
            [],
            []
        );

        var folder = Storage.Temporary;
        foreach (var source in plan.index.drawings.Keys)
        {
            var shape = shapes.GetValueOrDefault(Sprite.Of(source, square), """<circle r="40" fill="#FF8177"/>""");
            File.WriteAllText(
                $"{folder}/{source}.svg",
                $"""<svg xmlns="http://www.w3.org/2000/svg" viewBox="-50 -50 100 100">{shape}</svg>"""
            );
        }
        foreach (var (name, uses) in plan.sets)
            Sheet.Make($"{folder}/{name}{PageFile.Ending}", "", new Gallery(folder, null), [.. uses]);
        plan.index.Write($"{folder}/{PageIndex.FileName}");

        Assert.That(Window.Open("Tests", isSeen: false));
        Pages.Begin(folder);
        shown = Thing(face).Get<SpriteRenderer>();
        Scenes.Active.Add(shown.sceneObject);
    }

    bool IsDrawn()
    {
        using var picture = new Texture(9, 9);
        picture.Photograph(square);
        return picture.Read().GetPixel(4, 4) == new Pixel(0xFF, 0x81, 0x77);
    }

    void PlayAWhile()
    {
        for (int i = 0; i < 2 * Pages.SweepTicks; i++)
        {
            World.Current.Tick();
            if (i % 30 == 0)
                Assert.That(IsDrawn());
        }
    }

    [Test]
    public void A_thing_takes_its_pictures_along_and_leaves_the_scenery()
    {
        Pages.Load("Kitchen");
        Pages.Load("Bedroom");
        Pages.Load("Apple");
        Assert.That(Pages.OpenSets, Does.Not.Contain("Kitchen"), "two rooms' scenery at once would take too much memory");
        Pages.Release("Kitchen");
        PlayAWhile();
        Assert.That(Pages.OpenSets, Is.EquivalentTo(new[] { Pages.Common, "Bedroom", "Kitchen-things-1" }));

        Pages.Release("Apple");
        PlayAWhile();
        Assert.That(Pages.OpenSets, Is.EquivalentTo(new[] { Pages.Common, "Bedroom" }));
    }

    [TestCase("test-apple", "Kitchen-things-1")]
    [TestCase("test-gift", "Bedroom-things-1")]
    [TestCase("test-stove", "Kitchen")]
    public void What_nobody_loaded_is_in_the_very_first_picture_and_goes_when_it_is_no_longer_shown(string source, string set)
    {
        shown.sprite = Sprite.Of(source, square);
        Assert.That(IsDrawn());
        PlayAWhile();
        Assert.That(Pages.OpenSets, Is.EquivalentTo(new[] { Pages.Common, set }));

        shown.sprite = face;
        PlayAWhile();
        Assert.That(Pages.OpenSets, Is.EquivalentTo(new[] { Pages.Common }));

        shown.sprite = Sprite.Of(source, square);
        Assert.That(IsDrawn(), "it comes back");
    }

    Pixels Photo(Sprite of, int side = 200)
    {
        shown.sprite = of;
        using var picture = new Texture(side, side);
        picture.Photograph(square);
        return picture.Read();
    }

    [Test]
    public void A_finer_screen_gets_finer_pictures_at_the_next_room()
    {
        Pages.FitScreens(768);
        Pages.Load("Kitchen");
        Assert.That(HasGaps(), Is.False);

        Pages.FitScreens(2160);
        Assert.That(HasGaps(), Is.False, "a room that is open stays as it is");
        Pages.Load("Bedroom");
        Assert.That(HasGaps());

        bool HasGaps() => Math.Abs(Photo(fence).GetPixel(100, 100).Alpha - Photo(fence).GetPixel(101, 100).Alpha) > 200;
    }

    [Test]
    public void Neighbours_on_a_page_never_mix([Values(768, 1080, 2160)] int screenRows)
    {
        Pages.FitScreens(screenRows);
        var picture = Photo(wall, side: 400);
        for (int i = 0; i < 400; i++)
            foreach (
                var edge in new[] { picture.GetPixel(i, 0), picture.GetPixel(i, 399), picture.GetPixel(0, i), picture.GetPixel(399, i) }
            )
                Assert.That(edge, Is.EqualTo(new Pixel(0, 0xAA, 0)));
    }
}
