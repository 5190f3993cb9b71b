namespace Game;

/// <summary>Tells two items of one kind when both sit in sockets of the same draggable, and when one of them leaves.</summary>
public sealed class DraggablePairFinder : Component
{
    /// <summary>The sockets in which it looks for a partner.</summary>
    public SocketTag[] triggeringSocketTags = [];

    /// <summary>The sockets that the partner may be in.</summary>
    public SocketTag[] searchedSocketTags = [];
    public KeyTag identifierKeyTag;

    /// <summary>Raised with the partner's transform.</summary>
    public FrameworkEventTransform PairFound,
        PairLost;
    public event Action<Transform> OnPairFound,
        OnPairLost;

    [NotStored]
    public DraggablePairFinder foundPair;
    DraggableSocketHandler draggableSocketHandler;

    protected override void Created()
    {
        draggableSocketHandler = Get<DraggableSocketHandler>();
        if (draggableSocketHandler == null)
            throw new InvalidOperationException(
                $"DraggablePairFinder needs to be put next to a DraggableSocketHandler to function on {sceneObject.name}!"
            );
        draggableSocketHandler.onReceivedBySocket += FindPair;
        draggableSocketHandler.onRemovedFromSocket += LosePair;
    }

    protected override void Destroyed()
    {
        if (draggableSocketHandler == null)
            return;
        draggableSocketHandler.onReceivedBySocket -= FindPair;
        draggableSocketHandler.onRemovedFromSocket -= LosePair;
    }

    void FindPair(Socket own)
    {
        if (!own.HasTag(triggeringSocketTags) || own.sceneObject.Above<Draggable>() is not { } holder)
            return;
        foreach (var socket in holder.sceneObject.AllBelow<Socket>())
        {
            if (!socket.HasTag(searchedSocketTags) || socket.HasElement(draggableSocketHandler))
                continue;
            var partner = socket
                .sceneObject.AllBelow<DraggablePairFinder>()
                .FirstOrDefault(other => other != this && other.identifierKeyTag == identifierKeyTag);
            if (partner == null)
                continue;
            OtherPairFoundUs(partner);
            partner.OtherPairFoundUs(this);
        }
    }

    void LosePair(Socket own)
    {
        if (!own.HasTag(triggeringSocketTags) || foundPair == null)
            return;
        DispatchLost();
        foundPair.OtherPairLostUs();
        foundPair = null;
    }

    public void OtherPairFoundUs(DraggablePairFinder other)
    {
        foundPair = other;
        PairFound.Invoke(other.transform);
        OnPairFound.Raise(other.transform);
    }

    public void OtherPairLostUs()
    {
        DispatchLost();
        foundPair = null;
    }

    void DispatchLost()
    {
        var partner = foundPair.OrNull()?.transform;
        PairLost.Invoke(partner);
        OnPairLost.Raise(partner);
    }
}
