namespace Town;

/// <summary>The mall, from the street, with the window cleaner on his lift.</summary>
public static class MallHouse
{
    internal static void Put(RoomPlan room, float x, Room opens)
    {
        room.Put(Mall, (x, 1.5f));
        room.Put(MallDoor, (x - 0.6f, 1.5f)).To(opens);
    }

    public static SpriteRenderer Mall(SceneObject it)
    {
        var walls = it.Picture(Art.Town.Supermarket).Says(Sfx.ShopBell);
        it.Picture(Art.Town.SupermarketLit).ShinesAtNight();
        it.Picture(Art.Town.LiftBeam, (2.16f, 5.66f));
        foreach (float x in (ReadOnlySpan<float>)[1.54f, 2.78f])
            it.Picture(Art.Town.LiftRope, (x, 5.66f)).transform.localScale = new(1, 3.26f, 1);
        var lift = it.Child("Lift", (2.16f, 1.2f));
        lift.Picture(Art.Town.LiftPlatform);
        lift.Picture(Icons.Bucket, (-0.42f, 0.1f), scale: 0.44f);
        lift.Picture(Icons.Sponge, (0.1f, 0.1f), scale: 0.44f);
        lift.Picture(Art.Town.LiftLever, (0.62f, 0.66f), turn: -24);
        lift.Picture(Art.Town.LiftPlatformFront);
        lift.Says(Sfx.Squeak);
        return walls;
    }

    /// <summary>Two panes that slide apart, with some of what there is to buy behind them.</summary>
    public static RoomNavigator MallDoor(SceneObject it)
    {
        it.Picture(Icons.ShoppingCart, (0, 0.1f), scale: 1.1f);
        it.Picture(Icons.TeddyBear, (-0.7f, 1.5f), scale: 0.6f);
        it.Picture(Icons.Pineapple, (0.7f, 1.5f), scale: 0.7f);
        SceneObject left = it.Child("Left pane", (-0.58f, 0)),
            right = it.Child("Right pane", (0.58f, 0));
        left.Picture(Art.Town.SlideDoor);
        right.Picture(Art.Town.SlideDoor);
        it.Sign(3.06f, Icons.ShoppingCart);
        var door = Doors.Leads(it, new RoomNavigator(), Sfx.AirDoor, Rect.Between(new(-1.2f, 0), new(1.2f, 2.8f)));
        return door.Slides(-1, left).Slides(1, right);
    }
}
