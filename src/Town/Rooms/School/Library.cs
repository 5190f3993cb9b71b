namespace Town;

/// <summary>Left to right: the lending desk and its animals, the story corner, the reading chair and two boards to play on.</summary>
public sealed class Library : IRoom
{
    const float Wall = 1.26f;

    public static void Build(RoomPlan room)
    {
        room.Width = 40.98f;
        room.Backdrop(Art.School.LibraryBack);
        room.Lights((4.5f, 3.4f), 10.4f, 27);
        Lending(room);
        StoryCorner(room);
        ReadingAndPlaying(room);
    }

    static void Lending(RoomPlan room)
    {
        room.Put(SchoolDoors.FromLibrary, (2.3f, 1.48f)).To<SchoolHall>();
        room.Put(LibraryThings.ColourPoster, (6.6f, 5.62f));
        room.Put(LibraryThings.LendingDesk, (6.6f, Wall)).Holds(LibraryThings.ClosedBook, -1.7f);
        room.Put(LibraryThings.TicketWorm, (10, Wall));
        room.Put(LibraryThings.Copier, (12.3f, Wall)).socket.Holds(LibraryThings.DinosaurSheet);
        room.Put(LibraryThings.CatSheet, (7.4f, 0.2f));
        room.Put(LibraryThings.Crayon, (8.6f, 0.3f));
        room.Put(ClassroomThings.Magnifier, (11, 0.4f));
    }

    static void StoryCorner(RoomPlan room)
    {
        var shelf = room.Put(LibraryThings.Bookcase, (15.5f, Wall));
        shelf.Holds(Plants.Basil, -0.8f);
        shelf.Holds(Toys.Teddy, 0.4f);
        room.Put(LibraryThings.StoryCorner, (21.4f, Wall))
            .gameobjects[0]
            .Below<Socket>()
            .Holds(People.Amina)
            .socketData.outfit.Holds(LibraryThings.GreenStory);
        room.Put(LibraryThings.SkyBeanbag, (18.9f, 0.5f));
        room.Put(LibraryThings.SunBeanbag, (23.9f, 0.5f));
        room.Put(LibraryThings.BlueStory, (16.4f, 0.4f));
        room.Put(LibraryThings.OrangeStory, (26.4f, 0.3f));
    }

    static void ReadingAndPlaying(RoomPlan room)
    {
        room.Put(LibraryThings.ReadingChair, (29.6f, Wall));
        room.Put(Lamps.FloorLamp, (31.4f, Wall));
        room.Put(LibraryThings.FreeBoard, (34, 4));
        room.Put(LibraryThings.PopShelf, (34, Wall));
        room.Put(LibraryThings.OwlBoard, (38.6f, Wall));
        room.Put(LibraryThings.YellowBook, (28.4f, 0.4f));
        room.Put(LibraryThings.PurpleBook, (33, 0.3f));
        room.Put(LibraryThings.PinkBook, (30.8f, 0.3f));
    }
}
