namespace Game;

/// <summary>
/// Keeps what is let go at a mouth from falling down: food stays there until it is eaten up; a glass, a fork or a second apple goes into a free hand.
/// </summary>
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

    /// <summary>What can be eaten or drunk only hovers over mouths, so that it can be held there: its first try always fails.</summary>
    void Take(SocketBase socket, SocketHandlerBase item)
    {
        if (
            item == null
            || item.InSocket
            || !item.OnlyHoverAndDontReceive(mouth)
            || item is DraggableSocketHandler held && held.IsMeantForOther(mouth)
        )
            return;
        if (item.Get<FoodItem>() is { enabled: true } && mouth.CanReceive(item)) // a try that is refused would end up here again
            mouth.TryToReceive(item, receivingSetting: ReceivingSetting.IgnoreHoverOnly);
        if (!item.InSocket && sceneObject.Above<CharacterBase>() is { } who && !who.isLying) // their hands are under the blanket
            _ = IsTakenBy(who.socketData.handRight, item) || IsTakenBy(who.socketData.handLeft, item);
    }

    static bool IsTakenBy(Socket hand, SocketHandlerBase item) => hand.Count == 0 && hand.TryToReceive(item);

    /// <summary>All that stands on it too, like scoops on a cone.</summary>
    void Eat(SocketBase socket, SocketHandlerBase food)
    {
        foreach (var part in food.sceneObject.AllBelow<FoodItem>())
            part.Consume();
    }

    void Stop(SocketBase socket, SocketHandlerBase food)
    {
        foreach (var part in food.sceneObject.AllBelow<FoodItem>())
            part.Leave(socket);
    }
}
