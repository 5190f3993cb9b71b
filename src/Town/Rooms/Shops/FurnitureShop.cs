namespace Town;

/// <summary>The top floor of the mall. Left to right: lift, counter and the wall where things stick, the stage, a bouncy bed and a chair for giants.</summary>
public sealed class FurnitureShop : IRoom
{
    public static void Build(RoomPlan room)
    {
        room.Width = 40.98f;
        room.Backdrop(Art.Mall.FurnitureBack);
        Counter(room);
        Stage(room);
        Bouncing(room);
    }

    static void Counter(RoomPlan room)
    {
        room.Put(MallLift.Lift, (2.6f, 1.48f));
        var counter = room.Put(FurnitureShopThings.Counter, (6.6f, 1.26f));
        counter.behind.Holds(People.Carpenter);
        counter.top.Holds(Props.Books, -0.3f);
        var wall = room.Put(FurnitureShopThings.StickyWall, (11.3f, 3.3f));
        wall.Holds(Props.MantelClock, -1.4f, 1.2f);
        wall.Holds(Props.AlarmClock, 0.7f, 1.32f);
        wall.Holds(Tools.LightBulb, -0.1f, 0.2f);
        wall.Holds(FarmThings.Owl, -1.1f, 0.1f);
        var box = room.Put(FurnitureShopThings.MovingBox, (11.2f, 1.26f));
        box.Holds(Toys.Teddy, -0.4f);
        box.Holds(Plants.Basil, 0.4f);
    }

    static void Stage(RoomPlan room)
    {
        var pile = room.Put(KidsRoomThings.CushionPile, (15, 0.9f));
        pile.Holds(Toys.SkyCushion);
        pile.Holds(Toys.CoralCushion);
        pile.Holds(Toys.SunCushion);
        room.Put(DailyStage.DayStage, (20.5f, 1.1f));
        room.Put(Boards.ShopCheque, (0, 0));
        room.Put(FurnitureShopThings.StoolTower, (26, 1.26f));
        room.Put(Toys.SunCushion, (18, 0.3f));
        room.Put(Toys.CoralCushion, (23.4f, 0.34f));
    }

    static void Bouncing(RoomPlan room)
    {
        room.Put(FurnitureShopThings.BouncyBed, (30.7f, 1.26f)).Holds(Toys.Teddy, -1.2f);
        room.Put(Lamps.ToyShopLamp, (29.1f, 7.68f));
        room.Put(Lamps.ToyShopLamp, (32.3f, 7.68f));
        var shelf = room.Put(Furniture.WeakShelf, (34.1f, 4.7f));
        shelf.Holds(Props.MantelClock, -0.7f);
        shelf.Holds(Plants.Chives, 0);
        shelf.Holds(Dishes.Candle, 0.7f);
        room.Put(FurnitureShopThings.GiantChair, (37.7f, 1.26f));
        room.Put(Tools.Toolbox, (35, 0.34f));
        room.Put(Finds.Rabbit, (39.8f, 0.4f));
    }
}
