namespace Game;

/// <summary>
/// Small children press long, and their fingers tremble. Whatever authors make tappable or draggable takes such a press as a tap, too, as long as the
/// finger stays near: it <see cref="Clickable.takesSlowPresses"/>. Quick taps are told by <see cref="Clickable"/> and <see cref="Draggable"/> themselves.
/// </summary>
static class SmallFingers
{
    /// <summary>How far they stray on what stays where it is, in world units. What goes further slides the room or pulls a lever.</summary>
    public const float TrembleDistance = 0.25f;

    /// <summary>The same on what they could carry away. It isn't a tap either when they keep that for longer.</summary>
    public const float TrembleDistanceWithToy = 0.15f,
        LongestTapOfToy = 0.6f;
}
