namespace Game;

/// <summary>
/// A component with places of its room among its fields. Its author writes them as seen from the thing itself, wherever that stands.
/// </summary>
public interface IStandsInRoom
{
    /// <summary>Makes them places of the room. Called once, when the room has been written.</summary>
    void FindPlaces();
}
