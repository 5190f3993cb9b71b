namespace Game;

/// <summary>A group of things on a solid surface: the newest stands in front.</summary>
public sealed class SubPlacementCollider : SaveableParent
{
    public const int CHILDLIMIT = 40;
}
