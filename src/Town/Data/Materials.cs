namespace Town;

/// <summary>How surfaces sound when something lands on them.</summary>
public static class Materials
{
    /// <summary>So soft that nothing is heard of the thing itself. Dust flies up.</summary>
    public static ColliderMaterial Carpet =>
        new()
        {
            name = "Carpet",
            audioClips = [Sfx.DropCloth],
            overrideDropSound = true,
            gameObjects = [Template.Of(Effects.Dust).root],
        };

    public static ColliderMaterial Tin => new() { name = "Tin", audioClips = [Sfx.DropTin] };
}
