namespace Town;

/// <summary>Left to right: lasers and sleeping computers, three safes, the fence and the green goo, the chair that knows a secret.</summary>
public sealed class Vault : IRoom
{
    const float Wall = 1.26f,
        Skirting = 1.48f;

    /// <summary>Where the secret room begins, and what is seen of its door from outside.</summary>
    const float Secret = 47.81f,
        DoorFrame = 0.3f;

    public static void Build(RoomPlan room)
    {
        room.Width = 54.64f;
        room.CameraStart = 0;
        room.Backdrop(Art.Vault.VaultBack);
        room.Lights(Lamps.TubeLamp, (4.6f, 5), 9.75f, 20.46f, 31.72f);

        Lasers(room);
        Safes(room);
        FenceAndGoo(room);
        SecretRoom(room);
    }

    static void Lasers(RoomPlan room)
    {
        room.Put(BankThings.BankDoor, (2.3f, Skirting)).To<Bank>();
        room.Put(VaultThings.Camera, (6.6f, 7.54f));
        room.Put(VaultLocks.FirstCode, (7.1f, 4.7f));
        room.Put(VaultLocks.HiddenCode, (10, 4.7f));
        room.Put(VaultLocks.LastCode, (14, 4.9f));
        room.Put(VaultLocks.Passcode, (5.5f, 2.1f));
        room.Put(People.Watchman, (14.3f, 0.7f));
        room.Put(ArcadeThings.Cat, (9.9f, 0.3f));
        room.Put(Food.Cheese, (11.2f, 0.3f));
        room.Put(AirfieldThings.Coin, (6.6f, 0.3f));
    }

    static void Safes(RoomPlan room)
    {
        var colours = room.Put(VaultLocks.ColourSafe, (16.6f, Wall));
        colours.boards[0].Holds(VaultThings.GoldBar);
        colours.boards[1].Holds(Toys.RubberDuck);
        room.Put(VaultLocks.ColourCode, (18.8f, 4.7f));
        var seals = room.Put(VaultLocks.SealSafe, (21, Wall));
        seals.boards[0].Holds(Hats.Crown, -0.4f);
        seals.boards[0].Holds(Props.Ring, 0.5f);
        seals.boards[1].Holds(Toys.Teddy);
        room.Put(VaultThings.DepositBoxes, (23.25f, 4.3f));
        var keyed = room.Put(VaultLocks.KeySafe, (25.4f, Wall));
        keyed.boards[0].Holds(ShipThings.Gem);
        keyed.boards[1].Holds(Food.Sandwich);

        room.Put(VaultLocks.TriangleSeal, (18.2f, 0.4f));
        room.Put(VaultLocks.SquareSeal, (20, 0.4f));
        room.Put(VaultLocks.CircleSeal, (22.6f, 0.4f));
        room.Put(VaultLocks.Key, (24, 0.3f));
        room.Put(ClassroomThings.Magnifier, (26.8f, 0.3f));
    }

    static void FenceAndGoo(RoomPlan room)
    {
        room.Put(VaultThings.Fence, (30.3f, 0.98f));
        room.Put(VaultThings.CoalChest, (34.7f, Wall));
        room.Put(VaultThings.GooPipe, (40.4f, 5));
        room.Put(VaultThings.Ledge, (36.9f, 3.4f)).Holds(People.Sneaker, 0.1f);
        room.Put(VaultThings.GooPool, (38.9f, 0.6f));
        room.Put(Finds.Duck, (41.6f, 0.3f));
        room.Put(CampThings.Flashlight, (32.8f, 0.24f));
    }

    static void SecretRoom(RoomPlan room)
    {
        var dial = room.Put(VaultThings.Dial, (44.1f, 5.3f));
        var throne = room.Put(VaultThings.Throne, (44.1f, Wall));
        room.Put(Hats.TopHat, (42.6f, 0.3f));

        room.Picture(Art.Vault.SecretBack, (Secret, 0)).Shines(0.3f);
        room.Put(DiscoThings.Ball, (51.3f, 6.36f));
        room.Put(VaultThings.GoldHeap, (50.1f, Wall));
        room.Put(Toys.Unicorn, (51.7f, 0.3f));
        room.Put(VaultThings.GoldLoo, (53.1f, Wall));
        var cover = room.Picture(Art.Vault.SecretCover, (Secret - 0.03f, 0));
        var door = room.Put(VaultThings.SecretDoor, (Secret, Skirting));
        room.Picture(Art.Vault.SecretWall, (Secret, 5.3f));

        var way = throne.sceneObject.Add(
            new Nb10_SecretRoomDoorExtension
            {
                characterSocket = throne,
                targetRoom = Room.Of<Vault>(),
                baseRoomLimit = new(0, Secret + DoorFrame),
                secretRoomLimit = new(0, room.Width),
                doorAction = door,
                roomEffector = cover.transform,
            }
        );
        dial.Opens(way);
    }
}
