using Play;
using Town;

namespace Tests;

/// <summary>Clothes go into washing machines, down chutes and up tubes, and each is there once afterwards.</summary>
public class LaundryTests
{
    static readonly string[] pieces = ["Jumper", "Dress", "Towel"];

    static void Cellar(RoomPlan room)
    {
        room.Put(LaundryMachines.WasherBody, (4, 1.26f));
        room.Put(LaundryMachines.Washer, (4, 1.26f));
        room.Put(LaundryMachines.Gobbler, (8, 1.26f));
        room.Put(Clothes.Jumper, (1, 0.4f)).Dyed(Palette.Lime);
        room.Put(Clothes.Dress, (2, 0.4f));
        room.Put(Dishes.Towel, (10, 0.4f));
        room.Put(Toys.Duck, (12, 0.4f));
    }

    static Socket DrumOf(string machine) => Things.Find<Socket>($"{machine}/Drum");

    static WashingMachine Washer => Things.Find("Washer/Drum").Above<WashingMachine>();
    static WashingMachineNEW Gobbler => Things.Find<WashingMachineNEW>("Gobbler");

    static void Load(TestRoom room, string machine, params ReadOnlySpan<string> clothes)
    {
        var drum = Things.Find($"{machine}/Hole").transform.Place;
        foreach (var piece in clothes)
        {
            room.Finger.Drag(Things.Find(piece), drum);
            room.Run(0.4f);
        }
    }

    static void Open(TestRoom room)
    {
        room.Finger.Tap("WasherBody/Door");
        room.Run(0.5f);
    }

    [Test]
    public void The_window_shows_what_is_in_the_drum_and_a_finger_gets_it_out_again()
    {
        using var room = TestRoom.Open(Cellar);
        Load(room, "Washer", "Jumper");
        Assert.That(DrumOf("Washer").Count, Is.EqualTo(0), "the door is shut");
        Open(room);
        Load(room, "Washer", "Jumper", "Duck", "Towel", "Dress");
        Assert.That(DrumOf("Washer").Count, Is.EqualTo(3), "no ducks");
        Color[] Shown() => [.. Washer.clothSprites.Where(static cloth => cloth.enabled).Select(static cloth => cloth.ownColor)];
        var colours = Shown();
        Assert.That((colours.Length, colours[0], colours[1]), Is.EqualTo((3, Palette.Lime, Palette.TealLight)));

        Assert.That(DrumOf("Washer").TryToRemove(Things.Find("Jumper")));
        Assert.That(Shown(), Is.EqualTo(colours[..2]), "it counts");
        room.Finger.Tap("WasherBody/Clothes out");
        room.Run(1.5f);
        Assert.That(DrumOf("Washer").Count, Is.EqualTo(1));
        Assert.That(Things.Find("Dress").transform.Place.Y, Is.LessThan(1.2f));
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void It_counts_down_rings_and_washes_once_however_often_the_button_is_pressed()
    {
        using var room = TestRoom.Open(Cellar);
        Open(room);
        Load(room, "Washer", "Jumper");
        for (int press = 0; press < 2; press++)
        {
            Washer.button.SimulateTap();
            room.Run(Washer.button.inputCoolDown + 0.1f);
        }
        Assert.That(Washer.door.isOn, Is.False);
        var seen = new List<string>();
        for (int tick = 0; tick < 9 * 60; tick++)
        {
            room.Run(Time.Step);
            if (seen.Count == 0 || seen[^1] != Washer.timer.text)
                seen.Add(Washer.timer.text);
        }
        Assert.That(
            seen.Where(static text => !string.IsNullOrEmpty(text)),
            Is.EqualTo(Enumerable.Range(0, 7).Select(static i => $"{6 - i}0:00"))
        );
        Assert.That((Washer.isWashing, Washer.workingSound.isOn), Is.EqualTo((false, false)));
        float Turn() => Things.Find("WasherBody").transform.localRotation + Things.Find("WasherBody/Turning drum").transform.localRotation;
        room.Run(1);
        Assert.That(Turn(), Is.EqualTo(0), "it stands still");
        Open(room);
        Assert.That(Washer.door.isOn, "and can be opened");
    }

    [TestCase("pause")]
    [TestCase("leave")]
    [TestCase("restart")]
    public void A_wash_in_the_white_machine_ends_when_the_room_closes_and_the_clothes_wait(string by)
    {
        using var room = TestRoom.Open(Cellar);
        Open(room);
        Load(room, "Washer", "Jumper", "Dress");
        room.Finger.Tap("WasherBody/Start");
        room.Run(2);
        if (by == "pause")
        {
            App.Pause();
            room.Run(0.1f);
            App.Resume();
        }
        else if (by == "leave")
            room.LeaveAndReturn();
        else
            room.Restart();
        Assert.That(Washer.isWashing, Is.EqualTo(by == "pause"));
        room.Run(9);
        Assert.That((Washer.isWashing, Washer.clothSprites.Count(static cloth => cloth.enabled)), Is.EqualTo((false, 2)));

        Open(room);
        for (int i = 1; i >= 0; i--)
        {
            room.Finger.Tap("WasherBody/Clothes out");
            room.Run(1);
            Assert.That(DrumOf("Washer").Count, Is.EqualTo(i));
        }
        Assert.That(Things.Find("Jumper").transform.Place.Y, Is.LessThan(1.2f));
        Assert.That(room.Census(), Has.Length.EqualTo(4));
        Assert.That(room.Errors, Is.Empty);
    }

    [TestCase("leave")]
    [TestCase("restart")]
    public void A_wash_in_the_blue_machine_goes_on_after_a_break(string by)
    {
        using var room = TestRoom.Open(Cellar);
        Load(room, "Gobbler", pieces);
        Assert.That(Gobbler.currentClothNumber, Is.EqualTo(3));
        room.Finger.Tap("Gobbler/washer-button");
        room.Run(3.1f);
        int left = Gobbler.currentTime;
        Assert.That((left, Gobbler.timeDisplay.text), Is.EqualTo((7, "7:00")));

        if (by == "leave")
            room.LeaveAndReturn();
        else
            room.Restart();
        Assert.That((Gobbler.isOn, Gobbler.currentTime), Is.EqualTo((true, left)));
        Assert.That(Gobbler.dummyClothes.Count(static cloth => cloth.enabled), Is.EqualTo(3));
        room.Run(9);
        Assert.That((Gobbler.isOn, Gobbler.blocker.ActiveSelf, Gobbler.timeDisplay.text), Is.EqualTo((false, false, "0:00")));

        room.Finger.Tap("Gobbler/gobbler-door-closed");
        room.Run(0.4f);
        var hole = Things.Find("Gobbler/Hole").transform.Place;
        for (int i = pieces.Length; i > 0; i--)
        {
            room.Finger.Press(hole);
            room.Finger.Move(new(4 + i, 0.5f), 0.5f);
            room.Finger.Release();
            room.Run(0.5f);
            Assert.That(DrumOf("Gobbler").Count, Is.EqualTo(i - 1));
            Assert.That(Things.Find(pieces[i - 1]).transform.Place.X, Is.EqualTo(4 + i).Within(0.6f), "the finger has it");
        }
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void What_goes_down_the_chute_arrives_in_the_cellar_and_nowhere_else()
    {
        using var room = TestRoom.Open(TestRoom.Called("Bathroom"), TestRoom.Called("LaundryRoom"));
        int before = room.Census().Length;
        room.Finger.Drag(Things.Find("SwimShorts"), Things.Find("Chute/Mouth").transform.Place);
        room.Run(0.4f);
        room.Finger.Drag(Things.Find("Comb"), Things.Find("Chute/Mouth").transform.Place);
        room.Run(0.2f); // on its way when the room closes: it goes next time
        room.GoTo(TestRoom.Called("LaundryRoom"));
        room.Run(2);
        Assert.That(Things.PathOf(Things.Find("SwimShorts").transform.parent.sceneObject), Does.EndWith("Trolley/Load"));

        room.GoTo(TestRoom.Called("Bathroom"));
        room.Run(2);
        room.GoTo(TestRoom.Called("LaundryRoom"));
        room.Run(2);
        Assert.That(Things.PathOf(Things.Find("Comb").transform.parent.sceneObject), Does.EndWith("Trolley/Load"));
        room.GoTo(TestRoom.Called("Bathroom"));
        Assert.That(room.Census(), Has.Length.EqualTo(before - 2));
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void What_is_let_go_high_in_the_glass_tube_goes_up_to_the_bedroom()
    {
        using var room = TestRoom.Open(TestRoom.Called("LaundryRoom"), TestRoom.Called("Bedroom"));
        room.Finger.Drag(Things.Find("Dress"), Things.Find("AirTube").transform.Place + new Vector2(0, 4.5f));
        room.Run(3);
        room.GoTo(TestRoom.Called("Bedroom"));
        Assert.That(Things.All.Any(static thing => thing.name == "Dress" && thing.transform.Place.X > 0), "it has arrived");
        Assert.That(room.Errors, Is.Empty);
    }

    [TestCase("WasherBody/Tray")]
    [TestCase("Gobbler/washer-tray-closed")]
    public void Washing_powder_trickles_into_an_open_tray(string name)
    {
        using var room = TestRoom.Open(static room =>
        {
            Cellar(room);
            room.Put(LaundryThings.SoapBox, (2, 0.4f));
        });
        var tray = Things.Find(name);
        float Tilt() => Math.Abs(Things.Find("SoapBox/Look").transform.localRotation);
        room.Hold("SoapBox", tray.transform.Place);
        room.Run(0.6f);
        Assert.That(Tilt(), Is.Zero, "it is shut");
        room.Finger.Press(tray.transform.Place, "another");
        room.Finger.Release("another");
        room.Run(0.6f);
        Assert.That(Tilt(), Is.GreaterThan(90));
        room.Finger.Release();
    }

    [Test]
    public void The_iron_steams_over_its_board_and_stays_there()
    {
        using var room = TestRoom.Open(static room =>
        {
            room.Put(LaundryThings.IroningBoard, (8, 1.06f));
            room.Put(LaundryThings.Iron, (4, 0.5f));
        });
        var iron = Things.Find("Iron");
        int Steam() => iron.AllBelow<ParticleSystem>(inactive: true).Sum(static steam => steam.particleCount);
        room.Finger.Press(iron.transform.Place + new Vector2(0, 0.2f));
        room.Finger.Move(new(5, 2.4f), 0.5f);
        Assert.That(Steam(), Is.Zero);
        room.Finger.Move(new(8, 2.4f), 0.5f);
        room.Run(0.3f);
        Assert.That(Steam(), Is.GreaterThan(0));
        room.Finger.Release();
        room.Run(1);
        Assert.That(iron.transform.Place.Y, Is.EqualTo(2.14f).Within(0.1f));
        room.Finger.Tap("Iron");
        room.Run(0.2f);
        Assert.That(iron.AllBelow<AudioController>(inactive: true).Any(static hiss => hiss.IsPlaying), "a tap there hisses out");
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void The_vacuum_cleaner_takes_litter_from_the_floor_one_piece_at_a_time()
    {
        using var room = TestRoom.Open(static room =>
        {
            room.Put(LaundryMachines.VacuumCleaner, (5, 0.5f));
            room.Put(Props.DustBunny, (6.1f, 0.5f));
            room.Put(Props.DustBunny, (6.3f, 0.4f));
            room.Put(Toys.Duck, (5.9f, 0.6f));
            room.Put(Furniture.Bedside, (9, 1.26f)).Holds(Props.DustBunny);
        });
        int Left() => Things.All.Count(static thing => thing.name.StartsWith("DustBunny") && !thing.Get<Draggable>().IsRespawning);
        room.Run(4);
        Assert.That(Left(), Is.EqualTo(3), "it is off");
        room.Finger.Tap("VacuumCleaner");
        room.Run(1.7f);
        Assert.That(Left(), Is.EqualTo(2));
        room.Run(1.5f);
        Assert.That(Left(), Is.EqualTo(1));
        room.Finger.Drag(Things.Find("VacuumCleaner"), new Vector2(8, 0.6f));
        room.Run(4);
        Assert.That(Left(), Is.EqualTo(1), "what lies on furniture stays there");
        Assert.That(Things.Find("Duck").IsActive);
    }

    [Test]
    public void The_vacuum_cleaner_runs_for_whoever_has_it_in_hand()
    {
        using var room = TestRoom.Open(static room =>
        {
            room.Put(LaundryMachines.VacuumCleaner, (5, 0.5f));
            room.Put(People.Mia, (8, 0.5f));
        });
        var cleaner = Things.Find<VacumCleaner>("VacuumCleaner");
        cleaner.CheckCharacter(true);
        Assert.That(cleaner.started, Is.False, "nobody is there");
        cleaner.SetParent(Things.Find<CharacterController>("Mia").socketData.handLeft);
        cleaner.CheckCharacter(true);
        Assert.That(cleaner.started);
        cleaner.transform.SetParent(null);
        cleaner.CheckCharacter(false);
        Assert.That(cleaner.started, Is.False);
    }

    [Test]
    public void A_pipe_bursts_and_hisses_until_the_wrench_mends_it()
    {
        using var room = TestRoom.Open(static room =>
        {
            room.Put(LaundryMachines.Pipe, (6, 7));
            room.Put(Tools.Wrench, (3, 0.5f));
        });
        var pipe = Things.Find<PipeRepairZone>("Pipe");
        for (int second = 0; second < 400 && !pipe.breaked; second++)
        {
            Assert.That(second < 11 && pipe.breaked, Is.False, "never before twelve seconds");
            room.Run(1);
        }
        Assert.That(Things.Find("Pipe/pipe-cracked").IsActive);
        room.Run(2);
        Assert.That((pipe.psControl.isOn, pipe.pipeLeakAc.isOn), Is.EqualTo((true, true)));
        room.Run(4);
        Assert.That(pipe.pipeLeakAc.isOn, Is.False, "it hisses now and then");

        room.Finger.Drag(Things.Find("Wrench"), new Vector2(6, 4));
        room.Run(60);
        Assert.That((pipe.breaked, pipe.psControl.isOn, pipe.pipeLeakAc.isOn), Is.EqualTo((false, false, false)));
        Assert.That(Things.Find("Pipe/pipe-cracked").IsActive, Is.False);
    }

    [Test]
    public void The_mouse_dances_at_a_knock_and_comes_home_from_anywhere()
    {
        using var room = TestRoom.Open(static room => room.Put(LaundryThings.MouseHole, (6, 1.48f)));
        var mouse = Things.Find<Animator>("MouseHole");
        room.Finger.Tap("MouseHole/mouse-hole");
        Assert.That(mouse.StateName, Is.EqualTo("Dance"));
        room.Finger.Drag(Things.Find("Mouse"), new Vector2(10, 0.5f));
        room.Run(1);
        Assert.That(mouse.StateName, Is.EqualTo("Default"));
        room.Finger.Drag(Things.Find("Mouse"), new Vector2(6.1f, 1.8f));
        room.Run(0.2f);
        Assert.That(mouse.StateName, Is.EqualTo("GoBack"));
    }

    static void Dormitory(RoomPlan room)
    {
        room.Put(BedroomThings.BigBed, (6, 1.26f));
        room.Put(People.Kofi, (1.5f, 0.5f));
        room.Put(People.Mia, (10, 0.5f));
        room.Put(People.Leo, (12, 0.5f));
    }

    [TestCase("Kofi", "snore")]
    [TestCase("Mia", "snore-woman")]
    [TestCase("Leo", "snore-teen")]
    public void Each_sleeper_snores_in_a_voice_of_their_own_until_they_get_up(string who, string voice)
    {
        using var room = TestRoom.Open(Dormitory);
        room.Run(0.5f);
        var bed = Things.Find<Socket>("Left side");
        string[] Heard() =>
            [
                .. bed
                    .sceneObject.AllBelow<AudioController>()
                    .Where(player => player.IsPlaying && ReferenceEquals(player.transform.parent, bed.transform))
                    .Select(static player => player.Source.clip.name),
            ];
        Assert.That(bed.TryToReceive(Things.Find(who)));
        for (int i = 0; i < 300 && Heard().Length == 0; i++)
            room.Run(1);
        Assert.That(Heard(), Is.EqualTo(new[] { voice }));
        bed.TryToRemoveAll();
        Assert.That(Heard(), Is.Empty);
        room.Run(30);
        Assert.That(Heard(), Is.Empty, "and nobody snores in an empty bed");
    }
}
