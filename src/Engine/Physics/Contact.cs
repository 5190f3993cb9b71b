namespace Engine;

/// <summary>Two solid colliders that touch, seen from the one that is told.</summary>
public readonly record struct Contact(Collider Own, Collider Other)
{
    /// <summary>Where they touch now.</summary>
    public Vector2 Point => Own.DistanceTo(Other).OnOther;

    /// <summary>Points away from the other.</summary>
    public Vector2 Normal => -Own.DistanceTo(Other).Normal;
}
