namespace Game;

/// <summary>A component with world positions among its fields. Its author writes them relative to its object, wherever that will stand.</summary>
public interface IStandsInRoom
{
    /// <summary>Turns them into world positions. Called once, when everything in the room has its place.</summary>
    void FindPlaces();
}
