using SDL;

namespace Engine;

/// <summary>Turns what the system says about the window into fingers, keys, pauses and resumes.</summary>
public static class WindowEvents
{
    /// <summary>Called by the window for every event it gets.</summary>
    public static void Take(in SDL_Event happened)
    {
    }
}
