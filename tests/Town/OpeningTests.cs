namespace Tests;

public class OpeningTests
{
    static Clickable Bell(SceneObject it) => it.Tappable(size: (1, 1));

    static void Hall(RoomPlan room)
    {
        room.Width = 30;
        room.Put(Bell, at: (25, 3));
    }

    [Test]
    public void A_room_opens_slides_and_answers_a_finger()
    {
        using var room = TestRoom.Open(Hall);
        int taps = 0;
        Play.Things.Find("Bell").Get<Clickable>().onPointerTap += _ => taps++;
        room.Finger.Tap("Bell");
        Assert.That(taps, Is.EqualTo(1));
        room.LeaveAndReturn();
        room.Restart();
        Assert.That(Play.Things.Find("Hall/Bell").IsActive);
    }

    [TestCase(100, true)]
    [TestCase(99, false)]
    public void The_game_opens_if_there_is_space_for_saves(int freeMegabytes, bool opens)
    {
        Town.Opening.Begin();
        Device.Current.freeMegabytes = () => freeMegabytes;
        for (int i = 0; i < 30; i++)
            World.Current.Tick();
        var room = ManagerRunner.FindManagerRunner() is { } runner ? runner.GetManager<RoomManager>().CurrentRoom : null;
        Assert.That(room, Is.SameAs(opens ? Room.Of(Town.MainMenu.Build) : null));
        var popup = UIScreenManager.Instance.PopupNoSpace;
        Assert.That(popup.IsHidden, Is.EqualTo(opens));
        Assert.That(popup.sceneObject.AllBelow<Image>(inactive: true).Select(static image => image.sprite), Has.Member(Town.Art.Ui.Panel));
    }

    [TestCase(null, TestName = "A second copy shows its message until the button is pressed")]
    [TestCase("/saves", TestName = "Where nothing can be saved, a message names the folder until the button is pressed")]
    public void CantBegin(string unwritable)
    {
        Storage.StartEmpty();
        if (unwritable is null)
            Town.Opening.BeginSecondCopy();
        else
            Town.Opening.BeginWithoutSaves(unwritable);
        var finger = new Play.Player();
        finger.Run(1);
        Assert.That(Play.Things.Find("Text").Get<Label>().text, Is.Not.Empty.And.Not.StartsWith("error_messages"));
        Assert.That(unwritable is null || Play.Things.Find(Town.Screens.FolderLabel).Get<Label>().text == unwritable);
        Assert.That(App.HasClosed, Is.False);

        finger.Tap("Exit");
        finger.Run(0.1f);
        Assert.That(App.HasClosed);
    }
}
