namespace Game;

/// <summary>Marks an object that has just arrived from another room. Not saved: the next save makes it an ordinary object of this room.</summary>
public sealed class UnlinkedObjectBehaviour : Component
{
    /// <summary>The name of the room that it left; empty when it was sent home.</summary>
    public string CameFromRoom = "";
}
