namespace Town;

/// <summary>Left to right: food and a parrot, six small homes and the cat's tree, the pen with the dogs.</summary>
public sealed class PetShop : IRoom
{
    public static void Build(RoomPlan room)
    {
        room.Width = 40.98f;
        room.CameraStart = 0.5f;
        room.Backdrop(Art.Shops.PetBack);
        room.Lights((2.78f, 3.3f), 24.65f, 38.4f);
        Food(room);
        Homes(room);
        Pen(room);
    }

    static void Food(RoomPlan room)
    {
        room.Put(PetShopThings.Door, (1.56f, 1.48f)).To<Street>();
        room.Put(Doors.DoorBell, (1.66f, 5.66f));
        room.Put(Doors.DoorMat, (1.56f, 0.56f));
        room.Put(PetShopThings.DogPicture, (6.8f, 5));
        room.Put(PetShopThings.RabbitPicture, (8.2f, 5));
        room.Put(PetShopThings.CatPicture, (9.6f, 5));
        room.Put(PetShopThings.Parrot, (11.4f, 7.44f));

        var boards = room.Put(Furniture.Bookshelf, (4.4f, 1.26f)).Sells().boards;
        boards[0].Holds(Town.Food.Carrot, -0.6f);
        boards[0].Holds(Town.Food.Corn, 0);
        boards[0].Holds(Plants.Lettuce, 0.6f);
        boards[1].Holds(Toys.Bone, -0.6f);
        boards[1].Holds(Toys.Teddy, 0.1f);
        boards[2].Holds(Toys.Yarn, -0.6f);
        boards[2].Holds(Toys.SoccerBall, 0.1f);
        boards[3].Holds(PetShopThings.Tin, -0.7f);
        boards[3].Holds(PetShopThings.Tin, -0.06f);
        boards[3].Holds(PetShopThings.Tin, 0.58f);
        boards[4].Holds(PetShopThings.DogFood, -0.62f);
        boards[4].Holds(PetShopThings.CatFood, 0.62f);
        var counter = room.Put(PetShopThings.Counter, (9, 1.26f));
        counter.behind.Holds(People.PetSeller);
        room.Put(Finds.Hedgehog, (12.4f, 0.4f));
        room.Put(PetShopThings.PinkBowl, (5.6f, 0.34f)).Holds(Town.Food.Steak);
    }

    static void Homes(RoomPlan room)
    {
        var homes = room.Put(PetShopThings.Homes, (15.82f, 1.26f)).boards;
        homes[0].Holds(Finds.Rabbit);
        homes[1].Holds(Finds.Mouse);
        homes[2].Holds(Finds.Turtle);
        homes[3].Holds(Finds.Chipmunk);
        homes[4].Holds(Finds.Lizard);
        homes[5].Holds(PetShopThings.HungrySnail);
        room.Put(PetShopThings.CatGrass, (16.76f, 5.8f));

        room.Put(PetShopThings.CatTree, (20.56f, 1.26f));
        room.Put(PetShopThings.Aquarium, (24.66f, 1.26f));
        room.Put(GardenThings.PetBasket, (18.36f, 0.4f));
        room.Put(PetShopThings.HamsterWheel, (21.66f, 0.38f)).Holds(Finds.Mouse);
        room.Put(PetShopThings.BlueBowl, (19.96f, 0.36f)).Holds(Town.Food.Fish);
        room.Put(Toys.Bone, (23.56f, 0.36f));
    }

    static void Pen(RoomPlan room)
    {
        room.Put(Windows.Plain, (34.92f, 3.52f)).Says(Sfx.Birds);
        room.Put(PetShopThings.TreatMachine, (29.62f, 1.26f));
        var prizes = room.Put(Furniture.WallShelf, (29.82f, 5.3f));
        prizes.Holds(GarageThings.Trophy, -0.64f);
        prizes.Holds(SchoolHallThings.Rosette, 0);
        prizes.Holds(SchoolHallThings.SportsMedal, 0.64f);
        room.Put(PetShopThings.Lawn, (37.02f, 0.14f));
        room.Put(PetShopThings.FlowerBush, (38.52f, 1.18f));
        room.Put(Pets.Dog, (35.4f, 0.9f));
        room.Put(Finds.Poodle, (36.6f, 0.96f));
        room.Put(PetShopThings.Gate, (33.04f, 0.04f));
        room.Put(PetShopThings.Fence, (34.12f, 0.04f));
        room.Put(PetShopThings.LitterTray, (30.62f, 0.4f));
        room.Put(PetShopThings.Scoop, (32.2f, 0.4f));
        room.Put(Toys.SoccerBall, (28.62f, 0.36f));
    }
}
