namespace Town;

/// <summary>The ground floor of the mall. Left to right: fruit, cold things, sweets and the checkout, the gallery and the lift.</summary>
public sealed class Supermarket : IRoom
{
    public static void Build(RoomPlan room)
    {
        room.Width = 54.64f;
        room.Backdrop(Art.Mall.MarketBack);
        Fruit(room);
        ColdThings(room);
        Checkout(room);
        Gallery(room);
    }

    static void Fruit(RoomPlan room)
    {
        room.Put(SupermarketThings.StreetDoor, (4, 1.48f)).To<Street>();
        var baskets = room.Put(SupermarketThings.BasketStand, (1.16f, 1.26f));
        baskets.Holds(Boxes.ShoppingBasket);
        baskets.Holds(Boxes.ShoppingBasket);
        baskets.Holds(Boxes.ShoppingBasket);
        room.Put(SupermarketThings.FruitStall, (10, 1.26f));
        room.Shadow(1.3f, (13.06f, 1.26f));
        room.Picture(Art.Kids.Crate, (13.06f, 1.26f), 0.9f).Says(Sfx.DropWood); // nothing lies on it: the scale would hide that
        room.Put(MallThings.Scale, (13.06f, 2.04f)).socket_.Holds(Food.Watermelon);
        room.Put(SupermarketThings.Trolley, (6.76f, 0.34f)).inside.Holds(Food.Baguette, -0.1f);
        room.Put(Finds.Dog, (11.5f, 0.3f));
    }

    static void ColdThings(RoomPlan room)
    {
        room.Put(SupermarketThings.BreadSign, (15.56f, 7.68f));
        room.Put(SupermarketThings.CheeseSign, (19.9f, 7.68f));
        var bread = room.Put(Furniture.Bookshelf, (15.3f, 1.26f)).boards;
        bread[0].Holds(Food.Doughnut, -0.7f);
        bread[0].Holds(Food.FairyCake, 0);
        bread[0].Holds(Food.Cookie, 0.7f);
        foreach (float x in (ReadOnlySpan<float>)[-0.7f, 0, 0.7f])
        {
            bread[1].Holds(Food.Bread, x);
            bread[2].Holds(Food.Pretzel, x);
            bread[3].Holds(Food.Croissant, x);
        }
        bread[4].Holds(Food.Toast, -0.7f);
        bread[4].Holds(Food.Sandwich, 0);
        bread[4].Holds(Food.Toast, 0.7f);

        var cold = room.Put(SupermarketThings.Cooler, (19.9f, 1.26f)).boards;
        cold[0].Holds(SnowThings.Penguin);
        cold[1].Holds(Food.IceCream, -0.36f);
        cold[1].Holds(Food.SoftIce, 0.36f);
        cold[2].Holds(Food.Milk, -0.36f);
        cold[2].Holds(Food.Milk, 0.36f);
        cold[3].Holds(Food.Pie, -0.36f);
        cold[3].Holds(Food.Pie, 0.36f);
        cold[4].Holds(Food.Egg, -0.36f);
        cold[4].Holds(Food.Egg, 0.36f);
        cold[5].Holds(Food.Cheese, -0.36f);
        cold[5].Holds(Food.Cheese, 0.36f);
        cold[6].Holds(Food.Juice, -0.36f);
        cold[6].Holds(Food.Juice, 0.36f);
        cold[7].Holds(Food.CannedFood, -0.36f);
        cold[7].Holds(Food.CannedFood, 0.36f);
        cold[8].Holds(Food.Shortcake, -0.36f);
        cold[8].Holds(Food.Shortcake, 0.36f);

        room.Put(SupermarketThings.TowerOfCans, (25.1f, 4.5f));
        var ice = room.Put(SupermarketThings.FishCounter, (25.1f, 1.26f));
        ice.Holds(Food.Fish, -1.2f);
        ice.Holds(ReefThings.Lobster, -0.34f);
        ice.Holds(PoolThings.Octopus, 0.5f);
        ice.Holds(Food.Shrimp, 1.24f);
        room.Put(MallThings.Sweeper, (17.4f, 1)).Tours(room, (21.6f, 0.7f), (26.4f, 0.4f), (22.2f, 0.2f));
        room.Put(Toys.PaperBall, (23, 0.4f));
        room.Put(Food.Popcorn, (19.4f, 0.36f));
        room.Put(Finds.Crab, (25.9f, 0.3f));
    }

    static void Checkout(RoomPlan room)
    {
        var sweets = room.Put(ToyShopThings.Shelf, (29.1f, 1.26f)).boards;
        sweets[0].Holds(Food.Juice, -0.8f);
        sweets[0].Holds(Food.Popcorn, 0);
        sweets[0].Holds(Food.Juice, 0.8f);
        sweets[1].Holds(Food.Chocolate, -0.8f);
        sweets[1].Holds(Food.Cookie, 0);
        sweets[1].Holds(Food.Chocolate, 0.8f);
        sweets[2].Holds(Food.Lollipop, -0.8f);
        sweets[2].Holds(Food.Peanuts, 0);
        sweets[2].Holds(Food.Lollipop, 0.8f);
        sweets[3].Holds(Food.Honey, -0.8f);
        sweets[3].Holds(Dishes.Jar, 0);
        sweets[3].Holds(Food.Chocolate, 0.8f);

        room.Put(Lamps.ToyShopLamp, (32.4f, 7.68f));
        room.Put(SupermarketThings.Checkout, (35, 1.26f)).behind.Holds(People.Cashier);
        room.Put(Boxes.ShoppingBasket, (32.8f, 0.3f)); // beside the place where goods fall off the belt
        room.Put(Props.ShoppingBags, (38.4f, 0.4f));
        room.Put(Pictures.Strawberry, (39.66f, 4.4f));
        var flowers = room.Put(KidsRoomThings.PlayTable, (40.3f, 1.26f));
        flowers.Holds(Plants.Tulip, -0.76f);
        flowers.Holds(Plants.Rose, 0);
        flowers.Holds(Plants.Sunflower, 0.74f);
        room.Put(SupermarketThings.BagSign, (35.7f, 7.68f));
    }

    static void Gallery(RoomPlan room)
    {
        var gallery = room.Put(SupermarketThings.Gallery, (47.9f, 1.26f));
        gallery.floor.Holds(People.MarketCook, -0.6f);
        gallery.table.Holds(Food.Cheese, -0.52f);
        gallery.table.Holds(Food.FairyCake, 0);
        gallery.table.Holds(Food.Strawberry, 0.5f);
        room.Put(SupermarketThings.PuzzleDoor, (47.9f, 1.26f));
        room.Put(SupermarketThings.Piece4, (48.7f, 0.6f));
        room.Put(SupermarketThings.Escalator, (45.3f, 1.26f));
        room.Put(MallLift.Lift, (52.4f, 1.48f));
    }
}
