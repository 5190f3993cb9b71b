using Effect = Game.SocketHandlerReceiveEffectModule.Type;

namespace Town;

/// <summary>How people and what they wear sit in one kind of socket.</summary>
static class SocketFit
{
    /// <param name="at">Where its pivot goes, seen from the socket; it leans there before it is let go.</param>
    /// <param name="touched">Its touch area meanwhile.</param>
    public static SocketHandlerTagData To(SocketTag tag, Vector2? at = null, Rect? touched = null)
    {
        var data = new SocketHandlerTagData { tag = tag }.With(Effect.Rotation, default);
        if (at is { } place)
            data.With(Effect.Offset, place).With(Effect.SnapOverride, place);
        if (touched is { } box)
            data.With(Effect.ColliderSize, box.Size).With(Effect.ColliderOffset, box.Middle);
        return data;
    }

    public static SocketHandlerTagData With(this SocketHandlerTagData data, Effect effect, Vector2 value)
    {
        data.effects = [.. data.effects, new(value, effect)];
        return data;
    }

    /// <summary>Makes a thing wearable. It no longer fits hands and plates: let go on a person, it is meant to be put on.</summary>
    public static void IsWorn(this Draggable it, params SocketHandlerTagData[] ways)
    {
        var handler = it.Get<DraggableSocketHandler>();
        SocketTag[] unwanted = [CHARACTER_HAND_LEFT, CHARACTER_HAND_RIGHT, KITCHEN_PLATE];
        handler.tagData = [.. ways, .. handler.tagData.Where(data => !unwanted.Contains(data.tag))];
        Array.ForEach(ways, static way => way.goesToNearest = true);
    }
}
