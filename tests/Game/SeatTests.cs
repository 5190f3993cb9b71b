/*
 * Drops a thing at a height above or below a socket and checks the seat that SocketPositionHandler
 * computes for each snap mode. The result is relative to the snap point: both stand at x 10, and
 * the expected x is 0.
 */
using static Game.ReceiveData.SnapAxisMode;

namespace Tests;

/// <summary>Where in a socket a thing goes. The thing is 1 wide and high around its pivot, with its foot at the bottom; the area is 4 wide and high around the snap point.</summary>
public class SeatTests
{
    /// <summary>
    /// Worked from the sizes above: the edges of the thing lie 0.5 from its pivot and those of the
    /// area 2 from the snap point. Kept inside, the pivot stays between -1.5 and 1.5, so 3 becomes
    /// 1.5 while -0.7 stays. When only the foot must be inside, it may go from -1.5 to 2.5.
    /// AlignToCollider runs from the top down, 1.5 - 3 * percent.
    /// </summary>
    [TestCase(None, 0, 3, 3)]
    [TestCase(PivotToSocket, 0, 3, 0)]
    [TestCase(BaseToSocket, 0, 3, 0.5f)]
    [TestCase(AlignToSocket, 0, 3, 0.5f)]
    [TestCase(AlignToSocket, 1, 3, -0.5f)]
    [TestCase(AlignToCollider, 0, 3, 1.5f)]
    [TestCase(AlignToCollider, 0.5f, 3, 0)]
    [TestCase(AlignToCollider, 1, 3, -1.5f)]
    [TestCase(InsideCollider, 0, 3, 1.5f)]
    [TestCase(InsideCollider, 0, -0.7f, -0.7f)]
    [TestCase(BaseInsideCollider, 0, 5, 2.5f)]
    [TestCase(BaseInsideCollider, 0, -5, -1.5f)]
    public void Goes_there(ReceiveData.SnapAxisMode mode, float percent, float droppedAt, float expected)
    {
        var thing = new SceneObject("Thing");
        thing.transform.Position = new(10, 20 + droppedAt, 0);
        // The foot is 0.1 high and centred 0.45 below the pivot, so its lower edge is at -0.5,
        // level with that of the thing.
        var draggable = thing.Add(
            new Draggable
            {
                draggableCollider = thing.Add(new BoxCollider { isTrigger = true }),
                supportCollider = thing.Add(new BoxCollider { size = new(0.1f), offset = new(0, -0.45f) }),
            }
        );
        var place = new SceneObject("Place");
        place.transform.Position = new(10, 20, 0);
        var area = place.Add(new BoxCollider { size = new(4) });

        var seat = SocketPositionHandler.CalculateDraggablePositionInSocket(
            draggable,
            new()
            {
                snapTransform = place.transform,
                snapAxisY = mode,
                percentY = percent,
                snapOffset = new(7, 100),
            },
            receivingCollider: area
        );
        Assert.That(seat.X, Is.EqualTo(0));
        // The offset of 100 is added in each mode but None, which keeps the dropped height. The 7
        // for x must not show, as no mode is set for that axis.
        Assert.That(seat.Y, Is.EqualTo(expected + (mode == None ? 0 : 100)).Within(0.001f));
    }
}
