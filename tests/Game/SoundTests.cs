/*
 * Checks when the players of a SoundManager are heard, how loud they are and when they may be used
 * again. The static constructor registers four generated clips once; Begin then builds a new world
 * with one manager for each test and takes one locked player from it. The tests act on that player
 * or ask the manager for others, and time passes only when World.Current is ticked, mostly through
 * Run.
 */
namespace Tests;

public class SoundTests
{
    static readonly AudioClip twoSeconds,
        drop,
        chew,
        slurp;

    static SoundTests()
    {
        // The names must be registered before AudioClip.Of looks them up. The timing tests count
        // on d: with d=2, a sound that starts after 0.5 seconds has to end at 2.5.
        AudioClip.Add("test-two-seconds: sin d=2\ntest-drop: sin d=.5\ntest-chew: sin d=.5\ntest-slurp: sin d=.5");
        (twoSeconds, drop, chew, slurp) = (
            AudioClip.Of("test-two-seconds"),
            AudioClip.Of("test-drop"),
            AudioClip.Of("test-chew"),
            AudioClip.Of("test-slurp")
        );
    }

    SoundManager sounds;
    AudioController controller;

    [SetUp]
    public void Begin()
    {
        // The order matters: first the world, then a runner that already carries its manager, then
        // the scene, then one tick, and only then is the manager asked for.
        World.Begin();
        var runner = new SceneObject("Managers").Add(new ManagerRunner());
        runner.instanceManagers.Add(
            new SoundManager
            {
                soundManagerData = new()
                {
                    dropSounds =
                    [
                        new()
                        {
                            type = SoundManager.DefaultDropSounds.Wood,
                            clip = drop,
                            volume = 0.8f,
                        },
                    ],
                    consumingSounds = [new() { type = SoundManager.DefaultConsumeSounds.Bite, clips = [chew, slurp] }],
                },
            }
        );
        Scenes.Active.Add(runner.sceneObject);
        Run(0);
        sounds = SoundManager.GetSoundManager();
        // Locked, so the manager doesn't hand this player to a later Play even while it is silent.
        controller = sounds.Allocate(twoSeconds, lockController: true, is3D: false);
    }

    static void Run(float seconds)
    {
        // Rounds to whole ticks and adds one, so Run(0) is a single tick and two calls last two
        // ticks longer than the sum of their seconds.
        for (int ticks = (int)MathF.Round(seconds / Time.Step) + 1; ticks > 0; ticks--)
            World.Current.Tick();
    }

    static SceneObject Thing(string name)
    {
        var thing = new SceneObject(name);
        Scenes.Active.Add(thing);
        return thing;
    }

    /// <summary>
    /// In the expected times -1 means never. A sound stopped before its delayed start is never
    /// heard, yet its end is still told at 0.5 + 2 = 2.5; one stopped after an immediate start
    /// tells no end.
    /// </summary>
    [TestCase("play", 0f, 2f)]
    [TestCase("play later", 0.5f, 2.5f)]
    [TestCase("play later, stop before", -1f, 2.5f)]
    [TestCase("play, stop", -1f, -1f)]
    public void A_sound_is_heard_and_its_end_told_in_time(string what, float heardFrom, float endTold)
    {
        float start = Time.Now,
            firstHeard = -1,
            end = -1;
        controller.OnSoundEnd += _ => end = Time.Now - start;
        controller.Play(what.Contains("later") ? 0.5f : 0);
        if (what.Contains("stop"))
            controller.Stop();

        // The 200 ticks have to cover the latest end, 2.5 seconds, so a step of less than 0.0125
        // would need more of them.
        for (int i = 0; i < 200; i++)
        {
            // Looked at before the tick, so a sound that plays at once counts as heard at 0.
            if (firstHeard < 0 && controller.IsPlaying)
                firstHeard = Time.Now - start;
            World.Current.Tick();
        }

        Assert.That(firstHeard, Is.EqualTo(heardFrom).Within(0.001f));
        Assert.That(end, Is.EqualTo(endTold).Within(0.001f));
        Assert.That(controller.IsPlaying, Is.False);
    }

    [Test]
    public void A_sound_fades_out_and_is_as_loud_as_before_the_next_time()
    {
        controller.Volume = 0.8f;
        controller.FadeOut(1);
        // The volume falls by 1 a second, whatever it began at: 0.8 - 0.7 leaves about 0.1. A fade
        // in proportion would still be at 0.24. Nothing here calls Play, yet the sound must be
        // playing during the fade.
        Run(0.7f);
        Assert.That(controller.IsPlaying, Is.True);
        Assert.That(controller.Volume, Is.LessThan(0.15f));
        Run(0.1f);
        Assert.That(controller.IsPlaying, Is.False);
        Assert.That(controller.Volume, Is.EqualTo(0.8f));
    }

    [Test]
    public void A_second_fade_goes_on_from_where_the_first_one_was()
    {
        controller.Volume = 0.8f;
        controller.FadeOut(1);
        Run(0.5f);
        // Starts at about 0.8 - 0.5 = 0.3, which is gone within the next 0.4 seconds. The volume
        // put back afterwards is the 0.8 from before the first fade, not the 0.3 found here.
        controller.FadeOut(1);
        Assert.That(controller.Volume, Is.EqualTo(0.3f).Within(0.05f));
        Run(0.4f);
        Assert.That((controller.IsPlaying, controller.Volume), Is.EqualTo((false, 0.8f)));
    }

    [Test]
    public void A_sound_begun_anew_while_it_fades_out_plays_on()
    {
        controller.FadeOut(1);
        Run(0.5f);
        // Has to end the running fade and bring back the full volume. One second later the clip of
        // two seconds is still going.
        controller.Play();
        Run(1);
        Assert.That(controller.IsPlaying, Is.True);
        Assert.That(controller.Volume, Is.EqualTo(1));
    }

    [Test]
    public void A_player_that_ends_with_its_sound_is_gone_half_a_second_later()
    {
        controller.DestroyWhenFinished = true;
        controller.Play();
        // The clip takes 2 seconds and the player stays for another 0.5, so it is still there at
        // 2.4 and gone just after 2.5.
        Run(2.4f);
        Assert.That(controller.Exists(), Is.True);
        Run(0.1f);
        Assert.That(controller.Exists(), Is.False);
    }

    [Test]
    public void Overlapping_sounds_have_a_player_each_and_silent_ones_are_used_again()
    {
        var first = sounds.Play(twoSeconds);
        var second = sounds.Play(twoSeconds);
        Assert.That(first, Is.Not.SameAs(second).And.Not.SameAs(controller));
        Run(2);
        Assert.That(sounds.Play(twoSeconds), Is.SameAs(first));
    }

    [Test]
    public void A_player_left_on_something_that_was_put_away_or_destroyed_is_still_heard()
    {
        var shelf = Thing("Shelf");
        var player = sounds.Play(drop, is3D: true, target: shelf.transform);
        Assert.That(player.Parent, Is.SameAs(shelf.transform));
        Run(1);
        // The drop ended after half a second, so its player is free, but it hangs on a shelf that
        // is now inactive. The next sound must not stay silent because of that.
        shelf.SetActive(false);
        Assert.That(sounds.Play(drop).IsPlaying, Is.True);

        var cup = Thing("Cup");
        sounds.Play(chew, target: cup.transform).Stop();
        // No tick passes between Destroy and the next Play, so the manager must not pick the
        // player that goes down with the cup.
        cup.Destroy();
        var next = sounds.Play(chew);
        Run(0.1f);
        Assert.That(next.Exists() && next.IsPlaying, Is.True);
    }

    /// <summary>
    /// A negative volume means none was given and leaves the 0.8 set in Begin; any other is
    /// multiplied by it, 0.5 * 0.8 = 0.4.
    /// </summary>
    [TestCase(-1f, 0.8f)]
    [TestCase(0.5f, 0.4f)]
    public void Landing_is_as_loud_as_its_material(float volume, float heard) =>
        Assert.That(sounds.Play(SoundManager.DefaultDropSounds.Wood, volume).Volume, Is.EqualTo(heard).Within(0.001f));

    [Test]
    public void Eating_sounds_take_turns_by_chance()
    {
        var heard = Enumerable.Range(0, 100).Select(_ => sounds.Play(SoundManager.DefaultConsumeSounds.Bite).Source.clip).ToHashSet();
        Assert.That(heard, Is.EquivalentTo(new[] { chew, slurp }));
    }

    [Test]
    public void A_delayed_fade_plays_first_and_leaves_the_volume_as_it_was()
    {
        var player = sounds.Get(twoSeconds, volume: 0.5f);
        Assert.That(player.IsPlaying, Is.False);
        player.StartRoutine(player.FadeOutWithDelay(0.5f));
        // Counted in single ticks because Run would add one to each stretch.
        for (int i = 0; i < 45; i++)
            World.Current.Tick();
        Assert.That(player.Volume, Is.EqualTo(0.25f).Within(0.04f));
        for (int i = 0; i < 20; i++)
            World.Current.Tick();
        Assert.That((player.IsPlaying, player.Volume), Is.EqualTo((false, 0.5f)));

        // The lock goes by clip: the player is silent and could be used again, but must now be
        // passed over.
        sounds.LockAudio(twoSeconds);
        Assert.That(sounds.Get(twoSeconds), Is.Not.SameAs(player));
    }
}
