namespace Town;

/// <summary>Left to right: the bed behind the curtain, weighing and milk, the welcome stage, the whale's bath.</summary>
public sealed class Ward : IRoom
{
    const float Wall = 1.26f;

    public static void Build(RoomPlan room)
    {
        room.Width = 54.64f;
        room.CameraStart = 0;
        room.Backdrop(Art.Clinic.WardBack);
        room.Lights(Lamps.CloudLamp, (3.4f, 3.3f), 4.2f, 46.6f);

        Births(room);
        ScaleAndMilk(room);
        Welcome(room);
        Bath(room);
    }

    static void Births(RoomPlan room)
    {
        room.Put(Doors.WardArch, (1.9f, 1.48f)).To<Clinic>();
        var bed = room.Put(WardThings.DeliveryBed, (7.6f, Wall));
        var cot = room.Put(WardThings.StorksCot, (10.8f, Wall)).transform.parent;
        bed.transferCharacterToSocket = cot.Get<TransferCharacterToSocket>();
        bed.animatorGUIDComponent = room.Put(WardThings.Curtain, (5.7f, 5.3f)).Get<GuidComponent>();
        room.Put(WardThings.Stork, (11.9f, 7.68f)).socket = bed.transferCharacterToSocket.socket;

        room.Put(Plants.HousePlant, (12.8f, Wall));
        room.Put(People.Rosa, (4.3f, 0.4f)).socketData.handLeft.Holds(WardThings.NameList);
        room.Put(WardThings.Bouquet, (9.3f, 0.4f));
        room.Put(Food.BabysBottle, (12.2f, 0.34f));
    }

    static void ScaleAndMilk(RoomPlan room)
    {
        room.Put(Windows.WithCurtains, (20.4f, 3.7f));
        var shelf = room.Put(Furniture.WallShelf, (16.3f, 5.3f));
        shelf.Holds(WardThings.ToyElephant, -0.6f);
        shelf.Holds(ClinicThings.Ointment, 0);
        shelf.Holds(Toys.Rabbit, 0.6f);

        var table = room.Put(WardThings.NappyTable, (16.3f, Wall)).boards;
        table[0].Holds(WardThings.Nappy, -0.7f);
        table[0].Holds(Dishes.Soap, 0.7f);
        table[1].Holds(WardThings.Nappy, -0.7f);
        var tray = room.Put(WardThings.NappyMat, (19.4f, 0.5f)).Holds(WardThings.Tray).sceneObject.Below<Socket>();
        tray.Holds(WardThings.Nappy);
        tray.Holds(WardThings.Nappy);

        room.Put(WardThings.MilkBar, (24.2f, Wall)).Holds(WardThings.BabyBottle, -1.2f);
        room.Put(People.Midwife, (21.7f, 0.4f));
        room.Put(Finds.Rabbit, (26.3f, 0.4f));
        room.Put(Toys.Teddy, (14.6f, 0.36f));
    }

    static void Welcome(RoomPlan room)
    {
        room.Put(WardThings.Stage, (34, Wall));
        var tank = room.Put(WardThings.Helium, (28.3f, Wall));
        tank.Holds(WardThings.RedBalloon);
        room.Put(WardThings.YellowBalloon, (29.6f, 4.6f));
        room.Put(WardThings.OrangeBalloon, (37.9f, 4.6f));
        room.Put(WardThings.BlueBalloon, (39.8f, 4.4f));
        room.Put(WardThings.GreenBalloon, (41.2f, 4.5f));
    }

    static void Bath(RoomPlan room)
    {
        var shelf = room.Put(Furniture.WallShelf, (43.2f, 5));
        shelf.Holds(ClinicThings.Ointment, -0.6f);
        shelf.Holds(Dishes.Sponge, 0);
        shelf.Holds(Toys.RubberDuck, 0.6f);
        room.Put(Windows.WithCurtains, (51, 3.7f));
        room.Put(WardThings.Whale, (46, Wall));
        room.Put(Furniture.Armchair, (51, Wall));
        room.Put(Lamps.FloorLamp, (53.3f, Wall));
        room.Put(Toys.Duck, (48.9f, 0.3f));
        room.Put(Dishes.Soap, (44.6f, 0.24f));
        room.Put(Props.Books, (53, 0.3f));
    }
}
