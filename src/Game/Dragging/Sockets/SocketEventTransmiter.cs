/*
 * Passes the four hover events of the draggable handler above this object on to the draggable
 * handlers held in the socket beside it. Started finds both and subscribes; each callback then
 * walks the socket and hands over the same arguments, so the passengers are told of the socket the
 * carrier hovers over, not the one they sit in.
 */
namespace Game;

/// <summary>Lets the items in a carrier's socket hover over whatever the carrier hovers over: food on a fork is bitten at a mouth.</summary>
public sealed class SocketEventTransmiter : Component
{
    DraggableSocketHandler _draggableHandler;
    Socket _targetSocket;

    protected override void Started()
    {
        var handler = sceneObject.Above<DraggableSocketHandler>();
        _targetSocket = Get<Socket>();
        if (handler == null || _targetSocket == null)
        {
            Debug.LogError($"{this}{(handler == null ? " Requires a DraggableSocketHandler!" : " Requires a Socket!")}", this);
            return;
        }
        // Assigned only once both parts are found, so Destroyed can take null to mean that nothing
        // was subscribed.
        _draggableHandler = handler;
        handler.onOverSocketEnter += Enter;
        handler.onOverSocketExit += Exit;
        handler.onOverSocketDrag += Drag;
        handler.onOverSocketStay += Stay;
    }

    protected override void Destroyed()
    {
        if (_draggableHandler == null)
            return;
        _draggableHandler.onOverSocketEnter -= Enter;
        _draggableHandler.onOverSocketExit -= Exit;
        _draggableHandler.onOverSocketDrag -= Drag;
        _draggableHandler.onOverSocketStay -= Stay;
    }

    /// <summary>
    /// Zero while disabled, which stops the relaying without unsubscribing. The loops read it anew
    /// on each pass, so the bound follows a passenger that leaves during its call.
    /// </summary>
    int Passengers => enabled ? _targetSocket.Count : 0;

    DraggableSocketHandler Passenger(int index) => _targetSocket.ElementAt(index) as DraggableSocketHandler;

    void Enter(SocketBase socket, ZoneEventData zone, DraggableEventData by)
    {
        for (int i = 0; i < Passengers; i++)
            Passenger(i)?.OnOverSocketEnter(socket, zone, by);
    }

    void Exit(SocketBase socket, ZoneEventData zone, DraggableEventData by)
    {
        for (int i = 0; i < Passengers; i++)
            Passenger(i)?.OnOverSocketExit(socket, zone, by);
    }

    void Drag(SocketBase socket, ZoneEventData zone, DraggableEventData by)
    {
        for (int i = 0; i < Passengers; i++)
            Passenger(i)?.OnOverSocketDrag(socket, zone, by);
    }

    void Stay(SocketBase socket, ZoneEventData zone, DraggableEventData by)
    {
        for (int i = 0; i < Passengers; i++)
            Passenger(i)?.OnOverSocketStay(socket, zone, by);
    }
}
