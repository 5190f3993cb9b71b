namespace Game;

/// <summary>Lets a garment that is taken off fall beside its wearer, where there is room: shirt and trousers would otherwise hide each other.</summary>
public sealed class TossedAside : Component
{
    protected override void Created() => Get<DraggableSocketHandler>().onRemovedFromSocket += Removed;

    void Removed(Socket socket)
    {
        var garment = Get<Draggable>();
        bool isDropped = transform.parent == null && !garment.IsInHand;
        if (isDropped && socket.HasTag(SocketTagValues.CHARACTER_OUTFIT))
            transform.Place += new Vector2(Elbowroom.Aside(garment, transform.Place), 0);
    }
}
