/*
 * Walks through the rooms breadth first, beginning at the main menu, and moves only by taps of the
 * finger. The list of reached rooms is both the queue and the result: each room in it has its
 * doors, lift floors and gondolas tried in turn, and new rooms are added at the end. After each
 * try the finger goes back to the room under test, if need be through another app. At the end no
 * room of any app may be missing from the list.
 */
using Play;
using Town;

namespace Tests;

/// <summary>Doors, lifts and gondolas lead a finger to every room and back.</summary>
public class WalkTests
{
    /// <summary>
    /// Looked up anew at each call, so it changes after a tap; keep it in a local to compare rooms.
    /// </summary>
    static Room Here => ManagerRunner.Find<RoomManager>().CurrentRoom;

    /// <summary>Those that are open from the start.</summary>
    static string[] DoorsOf(Room room) =>
        [
            .. from hierarchy in new[] { room.StaticHierarchy.Find(), room.SaveScene }
            from part in hierarchy.All<Component>()
            where part is RoomNavigator || part is WorldBuilding building && building.Room != null
            where part.Get<Clickable>() is not { clickableCollider.enabled: false }
            select Things.PathOf(part.sceneObject),
        ];

    /// <summary>A lift is part of what is saved.</summary>
    static string[] FloorsFrom(Room room) =>
        [
            .. from lift in room.SaveScene.All<Elevator>()
            from floor in lift.floorButtons
            where floor.roomName != room.name
            select Things.PathOf(floor.clickable.sceneObject),
        ];

    /// <summary>
    /// The path ends in the child Roof, since that is what the finger taps.
    /// </summary>
    static string[] GondolasFrom(Room room) =>
        [
            .. from hierarchy in new[] { room.StaticHierarchy.Find(), room.SaveScene }
            from lift in hierarchy.All<GondolaLift>()
            select Things.PathOf(lift.sceneObject) + "/Roof",
        ];

    [Test]
    public void Every_room_is_reached_by_finger_from_the_main_menu_and_every_door_leads_where_the_way_back_is_seen()
    {
        using var room = TestRoom.Open(Town.MainMenu.Build);
        var reached = new List<Room> { Here };
        // Count is read again in each round because the body adds rooms; a foreach over the list
        // would throw.
        for (int i = 0; i < reached.Count; i++)
        {
            var from = reached[i];
            room.Finger.GoTo(from);
            int game = Apps.Running; // some rooms are in two
            // Paths are collected before the first tap, so leaving the room can't disturb the
            // loop.
            string[] floors = FloorsFrom(from),
                gondolas = GondolasFrom(from);
            foreach (var door in DoorsOf(from).Concat(floors).Concat(gondolas))
            {
                bool isLift = floors.Contains(door);
                if (isLift)
                    room.Run(4); // the cabin comes
                room.Finger.Tap(door);
                room.Run(
                    isLift ? 4
                    : gondolas.Contains(door) ? 8
                    : 1.2f
                );
                room.Finger.WaitForRoom();
                if (Here.RoomType == Room.RoomTypes.MainMenu && from != Here) // that of another app
                {
                    // The menu counts as reached too, so its own doors get their round later.
                    if (!reached.Contains(Here))
                        reached.Add(Here);
                    room.Finger.Tap("Play");
                    room.Run(0.3f);
                    room.Finger.WaitForRoom();
                }
                // Read only now, since behind another app's menu the tap on Play has changed the
                // room again.
                var here = Here;
                if (here.RoomType == Room.RoomTypes.WorldMap)
                    room.Run(10); // its buildings light up
                Assert.That(here, Is.Not.SameAs(from), door);
                bool isSkylad = door.Contains("Skylad"); // begins at the other end of the room that it shares with the reef
                // Where no way back is found, nothing is checked.
                if (!isSkylad && here.FindWayTo(from) is { } back)
                    Assert.That(Camera.Main.Seen.Contains(back.transform.Place), $"{door}: the way back is out of sight");
                if (!reached.Contains(here))
                    reached.Add(here);
                // The app must be changed back first, as the next door belongs to a room reached
                // in this one.
                if (Apps.Running != game)
                    room.Finger.OpenApp(Apps.IdentifierOf(game));
                room.Finger.GoTo(from);
            }
        }
        Assert.That(Apps.AllRooms.Except(reached), Is.Empty);
    }
}
