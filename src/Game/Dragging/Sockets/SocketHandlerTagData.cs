using Effect = Game.SocketHandlerReceiveEffectModule.Type;

namespace Game;

/// <summary>One socket tag that a thing answers to, and how it behaves in such sockets.</summary>
public sealed class SocketHandlerTagData
{
    public SocketTag tag;
    public SocketHandlerReceiveEffectModule[] effects = [];

    /// <summary>Its height above the thing's pivot. Sockets that would have the pivot at their snap point have the foot there instead.</summary>
    public float foot;

    /// <summary>Such sockets track it hovering, but never receive it.</summary>
    public bool hoverOnly;

    /// <summary>Held nearest to such a socket it goes to no other, though a fork or a box lies before it.</summary>
    public bool goesToNearest;
    public bool enabled = true;

    public bool HasEffect(Effect type)
    {
        var value = Vector2.Zero;
        return GetEffectValue(ref value, type);
    }

    /// <summary>False, and the value stays as it is, when there is no such effect.</summary>
    public bool GetEffectValue(ref Vector2 value, Effect type)
    {
        foreach (var effect in effects ?? [])
            if (effect.type == type)
            {
                value = effect.value;
                return true;
            }
        return false;
    }

    public bool GetEffectValue(ref float value, Effect type)
    {
        var both = new Vector2(value, 0);
        bool exists = GetEffectValue(ref both, type);
        value = both.X;
        return exists;
    }

    public bool GetEffectValue(ref Vector3 value, Effect type)
    {
        var both = new Vector2(value.X, value.Y);
        bool exists = GetEffectValue(ref both, type);
        value = new(both, value.Z);
        return exists;
    }

    public bool GetEffectValue(ref bool value, Effect type)
    {
        bool exists = HasEffect(type);
        value |= exists;
        return exists;
    }
}
