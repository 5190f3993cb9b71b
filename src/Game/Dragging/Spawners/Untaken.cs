namespace Game;

/// <summary>
/// Marks what a spawner has made until somebody takes it; if nobody does, it is gone after a while. Who carries it somewhere keeps it, and so does
/// who gets it into a hand, a basket or a trolley.
/// </summary>
public sealed class Untaken : Component
{
    /// <summary>Its spawner. An item that stays in the thing with the spawner hasn't been taken.</summary>
    [Needed]
    public Transform maker;

    /// <summary>Removes the item when its time is up.</summary>
    [Needed]
    public EventDelayer end;

    protected override void Created()
    {
        Get<Draggable>().onPointerDrag += Dragged;
        Get<SocketHandlerBase>().OrNull()?.onReceivedBySocket += Received;
    }

    protected override void Destroyed()
    {
        Get<Draggable>().OrNull()?.onPointerDrag -= Dragged;
        Get<SocketHandlerBase>().OrNull()?.onReceivedBySocket -= Received;
    }

    void Dragged(DragInputData drag)
    {
        if (Get<Draggable>().IsCarried)
            Take();
    }

    void Received(Socket socket)
    {
        if (socket.sceneObject.Above<Draggable>() is { } carrier && (maker == null || !maker.IsBelow(carrier.transform)))
            Take();
    }

    void Take()
    {
        sceneObject.dontSave = false;
        end.Destroy(); // a fire starts whatever delay it finds on a thing
        Destroy();
    }
}
