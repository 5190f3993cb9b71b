namespace Game;

/// <summary>The gift book. This is as much of it as the menus need.</summary>
public abstract class GiftMenu : Component
{
    /// <param name="delay">Seconds until it first looks for a gift.</param>
    public abstract void Init(MenuMain menuMain, SceneObject showoffPrefab, float delay);
    public abstract void OpenBook(bool silent);
}
