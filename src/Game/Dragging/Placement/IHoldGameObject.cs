namespace Game;

/// <summary>A holder of things: a socket or a surface.</summary>
public interface IHoldGameObject
{
    bool CanHold(SceneObject go);
    bool IsHoldingMe(SceneObject go);
    void HoldMe(SceneObject go, ReceivingSetting receivingSetting = null);
}
