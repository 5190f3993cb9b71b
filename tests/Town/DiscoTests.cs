using Play;

namespace Tests;

/// <summary>The drums, jukebox, records and boombox of the disco, and who dances to them.</summary>
public class DiscoTests
{
    static bool IsHeard(DrumsController drums) => drums.audioControl.isOn && drums.audioControl.control.AudioController.Volume > 0;

    [Test]
    public void Drums_are_heard_while_whoever_sits_there_holds_a_stick()
    {
        using var room = TestRoom.Open(Town.Disco.Build);
        room.Finger.Drag(Things.Find("Drummer"), new Vector2(7, 2.6f));
        room.Run(0.5f);
        Assert.That(Things.Find<DrumsController>().socketDrum.Count, Is.EqualTo(1));
        Assert.That(IsHeard(Things.Find<DrumsController>()), Is.False);
        room.Finger.Drag("DrumStick", "Drummer");
        room.Run(0.5f);
        Assert.That(IsHeard(Things.Find<DrumsController>()));
        room.Restart();
        room.Run(0.5f);
        Assert.That(IsHeard(Things.Find<DrumsController>()), "from the start");
        room.Finger.Drag(Things.Find("DrumStick"), new Vector2(3, 0.5f));
        room.Run(0.5f);
        Assert.That(IsHeard(Things.Find<DrumsController>()), Is.False);
        Assert.That(Things.Find("Drummer").Below<Limbs>().Frozen, Is.False);
        Assert.That(room.Errors, Is.Empty);
    }

    static void Drums(RoomPlan room)
    {
        room.Put(Town.DiscoThings.Drums, (6, 1.2f));
        room.Put(Town.DiscoThings.DrumStick, (1, 0.4f));
        room.Put(Town.Toys.Saxophone, (2, 0.4f));
    }

    [TestCase("DrumStick", 6, true)]
    [TestCase("DrumStick", 7.3f, true, TestName = "A stick in a finger's hand beats a cymbal")]
    [TestCase("Saxophone", 6, false)]
    public void A_stick_in_a_finger_s_hand_beats_the_drums(string thing, float x, bool isHeard)
    {
        using var room = TestRoom.Open(Drums);
        room.Hold(thing, new(1.5f, 2));
        int before = AnswerTests.Sounds;
        room.Finger.Move(new(x, x > 6 ? 2.9f : 1.9f), 0.4f);
        Assert.That(AnswerTests.Sounds > before, Is.EqualTo(isHeard));
    }

    [Test]
    public void A_coin_buys_a_song_until_that_is_stopped()
    {
        using var room = TestRoom.Open(Town.Disco.Build);
        var box = Things.Find<JukeBox>();
        room.Finger.Tap(box.buttonToggle.sceneObject);
        Assert.That(box.actionAudioControl.isOn, Is.False, "not without a coin");
        room.Finger.Drag("Coin", "JukeBox/Coin slot");
        room.Run(1);
        room.Finger.Tap(box.leftArrow.sceneObject);
        Assert.That((box.audioIndex, box.isCanPlay), Is.EqualTo((2, true)), "there is time to choose");
        room.Finger.Tap(box.buttonToggle.sceneObject);
        Assert.That(box.actionAudioControl.isOn);
        room.Finger.Tap(box.rightArrow.sceneObject);
        Assert.That((box.audioIndex, box.isCanPlay, box.actionAudioControl.isOn), Is.EqualTo((0, false, false)));
        room.Run(1.5f);
        Assert.That(box.cdsTransform.localRotation, Is.Zero.Within(0.1f));
        room.Finger.Drag("Coin 2", "JukeBox/Coin slot");
        room.Run(1);
        Assert.That(box.isCanPlay, "the next coin fits");
    }

    [Test]
    public void People_dance_to_the_records_and_leave_the_floor_as_they_came()
    {
        using var room = TestRoom.Open(Town.Disco.Build);
        room.Finger.Drag(Things.Find("Drummer"), new Vector2(17.5f, 1.5f));
        room.Run(0.5f);
        var (floor, stand) = (Things.Find<CharacterDanceMoves>(), Things.Find<DJStand>());
        var dancer = floor.characters.Single();
        var arm = dancer.socketData.handRight.transform.parent;
        HashSet<int> bands = [];
        stand.audioController.OnLoudnessReachedInterval += band => bands.Add(band);
        room.Finger.Tap(stand.clickable.sceneObject);
        while (!stand.audioController.GetAudioClip().isReady)
            Thread.Sleep(20);
        float least = 0,
            most = 0;
        for (int i = 0; i < 300; i++)
        {
            room.Run(0.1f);
            (least, most) = (MathF.Min(least, arm.localRotation), MathF.Max(most, arm.localRotation));
        }
        Assert.That(bands, Has.Count.GreaterThan(1), "it is now loud, now quiet");
        Assert.That(most - least, Is.GreaterThan(40), "arms fly");

        room.Finger.Tap("Drummer");
        Assert.That(floor.characters, Is.EqualTo(new[] { dancer }), "dances on after a tap");

        for (int i = 0; i < stand.audioClips.Length; i++)
        {
            Assert.That(floor.dancingIsOn, $"song {i}");
            room.Finger.Tap(stand.clickable.sceneObject);
        }
        Assert.That((floor.dancingIsOn, stand.isOn), Is.EqualTo((false, false)));
        room.LeaveAndReturn();
        Assert.That(Things.Find<CharacterDanceMoves>().characterSocket.Count, Is.Zero);
        Assert.That(Things.Find("Drummer").Below<Limbs>().Frozen, Is.False);
        Assert.That(room.Errors, Is.Empty);
    }

    [TestCase(18.5f, 0.2f, "Dancers")]
    [TestCase(18.5f, 4, "Dancers")]
    [TestCase(20.5f, 1.2f, "Dancers")]
    [TestCase(20.5f, 3.2f, "Dj")]
    [TestCase(7.2f, 1.4f, "Stool")]
    public void Whoever_is_let_go_there_dances_or_makes_music(float x, float y, string place)
    {
        using var room = TestRoom.Open(Town.Disco.Build);
        room.Finger.Drag(Things.Find("Drummer"), new Vector2(x, y));
        room.Run(1);
        Assert.That(Things.PathOf(Things.Find("Drummer")), Does.Contain($"/{place}/"));
    }

    [Test]
    public void The_boombox_plays_three_songs_and_then_rests()
    {
        using var room = TestRoom.Open(Town.Disco.Build);
        var lights = Things.Find<LightsSincronizedWithMusic>();
        List<AudioClip> heard = [];
        for (int i = 0; i < 3; i++)
        {
            room.Finger.Tap(lights.musicClickable.sceneObject);
            heard.Add(lights.source.clip);
            Assert.That(lights.source.isPlaying && lights.lights.All(light => light.sceneObject.IsActive));
        }
        Assert.That(heard, Is.EqualTo(new[] { lights.musics[1], lights.musics[2], lights.musics[0] }));
        room.Finger.Tap(lights.musicClickable.sceneObject);
        Assert.That(lights.source.isPlaying || lights.lights.Any(light => light.sceneObject.IsActive), Is.False);
        room.Finger.Tap(lights.musicClickable.sceneObject);
        Assert.That(lights.source.clip, Is.EqualTo(lights.musics[1]));
    }

    [Test]
    public void New_music_ends_the_old()
    {
        using var room = TestRoom.Open(static plan =>
        {
            Town.Disco.Build(plan);
            plan.Put(Town.Props.Radio, (16, 0.4f));
        });
        room.Finger.Drag("Coin", "JukeBox/Coin slot");
        room.Run(1);
        var (box, records, boombox) = (Things.Find<JukeBox>(), Things.Find<DJStand>(), Things.Find<LightsSincronizedWithMusic>());
        SceneObject[] players =
        [
            box.buttonToggle.sceneObject,
            records.clickable.sceneObject,
            Things.Find("Radio"),
            boombox.musicClickable.sceneObject,
            records.clickable.sceneObject,
            Things.Find("Radio"),
        ];
        foreach (var player in players)
        {
            room.Finger.Tap(player);
            room.Run(0.5f);
            Assert.That(Songs(), Has.Length.EqualTo(1), $"{player.name} began");
        }
        Assert.That((box.actionAudioControl.isOn, records.isOn, boombox.lights[0].sceneObject.IsActive), Is.EqualTo((false, false, false)));
        room.Finger.Tap("Radio");
        Assert.That(Songs(), Is.Empty, "and what plays is still switched off by a tap");

        // The drums play all the time, and are only heard when somebody strikes them.
        static AudioSource[] Songs() =>
            [
                .. Things
                    .All.Select(static thing => thing.Get<AudioSource>())
                    .Where(static source =>
                        source is { isPlaying: true, clip.isTune: true, volume: > 0 } && source.sceneObject.Above<ManagerRunner>() is null
                    ),
            ];
    }

    [Test]
    public void Fish_line_up_to_dance_and_swim_off_again()
    {
        using var room = TestRoom.Open(static plan => plan.Put(Town.DiscoThings.FishTank, (6, 1.26f)));
        room.Run(2);
        for (int dance = 1; dance <= 2; dance++)
        {
            room.Finger.Tap("fish-ball");
            room.Run(1.5f);
            var line = Things.Find("Line").AllBelow<FishMovement>().Select(static fish => fish.transform.localPosition.X);
            Assert.That(line, Is.EqualTo(new[] { -1.2f, -0.4f, 0.4f, 1.2f }).Within(0.01));
            room.Finger.Tap("fish-ball");
            room.Run(3);
            Assert.That(Things.Find("Line").AllBelow<FishMovement>(), Is.Empty);
        }
        Assert.That(room.Errors, Is.Empty);
    }
}
