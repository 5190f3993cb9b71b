namespace Game;

/// <summary>Shows sprites that are not part of their scene: <c>preview.SetSprite(skin.picture)</c>.</summary>
public static class AssetAddressExtensions
{
    public static void SetSprite(this SpriteRenderer renderer, AssetReference<Sprite> reference) =>
        renderer.sceneObject.GetOrCreateBehaviour<SpriteAssetHandleBehaviour>().SetReference(reference);

    public static void SetSprite(this Image renderer, AssetReference<Sprite> reference) =>
        renderer.sceneObject.GetOrCreateBehaviour<ImageAssetHandleBehaviour>().SetReference(reference);

    public static T GetOrCreateBehaviour<T>(this SceneObject gameObject)
        where T : Component, new() => gameObject.Get<T>() ?? gameObject.Add(new T());
}
