using Play;
using Town;
using static Tests.PeopleTests;

namespace Tests;

public class ClinicTests
{
    static void WaitingRoom(RoomPlan room) => room.Put(ClinicThings.TicketFrog, (5, 1.26f));

    [Test]
    public void The_frog_prints_as_many_tickets_as_it_shows_and_each_can_be_taken()
    {
        using var room = TestRoom.Open(WaitingRoom);
        var frog = Things.Find("TicketFrog").Get<TicketDispenser>();
        room.Finger.Tap("frog-minus");
        Assert.That(frog.counterText.text, Is.EqualTo("9"));
        for (int i = 0; i < 4; i++)
            room.Finger.Tap("frog-plus");
        room.Finger.Tap("frog-print");
        room.Run(0.5f);
        Assert.That(frog.spawnerClickable.clickableCollider.enabled, Is.False);
        room.Run(2.5f);
        Assert.That(frog.counterText.text, Is.EqualTo("0"));

        var tickets = frog.sceneObject.AllBelow<Draggable>().ToArray();
        Assert.That(tickets, Has.Length.EqualTo(3));
        room.Finger.Drag(tickets[^1].sceneObject, new Vector2(8, 0.5f));
        room.Run(1);
        Assert.That(tickets[^1].transform.Place.X, Is.EqualTo(8).Within(0.3f));
        Assert.That(room.Errors, Is.Empty);
    }

    static void Xrays(RoomPlan room)
    {
        room.Put(ClinicThings.XrayOwl, (5, 1.26f));
        room.Put(ClinicThings.LightBox, (10.4f, 4));
        room.Put(People.Leo, (1.4f, 0.4f));
    }

    [Test]
    public void The_owl_looks_through_its_patient_and_the_light_box_shines_through_the_picture()
    {
        using var room = TestRoom.Open(Xrays);
        var owl = Things.Find("XrayOwl").Get<Norbel3XRayMachine>();
        room.Run(1);
        Carry(room, "Leo", new(5, 2.6f));
        room.Run(1);
        Assert.That(owl.sittingSocket.Count, Is.EqualTo(1));
        room.Finger.Tap("XrayOwl/Door");
        room.Run(1);
        Assert.That((owl.doorOpened, owl.skullOnDoor.sceneObject.IsActive), Is.EqualTo((false, true)));
        room.Finger.Tap("xray-print");
        room.Run(1);
        var picture = Things.All.First(static thing => thing.name.StartsWith("Xray ") && thing.Has<Draggable>());
        Assert.That(picture.name, Does.Not.Contain("Nobody"));

        var film = picture.AllBelow<SpriteRenderer>().ElementAt(1);
        Assert.That(film.ownColor, Is.EqualTo(Palette.VioletLight));
        room.Finger.Drag(picture, new Vector2(10.4f, 4.5f));
        room.Run(0.5f);
        Assert.That(film.ownColor, Is.EqualTo(Color.White));
        room.LeaveAndReturn();
        room.Run(0.5f);
        film = Things.Find("LightBox").Below<Draggable>().sceneObject.AllBelow<SpriteRenderer>().ElementAt(1);
        Assert.That(film.ownColor, Is.EqualTo(Color.White));
        room.Finger.Tap("LightBox/light-switch-on");
        room.Run(0.2f);
        Assert.That(film.ownColor, Is.EqualTo(Palette.VioletLight));

        // He is still inside, behind the shut door, and comes out again.
        owl = Things.Find("XrayOwl").Get<Norbel3XRayMachine>();
        Assert.That((owl.hasCharacter, owl.doorOpened), Is.EqualTo((true, false)));
        room.Finger.Tap("XrayOwl/Door");
        room.Run(1.5f);
        Carry(room, "Leo", new(1.4f, 0.4f));
        room.Run(1);
        Assert.That(owl.hasCharacter, Is.False);
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void The_pictures_on_the_light_box_are_still_there_at_the_next_visit()
    {
        using var room = TestRoom.Open(Town.Clinic.Build);
        for (int visit = 0; visit < 3; visit++, room.LeaveAndReturn())
            Assert.That(Things.Find("LightBox/Pictures").transform.childCount, Is.EqualTo(3));
    }

    static void Dentist(RoomPlan room)
    {
        room.Put(ClinicThings.DentistChair, (5, 1.26f));
        room.Put(People.Leo, (1.4f, 0.4f));
        room.Put(People.Samira, (11, 0.4f));
        room.Put(Props.Toothbrush, (9, 0.4f));
    }

    [Test]
    public void A_toy_takes_the_chair_but_pushes_nobody_out_of_it()
    {
        using var room = TestRoom.Open(Dentist);
        bool Sits(string name) => Things.Find(name).Get<SocketHandlerBase>().CurrentSocket?.sceneObject.name == "Seat";

        Carry(room, "Toothbrush", new(5, 2.2f));
        Assert.That(Sits("Toothbrush"));
        Carry(room, "Leo", new(5, 2.2f));
        Carry(room, "Toothbrush", new(5.7f, 3));
        Assert.That((Sits("Leo"), Sits("Toothbrush")), Is.EqualTo((true, false)));
    }

    [Test]
    public void The_mask_stays_on_the_mouth_while_the_chair_rises_and_falls_when_the_patient_goes()
    {
        using var room = TestRoom.Open(Dentist);
        var mask = Things.Find("Nose").transform;
        Carry(room, "Leo", new(5, 2.2f));
        room.Run(1);
        var mouth = Things.Find("Leo").Get<CharacterController>().socketData.mouth.transform;
        room.Finger.Drag(mask.sceneObject, mouth.Place);
        room.Run(0.5f);
        for (int press = 0; press < 4; press++)
        {
            Assert.That(Vector2.Distance(mask.Place, mouth.Place), Is.LessThan(0.1f), $"after {press} presses");
            room.Finger.Tap("dental-pedal");
            room.Run(1);
        }
        Carry(room, "Leo", new(1.4f, 0.4f));
        room.Run(2);
        Assert.That(mask.Place.Y, Is.LessThan(1.5f));

        room.Finger.Drag(mask.sceneObject, new Vector2(5, 3.2f));
        room.Run(2);
        Assert.That(mask.Place.Y, Is.LessThan(1.5f), "an empty chair has no mouth");

        // The next patient has another mouth.
        Carry(room, "Samira", new(5, 2.2f));
        room.Run(1);
        mouth = Things.Find("Samira").Get<CharacterController>().socketData.mouth.transform;
        room.Finger.Drag(mask.sceneObject, mouth.Place);
        room.Run(0.5f);
        Assert.That(Vector2.Distance(mask.Place, mouth.Place), Is.LessThan(0.1f));
        Assert.That(room.Errors, Is.Empty);
    }

    [Test, Repeat(4)]
    public void The_lion_can_always_be_helped()
    {
        using var room = TestRoom.Open(Town.DentistGame.Build);
        room.Run(0.5f);
        var game = Things.Find("Mouth").Get<MiniGame>();
        Assert.That(game.totalScore, Is.GreaterThanOrEqualTo(4));
        foreach (var tooth in game.sceneObject.AllBelow<Tooth>().ToArray())
        {
            string colour = tooth.selfKeyTag.GetValueAsString(0);
            if (colour.StartsWith("Yellow"))
                Use("Brush", tooth.transform.Place, 1.2f);
            if (tooth.mudCount > 0)
                Use("Scraper", tooth.transform.Place, 3.5f);
            if (tooth.toothHole.ActiveSelf)
                Use("Drill", tooth.transform.Place, 1.7f);
        }
        // The pliers take the first black tooth on their way.
        for (int i = 0; i < 16 && game.sceneObject.AllBelow<Tooth>().FirstOrDefault(static it => it.isBlack) is { } black; i++)
            Use("Pliers", black.transform.Place, 0.7f, Things.Find("Dish").transform.Place + new Vector2(0, 0.5f));
        Assert.That(game.totalScore, Is.Zero);
        room.Run(4);
        room.Finger.WaitForRoom();
        Assert.That(ManagerRunner.Find<RoomManager>().CurrentRoom.name, Is.EqualTo("Clinic"));
        Assert.That(room.Errors, Is.Empty);

        void Use(string tool, Vector2 where, float seconds, Vector2? then = null)
        {
            room.Finger.Press(Things.Find(tool).transform.Place - new Vector2(0, 1));
            room.Finger.Move(where, 0.4f);
            room.Run(seconds);
            if (then is { } dish)
            {
                room.Finger.Move(dish, 0.4f);
                room.Run(0.2f);
            }
            room.Finger.Release();
            room.Run(0.6f);
        }
    }

    [Test]
    public void Whoever_is_quick_with_the_last_tooth_sees_the_lion_cheer_too()
    {
        using var room = TestRoom.Open(Town.DentistGame.Build);
        room.Run(0.5f);
        var game = Things.Find("Mouth").Get<MiniGame>();
        foreach (var tooth in game.sceneObject.AllBelow<Tooth>().ToArray())
            tooth.Reset();
        var last = game.transform.Child(7).Get<Tooth>();
        last.isBlack = true;
        last.selfKeyTag.SetValue(last.blackTag, 0);
        (game.totalScore, game.finalScore, game.stateLimiter, game.currentState) = (1, 1, 1, 1);

        room.Finger.Press(Things.Find("Pliers").transform.Place - new Vector2(0, 1));
        room.Finger.Move(last.transform.Place, 0.4f);
        Assert.That(game.totalScore, Is.Zero);
        room.Finger.Move(Things.Find("Dish").transform.Place + new Vector2(0, 0.5f), 0.4f);
        room.Finger.Release();
        room.Run(1.9f);
        Assert.That(game != null && !ManagerRunner.Find<RoomManager>().IsLoadingRoom);
    }
}
