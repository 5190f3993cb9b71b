namespace Game;

/// <summary>The content of an append link: a shareable stays in its own file, and only the reference to it travels.</summary>
[Serializable]
public sealed class AppendedReference(string reference, string cameFromRoom)
{
    public string Reference = reference;

    /// <inheritdoc cref="AppendedObjectData.CameFromRoom"/>
    public string CameFromRoom = cameFromRoom;
}
