namespace Game;

/// <summary>What is put on top of it slides down, to any spot at its foot.</summary>
public sealed class Norbel11_Slide : Component
{
    /// <summary>Where things arrive: from least to most.</summary>
    public Vector2 xLocalLimits,
        yLocalLimits;
    public float slideDuration = 1.5f;

    Socket socket;
    readonly Dictionary<Draggable, Tween> itemTweens = [];

    protected override void Started()
    {
        socket = Get<Socket>();
        socket.onReceivedHandlerBase += Received;
        socket.onRemovedHandlerBase += Removed;
        while (socket.Count > 0)
        {
            var item = socket.ElementAt(0);
            item.transform.localPosition = Goal(item.Get<Draggable>());
            if (!item.DiscardFromCurrentSocket(drop: true))
                break;
        }
    }

    protected override void Destroyed()
    {
        if (socket != null)
        {
            socket.onReceivedHandlerBase -= Received;
            socket.onRemovedHandlerBase -= Removed;
        }
        foreach (var item in itemTweens.Keys)
            if (item != null)
                item.onPointerDown -= Caught;
    }

    /// <summary>Its lowest point arrives there.</summary>
    Vector3 Goal(Draggable item) => new(Between(xLocalLimits), Between(yLocalLimits) + item.transform.Place.Y - item.GetLowestPoint, 0);

    static float Between(Vector2 limits) => limits.X + World.Random.NextSingle() * (limits.Y - limits.X);

    void Received(SocketBase by, SocketHandlerBase handler)
    {
        var item = handler.Get<Draggable>();
        item.onPointerDown += Caught;
        itemTweens[item] = item.transform.MoveTo(Goal(item), slideDuration, Ease.InSine).Do(() => Arrived(item));
    }

    void Arrived(Draggable item)
    {
        Forget(item);
        item.Get<SocketHandlerBase>().DiscardFromCurrentSocket(drop: true);
    }

    /// <summary>A finger may have had hold of it before it began to slide.</summary>
    void Removed(SocketBase by, SocketHandlerBase handler) => Forget(handler.Get<Draggable>());

    void Caught(DownInputData finger) => Forget((Draggable)finger.target);

    void Forget(Draggable item)
    {
        item.onPointerDown -= Caught;
        if (itemTweens.Remove(item, out var slide))
            slide.Stop();
    }
}
