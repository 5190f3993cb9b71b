namespace Town;

/// <summary>Left to right: park gate and balloon, the house with the living room, building sites, toy shop.</summary>
[RoomKind(Room.RoomTypes.Entrance, Asset = typeof(StreetRoom), Name = "norbel.world")]
public sealed class Street : IRoom
{
    public static void Build(RoomPlan room)
    {
        room.Width = 40.98f;
        room.FloorBack = 1.4f;
        room.Stretches = [new(gameId: 2002, new(0, room.Width), cameraPositionInRoom: 0.17f)];
        room.OpenSky(sun: (7.7f, 6.2f));
        room.Clouds((3, 6.9f, 0.8f), (12.4f, 6.4f, 1.1f), (20.56f, 6.5f, 1), (34.22f, 6.6f, 1));
        room.Backdrop(Art.Town.StreetHills, far: 0.3f, snow: Art.Town.StreetHillsSnow);
        room.Backdrop(Art.Town.StreetBack, snow: Art.Town.StreetBackSnow);
        room.Puddles((4.4f, 1.18f), (11.3f, 1.15f), (21, 1.12f), (27, 1.15f), (36.6f, 1.16f));

        ParkAndHome(room);
        BuildingSites(room);
        ToyShopCorner(room);
        StreetTraffic.Put(room);
    }

    static void ParkAndHome(RoomPlan room)
    {
        room.Put(Plants.SmallTree, (12.9f, 1.5f));
        room.Put(Doors.ParkGate, (2.05f, 1.5f)).To<Park>();
        HomeHouse.Put(room, 9.65f);
        room.Put(Lamps.LampPost, (13.36f, 1.34f));
        room.Put(Doors.Balloon, (5.45f, 2.5f)).To<WorldMap>();
        room.Put(StreetThings.Mailbox, (12.72f, 1.28f));

        room.Put(Finds.Snail, (2.46f, 1.1f));
        room.Put(Finds.Duck, (10.1f, 1));
        room.Put(Finds.Duckling, (10.76f, 0.98f));
        room.Put(Finds.Duckling, (11.2f, 0.94f));
        room.Put(Finds.Duckling, (11.64f, 0.98f));
        room.Put(People.Femi, (3.3f, 1.24f));
    }

    static void BuildingSites(RoomPlan room)
    {
        room.Put(Plants.SmallTree, (20.66f, 1.5f));
        GarageHouse.Put(room, 16.28f);
        PetShopHouse.Put(room, 24.74f);

        room.Put(StreetThings.BusStop, (20.68f, 1.46f));
        room.Put(StreetThings.ParkingSign, (18.56f, 1.3f));
        room.Put(StreetThings.Hydrant, (22.66f, 1.24f));
        room.Put(StreetThings.Manhole, (23.66f, 1.24f));

        room.Put(Tools.Ladder, (14.86f, 1.36f));
        room.Put(People.Builder, (25.5f, 1.22f)).socketData.handRight.Holds(Tools.Hammer);
    }

    static void ToyShopCorner(RoomPlan room)
    {
        room.Put(Plants.SmallTree, (32.32f, 1.5f));
        CafeHouse.Put(room, 29.82f);
        ToyShopHouse.Put(room, 38.37f);
        room.Put(Doors.StreetMap, (34.22f, 1.44f)).To<WorldMap>();
        room.Put(Lamps.LampPost, (35.74f, 1.34f));

        room.Put(StreetThings.BuildersCrane, (29.1f, 1.5f));
        room.Put(Tools.Brick, (28.42f, 1.12f));
        room.Put(Tools.Brick, (29.12f, 1.06f));
        room.Put(Tools.Saw, (30.62f, 1.1f));
        room.Put(Props.MotorScooter, (33.92f, 1.06f));
        room.Put(Toys.YoYo, (37.4f, 1.08f));
        room.Put(People.Ines, (32.52f, 1.22f)).socketData.handRight.Holds(Food.Pizza);
    }
}
