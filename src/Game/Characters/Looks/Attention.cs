namespace Game;

/// <summary>What the player sees and where a finger draws attention, worked out once a tick for all that live.</summary>
sealed class Attention
{
    const float SecondsRemembered = 1.2f;

    Rect seen;
    Vector2 finger;
    float forgotten;
    long looked = -1;

    static Attention Now
    {
        get
        {
            var now = World.Own<Attention>();
            if (now.looked != Time.Ticks)
                now.Look();
            return now;
        }
    }

    void Look()
    {
        looked = Time.Ticks;
        seen = default;
        if (Camera.Main.OrNull() is not { } camera)
            return;
        seen = camera.Seen;
        if (Touches.Now is [var touch, ..])
            (finger, forgotten) = (camera.ToWorld(touch.ScreenPlace), Time.Now + SecondsRemembered);
    }

    /// <summary>Something of a person's size is in the picture there.</summary>
    internal static bool Shows(Vector2 place)
    {
        const float around = 2;
        var seen = Now.seen;
        return place.X > seen.Left - around
            && place.X < seen.Right + around
            && place.Y > seen.Bottom - around
            && place.Y < seen.Top + around;
    }

    /// <summary>Where a finger is, or was a moment ago.</summary>
    internal static bool FindFinger(out Vector2 place)
    {
        var now = Now;
        place = now.finger;
        return Time.Now < now.forgotten;
    }
}
