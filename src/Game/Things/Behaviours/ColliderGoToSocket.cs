using System.Collections;

namespace Game;

/// <summary>Offers whatever bumps into it to a socket: a ball on the backboard goes into the net. What that refuses falls down.</summary>
public sealed class ColliderGoToSocket : Component
{
    [Needed]
    public Socket socketToGoTo;
    public float moveDownByThisAmount = 0.2f;

    /// <summary>Seconds.</summary>
    public float waitAmountBeforeLettingItemGo = 0.1f;

    protected override void ContactBegan(Contact contact)
    {
        if (contact.Other.Get<SocketHandlerBase>() is { } handler)
            StartRoutine(GoToSocket(handler, contact.Own));
    }

    IEnumerator GoToSocket(SocketHandlerBase handler, Collider board)
    {
        var item = handler.Get<Draggable>();
        var zone = ZoneEventData.CreateZoneEventData(socketToGoTo.zone);
        var by = DraggableEventData.CreateDraggableEventData(item);
        yield return Wait.Seconds(waitAmountBeforeLettingItemGo);
        if (handler == null || socketToGoTo.TryToReceive(handler, zone, by))
            yield break;

        yield return Next.EndOfFrame;
        if (item == null)
            yield break;
        item.transform.Place = item.transform.ToWorld(new(0, -moveDownByThisAmount));
        yield return Next.EndOfFrame;
        if (item != null)
            item.BeginFall([board]);
    }
}
