/*
 * Offers a dropped thing to the sockets below it, one after another in the chosen order, until one
 * takes it. The drop event of Zone isn't raised, so the distributor alone decides where the thing
 * goes.
 */
namespace Game;

/// <summary>Hands what is dropped on it to one of the sockets below it.</summary>
public sealed class ZoneSocketDistributor : Zone
{
    public enum DistributeSettings
    {
        Closest = 0,
        FirstFree = 1,
        Random = 2,
    }

    public DistributeSettings distributeSettings;

    /// <summary>In the order in which they hang there.</summary>
    [NotStored]
    public Socket[] sockets = [];

    /// <summary>
    /// Looked up once, with inactive sockets, so one that is switched on later is already known.
    /// </summary>
    protected override void Started() => sockets = [.. sceneObject.AllBelow<Socket>(inactive: true)];

    public override void OnDraggableDrop(ZoneEventData zoneEventData, DraggableEventData draggableEventData)
    {
        if (
            !enabled
            || draggableEventData.draggable.IsRespawning
            || draggableEventData.draggable.Get<DraggableSocketHandler>() is not { } handler
        )
            return;
        // Taken out first, so that the place it leaves can be offered again.
        if (handler.InSocket && sockets.Contains(handler.CurrentSocket))
            handler.CurrentSocket.TryToRemove(handler, drop: false);

        bool isByChance = distributeSettings == DistributeSettings.Random;
        // Each socket's key is worked out once. FirstFree gives 0 to all of them, and the stable
        // sort then keeps the order in which they hang.
        Socket[] order =
        [
            .. sockets.OrderBy(socket =>
                distributeSettings switch
                {
                    DistributeSettings.Closest => Vector3.Distance(socket.transform.Position, handler.transform.Position),
                    DistributeSettings.Random => Random.Shared.NextSingle(),
                    _ => 0,
                }
            ),
        ];
        // By chance, TryToReceive alone decides; otherwise CanReceive is asked before it.
        foreach (var socket in order)
            if (
                !handler.LeansElsewhere(socket)
                && (isByChance || socket.CanReceive(handler, zoneEventData, draggableEventData))
                && socket.TryToReceive(handler, zoneEventData, draggableEventData)
            )
                return;
    }
}
