using Play;
using Town;

namespace Tests;

/// <summary>What colours a face, and what washes it.</summary>
public class MakeupTests
{
    static void Dressing(RoomPlan room)
    {
        room.Width = 40.98f;
        room.Put(Town.People.Tilda, (5, 0.5f));
        room.Put(Props.Lipstick, (8, 0.5f));
        room.Put(Dishes.Sponge, (9, 0.5f));
        room.Put(Dishes.Soap, (10, 0.5f));
        room.Put(Dishes.Towel, (11, 0.5f));
        room.Put(BathroomThings.Bath, (15, 1.26f));
        room.Put(BathroomThings.Shower, (20, 1.26f));
        room.Put(BathroomThings.Basin, (24, 1.26f));
        room.Put(KitchenMachines.Sink, (28, 1.26f));
        room.Put(SalonThings.WashChair, (33, 1.26f));
    }

    static Makeup Face => Things.Find("Tilda").Below<Makeup>();

    static (float x, float y) Mouth => (0, 0.12f);

    /// <summary>Which parts of the face have a colour of their own.</summary>
    static string Coloured
    {
        get
        {
            var parts = Face.Get<CharacterFace>().visualData;
            return string.Join(
                    " ",
                    (parts.mouthOuter.ownColor == parts.mouthColor ? "" : "lips"),
                    (parts.cheeksMakeup.ownColor.A == 0 ? "" : "cheeks"),
                    (parts.eyesMakeup.ownColor.A == 0 ? "" : "eyelids")
                )
                .Trim();
        }
    }

    static void Touch(TestRoom room, string tool, (float x, float y) part)
    {
        room.Finger.Look(5);
        room.Hold(tool, Face.transform.Place + new Vector2(part.x, part.y) - Things.Find<FaceBrush>(tool).tip);
        room.Run(0.4f);
        room.Finger.Move(new(8, 1), 0.3f);
        room.Finger.Release();
        room.Run(0.5f);
    }

    [Test]
    public void A_lipstick_colours_what_it_touches_and_that_stays()
    {
        using var room = TestRoom.Open(Dressing);
        room.Run(0.5f);
        Touch(room, "Lipstick", Mouth);
        Assert.That(Coloured, Is.EqualTo("lips"));
        Touch(room, "Lipstick", (0.3f, 0.2f));
        Assert.That(Coloured, Is.EqualTo("lips cheeks"));
        Touch(room, "Lipstick", (-0.2f, 0.45f));
        Assert.That(Coloured, Is.EqualTo("lips cheeks eyelids"));
        room.LeaveAndReturn();
        Assert.That(Coloured, Is.EqualTo("lips cheeks eyelids"));
        room.Restart();
        Assert.That(Coloured, Is.EqualTo("lips cheeks eyelids"));
        Assert.That(room.Errors, Is.Empty);
    }

    static IEnumerable<TestCaseData> Washing()
    {
        foreach (string tool in (string[])["Sponge", "Soap", "Towel"])
            yield return Case(tool, room => Touch(room, tool, Mouth));
        yield return Case("Bath", static room => room.Finger.Drag("Tilda", to: "Bath/Left seat"));
        yield return Case(
            "Shower",
            static room =>
            {
                room.Finger.Drag("Tilda", to: "Shower/Place");
                room.Run(1);
                Assert.That(Coloured, Is.Not.Empty, "no water runs yet");
                room.Finger.Tap("Shower/shower-tap");
            }
        );
        foreach (var (tap, x) in ((string, float)[])[("Basin/Tap", 24), ("Sink/tap-handle", 28.4f)])
            yield return Case(
                tap,
                room =>
                {
                    room.Finger.Tap(tap);
                    room.Finger.Drag(Things.Find("Tilda"), new Vector2(x, 2));
                }
            );
        yield return Case(
            "Tap opened by the other hand",
            static room =>
            {
                room.Finger.Drag(Things.Find("Tilda"), new Vector2(21, 1));
                room.Finger.Look(24);
                room.Finger.Press(Face.transform.Place);
                room.Finger.Move(new(24, 2), 0.5f);
                room.Finger.Press(Things.Find<Clickable>("Basin/Tap").clickableCollider.Bounds.Middle, "2");
                room.Run(0.2f);
                room.Finger.Release("2");
                room.Run(0.5f);
                room.Finger.Release();
            }
        );
        yield return Case(
            "Wash chair",
            static room =>
            {
                room.Finger.Drag("Tilda", to: "WashChair/Chair");
                room.Run(1);
                room.Finger.Tap("WashChair/Shower");
            }
        );

        static TestCaseData Case(string name, Action<TestRoom> wash) => new TestCaseData(wash).SetArgDisplayNames(name);
    }

    [TestCaseSource(nameof(Washing))]
    public void Washing_takes_it_off_for_good(Action<TestRoom> wash)
    {
        using var room = TestRoom.Open(Dressing);
        room.Run(0.5f);
        Face.PutOn(Palette.Pink, Face.transform.Place + new Vector2(0.3f, 0.2f));
        Assert.That(Coloured, Is.EqualTo("cheeks"));
        wash(room);
        room.Run(1);
        Assert.That(Coloured, Is.Empty);
        room.LeaveAndReturn();
        Assert.That(Coloured, Is.Empty);
        Assert.That(room.Errors, Is.Empty);
    }
}
