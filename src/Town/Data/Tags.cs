namespace Town;

/// <summary>Kinds of places and of things that only this town has.</summary>
public static class Tags
{
    /// <summary>Where fruit grows.</summary>
    public static SocketTag Twig => new() { name = nameof(Twig) };

    /// <summary>What mice smell from afar.</summary>
    public static KeyTag Cheese => new() { name = nameof(Cheese) };

    /// <summary>What the watering can tilts over.</summary>
    public static KeyTag Thirsty => new() { name = nameof(Thirsty) };

    /// <summary>What makes pets dirty when they step in it.</summary>
    public static KeyTag Mud => new() { name = nameof(Mud) };

    /// <summary>What washes pets when they step in it.</summary>
    public static KeyTag Water => new() { name = nameof(Water) };
}
