using System.Runtime.CompilerServices;
using static Game.ReceiveData;

namespace Game;

/// <summary>
/// The words for places that take things, hold them and give them back. Each takes what has one of its tags, and answers the socket, so that the author
/// can say more: how much it holds, what doesn't fit, how it sounds. Its touch area lies around it; things need only touch that.
/// </summary>
public static class Slots
{
    /// <summary>Where everything goes that is small enough for a hand.</summary>
    public static SocketTag[] ForSmallThings =>
    [
        SocketTagValues.CHARACTER_HAND_LEFT, SocketTagValues.CHARACTER_HAND_RIGHT, SocketTagValues.SHELF, SocketTagValues.CONTAINER_BAG,
        SocketTagValues.KITCHEN_PLATE, SocketTagValues.SANITARY_TRASHCAN,
    ];

    /// <summary>What a thing says about its places. In a bin it shrinks.</summary>
    internal static SocketHandlerTagData DataOf(SocketTag tag) => new()
    {
        tag = tag,
        effects = tag == SocketTagValues.SANITARY_TRASHCAN
            ? [new(new(0.4f), SocketHandlerReceiveEffectModule.Type.Scale), new(new(0.25f), SocketHandlerReceiveEffectModule.Type.ReceiveDuration)]
            : [],
    };

    /// <summary>One thing stands on that point.</summary>
    public static Socket Slot(this SceneObject on, string name, (float x, float y) at, SocketTag[] tags, (float x, float y) size = default,
        [CallerFilePath] string file = "", [CallerLineNumber] int line = 0)
        => Make(on, name, at, tags, size == default ? new(Handling.Fingertip) : new(size.x, size.y), default, new()
        {
            snapAxisX = SnapAxisMode.PivotToSocket,
            snapAxisY = SnapAxisMode.PivotToSocket,
        }, file, line);

    /// <summary>One thing hangs there by its top. Of several hooks in a row the one right above it takes it.</summary>
    public static Socket Hook(this SceneObject on, string name, (float x, float y) at, SocketTag[] tags, float width = 0.7f,
        [CallerFilePath] string file = "", [CallerLineNumber] int line = 0)
    {
        const float Above = 0.4f, Below = 1.8f;

        var hook = Make(on, name, at, tags, new(width, Above + Below), new(0, (Above - Below) / 2), new()
        {
            snapAxisX = SnapAxisMode.AlignToSocket,
            snapAxisY = SnapAxisMode.AlignToSocket,
            percentX = 0.5f,
            percentY = 1,
        }, file, line);
        hook.receivingRestrictions = SocketBase.ReceivingRestrictions.PivotIsInside;
        return hook;
    }

    /// <summary>
    /// A box, a basket, a bag: things stand on its ground, side by side where they were let go. It reaches half its width to either side of the place,
    /// and so far up.
    /// </summary>
    public static Socket Box(this SceneObject on, string name, (float x, float y) at, float width, float height, SocketTag[] tags = null,
        [CallerFilePath] string file = "", [CallerLineNumber] int line = 0)
    {
        var box = Make(on, name, at, tags ?? [SocketTagValues.CONTAINER_BAG], new(width, height), new(0, height / 2), new()
        {
            snapAxisX = SnapAxisMode.InsideCollider,
            snapAxisY = SnapAxisMode.PivotToSocket,
        }, file, line);
        box.maxAcceptedItems = -1;
        return box;
    }

    /// <summary>What goes in is gone, and comes home after a while.</summary>
    public static Socket Swallows(this Socket socket)
    {
        socket.sceneObject.Add(new SocketDestroyOnReceive());
        return socket;
    }

    static Socket Make(SceneObject on, string name, (float x, float y) at, SocketTag[] tags, Vector2 size, Vector2 middle, ReceiveData seat, string file, int line)
    {
        var slot = on.Child(name, at, file: file, line: line);
        slot.Layer = Layers.Zone;
        seat.snapTransform = slot.transform;
        return slot.Add(new Socket
        {
            zone = slot.Add(new Zone { zoneCollider = slot.Add(new BoxCollider { isTrigger = true, size = size, offset = middle }), sortingGroup = slot.Add(new SortingGroup()) }),
            tags = tags,
            maxAcceptedItems = 1,
            receiveData = seat,
        });
    }
}
