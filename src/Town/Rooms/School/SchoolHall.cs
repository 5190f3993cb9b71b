namespace Town;

/// <summary>Left to right: lockers and trophies, the stage, the corridor to the classrooms, the band.</summary>
public sealed class SchoolHall : IRoom
{
    const float Wall = 1.26f;

    /// <summary>Where the stage stands.</summary>
    internal const float StageMiddle = 20.2f,
        StageFoot = 1.2f;

    public static void Build(RoomPlan room)
    {
        room.Width = 54.64f;
        room.CameraStart = 0;
        room.Backdrop(Art.School.HallBack);
        room.Lights((4.95f, 3.4f), 7.3f, 36.7f);
        Lockers(room);
        Stage(room);
        Corridor(room);
        Band(room);
    }

    static void Lockers(RoomPlan room)
    {
        room.Put(SchoolDoors.Portal, (2.5f, 1.48f)).To<Street>();
        var lockers = room.Put(SchoolHallThings.Lockers, (7.3f, Wall)).boards;
        lockers[0].Holds(Toys.SoccerBall);
        lockers[1].Holds(Props.Books);
        lockers[5].Holds(Food.Sandwich);
        lockers[8].Holds(Props.Globe, -1);
        lockers[8].Holds(Finds.Backpack, 0.8f);

        room.Put(SchoolHallThings.Bell, (12, 7.68f));
        var trophies = room.Put(SchoolHallThings.TrophyCase, (12, Wall)).boards;
        trophies[0].Holds(Finds.Snail, -0.6f); // the winner of the slow race
        trophies[0].Holds(SchoolHallThings.ChessPawn, 0.2f);
        trophies[0].Holds(SchoolHallThings.Microscope, 0.84f);
        trophies[1].Holds(Toys.Violin, -0.7f);
        trophies[1].Holds(SchoolHallThings.Rosette, 0.1f);
        trophies[1].Holds(GarageThings.Trophy, 0.8f);
        trophies[2].Holds(GarageThings.Trophy, -0.7f);
        trophies[2].Holds(SchoolHallThings.GoldMedal, 0);
        trophies[2].Holds(SchoolHallThings.SportsMedal, 0.7f);
        trophies[3].Holds(Finds.Duck, -0.6f);

        room.Put(Toys.KickScooter, (5.4f, 0.34f));
        room.Put(Toys.Trumpet, (7.4f, 0.4f));
    }

    static void Stage(RoomPlan room)
    {
        room.Picture(Art.School.StageInside, (StageMiddle, StageFoot));
        room.Put(Town.Stage.Walls, (StageMiddle, StageFoot));
        room.Put(Town.Stage.Theatre, (StageMiddle, StageFoot));
        room.Picture(Art.School.StageSteps, (StageMiddle, 1.1f));
        room.Put(SchoolHallThings.BalletShoes, (14.6f, 0.36f));
        room.Put(People.Striker, (17.2f, 0.4f));
        room.Put(People.Goalkeeper, (24, 0.5f));
    }

    static void Corridor(RoomPlan room)
    {
        room.Put(SchoolDoors.ToClassroom, (29.2f, 1.48f)).To<Classroom>();
        room.Put(SchoolHallThings.NoticeBoard, (33.2f, 5.1f));
        room.Put(SchoolHallThings.PencilBench, (33.5f, Wall)).Holds(Food.Sandwich, 1);
        room.Put(SchoolHallThings.Fountain, (36.9f, Wall));
        room.Put(SchoolDoors.ToScienceRoom, (39.1f, 1.48f)).To<ScienceRoom>();
        room.Put(Toys.Basketball, (31.4f, 0.4f));
        room.Put(Props.Umbrella, (35, 0.3f));
    }

    static void Band(RoomPlan room)
    {
        room.Put(Pictures.Bunting, (46.4f, 6.7f));
        var steps = room.Put(SchoolHallThings.ChoirSteps, (46.4f, Wall)).boards;
        steps[2].Holds(Toys.Drum, -1.7f);
        steps[2].Holds(Toys.Accordion, -0.7f);
        steps[2].Holds(Toys.Saxophone, 1.2f);
        steps[2].Holds(Toys.Violin, 2.1f);
        room.Put(SchoolHallThings.Podium, (42.3f, 0.5f));
        room.Put(Toys.Trumpet, (45.2f, 0.3f));
        room.Put(Toys.Maracas, (48.2f, 0.3f));
        room.Put(SchoolDoors.ToLibrary, (52.3f, 1.48f)).To<Library>();
    }
}
