namespace Engine;

/// <summary>Two solid colliders that touch, seen from the one that is told.</summary>
public readonly record struct Contact(Collider Own, Collider Other, Vector2 Point, Vector2 Normal);
