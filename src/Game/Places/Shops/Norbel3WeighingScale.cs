using System.Globalization;

namespace Game;

/// <summary>Sinks under a good and shows its weight, which is a matter of its size.</summary>
public sealed class Norbel3WeighingScale : Component, IStandsInRoom
{
    const float Seconds = 0.1f;
    const int Digits = 3;

    /// <summary>The weight of one unit of width and height together.</summary>
    public float multiplier = 1;

    /// <summary>Where the pan is under a good, in the world.</summary>
    public float minMoveY;

    /// <summary>The pan.</summary>
    [Needed]
    public Socket socket_;
    public GuidReference weighTextGUID;

    [Needed]
    public Transform moveThis;

    /// <summary>Where the empty pan is, on the scale.</summary>
    public float startY;
    public RoomManager roomManager;

    TextRenderer weight;
    BoxCollider draggableCollider;

    void IStandsInRoom.FindPlaces() => minMoveY += transform.Place.Y;

    protected override void Started()
    {
        weight = weighTextGUID?.gameObject.OrNull()?.Get<TextRenderer>();
        if (weight != null)
            weight.sceneObject.dontSave = true;
        socket_.onReceivedHandlerBase += Received;
        socket_.onRemovedHandlerBase += Removed;
        roomManager = roomManager != null ? roomManager : ManagerRunner.Find<RoomManager>();
        roomManager.OrNull()?.OnRoomLoaded += RoomLoaded;
    }

    protected override void Destroyed()
    {
        if (socket_ != null)
        {
            socket_.onReceivedHandlerBase -= Received;
            socket_.onRemovedHandlerBase -= Removed;
        }
        roomManager.OrNull()?.OnRoomLoaded -= RoomLoaded;
    }

    void Received(SocketBase pan, SocketHandlerBase good) => Weigh(good);

    void Removed(SocketBase pan, SocketHandlerBase good) => Revert();

    void RoomLoaded(Room room)
    {
        if (socket_.Count == 0)
            Revert();
        else
            Weigh(socket_.ElementAt(0));
    }

    void Weigh(SocketHandlerBase good)
    {
        draggableCollider = good.Get<Draggable>()?.draggableCollider as BoxCollider;
        if (draggableCollider != null)
            Execute();
    }

    public void Execute()
    {
        moveThis.StopTweens();
        moveThis.MoveToWorldY(minMoveY, Seconds);
        if (weight == null)
            return;
        var size = draggableCollider.size;
        string text = (multiplier * (size.X + size.Y)).ToString("G7", CultureInfo.CurrentCulture);
        weight.text = text.Length > Digits ? text[..Digits] : text;
    }

    public void Revert()
    {
        moveThis.StopTweens();
        moveThis.MoveToY(startY, Seconds);
        if (weight != null)
            weight.text = "";
    }
}
