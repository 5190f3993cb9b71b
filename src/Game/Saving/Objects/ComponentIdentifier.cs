namespace Game;

/// <summary>Names a component by its scene and its number in that scene's file.</summary>
public readonly record struct ComponentIdentifier(long IdentifierInFile, int SceneIdentifier) : IEqualityComparer<ComponentIdentifier>
{
    public static readonly ComponentIdentifier Invalid = new(0, 0),
        Uninitialized = new(-1, -1);

    public override int GetHashCode() => unchecked(IdentifierInFile.GetHashCode() * 397 ^ SceneIdentifier);

    public bool Equals(ComponentIdentifier x, ComponentIdentifier y) => x == y;

    public int GetHashCode(ComponentIdentifier value) => value.GetHashCode();

    public override string ToString() => $"{SceneIdentifier}: {IdentifierInFile}";
}
