namespace Town;

/// <summary>Left to right: the pig that pays, the counter where money is counted, the round door to the vault.</summary>
public sealed class Bank : IRoom
{
    const float Wall = 1.26f,
        Skirting = 1.48f;

    public static void Build(RoomPlan room)
    {
        room.Width = 40.98f;
        room.CameraStart = 0;
        room.Backdrop(Art.Vault.BankBack);
        foreach (float x in (ReadOnlySpan<float>)[4.5f, 13.66f, 27.32f, 30.02f, 37.82f])
            room.Put(BankThings.Pillar, (x, Skirting));
        room.Lights(BankThings.Chandelier, (3.7f, 3.3f), 7.2f, 20.46f);

        CashMachine(room);
        Counter(room);
        WayToVault(room);
    }

    static void CashMachine(RoomPlan room)
    {
        room.Put(BankThings.StreetDoor, (2.1f, Skirting)).To<Street>();
        room.Put(BankThings.CashPig, (7.2f, 1.8f));
        room.Put(BankThings.PigPicture, (10.9f, 4.5f));
        room.Put(Furniture.Armchair, (10.9f, Wall));
        room.Put(BankThings.MoneyPlant, (12.7f, Wall));
        room.Put(Props.Umbrella, (4.8f, 0.3f));
        room.Put(Props.Handbag, (9.3f, 0.3f));
        room.Put(MetroThings.Newspaper, (11.6f, 0.36f));
    }

    static void Counter(RoomPlan room)
    {
        room.Put(Pictures.Boat, (15.9f, 4.3f));
        var shelf = room.Put(Furniture.WallShelf, (25.4f, 4.9f));
        shelf.Holds(BankThings.Hourglass, 0);
        shelf.Holds(Toys.Abacus, 0.66f);

        var counter = room.Put(BankThings.TellerCounter, (20.46f, Wall));
        counter.behind.Holds(People.Teller);
        room.Put(BankThings.MoneyCounter, (22, 2.46f));
        room.Put(BankThings.MoneySack, (24.2f, Wall));
        room.Put(BankThings.Rope, (14.9f, 0.9f));
        room.Put(AirfieldThings.Coin, (18.6f, 0.3f));
        room.Put(BankThings.FountainPen, (20.7f, 0.36f));
        room.Put(BankThings.Briefcase, (25.9f, 0.3f));
    }

    static void WayToVault(RoomPlan room)
    {
        room.Put(BankThings.DepositBoxes, (39.4f, 3.3f));
        room.Put(BankThings.VaultDoor, (33.92f, Skirting)).To<Vault>();
        room.Put(ClinicThings.Bench, (39.1f, Wall));
        room.Put(BankThings.Rope, (29.7f, 0.9f));
        room.Put(Finds.Poodle, (36.9f, 0.3f));
        room.Put(Finds.OldKey, (31.8f, 0.3f));
        room.Put(Food.Sandwich, (38.4f, 0.3f));
        room.Put(Toys.Teddy, (39.8f, 0.3f));
    }
}
