namespace Game;

/// <summary>Within some areas a finger passes through certain things and reaches what lies behind them: the plate below the cake.</summary>
public sealed class ClickIgnorer : Component
{
    public enum OperationMode
    {
        /// <summary>Through whatever lies in the sockets.</summary>
        Socket,

        /// <summary>Through everything that belongs to the parent.</summary>
        Children,
    }

    public List<Collider> colliders;
    public OperationMode operationMode;

    /// <summary>The parent's own when there are none.</summary>
    public List<Socket> sockets;

    /// <summary>Its own thing unless told otherwise.</summary>
    public Transform parent;

    InputManager inputManager;

    protected override void Started()
    {
        if (parent == null)
            parent = transform;
        if (sockets.Count == 0 && parent.Get<Socket>() is { } own)
            sockets.Add(own);
        if (ManagerRunner.FindManagerRunner().FillManager(ref inputManager))
            inputManager.shouldIgnoreIInput += ShouldIgnoreInput;
    }

    protected override void Destroyed()
    {
        if (inputManager != null)
            inputManager.shouldIgnoreIInput -= ShouldIgnoreInput;
    }

    public bool ShouldIgnoreInput(IInput input, Vector2 position) =>
        enabled
        && colliders.Exists(area => area.Contains(position))
        && (operationMode == OperationMode.Socket ? IsHeld(input) : IsBelow(input));

    bool IsHeld(IInput input) =>
        (input as Component)?.Get<SocketHandlerBase>() is { } held && sockets.Exists(socket => socket != null && socket.HasElement(held));

    bool IsBelow(IInput input) => input is Component component && component.transform.IsBelow(parent);
}
