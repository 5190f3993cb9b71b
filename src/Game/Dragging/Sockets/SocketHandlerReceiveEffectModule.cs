namespace Game;

/// <summary>One rule for how a thing behaves in one kind of socket. Where one number is enough it is x.</summary>
public sealed class SocketHandlerReceiveEffectModule
{
    public enum Type
    {
        /// <summary>Added to its position in the socket.</summary>
        Offset = 0,

        /// <summary>Degrees.</summary>
        Rotation = 1,
        Scale = 2,

        /// <summary>Seconds.</summary>
        ReceiveDuration = 3,

        /// <summary>The position of its snap preview, which is then shown even where previews are not allowed.</summary>
        SnapOverride = 4,

        /// <summary>The preview jumps instead of easing.</summary>
        InstantSnap = 5,

        /// <summary>The diameter of a circle around its pivot that must touch the socket.</summary>
        DetectionRadius = 6,
        DetectionOffset = 7,

        /// <summary>Its touch area while it is held; the radius of a round one.</summary>
        ColliderSize = 8,
        ColliderOffset = 9,
        SupportOffset = 10,

        /// <summary>Below 0.5 no full socket takes it, above that only a full one.</summary>
        IgnoreDetection = 11,
    }

    public Vector2 value;
    public Type type;

    /// <summary>Changes nothing at present: all effects are numbers.</summary>
    public Transform transform;

    public SocketHandlerReceiveEffectModule() { }

    public SocketHandlerReceiveEffectModule(Type type) => this.type = type;

    public SocketHandlerReceiveEffectModule(Vector2 value, Type type) => (this.value, this.type) = (value, type);
}
