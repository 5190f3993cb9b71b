namespace Game;

/// <summary>Names a kind of socket: a thing goes where the socket has one of its tags. Two tags with the same name are equal.</summary>
public sealed class SocketTag : KeyTag
{
    /// <param name="exact">When false, its lower-cased name need only contain the text.</param>
    internal bool Matches(string text, bool exact) => exact ? name == text : name.ToLowerInvariant().Contains(text);

    public override string ToString() => name;
}
