namespace Game;

/// <summary>On a bed: lets some kinds of item stay in the hands or the mouth of whoever is put to sleep there.</summary>
public sealed class CharacterIgnoreSocketDiscard : Component
{
    /// <summary>Named like the tags of those sockets.</summary>
    [Flags]
    public enum SocketsToIgnore
    {
        CharacterHandRight = 1,
        CharacterHandLeft = 2,
        CharacterMouth = 4,
    }

    public SocketsToIgnore socketsToIgnore;
    public List<KeyTag> draggablesKeyTags = [];

    internal bool AllowsItemIn(Socket socket)
    {
        for (int i = 0; i < socket.Count; i++)
            if (socket.ElementAt(i).Get<Draggable>() is { } item && draggablesKeyTags.Exists(tag => tag != null && tag == item.keyTag))
                return true;
        return false;
    }
}
