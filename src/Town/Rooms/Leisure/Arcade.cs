namespace Town;

/// <summary>Left to right: the coin pig, basketball and moles; claw and car; saucers and air hockey; pool and the stairs to the disco.</summary>
public sealed class Arcade : IRoom
{
    const float Wall = 1.26f,
        Table = 0.95f;

    public static void Build(RoomPlan room)
    {
        room.Width = 54.64f;
        room.CameraStart = 0.33f;
        room.Backdrop(Art.Arcade.Back);

        CoinsAndBalls(room);
        ClawAndCar(room);
        SaucersAndHockey(room);
        PoolCorner(room);
    }

    static void CoinsAndBalls(RoomPlan room)
    {
        room.Put(Doors.Neon, (2, 1.48f)).To<Street>();
        room.Put(ArcadeThings.CoinPig, (4.75f, Wall));
        var basketball = room.Put(CoinGames.BasketMachine, (8.1f, Wall));
        room.Put(CoinGames.Net, (8.1f, 3.92f)).basketballArcadeGameScript = basketball;
        room.Put(CoinGames.MoleMachine, (11.8f, Wall));
        room.Put(Food.Popcorn, (3.6f, 0.3f));
        room.Put(Toys.Basketball, (9.75f, 0.24f));
        room.Put(ArcadeThings.Mallet, (12.4f, 0.26f));
    }

    static void ClawAndCar(RoomPlan room)
    {
        room.Put(ArcadeThings.NeonRocket, (14.7f, 5.3f));
        room.Put(ClawMachineThings.ClawCrab, (18.1f, Wall));
        room.Put(ArcadeCabinets.CarCabinet, (23.9f, Wall)).characterSocket.Holds(People.Racer);
        var basket = room.Put(Boxes.ShoppingBasket, (15.3f, 0.3f));
        basket.Holds(Finds.Frog, -0.2f);
        basket.Holds(Toys.Kite, 0.2f);
        room.Put(People.ArcadeKeeper, (21, 0.4f)).socketData.handRight.Holds(ArcadeThings.Coin);
        room.Put(Food.Juice, (26.3f, 0.3f));
    }

    static void SaucersAndHockey(RoomPlan room)
    {
        room.Put(ArcadeCabinets.SaucerCabinet, (30.6f, Wall));
        room.Put(ArcadeThings.NeonCat, (37, 5.5f));
        room.Put(HockeyTable.Hockey, (37, Table));
        room.Put(ArcadeThings.PixelMirror, (41.2f, 4.5f));
        room.Put(ArcadeThings.RollerSkate, (33.6f, 0.3f));
        room.Put(Finds.Dog, (39.9f, 0.3f));
    }

    static void PoolCorner(RoomPlan room)
    {
        room.Put(ArcadeThings.PoolLamp, (45.2f, 7.68f));
        room.Put(Billiards.GreenTable, (45.2f, Table));
        room.Put(ArcadeThings.NeonCone, (49.4f, 5.4f));
        room.Put(ArcadeThings.Beanbag, (49.5f, 1));
        room.Put(Doors.StairsToDisco, (52.2f, 1.48f)).To<Disco>();
        room.Put(Food.Lemonade, (42.1f, 0.3f));
        room.Put(Toys.Joystick, (48.4f, 0.3f));
        room.Put(ArcadeThings.Cat, (50.6f, 0.26f));
    }
}
