namespace Game;

/// <summary>The gate of a fence, and where things are carried through it.</summary>
public sealed class Norbel8FenceDoor : Component
{
    [Needed]
    public Zone fenceDoorZone;
}
