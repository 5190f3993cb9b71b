using Town;

namespace Tests;

/// <summary>Tests have no drawings: a red square, twice as high as wide, is all that there is to see.</summary>
public class PhotoTests
{
    TestRoom room;
    SceneObject model;

    [SetUp]
    public void Open()
    {
        Assert.That(Window.Open("Tests", isSeen: false));
        room = TestRoom.Open(Studio);
        model = new SceneObject("Model");
        model.Add(new SpriteRenderer { sprite = Sprite.Of(new Texture(1, 1, [255, 0, 0, 255]), new(-0.25f, 0, 0.5f, 1)) });
        model.transform.Place = new(6, 1);
        Scenes.Active.Add(model);
    }

    [TearDown]
    public void Close() => room.Dispose();

    static void Studio(RoomPlan room)
    {
        room.Surface((6, 1), width: 8, depth: 0.5f, Materials.Carpet);
        room.Put(Photos.Camera, (6, 1));
        room.Put(LibraryThings.Copier, (11, 1.26f));
    }

    /// <summary>Where a portrait of the thing is red, in percent of its width and height: left, top, right, bottom.</summary>
    static (int, int, int, int) RedPart(SceneObject thing)
    {
        using var portrait = new GameObjectCapture().Capture(100, 100, thing);
        return RedPart(portrait);
    }

    static (int, int, int, int) RedPart(Texture portrait)
    {
        var pixels = portrait.Read();
        var red = (
            from x in Enumerable.Range(0, 100)
            from y in Enumerable.Range(0, 100)
            where pixels.GetPixel(x, y) is { Red: > 200, Green: < 50, Alpha: > 200 }
            select (x, y)
        ).ToArray();
        return red.Length == 0 ? default : (red.Min(at => at.x), red.Min(at => at.y), red.Max(at => at.x) + 1, red.Max(at => at.y) + 1);
    }

    [Test]
    public void A_capture_at_a_place_shows_what_stands_there_and_puts_the_model_back()
    {
        var photographer = new SceneObject("Photographer");
        Scenes.Active.Add(photographer);
        using var photo = new GameObjectCapture().Capture(100, 100, photographer, new Vector2(6, 1), autoResize: false, size: 1);
        Assert.That(RedPart(photo), Is.EqualTo((38, 0, 63, 50)).Or.EqualTo((37, 0, 62, 50)));
        Assert.That(photographer.transform.Position, Is.EqualTo(Vector3.Zero));
    }

    [Test]
    public void A_portrait_is_as_large_as_fits()
    {
        Assert.That(RedPart(model), Is.EqualTo((25, 0, 75, 100)));
        model.transform.localScale = new(4, 1, 1);
        Assert.That(RedPart(model), Is.EqualTo((0, 25, 100, 75)));
    }

    static SaveableObject Relic(SceneObject it)
    {
        it.Add(new SpriteRenderer { sprite = Sprite.Of(new Texture(1, 1, [255, 0, 0, 255]), new(-0.25f, 0, 0.5f, 1)) });
        it.Add(new Clumsy());
        return it.Add(new SaveableObject());
    }

    /// <summary>It must not run for its portrait.</summary>
    sealed class Clumsy : Component
    {
        protected override void Created() => throw new InvalidOperationException("fell over");
    }

    [Test]
    public void Every_template_of_a_list_has_its_portrait()
    {
        var album = new SaveablePrefabInformations { saveableObjectsDataBase = new() { prefabs = [Relic(new("Relic"))] } };
        album.UpdateInformations();
        album.TexturesAreDone();
        Assert.That(album.saveablePreviews.Single().texture.Read().GetPixel(128, 128).Red, Is.EqualTo(255));
        Assert.That(room.Errors, Is.Empty);
    }

    static int Count => Scenes.Open.Sum(static scene => scene.All<PhotoSaver>(inactive: true).Count());

    [Test]
    public void A_photo_shows_the_same_after_a_visit_elsewhere()
    {
        room.Finger.Tap("Camera");
        room.Run(1);
        var taken = RedPart(Play.Things.Find("Photo"));
        Assert.That(taken, Is.Not.EqualTo(default((int, int, int, int))));
        var film = Play.Things.Find("Photo").Below<SpriteRenderer>().sprite;
        Assert.That(film.box, Is.EqualTo(Art.Studio.PhotoFilm.box));
        room.LeaveAndReturn();
        Assert.That(RedPart(Play.Things.Find("Photo")), Is.EqualTo(taken));
    }

    [Test]
    public void A_photo_is_taken_anew_until_somebody_takes_it_away()
    {
        room.Finger.Tap("Camera");
        room.Run(1);
        var small = RedPart(Play.Things.Find("Photo"));
        model.transform.localScale = new(2, 2, 1);
        room.Finger.Tap("Camera");
        room.Run(1);
        Assert.That(RedPart(Play.Things.Find("Photo")), Is.Not.EqualTo(small));
        Assert.That(Count, Is.EqualTo(1));

        room.Finger.Drag(Play.Things.Find("Photo"), new Vector2(9, 1));
        room.Run(1);
        room.LeaveAndReturn();
        room.Finger.Tap("Camera");
        Assert.That(Count, Is.EqualTo(2));
    }

    [Test]
    public void A_copied_photo_outlives_the_first_one()
    {
        room.Finger.Tap("Camera");
        room.Run(1);
        var taken = RedPart(Play.Things.Find("Photo"));
        room.Finger.Drag("Photo", to: "Copier/Glass");
        room.Run(1);
        room.Finger.Tap("Copier/copier-button");
        room.Run(2);
        Play.Things.Find("Copier/Glass").Below<Draggable>().sceneObject.Destroy();
        room.Run(0.1f);
        Assert.That(Count, Is.EqualTo(1));
        Assert.That(RedPart(Play.Things.Find("Copier/Pouch").Below<Draggable>().sceneObject), Is.EqualTo(taken));
        room.LeaveAndReturn();
        Assert.That(RedPart(Play.Things.Find("Copier/Pouch").Below<Draggable>().sceneObject), Is.EqualTo(taken));
    }
}
