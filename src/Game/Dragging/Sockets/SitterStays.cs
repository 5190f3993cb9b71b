namespace Game;

/// <summary>Nobody is pushed out of the socket beside it by a thing, only by the next one who comes.</summary>
public sealed class SitterStays : Component
{
    Socket socket;

    protected override void Created()
    {
        socket = Get<Socket>();
        socket.shouldReceiveSocketHandler += MayCome;
    }

    protected override void Destroyed() => socket.shouldReceiveSocketHandler -= MayCome;

    bool MayCome(SocketHandlerBase item, ZoneEventData zone, DraggableEventData by) =>
        IsSomebody(item) || socket.Count == 0 || !IsSomebody(socket.ElementAt(0));

    static bool IsSomebody(SocketHandlerBase item) => item.sceneObject.Has<CharacterBase>() || item.sceneObject.Has<PetBase>();
}
