using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Turns what the system says about the window into fingers, keys, pauses and resumes.</summary>
public static unsafe class WindowEvents
{
    sealed class State
    {
        /// <summary>The fingers that are down, by what they are to the system: a touch screen and its finger, or the mouse (0) and its button.</summary>
        public readonly Dictionary<(ulong device, ulong finger), int> down = [];
    }

    static readonly (ulong, ulong) leftButton = (0, 1),
        rightButton = (0, 3);

    const float TiltAtEdge = 0.4f;

    /// <summary>Called by the window for every event it gets.</summary>
    public static void Take(in SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when IsFinger(happened.button):
                Press((0, (ulong)happened.button.button), Place(happened.button.windowID, happened.button.x, happened.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION when happened.motion.which != SDL_TOUCH_MOUSEID:
                var pointer = Place(happened.motion.windowID, happened.motion.x, happened.motion.y);
                Device.Current.acceleration = (pointer / Screen.Size * 2 - Vector2.One) * TiltAtEdge;
                Move(World.Own<State>().down.ContainsKey(leftButton) ? leftButton : rightButton, pointer);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when IsFinger(happened.button):
                Lift((0, (ulong)happened.button.button), Touches.Release);
                break;

            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                Press(Finger(happened.tfinger), Place(happened.tfinger));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                Move(Finger(happened.tfinger), Place(happened.tfinger));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP:
                Lift(Finger(happened.tfinger), Touches.Release);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                Lift(Finger(happened.tfinger), Touches.Cancel);
                break;

            case SDL_EventType.SDL_EVENT_KEY_DOWN when !happened.key.repeat:
                Keys.Press((Key)happened.key.key);
                break;

            // The release of a finger that was down is never told to a window that lost the focus.
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                Touches.CancelAll();
                break;

            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                App.Pause();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED
            or SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED
            or SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                App.Resume();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED or SDL_EventType.SDL_EVENT_QUIT:
                App.Close();
                break;
        }
    }

    // A touch screen moves the mouse too: its own events tell more. For developers the right button is a second finger,
    // which stays where it was put down while the left one moves.
    static bool IsFinger(SDL_MouseButtonEvent it) =>
        it.which != SDL_TOUCH_MOUSEID && (it.button == 1 || App.HasDeveloperTools && it.button == 3);

    static (ulong, ulong) Finger(SDL_TouchFingerEvent it) => ((ulong)it.touchID, (ulong)it.fingerID);

    static void Press((ulong, ulong) finger, Vector2 place) => World.Own<State>().down[finger] = Touches.Press(place);

    static void Move((ulong, ulong) finger, Vector2 place)
    {
        if (World.Own<State>().down.TryGetValue(finger, out int id))
            Touches.Move(id, place);
    }

    static void Lift((ulong, ulong) finger, Action<int> end)
    {
        if (World.Own<State>().down.Remove(finger, out int id))
            end(id);
    }

    // The system counts points from the top left; on fine screens a point has several pixels.
    static Vector2 Place(SDL_WindowID window, float x, float y)
    {
        float density = SDL_GetWindowPixelDensity(SDL_GetWindowFromID(window));
        if (density <= 0)
            density = 1;
        return new(x * density, Screen.Height - y * density);
    }

    static Vector2 Place(SDL_TouchFingerEvent it) => new Vector2(it.x, 1 - it.y) * Screen.Size;
}
