namespace Game;

/// <summary>The words for water in which things float.</summary>
public static class Floating
{
    /// <summary>Makes water of a surface: what lands there sinks a little, comes up and bobs.</summary>
    /// <param name="sinksTo">Nothing goes lower than that, in the room.</param>
    public static Norbel15ObjectFloatingOnCollider Floats(
        this PlacementCollider surface,
        float sinksTo,
        AudioClip splash = null,
        AudioClip bigSplash = null
    ) =>
        surface.sceneObject.Add(
            new Norbel15ObjectFloatingOnCollider
            {
                animationCurve = new((0, 0), (0.5f, 1), (1, 0)),
                fallSpeed = 1.2f,
                floatingSpeed = 0.06f,
                fallYClamp = sinksTo,
                itemInWaterSound = splash,
                characterInWaterSound = bigSplash ?? splash,
            }
        );
}
