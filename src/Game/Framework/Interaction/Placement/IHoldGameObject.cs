namespace Game;

/// <summary>Whatever can hold a thing: sockets and surfaces.</summary>
public interface IHoldGameObject
{
    bool CanHold(SceneObject go);
    bool IsHoldingMe(SceneObject go);
    void HoldMe(SceneObject go, ReceivingSetting receivingSetting = null);
}
