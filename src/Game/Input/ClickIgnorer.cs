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

    /// <summary>Counts when <see cref="sockets"/> is empty; the parent's own unless set.</summary>
    public Socket socket;
    public List<Socket> sockets;

    /// <summary>Its own thing unless told otherwise.</summary>
    public Transform parent;

    InputManager inputManager;

    protected override void Started()
    {
        if (parent == null)
            parent = transform;
        if (socket == null)
            socket = parent.Get<Socket>();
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

    bool IsHeld(IInput input)
    {
        if (input is not Component component || component.Get<SocketHandlerBase>() is not { } held)
            return false;
        return sockets.Count == 0 ? Holds(socket) : sockets.Exists(Holds);

        bool Holds(Socket one) => one != null && one.HasElement(held);
    }

    bool IsBelow(IInput input) => input is Component component && component.transform.IsBelow(parent);
}
