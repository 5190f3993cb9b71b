namespace Town;

/// <summary>Kinds of places that only this town has.</summary>
public static class Tags
{
    /// <summary>Where fruit grows.</summary>
    public static SocketTag Twig => SocketTagValues.GetSocketTag();
}
