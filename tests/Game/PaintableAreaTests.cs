using Play;

namespace Tests;

public class PaintableAreaTests
{
    /// <summary>Larger than the wall, all red.</summary>
    static readonly Sprite poster = Picture(600, 300);

    /// <summary>A thousand pixels that count, and a row that is too faint.</summary>
    static readonly Sprite stamp = Picture(50, 21);

    static Sprite Picture(int width, int height)
    {
        var texture = new Texture(width, height, new Color(1, 0, 0));
        for (int x = 0; x < width && height == 21; x++)
            texture.SetPixel(x, 20, new(1, 0, 0, 0.59f));
        return Sprite.Of(texture, Rect.Around(Vector2.Zero, new Vector2(width, height) / 100));
    }

    public static Draggable GraffitiSpray(SceneObject it)
    {
        it.Add(new DataHolderInt { values = [0] });
        return it.Draggable(Town.Icons.Hammer, 0.5f);
    }

    static void Yard(RoomPlan room)
    {
        var wall = room.root.Zone((4, 2), (6, 3)).sceneObject;
        wall.name = "Wall";
        wall.Add(new SpriteRenderer());
        var area = wall.Add(new PaintableArea { paintedTextures = [poster, stamp], finishOnExit = true });
        wall.Add(new PaintableAreaSaver { area = area });
        room.Put(GraffitiSpray, (2, 0.6f));
    }

    static PaintableArea Area => Things.Find<PaintableArea>("Wall");
    static Texture Wall => Area.Get<SpriteRenderer>().sprite.texture;

    [Test]
    public void A_can_uncovers_its_picture_under_a_round_brush()
    {
        using var room = TestRoom.Open(Yard);
        room.Run(0.1f);
        Assert.That((Wall.width, Wall.height, Wall.GetPixel(9, 9)), Is.EqualTo((400, 200, new Color(1, 1, 1, 0))));
        room.Carry("GraffitiSpray", new(6, 3), letsGo: false);
        Assert.That(Area.lastUsedTemplateTexture, Is.EqualTo(new PaintableArea.TemplateTextureData(0, 0, 0)), "it was made to fit");
        Assert.That(
            (Wall.GetPixel(200, 100), Wall.GetPixel(200, 119), Wall.GetPixel(221, 100), Wall.GetPixel(219, 119)),
            Is.EqualTo((new Color(1, 0, 0), new Color(1, 0, 0), new Color(1, 1, 1, 0), new Color(1, 1, 1, 0)))
        );
        room.Restart();
        room.Run(0.1f);
        Assert.That(Wall.GetPixel(200, 100), Is.EqualTo(new Color(1, 0, 0)));
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void Two_hands_paint_together()
    {
        using var room = TestRoom.Open(static room =>
        {
            Yard(room);
            room.Put(GraffitiSpray, (10, 0.6f), name: "Second GraffitiSpray");
        });
        room.Run(0.1f);
        room.Hold("GraffitiSpray", new(5, 3));
        room.Hold("Second GraffitiSpray", new(7, 3), "2");
        int before = Count(new(1, 0, 0));
        room.Finger.Move(new(5, 2.7f), 0.2f);
        Assert.That(Count(new(1, 0, 0)), Is.GreaterThan(before));
    }

    [TestCase(900, true)]
    [TestCase(899, false)]
    public void A_picture_is_finished_when_little_is_missing(int painted, bool isFinished)
    {
        using var room = TestRoom.Open(Yard);
        room.Run(0.1f);
        Area.lastUsedTemplateTexture = new(1, 10, 10);
        for (int i = 0; i < painted; i++)
            Wall.SetPixel(10 + i % 50, 10 + i / 50, new(1, 0, 0));
        Area.CompareToLastTemplate(10);
        Assert.That((Area.finishedTextureIndex, Count(new(1, 0, 0))), Is.EqualTo(isFinished ? (1, 1000) : (-1, painted)));
    }

    [TestCase(8000, true)]
    [TestCase(8001, false)]
    public void A_wall_is_wiped_when_little_is_left(int left, bool isWiped)
    {
        using var room = TestRoom.Open(Yard);
        room.Run(0.1f);
        for (int i = 0; i < left; i++)
            Wall.SetPixel(i % 400, i / 400, new(0, 0, 1));
        Assert.That((Area.IsErased(), Count(new(0, 0, 1))), Is.EqualTo((isWiped, isWiped ? 0 : left)));
    }

    static int Count(Color color)
    {
        int count = 0;
        foreach (var pixel in Wall.GetPixels())
            count += pixel == Pixel.Of(color) ? 1 : 0;
        return count;
    }
}
