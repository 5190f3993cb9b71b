namespace Game;

/// <summary>Within some areas a finger passes through the things below its parent and reaches what lies behind them.</summary>
public sealed class ClickIgnorer : Component
{
    public List<Collider> colliders;

    /// <summary>Its own thing unless told otherwise.</summary>
    public Transform parent;

    readonly List<IInput> inputs = [];
    InputManager inputManager;

    protected override void Started()
    {
        if (parent == null)
            parent = transform;
        if (ManagerRunner.FindManagerRunner().FillManager(ref inputManager))
            inputManager.shouldIgnoreIInput += ShouldIgnoreInput;
    }

    protected override void Destroyed()
    {
        if (inputManager != null)
            inputManager.shouldIgnoreIInput -= ShouldIgnoreInput;
    }

    public bool ShouldIgnoreInput(IInput input, Vector2 position)
    {
        if (!enabled)
            return false;
        inputs.Clear();
        parent.sceneObject.FindBelow(inputs);
        return inputs.Contains(input) && colliders.Exists(area => area.Contains(position));
    }
}
