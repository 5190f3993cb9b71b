namespace Tests;

public class InputTests
{
    [SetUp]
    public void Begin() => World.Begin();

    /// <summary>What the game sees in each of the next ticks: index, phase and place of every finger.</summary>
    static string[] Ticks(int count)
    {
        var seen = new string[count];
        for (int i = 0; i < count; i++)
        {
            World.Current.Tick();
            seen[i] = string.Join(", ", Touches.Now.ToArray().Select(t => $"{t.Index} {t.Phase} {t.ScreenPlace.X}"));
        }
        return seen;
    }

    [Test]
    public void A_whole_flick_within_one_tick_is_told_phase_by_phase()
    {
        int finger = Touches.Press(new(1, 0));
        Touches.Move(finger, new(2, 0));
        Touches.Move(finger, new(3, 0));
        Touches.Release(finger);
        int next = Touches.Press(new(9, 0));
        Assert.That(next, Is.Not.EqualTo(finger));
        Assert.That(Ticks(4), Is.EqualTo(new[] { "0 Began 1", "0 Ended 3, 1 Began 9", "0 Stationary 9", "0 Stationary 9" }));
    }

    [Test]
    public void Losing_the_window_ends_every_drag_and_what_is_left_of_them_means_nothing()
    {
        int left = Touches.Press(new(1, 0));
        Touches.Press(new(2, 0));
        Ticks(1);
        Touches.CancelAll();
        Touches.Move(left, new(5, 0));
        Touches.Release(left);
        Assert.That(Ticks(2), Is.EqualTo(new[] { "0 Cancelled 1, 1 Cancelled 2", "" }));
    }

    [Test]
    public void A_pause_is_told_once_its_tick_finishes_and_then_the_world_stands_still()
    {
        var told = new List<string>();
        App.Paused += () => throw new InvalidOperationException("on purpose");
        App.Paused += () => told.Add($"paused in tick {Time.Ticks}");
        App.Resumed += () => told.Add($"resumed in tick {Time.Ticks}");
        App.Resume();
        Ticks(1);
        App.Pause();
        App.Pause();
        Ticks(3);
        App.Resume();
        Ticks(2);
        App.Close();
        App.Resume();
        Assert.That(App.HasClosed, Is.False, "the farewell needs a tick");
        Ticks(2);

        Assert.That(told, Is.EqualTo(new[] { "paused in tick 2", "resumed in tick 3", "paused in tick 5" }));
        Assert.That(App.HasClosed && Time.Ticks == 5);
    }
}
