namespace Game;

/// <summary>Takes the key out of a lock when it is told to. The key comes home after a while.</summary>
public sealed class Nb10_SafeKeyLockSafetyMeasure : Component
{
    /// <summary>What is no key of this kind stays in the lock.</summary>
    [Needed]
    public KeyTag keyTag;

    [Needed]
    public Socket socket;

    [NotStored]
    public SocketHandlerBase keyObject;

    protected override void Started()
    {
        socket.onReceivedHandlerBase += KeyCame;
        socket.onRemovedHandlerBase += KeyLeft;
    }

    protected override void Destroyed()
    {
        if (socket == null)
            return;
        socket.onReceivedHandlerBase -= KeyCame;
        socket.onRemovedHandlerBase -= KeyLeft;
    }

    bool IsKey(SocketHandlerBase item) => item.Get<DataHolderKeyTag>()?.GetValue() is { } kind && kind == keyTag;

    void KeyCame(SocketBase place, SocketHandlerBase item)
    {
        if (IsKey(item))
            keyObject = item;
    }

    void KeyLeft(SocketBase place, SocketHandlerBase item)
    {
        if (IsKey(item))
            keyObject = null;
    }

    public void DestroyKeyObject()
    {
        if (keyObject != null)
            keyObject.Get<Draggable>().DestroyMe(forever: false, scaleDown: true, deactivate: true);
    }
}
