namespace Town;

/// <summary>Left to right: blackboard and desks, the corner round which the view turns, the shelves along the second wall.</summary>
public sealed class Classroom : IRoom
{
    const float Wall = 1.26f;

    public static void Build(RoomPlan room)
    {
        room.Width = 40.98f;
        room.CameraStart = 0;
        room.Picture(Art.School.ClassroomBack, (0, 0));
        room.Picture(Art.School.ClassroomSideBack, (27.32f, 0));
        Corner(room);
        room.Lights(Lamps.TubeLamp, (3.45f, 3.5f), 6.8f, 13, 28, 34.2f);
        Lessons(room);
        SecondWall(room);
    }

    /// <summary>Nothing to touch stands near it: the view never rests there.</summary>
    static void Corner(RoomPlan room)
    {
        const float Edge = 20.49f,
            HalfWidth = 6.83f,
            LeftTrigger = 17,
            RightTrigger = 23.98f,
            FarBelow = -50;

        var middle = room.root.Child("Middle", (Edge, 0));
        middle.Picture(Art.School.ClassroomCornerBack, (-HalfWidth, 0));
        var model = room.root.Child("Corner model", (Edge, FarBelow));
        model.Add(
            new CornerModel
            {
                edge = Edge,
                wallWidth = 20.48f,
                wallHeight = room.Height,
            }
        );
        model.SetActive(false);
        room.root.Child("Corner")
            .Add(
                new CameraCornerDrag
                {
                    cornerCamera = room.root.Child("Corner camera", (Edge, FarBelow)).Add(new Camera { enabled = false }),
                    leftTriggerPosition = middle.Child("Left trigger", (LeftTrigger - Edge, 0)),
                    rightTriggerPosition = middle.Child("Right trigger", (RightTrigger - Edge, 0)),
                    cornerTransform = model.transform,
                }
            );

        room.Put(Gadgets.WallClock, (15.4f, 5.6f));
        room.Picture(Art.Room.PictureFlower, (18.7f, 4.6f));
        var desk = room.Put(ClassroomThings.TeachersDesk, (15.6f, Wall));
        desk.Holds(Food.GreenApple, -1);
        desk.Holds(Props.Books, -0.2f);
        desk.Holds(Plants.Basil, 0.8f);
        room.Shadow(0.9f, (Edge, Wall));
        room.Picture(Art.Room.Plant, (Edge, Wall));
    }

    static void Lessons(RoomPlan room)
    {
        room.Put(SchoolDoors.ToSchoolHall, (1.9f, 1.48f)).To<SchoolHall>();
        room.Put(ClassroomThings.Loudspeaker, (4, 5.9f));
        room.Put(Boards.SchoolBoard, (8.5f, 3.12f));
        room.Put(ClassroomThings.NetBin, (12.3f, Wall)); // further right, things held over it would slide the room
        var back = room.FloorBack + 0.02f; // no toy is lost behind the desks
        room.Put(ClassroomThings.Desk, (6.7f, back)).Holds(Food.Apple, -0.5f);
        room.Put(ClassroomThings.Desk, (9.7f, back)).Holds(ClassroomThings.DeskSnail, 0.5f);
        room.Put(Wheelchairs.Wheelchair, (4.2f, 0.9f)).Holds(People.Ravi);
        room.Put(Toys.PaperBall, (11.9f, 0.3f));
        room.Put(Toys.PaperBall, (13, 0.4f));
    }

    static void SecondWall(RoomPlan room)
    {
        room.Put(Windows.Plain, (25.8f, 3.52f));
        room.Put(Gadgets.Calendar, (28.9f, 5.3f));
        room.Put(ClassroomThings.WallMap, (33.4f, 5.3f));
        room.Put(Windows.Plain, (38.6f, 3.52f));

        var puzzles = room.Put(ClassroomThings.LowShelf, (25.8f, Wall)).boards;
        puzzles[0].Holds(Toys.PuzzlePiece, -1.1f);
        puzzles[0].Holds(Props.Books, 0);
        puzzles[0].Holds(Toys.Joystick, 1.1f);
        puzzles[1].Holds(Toys.Abacus, -0.8f);
        puzzles[1].Holds(SchoolHallThings.Microscope, 0.6f);
        var toys = room.Put(ClassroomThings.AquariumShelf, (31.6f, Wall)).boards;
        toys[0].Holds(Toys.Teddy, -1.1f);
        toys[0].Holds(ClassroomThings.PaintBox, 0);
        toys[0].Holds(Props.Package, 1.1f);
        var finds = room.Put(ClassroomThings.LowShelf, (35.4f, Wall)).boards;
        finds[0].Holds(ClassroomThings.Baseball, -1.1f);
        finds[0].Holds(ClassroomThings.Shell, 0);
        finds[0].Holds(Toys.Dinosaur, 1.1f);
        finds[1].Holds(Plants.Sunflower, -1.2f);
        finds[1].Holds(Plants.Chives, -0.1f);
        finds[1].Holds(ClassroomThings.Cactus, 1);
        room.Put(ClassroomThings.GlobeOnStand, (39.3f, Wall));

        room.Put(ClassroomThings.PaperPlane, (30.2f, 3.86f));
        room.Put(Toys.LadyBeetle, (33.2f, 0.4f));
        room.Put(ClassroomThings.Magnifier, (37.4f, 0.3f));
    }
}
