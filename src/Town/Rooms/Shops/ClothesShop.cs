namespace Town;

/// <summary>The first floor of the mall. Left to right: lift and counter, the wardrobe wheel and the booth, the cloth machine and the catwalk.</summary>
public sealed class ClothesShop : IRoom
{
    public static void Build(RoomPlan room)
    {
        room.Width = 40.98f;
        room.Backdrop(Art.Mall.ClothesBack);
        Counter(room);
        Wardrobe(room);
        Catwalk(room);
    }

    static void Counter(RoomPlan room)
    {
        room.Put(MallLift.Lift, (2.6f, 1.48f));
        room.Put(Tills.Alarm, (2.6f, 1.26f));
        var hats = room.Put(Furniture.WallShelf, (8.4f, 4.9f));
        hats.Holds(Fashion.TopHat, -0.5f);
        hats.Holds(Fashion.Crown, 0.56f);
        var counter = room.Put(ClothesShopThings.Counter, (7.5f, 1.26f));
        counter.behind.Holds(People.DressSeller);
        counter.top.Holds(Fashion.Sunglasses, -0.8f);
        var boards = room.Put(Furniture.Bookshelf, (12.2f, 1.26f)).boards;
        boards[0].Holds(Fashion.Mitten, 0);
        boards[0].Holds(Fashion.Scarf, 0.72f);
        boards[1].Holds(Fashion.Sneaker, -0.6f);
        boards[1].Holds(Fashion.Sandal, 0.6f);
        boards[2].Holds(Fashion.RainBoot, -0.6f);
        boards[2].Holds(Fashion.SnowBoot, 0.6f);
        boards[3].Holds(Fashion.StrapShoe, -0.6f);
        boards[3].Holds(Fashion.Slipper, 0.6f);
        boards[4].Holds(Fashion.Handbag, -0.72f);
        boards[4].Holds(Fashion.Backpack, 0.6f);
        room.Put(Finds.Poodle, (5.1f, 0.34f));
    }

    static void Wardrobe(RoomPlan room)
    {
        room.Put(RotatingWardrobe.Wardrobe, (18.4f, 1.26f));
        room.Put(ClothesShopThings.Booth, (23.9f, 1.26f));
        room.Put(ClothesShopThings.RabbitMirror, (26.3f, 1.26f));
        room.Put(Fashion.Jeans, (19.6f, 0.3f));
        room.Put(Fashion.Tutu, (25.2f, 0.36f));
    }

    static void Catwalk(RoomPlan room)
    {
        room.Put(Lamps.ToyShopLamp, (30.3f, 7.68f));
        room.Put(ClothMachine.Machine, (30.3f, 1.26f));
        room.Put(Clothes.TShirt, (28.6f, 0.4f));
        room.Put(ClothesShopThings.Catwalk, (37.1f, 1.26f));
        room.Put(Fashion.Hero, (33.3f, 0.3f));
        room.Put(Fashion.WizardsHat, (34.5f, 0.34f));
    }
}
