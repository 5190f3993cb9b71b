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
        it.Put(Lift, (2.16f, 0));
        return walls;
    }

    /// <summary>A finger takes it from floor to floor. On each somebody else cleans the windows.</summary>
    static Norbel1DragSpriteManager Lift(SceneObject it)
    {
        const float Beam = 5.66f,
            Lowest = 1.2f,
            Floor = 1.15f;
        Sprite[] cleaners = [Icons.Sloth, Icons.Monkey, Icons.Octopus];

        it.Add(new SortingGroup());
        var platform = it.Child("Platform", (0, Lowest));
        var touch = it.Child("Shaft", (0, Lowest + 1.6f)).Tappable((1.6f, 4.2f));
        touch.clickSound = Sfx.Squeak;
        // The cleaner comes first, since that is the picture that the finger changes.
        platform.Picture(cleaners[0], (0.1f, 0.1f), scale: 0.8f, name: "Cleaner").order = 1;
        platform.Picture(Art.Town.LiftPlatform);
        platform.Picture(Icons.Bucket, (-0.42f, 0.1f), scale: 0.44f).order = 1;
        platform.Picture(Art.Town.LiftLever, (0.62f, 0.66f), turn: -24).order = 1;
        platform.Picture(Art.Town.LiftPlatformFront).order = 2;
        it.Picture(Art.Town.LiftBeam, (0, Beam)).order = -1;
        Cord("Left cord", -0.62f);
        Cord("Right cord", 0.62f);

        return it.Add(
            new Norbel1DragSpriteManager
            {
                moveTarget = platform.transform,
                levels =
                [
                    .. cleaners.Select(
                        (cleaner, i) =>
                            new Level
                            {
                                sprite = cleaner,
                                targetPosition = it.Child($"Floor {i + 1}", (0, Lowest + i * Floor)).transform,
                                limitBot = new()
                                {
                                    enabled = i > 0,
                                    transform = it.Child($"Below {i + 1}", (0, Lowest + i * Floor)).transform,
                                },
                                limitTop = new()
                                {
                                    enabled = i < cleaners.Length - 1,
                                    transform = it.Child($"Above {i + 1}", (0, Lowest + (i + 1) * Floor)).transform,
                                },
                            }
                    ),
                ],
            }
        );

        void Cord(string name, float x)
        {
            var cord = it.Child(name);
            cord.Add(
                new LineRenderer
                {
                    startWidth = 0.04f,
                    endWidth = 0.04f,
                    color = Palette.DuskDark,
                    order = -1,
                }
            );
            var follows = cord.Add(
                new Norbel1LineFollow { rigidBodies = [End(cord, "Upper end", (x, Beam)), End(platform, name + " end", (x, 1.2f))] }
            );
            touch.pointerDown.Calls(follows.StartFollow, 0f);
            touch.pointerUp.Calls(follows.StopFollow);
        }

        static Body End(SceneObject on, string name, (float x, float y) at) =>
            on.Child(name, at).Add(new Body { type = BodyType.Kinematic, simulated = false });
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
