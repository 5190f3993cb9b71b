using Play;
using Town;

namespace Tests;

public class StreetPopUpTests
{
    static StreetPopUp[] Windows => [.. Things.All.Select(static thing => thing.Get<StreetPopUp>()).Where(static one => one != null)];

    static SpriteRenderer Poster(SceneObject it, int app)
    {
        it.Add(new AppNavigationController()).StandsFor(app);
        var poster = it.Child("Sheet").Picture(Icons.Ticket);
        poster.Tappable();
        return poster;
    }

    static SpriteRenderer Circus(SceneObject it) => Poster(it, Apps.Circus);

    static SpriteRenderer Harbour(SceneObject it) => Poster(it, Apps.Harbour);

    static void Fence(RoomPlan room)
    {
        Clickable[] posters = [room.Put(Circus, (0.4f, 3)).Get<Clickable>(), room.Put(Harbour, (7, 3)).Get<Clickable>()];
        room.root.Child("Popups").OpensStreetPopUps(posters);
    }

    [TestCase("Circus", true)]
    [TestCase("Harbour", false)]
    public void Tells_about_a_game_and_goes_away_by_itself(string poster, bool isComingSoon)
    {
        using var room = TestRoom.Open(Fence);
        room.Finger.Tap($"{poster}/Sheet");
        room.Finger.Tap("Harbour/Sheet");
        room.Run(1);
        var window = Windows.Single();
        Assert.That(window.GameName.sceneObject.IsActive, Is.EqualTo(isComingSoon));
        Assert.That(window.transform.Place.X, Is.GreaterThanOrEqualTo(Camera.Main.Seen.Left + 1.8f).Within(0.01f));
        room.Run(3);
        Assert.That(Windows, Is.Empty);
        room.Finger.Tap("Harbour/Sheet");
        room.Run(0.2f);
        Assert.That(Windows, Has.Length.EqualTo(1), "the next one can open");
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void Closes_at_its_button_and_all_at_once()
    {
        using var room = TestRoom.Open(Fence);
        room.Finger.Tap("Circus/Sheet");
        room.Run(0.6f);
        room.Finger.Tap(Windows.Single().OkButton.sceneObject);
        Assert.That(Windows.Single().OkButton.interactable, Is.False);
        room.Run(0.6f);
        Assert.That(Windows, Is.Empty);

        room.Finger.Tap("Circus/Sheet");
        room.Run(0.2f);
        Things.All.First(static thing => thing.Has<StreetPopUpHandler>()).Get<StreetPopUpHandler>().DestroyEveryPopUp();
        room.Run(0.1f);
        Assert.That(Windows, Is.Empty);
        room.Finger.Tap("Harbour/Sheet");
        room.Run(0.1f);
        Assert.That(Windows, Has.Length.EqualTo(1));
    }
}
