using Play;

namespace Tests;

/// <summary>Rooms are as the child left them, whatever happens in between.</summary>
public class SavedRoomTests
{
    static class Attic
    {
        public static Draggable Bear(SceneObject it) => it.Draggable(Town.Icons.TeddyBear, 0.8f);
        public static Draggable Brick(SceneObject it) => it.Draggable(Town.Icons.Brick, 0.6f);

        /// <summary>Brings a brick along.</summary>
        public static Draggable Tray(SceneObject it)
        {
            var tray = it.Draggable(Town.Art.Cafe.PizzaTray);
            it.Surface((0, 0.1f), width: 1.5f).Holds(Brick);
            return tray;
        }

        public static PlacementCollider Shelf(SceneObject it) => it.Surface((0, 0), width: 3);

        static void Furnish(RoomPlan room)
        {
            room.Width = 20;
            room.CameraStart = 0;
            room.Put(Shelf, at: (4, 4)).Holds(Bear);
            room.Put(Tray, at: (8, 0.6f));
            for (int i = 0; i < 12; i++)
                room.Put(Brick, at: (10 + i * 0.7f, 0.6f));
        }

        public static void PlayRoom(RoomPlan room) => Furnish(room);
    }

    /// <summary>Everything that can be carried, where it stands and on what.</summary>
    static string[] Census()
        => [.. from thing in Things.All
               where thing.Has<SaveableObject>()
               let place = thing.transform.Place
               let holder = thing.transform.parent is { } parent ? Things.PathOf(parent.sceneObject) : "nothing"
               let line = $"{Things.NameOf(thing)} {place.X:0.00} {place.Y:0.00} on {holder}"
               orderby line
               select line];

    [Test]
    public void Everything_stands_where_it_was_left_and_once()
    {
        using var room = TestRoom.Open(Attic.PlayRoom);
        Assert.That(Census(), Has.Length.EqualTo(15));
        for (int i = 1; i <= 12; i++)
            room.Finger.Drag(i == 1 ? "Brick" : $"Brick {i}", to: i % 3 == 0 ? "Shelf" : "Tray");
        room.Finger.Drag(Things.Find("Bear"), new Vector2(15, 5));
        room.Run(3);

        var left = Census();
        room.LeaveAndReturn();
        Assert.That(Census(), Is.EqualTo(left));
        room.Restart();
        Assert.That(Census(), Is.EqualTo(left));
    }
}
