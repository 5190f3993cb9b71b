namespace Game;

static class SpriteVisibility
{
    /// <summary>Activates or deactivates every object that has a sprite renderer, on this one and below it.</summary>
    public static void SetSpritesActive(this SceneObject root, bool active)
    {
        foreach (var renderer in root.AllBelow<SpriteRenderer>(inactive: true))
            renderer.sceneObject.SetActive(active);
    }
}
