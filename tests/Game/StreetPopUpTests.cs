/*
 * Checks the windows that open when a poster on the street is tapped: what they show, where they
 * stand and how they close. Every test opens the Fence plan, taps posters by their paths and
 * counts the open windows through Windows. Only one window may be open at a time, so each way of
 * closing is followed by a tap that must open the next.
 */
using Play;
using Town;

namespace Tests;

public class StreetPopUpTests
{
    /// <summary>
    /// Searches all things at each use, so a window kept from an earlier read may be gone by the
    /// next.
    /// </summary>
    static StreetPopUp[] Windows => [.. Things.All.Select(static thing => thing.Get<StreetPopUp>()).Where(static one => one != null)];

    static void Fence(RoomPlan room) =>
        room
            .root.Child("Popups")
            .OpensStreetPopUps(room.Put(StreetThings.CircusSign, (0.6f, 1.5f)), room.Put(StreetThings.HarbourPoster, (7, 1.5f)));

    [TestCase("CircusSign/Sign", true)]
    [TestCase("CircusSign/Coming soon", true)]
    [TestCase("HarbourPoster/Poster", false)]
    public void Tells_about_a_game_and_goes_away_by_itself(string poster, bool isComingSoon)
    {
        using var room = TestRoom.Open(Fence);
        room.Finger.Tap(poster);
        // Tapped while the first window is open, so it must not open a second; Single below would
        // fail.
        room.Finger.Tap("HarbourPoster/Poster");
        room.Run(1);
        var window = Windows.Single();
        Assert.That(window.GameName.sceneObject.IsActive, Is.EqualTo(isComingSoon));
        // The sign at x = 0.6 is close to the edge. If the view began at 0, its window would have
        // to stand at 1.8 or further right.
        Assert.That(window.transform.Place.X, Is.GreaterThanOrEqualTo(Camera.Main.Seen.Left + 1.8f).Within(0.01f));
        room.Run(3);
        Assert.That(Windows, Is.Empty);
        room.Finger.Tap("HarbourPoster/Poster");
        room.Run(0.2f);
        Assert.That(Windows, Has.Length.EqualTo(1), "the next one can open");
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void Closes_at_its_button_and_all_at_once()
    {
        using var room = TestRoom.Open(Fence);
        room.Finger.Tap("CircusSign/Sign");
        room.Run(0.6f);
        room.Finger.Tap(Windows.Single().OkButton.sceneObject);
        // The window still exists right after the tap, but its button must not take another one
        // while it closes.
        Assert.That(Windows.Single().OkButton.interactable, Is.False);
        room.Run(0.6f);
        Assert.That(Windows, Is.Empty);

        room.Finger.Tap("CircusSign/Sign");
        room.Run(0.2f);
        // Called 0.2 seconds after the tap, and the window must be gone 0.1 seconds later.
        Things.All.First(static thing => thing.Has<StreetPopUpHandler>()).Get<StreetPopUpHandler>().DestroyEveryPopUp();
        room.Run(0.1f);
        Assert.That(Windows, Is.Empty);
        room.Finger.Tap("HarbourPoster/Poster");
        room.Run(0.1f);
        Assert.That(Windows, Has.Length.EqualTo(1));
    }
}
