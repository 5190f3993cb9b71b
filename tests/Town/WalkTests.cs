using Play;
using Town;

namespace Tests;

/// <summary>A child who can't read walks through the town.</summary>
public class WalkTests
{
    [Test]
    public void Every_room_is_reached_by_finger_from_the_main_menu_and_every_door_leads_where_the_way_back_is_seen()
    {
        using var room = TestRoom.Open(Town.MainMenu.Build);
        var manager = ManagerRunner.FindManagerRunner().GetManager<RoomManager>();
        var reached = new List<Room> { manager.CurrentRoom };
        for (int i = 0; i < reached.Count; i++)
        {
            var from = reached[i];
            room.Finger.GoTo(from);
            foreach (
                var door in from
                    .StaticHierarchy.Find()
                    .All<RoomNavigator>(inactive: true)
                    .Select(static door => Things.PathOf(door.sceneObject))
                    .ToArray()
            )
            {
                room.Finger.Tap(door);
                room.Run(0.3f);
                room.Finger.WaitForRoom();
                var here = manager.CurrentRoom;
                Assert.That(here, Is.Not.SameAs(from), door);
                if (here.FindWayTo(from) is { } back)
                    Assert.That(Camera.Main.Seen.Contains(back.transform.Place), $"{door}: the way back is out of sight");
                if (!reached.Contains(here))
                    reached.Add(here);
                room.Finger.GoTo(from);
            }
        }
        Assert.That(manager.Rooms.Except(reached), Is.Empty);
    }
}
