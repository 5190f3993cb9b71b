namespace Game;

/// <summary>How long the owner of a native collection means to keep it. All kinds are served from the same heap.</summary>
public enum Allocator
{
    /// <summary>For one call on one thread.</summary>
    Temp,

    /// <summary>For longer, or across threads.</summary>
    Persistent,
}
