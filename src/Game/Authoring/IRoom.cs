namespace Game;

/// <summary>A room of the town. The game finds every class that is one; saves know it by the class's name.</summary>
public interface IRoom
{
    /// <summary>Puts everything into the empty room.</summary>
    static abstract void Build(RoomPlan room);
}

/// <summary>What all rooms of an assembly begin with, before their own function runs.</summary>
[AttributeUsage(AttributeTargets.Assembly)]
public abstract class RoomDefaultsAttribute : Attribute
{
    public abstract void Apply(RoomPlan room);
}
