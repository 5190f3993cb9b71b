namespace Game;

/// <summary>On a mouth: food that is let go there stays until it is eaten up. Food on forks and plates is only bitten while they are held.</summary>
public sealed class Appetite : Component
{
    Socket mouth;

    protected override void Created()
    {
        mouth = Get<Socket>();
        mouth.onAfterRecevingTry += Take;
        mouth.onReceivedHandlerBase += Eat;
        mouth.onRemovedHandlerBase += Stop;
    }

    /// <summary>Food only hovers over mouths, so that it can be bitten in the hand: its first try always fails.</summary>
    void Take(SocketBase socket, SocketHandlerBase food)
    {
        if (food == null || food.InSocket || !food.sceneObject.Has<FoodItem>())
            return;
        if (food.HasTag(mouth.tags) is not { hoverOnly: true } entry)
            return;
        entry.hoverOnly = false;
        mouth.TryToReceive(food);
        entry.hoverOnly = true;
    }

    /// <summary>All that stands on it too, like scoops on a cone.</summary>
    void Eat(SocketBase socket, SocketHandlerBase food)
    {
        foreach (var part in food.sceneObject.AllBelow<FoodItem>())
            part.Consume();
    }

    void Stop(SocketBase socket, SocketHandlerBase food) =>
        food.OnOverSocketExit(
            socket,
            ZoneEventData.CreateZoneEventData(mouth.zone),
            DraggableEventData.CreateDraggableEventData(food.Get<Draggable>())
        );
}
