namespace Engine;

/// <summary>What the game may ask about the machine it runs on. Tests and play scripts set what they need.</summary>
public sealed class Device
{
    public static Device Current => World.Own<Device>();

    /// <summary>"Windows", "macOS", "Linux"; a pretended phone says "Android" or "iOS".</summary>
    public string platform;

    /// <summary>The language's English name, such as "French".</summary>
    public string language;

    /// <summary>The identifier of this game among its siblings.</summary>
    public string appIdentifier;

    public string version;

    /// <summary>Stays the same on this machine.</summary>
    public string uniqueId;

    /// <summary>The sibling games that are there, by identifier.</summary>
    public readonly HashSet<string> installedApps = [];

    public Func<DateTime> utcNow = () => DateTime.UtcNow;
    public Func<int> freeMegabytes;

    /// <summary>Opens a page outside the game.</summary>
    public Action<string> openUrl;
}
