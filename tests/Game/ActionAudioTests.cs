/*
 * Checks when sounds begin, end, loop, fade and follow one another. Each test gets a fresh world
 * with a sound manager and one bare thing, adds an audio action to it and advances the game by
 * hand, tick by tick. Do turns a short script such as "E5E9" into calls and waits. Listeners write
 * what they hear into a shared list, which is then compared with the expected order of events.
 */
namespace Tests;

public class ActionAudioTests
{
    /// <summary>
    /// Sine tones of one second and of half a second; the times in the tests below are reckoned
    /// from these lengths.
    /// </summary>
    static readonly AudioClip second,
        half;

    /// <summary>
    /// Runs once, before the first test, since the clips have to be registered by name before they
    /// can be looked up.
    /// </summary>
    static ActionAudioTests()
    {
        AudioClip.Add("test-second: sin d=1\ntest-half: sin d=.5");
        (second, half) = (AudioClip.Of("test-second"), AudioClip.Of("test-half"));
    }

    SceneObject thing;
    readonly List<string> told = [];

    [SetUp]
    public void Begin()
    {
        // The world comes first, because the managers and the thing are added to its active scene.
        // The tick at the end lets it take them in before a test adds any sound.
        World.Begin();
        told.Clear();
        var runner = new SceneObject("Managers").Add(new ManagerRunner());
        runner.instanceManagers.Add(new SoundManager { soundManagerData = new() });
        Scenes.Active.Add(runner.sceneObject);
        thing = new("thing");
        Scenes.Active.Add(thing);
        World.Current.Tick();
    }

    static void Run(float seconds)
    {
        // One tick more than the time asks for, so that something due exactly at the end has
        // happened. Run(0) is therefore a single tick.
        for (int ticks = (int)MathF.Round(seconds / Time.Step) + 1; ticks > 0; ticks--)
            World.Current.Tick();
    }

    /// <param name="steps">E = execute, R = revert, a digit = so many tenths of a second.</param>
    void Do(ActionBase action, string steps)
    {
        // A digit waits 0.9 seconds at most, so longer waits are written as several: "99" is 1.8
        // seconds. Each digit also brings the extra tick of Run.
        foreach (char step in steps)
            if (step == 'E')
                action.Execute();
            else if (step == 'R')
                action.Revert();
            else
                Run((step - '0') * 0.1f);
    }

    [Test]
    public void A_looped_entry_falls_silent_after_its_duration()
    {
        var playlist = thing.Add(
            new ActionAudioControls
            {
                audioClipModules =
                [
                    new()
                    {
                        audioClip = half,
                        loop = true,
                        duration = 1.2f,
                    },
                ],
            }
        );
        // At 0.9 seconds the clip of half a second would be over without the loop. The duration of
        // 1.2 seconds isn't reached until the next wait.
        Do(playlist, "1E9");
        Assert.That(playlist.actionAudioControl.AudioController.IsPlaying);
        Do(playlist, "99");
        Assert.That((playlist.isOn, playlist.actionAudioControl.AudioController.IsPlaying), Is.EqualTo((false, false)));
    }

    [Test]
    public void Executed_again_during_its_delay_it_ends_with_the_second_play()
    {
        var sound = thing.Add(
            new ActionAudioControl
            {
                control = new() { clip = half, delay = 1 },
            }
        );
        // The first play would last until 1.5 seconds: a delay of 1 and a clip of 0.5. The second
        // Execute comes at 0.8 and moves the end to 2.3. The checks are made at about 1.7, when it
        // must still be on, and at 2.6, when it must be off.
        Do(sound, "1E8E9");
        Assert.That(sound.isOn, "the first play would have ended by now");
        Do(sound, "9");
        Assert.That(sound.isOn, Is.False);
    }

    [Test]
    public void A_toys_loop_is_off_after_one_round_and_plays_on()
    {
        var sound = thing.Add(
            new DraggableActionAudioControl
            {
                control = new() { clip = half, loop = true },
            }
        );
        Run(0.1f);
        sound.Execute();
        Run(0.7f);
        // One round of half a second is over after 0.7. The action counts as finished, but its
        // loop is still heard.
        Assert.That((sound.isOn, sound.control.AudioController.IsPlaying), Is.EqualTo((false, true)));
    }

    /// <summary>
    /// The sound lasts a second. In "E5E9" it begins anew at 0.5 and so ends at 1.5, which the
    /// script, stopping at 1.4, doesn't reach; the first play would have ended at 1. Reverting
    /// tells "back" and keeps the play it breaks off from telling an end.
    /// </summary>
    [TestCase(false, "E99", "start end", false)]
    [TestCase(false, "E5E9", "start start", true, TestName = "Begun anew it ends later")]
    [TestCase(false, "E5E99", "start start end", false)]
    [TestCase(false, "E2R2E99", "start back start end", false, TestName = "Its end is told once")]
    [TestCase(true, "E999", "start", true)]
    public void A_sound_is_on_until_it_ends(bool loop, string steps, string events, bool isOn)
    {
        var action = thing.Plays(second, loop);
        Run(0);
        action.control.OnExecuteStart += () => told.Add("start");
        action.control.OnExecuteEnd += () => told.Add("end");
        action.control.OnRevertStart += () => told.Add("back");
        Do(action, steps);
        Assert.That((string.Join(" ", told), action.isOn), Is.EqualTo((events, isOn)));
    }

    /// <summary>Three sounds: a second, half a second, and half a second again and again for a second.</summary>
    [TestCase(true, "E999", "all-start one-end next one-end next one-end all-end", 0)]
    [TestCase(false, "E99E9E99E1", "all-start one-end next one-end next one-end all-end all-start", 1)]
    [TestCase(false, "E1E1E99", "all-start next next one-end all-end", 0, TestName = "The next one cuts the last one off")]
    [TestCase(false, "E1RE1R99", "all-start next", 2, TestName = "What was taken back has no end")]
    public void Sounds_play_in_turn(bool byThemselves, string steps, string events, int next)
    {
        // Left to themselves the sounds end at 1, 1.5 and 2.5 seconds, which is within the 2.7 of
        // "E999", and the index is back at 0. Otherwise each Execute plays one entry and moves the
        // index on, and a fourth one starts the round again. An entry that is cut off or reverted
        // tells no end.
        var action = thing.Add(
            new ActionAudioControls
            {
                autoPlayNext = byThemselves,
                audioClipModules =
                [
                    new() { audioClip = second },
                    new() { audioClip = half },
                    new()
                    {
                        audioClip = half,
                        loop = true,
                        duration = 1,
                    },
                ],
            }
        );
        Run(0);
        action.OnExecuteAllStart += () => told.Add("all-start");
        action.OnExecuteNextStarted += () => told.Add("next");
        action.OnExecuteNextEnded += () => told.Add("one-end");
        action.OnExecutedAllEnded += () => told.Add("all-end");
        Do(action, steps);
        Assert.That((string.Join(" ", told), action.audioModuleIndex), Is.EqualTo((events, next)));
    }

    [Test]
    public void Fades_in_and_out_and_is_as_loud_the_next_time()
    {
        var action = thing.Plays(second, loop: true, volume: 0.8f);
        (action.control.fade, action.control.fadeDuration) = (true, 0.5f);
        Run(0);
        for (int i = 0; i < 3; i++)
        {
            action.Execute();
            var player = action.control.AudioController;
            World.Current.Tick();
            // One tick into the fade it must still be quiet, also in the second round, which
            // begins while the last sound is fading out.
            Assert.That(player.Volume, Is.LessThan(0.2f));
            Run(0.6f);
            // The fade of half a second is over, and the volume must be exactly the one set. If a
            // half-faded volume were taken for the full one, later rounds would be quieter.
            Assert.That((player.Volume, player.IsPlaying), Is.EqualTo((0.8f, true)));
            action.Revert();
            // Shorter than the fade, so the sound is softer by now but still playing.
            Run(0.4f);
            Assert.That((player.Volume < 0.5f, player.IsPlaying), Is.EqualTo((true, true)));
            if (i > 0) // the second time it begins again before it is silent
                Run(1);
        }
        Assert.That(action.control.AudioController.IsPlaying, Is.False);
    }

    [Test]
    public void An_empty_list_plays_nothing()
    {
        var action = thing.Add(new ActionAudioControls());
        Do(action, "E1R1");
        // An index beyond the empty list becomes 0, and asking for the current clip gives null
        // instead of throwing.
        action.SetIndex(5);
        Assert.That((action.audioModuleIndex, action.GetCurrentAudioClip()), Is.EqualTo((0, (AudioClip)null)));
    }

    [Test]
    public void What_mutters_falls_silent_with_its_thing()
    {
        var action = thing.Add(
            new ActionRandomIntervalAudioPlay
            {
                audioClip = half,
                module = new() { playSoundInterval = 1, playPercentage = 100 },
            }
        );
        action.module.OnExecuteStarted += () => told.Add("start");
        action.module.OnExecuteEnded += () => told.Add("end");
        Run(0);
        action.Execute();
        // A second Execute while it is already on must not set off a second run, which would tell
        // another start.
        action.Execute();
        Run(1.2f);
        Assert.That(told, Is.EqualTo(new[] { "start" }));
        action.Revert();
        Run(2);
        Assert.That(told, Is.EqualTo(new[] { "start", "end" }));
        action.Execute();
        // Destroyed before a tick has passed, so the last Execute must add neither a start nor an
        // end to the two events already told.
        thing.Destroy();
        Run(2);
        Assert.That(told, Has.Count.EqualTo(2));
    }
}
