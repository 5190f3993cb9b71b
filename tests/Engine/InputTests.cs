/*
 * Follows input from the raw window event to what the game reads in a tick. Some tests call
 * Touches and App directly, others send SDL events through Happens into WindowEvents. Nothing
 * shows until the world ticks, so each test queues its input first and then compares the ticks
 * that follow, mostly through Ticks.
 */
using SDL;

namespace Tests;

public class InputTests
{
    [SetUp]
    public void Begin() => World.Begin();

    /// <summary>What the game sees in each of the next ticks: index, phase and place of every finger.</summary>
    static string[] Ticks(int count)
    {
        // A tick without fingers gives an empty string. Index is the position in Touches.Now, not
        // the number that Press returned, so it can change while a finger stays down.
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
        // The two moves are folded into the end at 3, which waits a tick so that Began is seen
        // first. Once the first finger is gone, the second moves up from index 1 to 0.
        Assert.That(Ticks(4), Is.EqualTo(new[] { "0 Began 1", "0 Ended 3, 1 Began 9", "0 Stationary 9", "0 Stationary 9" }));
    }

    [Test]
    public void Losing_the_window_ends_every_drag_and_what_is_left_of_them_means_nothing()
    {
        int left = Touches.Press(new(1, 0));
        Touches.Press(new(2, 0));
        Ticks(1);
        Touches.CancelAll();
        // The finger is already cancelled, so this move is dropped: it is told at 1, not 5.
        Touches.Move(left, new(5, 0));
        Touches.Release(left);
        Assert.That(Ticks(2), Is.EqualTo(new[] { "0 Cancelled 1, 1 Cancelled 2", "" }));
    }

    [Test]
    public void A_pause_is_told_once_its_tick_finishes_and_then_the_world_stands_still()
    {
        var told = new List<string>();
        // An exception ends a plain multicast call, so the next handler is reached only if App
        // calls each one by itself.
        App.Paused += () => throw new InvalidOperationException("on purpose");
        App.Paused += () => told.Add($"paused in tick {Time.Ticks}");
        App.Resumed += () => told.Add($"resumed in tick {Time.Ticks}");
        App.Resume();
        Ticks(1);
        // Tick 2 still runs before the pause is told, and the other two of the three ticks don't
        // count. That is why the world resumes in tick 3.
        App.Pause();
        App.Pause();
        Ticks(3);
        App.Resume();
        Ticks(2);
        App.Close();
        // Resume can't take back a Close: tick 5 tells the pause as a farewell, and the tick after
        // it no longer counts.
        App.Resume();
        Assert.That(App.HasClosed, Is.False, "the farewell needs a tick");
        Ticks(2);

        Assert.That(told, Is.EqualTo(new[] { "paused in tick 2", "resumed in tick 3", "paused in tick 5" }));
        Assert.That(App.HasClosed && Time.Ticks == 5);
    }

    static void Happens(SDL_EventType type, byte button = 0, float x = 0, float y = 0, ulong finger = 0, SDL_MouseID which = 0)
    {
        // SDL_Event is a union whose members share the type field. Each case below therefore
        // changes a copy of its member using `with`; a new struct would wipe the type.
        var happened = new SDL_Event { type = (uint)type };
        switch (type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                happened.motion = happened.motion with { which = which, x = x, y = y };
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                happened.button = happened.button with { which = which, button = button, x = x, y = y };
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN or SDL_EventType.SDL_EVENT_FINGER_UP:
                happened.tfinger = happened.tfinger with { touchID = (SDL_TouchID)7, fingerID = (SDL_FingerID)finger, x = x, y = y };
                break;
        }
        WindowEvents.Take(happened);
    }

    [Test]
    public void Mouse_and_touch_screen_are_fingers_that_may_leave_the_window()
    {
        Happens(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, button: 3, x: 1);
        Happens(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, button: 1, x: 10, y: 20);
        Happens(SDL_EventType.SDL_EVENT_FINGER_DOWN, finger: 4, x: 0.5f, y: 0.25f);
        // SDL marks mouse events that it makes up from touches with this id. Taken as a real
        // mouse, the one finger would count twice.
        Happens(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, button: 1, x: 640, which: SDL3.SDL_TOUCH_MOUSEID);
        World.Current.Tick();
        // Window y runs down and game y up: 720 - 20 = 700. Touch places are fractions of the
        // window: 0.5 * 1280 = 640 and 720 - 0.25 * 720 = 540.
        Assert.That(Touches.Now.ToArray().Select(touch => touch.ScreenPlace), Is.EqualTo(new Vector2[] { new(10, 700), new(640, 540) }));

        Happens(SDL_EventType.SDL_EVENT_MOUSE_MOTION, x: -30);
        // The event carries x = 0, yet the finger ends at 640, its last known place.
        Happens(SDL_EventType.SDL_EVENT_FINGER_UP, finger: 4);
        Assert.That(Ticks(1), Is.EqualTo(new[] { "0 Moved -30, 1 Ended 640" }));
        Happens(SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST);
        Assert.That(Ticks(2), Is.EqualTo(new[] { "0 Cancelled -30", "" }));
        Assert.That(App.IsPaused, Is.False, "a click into another window is no pause");

        Happens(SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED);
        World.Current.Tick();
        Assert.That(App.IsPaused);
        Happens(SDL_EventType.SDL_EVENT_WINDOW_RESTORED);
        World.Current.Tick();
        Assert.That(App.IsPaused, Is.False);
    }
}
