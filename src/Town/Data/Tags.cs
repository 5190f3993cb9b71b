namespace Town;

/// <summary>Kinds of places and of things that only this town has.</summary>
public static class Tags
{
    /// <summary>Where fruit grows.</summary>
    public static SocketTag Twig => new() { name = nameof(Twig) };

    /// <summary>What mice smell from afar.</summary>
    public static KeyTag Cheese => new() { name = nameof(Cheese) };
}
