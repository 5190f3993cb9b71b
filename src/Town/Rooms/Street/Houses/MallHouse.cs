namespace Town;

/// <summary>The mall, from the street, with the window cleaner's lift.</summary>
public static class MallHouse
{
    internal static void Put(RoomPlan room, float x)
    {
        room.Put(Mall, (x, 1.5f));
        room.Put(MallDoor, (x - 0.6f, 1.5f)).To<Supermarket>();
    }

    public static SpriteRenderer Mall(SceneObject it)
    {
        var walls = it.Picture(Art.Town.Supermarket).Says(Sfx.ShopBell);
        it.Picture(Art.Town.SupermarketLit).ShinesAtNight();
        it.Put(Lift, (2.16f, 0));
        return walls;
    }

    /// <summary>A tap on its lever takes the platform one floor up or down, with whoever stands on it.</summary>
    static StreetWindowCleanerElevator Lift(SceneObject it)
    {
        const float Beam = 5.66f,
            Lowest = 1.2f,
            Highest = 2.9f,
            Lever = 45;

        it.Add(new SortingGroup());
        it.Picture(Art.Town.LiftBeam, (0, Beam));
        var ropes = it.Child("Ropes", (0, Beam));
        ropes.Picture(Art.Town.LiftRope, (-0.62f, 0));
        ropes.Picture(Art.Town.LiftRope, (0.62f, 0));
        var platform = it.Child("Platform", (0, Lowest));
        platform.Picture(Art.Town.LiftPlatform);
        platform.Picture(Icons.Bucket, (-0.42f, 0.1f), scale: 0.44f).Says(Sfx.Splash);
        platform.Stand("Place", (0, 0.1f), width: 1.3f).ReachesDown(0.6f).AlsoTakes(SHELF);
        platform.Picture(Art.Town.LiftPlatformFront);
        var lever = platform.Picture(Art.Town.LiftLever, (0.62f, 0.66f), turn: Lever);
        var lift = it.Add(
            new StreetWindowCleanerElevator
            {
                leverRotationLimit = new(-Lever, Lever),
                verticalGlobalLimit = new(Lowest, Highest),
                currentStateIndex = 2,
                leverClickable = lever.Tappable((0.8f, 0.9f), (0, 0.3f)).IsPulled(Sfx.Lever),
                leverToRotate = lever.transform,
                verticalTarget = platform.transform,
                ropeToScale = ropes.transform,
                movingTargetAudiClip = Sfx.Squeak,
            }
        );
        ropes.transform.localScale = new(1, (Beam - Lowest) / Art.Town.LiftRope.box.Height, 1);
        return lift;
    }

    /// <summary>Two panes that slide apart, with some of what there is to buy behind them.</summary>
    public static RoomNavigator MallDoor(SceneObject it)
    {
        it.Picture(Icons.ShoppingCart, (0, 0.1f), scale: 1.1f);
        it.Picture(Icons.TeddyBear, (-0.7f, 1.5f), scale: 0.6f);
        it.Picture(Icons.Pineapple, (0.7f, 1.5f), scale: 0.7f);
        SceneObject left = it.Child("Left pane", (-0.58f, 0)),
            right = it.Child("Right pane", (0.58f, 0));
        foreach (var pane in (ReadOnlySpan<SceneObject>)[left, right])
        {
            pane.Picture(Art.Town.SlideDoor);
            pane.Picture(Art.Town.SlideDoorLit).ShinesAtNight();
        }
        it.Sign(3.06f, Icons.ShoppingCart);
        var door = Doors.Leads(it, new RoomNavigator(), Sfx.AirDoor, Rect.Between(new(-1.2f, 0), new(1.2f, 2.8f)));
        return door.Slides(-1, left).Slides(1, right);
    }
}
