/*
 * Lays out the bubble room from left to right in three stretches, one method for each: Book up to
 * about 14, Puzzle from 16 to 27 and Music from 29 on. Build sets the size and backdrop first and
 * then calls them.
 */
namespace Town;

/// <summary>Behind the bubbles of the reef, left to right: the big book, the puzzle with its keys, the organ and the teleporter.</summary>
[RoomKind(Asset = typeof(OndrelBubbleSpecialRoom))]
[InApp(Apps.Lagoon, Apps.Sky)]
public sealed class BubbleRoom : IRoom
{
    public static void Build(RoomPlan room)
    {
        // Three windows of 13.66 side by side.
        room.Width = 40.98f;
        room.CameraStart = 0;
        room.Backdrop(Art.Reef.BubbleBack);
        Book(room);
        Puzzle(room);
        Music(room);
    }

    static void Book(RoomPlan room)
    {
        room.Put(BubbleRoomThings.BubbleToReef, (2.2f, 1.16f)).To<Reef>();
        room.Put(BubbleRoomThings.WhaleWindow, (6.9f, 5.9f));
        // The open book is put down hidden, and Shows ties it to the small one, so both have to be
        // made here together.
        room.Put(BubbleRoomThings.Book, (6.9f, 1.26f)).Shows(room.Put(BubbleRoomThings.OpenBook, (6.9f, 3.8f)));
        var shelf = room.Put(BubbleRoomThings.PearlShelf, (11.3f, 4.9f));
        // The shelf's surface is 2.8 wide, from -1.4 to 1.4 around its middle, so these three
        // places lie on it.
        shelf.Holds(BubbleRoomThings.CrystalBall, -0.9f);
        shelf.Holds(BubbleRoomThings.Bell, 0);
        shelf.Holds(ReefThings.Oyster, 0.9f);
        room.Put(ReefThings.ShellSofa, (11.3f, 1.26f)).Seat(2).Holds(ReefPeople.Bookworm);

        room.Put(Puzzles.OndrelKey, (4.3f, 0.4f));
        room.Put(Dishes.Teapot, (8.9f, 0.36f));
        room.Put(Finds.Snail, (5.5f, 0.3f));
        room.Hide(SeaKeys.SofaKey, (13.4f, 0.4f));
    }

    /// <summary>
    /// Only one of the three puzzle keys lies beside the board. The others are put down in Book and
    /// Music.
    /// </summary>
    static void Puzzle(RoomPlan room)
    {
        room.Put(Puzzles.Board, (20.5f, 2.86f));
        room.Put(Puzzles.SkyladKey, (22.9f, 0.4f));
        room.Put(ReefPeople.Mergirl, (24.2f, 0.3f));
        room.Put(BubbleRoomThings.Blowfish, (16.6f, 0.4f));
        room.Put(BubbleRoomThings.Jellyfish, (26.4f, 0.3f));
    }

    static void Music(RoomPlan room)
    {
        room.Put(BubbleRoomThings.SquidWindow, (29.6f, 5.2f));
        room.Put(ReefThings.JellyLamp, (33.1f, 7.68f));
        room.Put(BubbleRoomThings.Organ, (33.1f, 1.26f));
        room.Put(ReefPeople.Musician, (29.7f, 0.5f));
        room.Put(Puzzles.RosehallKey, (34, 0.3f));
        room.Put(BubbleRoomThings.Maracas, (35.8f, 0.4f));
        room.Put(BubbleRoomThings.Drum, (32, 0.36f));
        room.Hide(SeaKeys.OrganKey, (36.4f, 0.4f));
    }
}
