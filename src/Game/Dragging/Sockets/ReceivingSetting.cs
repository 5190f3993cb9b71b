namespace Game;

/// <summary>Options for one receive.</summary>
public sealed class ReceivingSetting
{
    /// <summary>A full socket doesn't discard its oldest element for it.</summary>
    public bool ignoreMaxLimit;

    /// <summary>It also takes what otherwise only hovers over it.</summary>
    public bool ignoreHoverOnly;

    /// <summary>The elements already held are told of the arrival.</summary>
    public bool sendElementEvent = true;
    public bool addToElementList = true;

    /// <summary>For the caller's own use: a receive always sets the handler's current socket.</summary>
    public bool setAsCurrentSocket = true;

    /// <summary>The receive is instant.</summary>
    public bool disableTweens;
    public bool removeFromOtherSockets = true;

    /// <summary>Above 0, it replaces the socket's snap duration and wins over <see cref="disableTweens"/>.</summary>
    public float overrideTweenDuration;

    public static ReceivingSetting FullSilent =>
        new()
        {
            ignoreMaxLimit = true,
            sendElementEvent = false,
            addToElementList = false,
            setAsCurrentSocket = false,
        };
    public static ReceivingSetting IgnoreMaxLimit => new() { ignoreMaxLimit = true };
    public static ReceivingSetting IgnoreHoverOnly => new() { ignoreHoverOnly = true };
    public static ReceivingSetting DisableTweens => new() { disableTweens = true };
    public static ReceivingSetting SkipFrame => new() { overrideTweenDuration = 0.01f };
}
