namespace Game;

/// <summary>A component that writes its own state into the room's save and reads it back before its thing wakes.</summary>
public abstract class SaveableBehaviour : SaveableIdentifier
{
}
