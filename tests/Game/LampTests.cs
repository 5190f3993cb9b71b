using Play;
using Town;

namespace Tests;

/// <summary>Fairy lights and their patterns; switches, and lamps that stay as they were left.</summary>
public class LampTests
{
    static LightsAnimation Bulbs(SceneObject it) =>
        it.Blinks([.. Enumerable.Range(0, 4).Select(i => it.Picture(Icons.LightBulb, (i, 0)).sceneObject)]);

    static void Party(RoomPlan room) => room.Put(Bulbs, (4, 4));

    /// <summary>All that it shows for a while, one after the other. "0110": the two in the middle shine.</summary>
    static string Watch(TestRoom room, float seconds)
    {
        var lights = Things.Find<LightsAnimation>("Bulbs").lightsList;
        var seen = new List<string>();
        for (float end = Time.Now + seconds; Time.Now < end; room.Run(Time.Step))
        {
            string now = string.Concat(lights.Select(static light => light.IsActive ? '1' : '0'));
            if (seen is not [.., var last] || last != now)
                seen.Add(now);
        }
        return string.Join(' ', seen);
    }

    const string Alternate = "1010 0101 1010 0101",
        Fill = "1000 1100 1110 1111 0111 0011 0001 0000",
        Chase = "1000 0000 0100 0000 0010 0000 0001 0000";

    [TestCase(false, new[] { Alternate, Fill, "1111", "0000", Chase, Alternate })]
    [TestCase(true, new[] { Alternate, "0000", Fill, "0000", "1111", "0000", Chase })]
    public void Every_tap_begins_the_next_pattern(bool everyOtherPutsThemOut, string[] patterns)
    {
        using var room = TestRoom.Open(Party);
        Assert.That(Watch(room, 0.5f), Is.EqualTo("1111"));
        Things.Find<LightsAnimation>("Bulbs").disableOnTap = everyOtherPutsThemOut;
        foreach (var pattern in patterns)
        {
            Things.Find<LightsAnimation>("Bulbs").LightsController();
            Assert.That(Watch(room, 2.9f), Does.StartWith(pattern));
        }
    }

    [Test]
    public void A_pattern_goes_on_when_the_player_comes_back_and_without_lights_it_just_ends()
    {
        using var room = TestRoom.Open(Party);
        room.Finger.Tap("Bulbs");
        room.LeaveAndReturn();
        Assert.That(Watch(room, 2), Does.StartWith(Alternate));

        var bulbs = Things.Find<LightsAnimation>("Bulbs");
        bulbs.LightsController();
        bulbs.lightsList.Clear();
        bulbs.StartLightAnimation1();
        room.Run(3);
        Assert.That(room.Errors, Is.Empty);
    }

    static void Yard(RoomPlan room) => room.Put(Lamps.LampPost, (5, 1));

    /// <summary>In capitals what happens while nobody is in the yard.</summary>
    [TestCase("night", true)]
    [TestCase("NIGHT", true)]
    [TestCase("night DAY", false)]
    [TestCase("tap BACK", true)]
    [TestCase("night tap BACK", false)]
    [TestCase("tap DAY", true, Description = "it was day before")]
    [TestCase("night tap DAY NIGHT", true)]
    [TestCase("tap NIGHT DAY", false)]
    public void A_lamp_post_stays_as_a_hand_has_switched_it_until_night_falls_or_morning_comes(string events, bool isLit)
    {
        using var room = TestRoom.Open(Yard);
        foreach (var what in events.Split(' '))
        {
            if (char.IsUpper(what[0]))
                room.GoToMainMenu();
            if (what == "tap")
                room.Finger.Tap("LampPost");
            else if (what != "BACK")
                ManagerRunner.Find<EnvironmentManager>().SetDayTime(what is "day" or "DAY");
            if (char.IsUpper(what[0]))
                room.GoTo(Yard);
            room.Run(0.2f);
        }
        Assert.That(Things.Find("LampPost/lamp-post-on").IsActive, Is.EqualTo(isLit));
        Assert.That(room.Errors, Is.Empty);
    }

    static void LampCorner(RoomPlan room) =>
        room.Put(Lamps.LampSwitch, (9, 3))
            .Switches(
                room,
                room.Put(Lamps.StarLamp, (1, 1)),
                room.Put(Lamps.Garland, (4, 6)),
                room.Put(Lamps.MushroomLamp, (6, 1)),
                room.Put(Lamps.MoonLamp, (8, 7))
            );

    /// <summary>The lamps that shine.</summary>
    static string Lit() =>
        string.Join(
            ' ',
            new[] { ("StarLamp", "Shine"), ("Garland", "Bulbs"), ("MushroomLamp", "Light"), ("MoonLamp", "moon-lamp-on") }
                .Where(static lamp =>
                    Things.Find(lamp.Item1).transform.Children.Any(part => part.name == lamp.Item2 && part.sceneObject.IsActive)
                )
                .Select(static lamp => lamp.Item1)
        );

    [Test]
    public void A_switch_turns_lamps_of_every_kind_on_and_off_and_they_stay_as_they_were_left()
    {
        const string All = "StarLamp Garland MushroomLamp MoonLamp";

        using var room = TestRoom.Open(LampCorner);
        room.Run(0.5f);
        Assert.That(Lit(), Is.EqualTo(All));
        room.Finger.Tap("LampSwitch");
        room.Run(0.5f);
        Assert.That(Lit(), Is.Empty);
        room.Finger.Tap("StarLamp");
        room.Finger.Tap("MushroomLamp");
        room.LeaveAndReturn();
        room.Run(0.5f);
        Assert.That(Lit(), Is.EqualTo("StarLamp MushroomLamp"));
        room.Restart();
        room.Run(0.5f);
        Assert.That(Lit(), Is.EqualTo("StarLamp MushroomLamp"));
        room.Finger.Tap("LampSwitch");
        room.Run(0.5f);
        Assert.That(Lit(), Is.EqualTo(All));
        Assert.That(room.Errors, Is.Empty);
    }
}
