namespace Town;

/// <summary>How surfaces sound when something lands on them.</summary>
public static class Materials
{
    /// <summary>So soft that nothing is heard of the thing itself.</summary>
    public static ColliderMaterial Carpet => new() { name = "Carpet", audioClips = [Sfx.DropCloth], overrideDropSound = true };

    public static ColliderMaterial Tin => new() { name = "Tin", audioClips = [Sfx.DropTin] };
}
