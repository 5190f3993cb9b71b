namespace Town;

/// <summary>What stands between the park gate and the pond.</summary>
public static class ParkThings
{
    /// <summary>Every sculpture has a voice; the cat sleeps.</summary>
    public static SpriteRenderer Fountain(SceneObject it)
    {
        var fountain = it.Standing(Art.Outdoors.FountainBack, shadow: 4.4f).Says(Sfx.Splash);
        it.TakesTurns(
            (0, 2.38f),
            (Icons.SpoutingWhale, 1.2f, Sfx.Whale),
            (Icons.Frog, 1, Sfx.Frog),
            (Icons.Cat, 1.1f, Sfx.Purr),
            (Icons.Duck, 1.1f, Sfx.Duck)
        );
        it.Picture(Art.Outdoors.FountainJet, (-1.2f, 0.64f)).KeepsSwaying(rise: 0.06f, seconds: 0.5f);
        it.Picture(Art.Outdoors.FountainJet, (1.2f, 0.64f)).KeepsSwaying(rise: 0.06f, seconds: 0.6f);
        it.Picture(Icons.Duck, (-0.8f, 0.54f), scale: 0.7f).Says(Sfx.Duck).KeepsWandering(0.3f, (-1.4f, 0.54f), (1.4f, 0.54f));
        var rim = it.Picture(Art.Outdoors.FountainFront, (0, -0.06f)).Tappable().WhenTapped(it.Plays(Sfx.Splash));
        rim.Swells(it.Emits(Effects.Splash, (-1.2f, 0.7f), loop: true), from: 6, to: 90);
        rim.Swells(it.Emits(Effects.Splash, (1.2f, 0.7f), loop: true), from: 6, to: 90);
        Spot(-1.8f, Palette.Coral);
        Spot(1.8f, Palette.Sun);
        return fountain;

        void Spot(float x, Color colour)
        {
            var lamp = it.Picture(Art.Outdoors.FountainSpot, (x, 0.56f), tint: colour).Shines();
            lamp.Tappable().TapsAtOnce();
            lamp.ChangesColours([lamp], Sfx.Switch, colour, Palette.Leaf, Palette.Sky, Palette.Violet, Palette.Pink);
        }
    }

    /// <summary>Ice cream stands on its counter for everybody to take.</summary>
    public static PlacementCollider IceCreamKiosk(SceneObject it)
    {
        it.Shadow(3.6f);
        it.Picture(Art.Outdoors.Kiosk, tint: Palette.CoralLight).Says(Sfx.ShopBell);
        it.Picture(Art.Outdoors.KioskHatch, (-0.75f, 0.1f));
        var shelf = it.Surface((-0.75f, 1.6f), width: 1.8f, name: "Shelf");
        shelf.Holds(Food.Honey, -0.45f);
        shelf.Holds(Food.Cherries, 0.3f);
        it.Picture(Art.Outdoors.KioskCounter, (-0.75f, 0));
        it.Picture(Art.Street.ShopDoor, (1.1f, 0), scale: 0.9f).Says(Sfx.Knock);
        it.Put(Doors.Padlock, (1.36f, 1.25f));
        var awning = it.Child("Awning", (0, 3.2f));
        awning.Picture(Art.Street.Awning, scale: 0.9f);
        awning.Picture(Art.Street.AwningStripes, scale: 0.9f, tint: Palette.SkyDark);
        awning.Picture(Art.Street.Sign, (0, 0.4f), scale: 0.9f);
        awning.Picture(Icons.IceCream, (0, 0.1f), scale: 0.62f);
        awning.Says(Sfx.Rustle);
        return it.Surface((-0.75f, 0.76f), width: 1.9f);
    }

    /// <summary>Drifts off to the horizon and comes back, for ever.</summary>
    public static SpriteRenderer FarBalloon(SceneObject it)
    {
        var balloon = it.Child("Balloon");
        var look = balloon.Picture(Art.Map.Balloon);
        balloon.transform.localScale = new(0.8f, 0.8f, 1);
        balloon.Tappable().WhenTapped(look.Wobbles(8, 2), it.Plays(Sfx.Gas));
        balloon.Add(
            new MoveTransformByCurve
            {
                endPosition = new(-5, 1.6f),
                animationDuration = 24,
                movementCurve = new((0, 0), (0.5f, 0.8f), (1, 1)),
                revertMovementCurve = new((0, 0), (1, 1)),
            }
        );
        return look;
    }

    // ---- ways that aren't open yet ----

    public static SpriteRenderer Turnstile(SceneObject it)
    {
        var turnstile = it.Standing(Art.Outdoors.Turnstile, shadow: 2).Says(Sfx.No);
        it.Picture(Art.Outdoors.TurnstileArms, (0, 0.86f)).Says(Sfx.Ratchet);
        it.Picture(Icons.RingBuoy, (0, 2.46f), scale: 0.72f);
        return turnstile;
    }

    // ---- on the hill ----

    public static Socket BurrowToTheGarden(SceneObject it) => BurrowTo(it, Room.Of<Garden>(), 0.9f);

    /// <summary>Somebody else looks out at every tap.</summary>
    public static SpriteRenderer Burrow(SceneObject it)
    {
        var burrow = Inhabited(it);
        it.Picture(Art.Outdoors.BurrowFront);
        return burrow;
    }

    static SpriteRenderer Inhabited(SceneObject it)
    {
        var burrow = it.Picture(Art.Outdoors.BurrowBack);
        it.TakesTurns(
            (0, 0.12f),
            (Icons.Frog, 0.62f, Sfx.Frog),
            (Icons.MouseFace, 0.6f, Sfx.Mouse),
            (Icons.RabbitFace, 0.66f, Sfx.Rabbit),
            (Icons.Hedgehog, 0.6f, Sfx.Chitter)
        );
        return burrow;
    }

    /// <summary>What is put in comes out of the burrow in another room.</summary>
    /// <param name="arrivesAt">Where that is, from the room's left end (0) to its right one (1).</param>
    internal static Socket BurrowTo(SceneObject it, Room other, float arrivesAt)
    {
        Inhabited(it);
        var hole = it.Slot("Hole", (0, 0.2f), [SANITARY_TRASHCAN], size: (1, 0.9f)).Welcomes(Sfx.Gulp);
        hole.SendsTo(other, slides: (0, -0.3f), arrivesAt);

        // They carry what arrives up to the lawn, one after the other.
        var porters = it.Child("Porters", (0, 0.12f));
        porters.transform.localScale = new(0.62f, 0.62f, 1);
        var carry = porters
            .Add(new SpriteRenderer())
            .ShowsInTurn([null, Icons.Hedgehog, Icons.MouseFace, Icons.RabbitFace, null], every: 0.25f);
        (carry.endBehaviour, carry.rewindOnStart) = (ActionBaseAnimator.AnimCompleteActions.Stop, true);
        carry.animationExecuteEnd.Calls(it.Plays(Sfx.Pop).Execute);
        var deep = it.Slot("Tunnel", (0, 0), [SANITARY_TRASHCAN], size: (0.01f, 0.01f));
        it.Picture(Art.Outdoors.BurrowFront);
        it.Receives(other, deep, carry, it.Box("Molehill", (-1.1f, 0.1f), width: 0.8f, height: 0.3f));
        return hole;
    }

    public static PlacementCollider PizzaOven(SceneObject it)
    {
        it.Standing(Art.Outdoors.PizzaOven, shadow: 2.4f).Says(Sfx.Fire);
        it.Picture(Art.Outdoors.PizzaOvenFire, (0, 1.12f)).Says(Sfx.Fire);
        return it.Surface((0, 1.12f), width: 1);
    }

    /// <summary>The owl turns its head; the rest of it is asleep.</summary>
    public static SpriteRenderer Oak(SceneObject it)
    {
        it.Shadow(2.4f);
        var trunk = it.Picture(Art.Outdoors.OakTrunk).Says(Sfx.Knock);
        it.Picture(Art.Outdoors.OakHollow, (0, 2.8f));
        it.Picture(Icons.Owl, (0, 2.46f), scale: 0.66f).Swaps(it.Picture(Icons.Owl, (0, 2.46f), scale: 0.66f, mirror: true), Sfx.Owl);
        return trunk;
    }

    public static LightsAnimation StringOfLamps(SceneObject it)
    {
        it.Picture(Art.Outdoors.LampCord);
        (float x, float y, Color colour)[] lamps =
        [
            (0.7f, -0.54f, Palette.CoralDark),
            (1.3f, -0.84f, Palette.Sun),
            (1.9f, -1, Palette.Leaf),
            (2.5f, -1.07f, Palette.SkyDark),
            (3.1f, -1, Palette.Violet),
        ];
        foreach (var (x, y, _) in lamps)
            it.Picture(Art.Outdoors.Bulb, (x, y), tint: Palette.StoneDark);
        return it.Blinks([
            .. lamps.Select(lamp => it.Picture(Art.Outdoors.Bulb, (lamp.x, lamp.y), tint: lamp.colour).Shines().sceneObject),
        ]);
    }

    // ---- up in the tree ----

    /// <summary>Hangs from the roof of the tree house. Two cranks wind it up, with all that lies in it: one below, and one for those who are up there.</summary>
    public static Socket LiftBasket(SceneObject it)
    {
        const float Below = 6.8f,
            RopeEnd = 1.05f;

        var rope = it.Child("Rope");
        rope.Picture(Art.Kids.Rope).transform.localScale = new(1, 1 / Winches.Slack, 1);
        rope.transform.localScale = new(1, Below * Winches.Slack, 1);
        var end = it.Child("Rope end", (0, -Below));
        var basket = end.Child("Basket", (0, -RopeEnd));
        basket.Picture(Art.Outdoors.LiftBasketBack).Says(Sfx.Creak); // not the front: fingers reach through it
        var inside = basket.Box("Inside", (0, 0.12f), width: 1, height: 0.6f, capacity: 4);
        basket.Picture(Art.Outdoors.LiftBasketFront);
        Post("Lower crank", (-1.1f, -10.5f));
        Post("Upper crank", (0.2f, -3.5f));
        return inside;

        void Post(string name, (float x, float y) at)
        {
            var post = it.Child(name, at);
            post.Picture(Art.Outdoors.CrankPost);
            post.Crank((0, 1.1f), rope, end);
        }
    }

    /// <summary>The lower edge of the picture when it shows the oak from the ground.</summary>
    internal const float HillTop = 1.75f;

    /// <summary>The ladder leads up, the arrow at the tree house down again. It stands on the ground, below the middle of the oak.</summary>
    public static RoomVerticalSlider WayUp(SceneObject it)
    {
        const float Up = 9,
            HalfScreen = 3.84f;

        return it.Add(
            new RoomVerticalSlider
            {
                position = RoomVerticalSlider.Position.Right,
                xTrigger = 0, // wherever the camera is: whoever sees the ladder can climb it
                gotoX = 27.32f,
                goToY = Up + HalfScreen,
                originalX = 27.32f,
                originalY = HillTop + HalfScreen,
                upButton = Arrow((1.73f, 6), 0.9f, 0, size: (1.3f, 6.6f), middle: (0, 0.35f)),
                downButton = Arrow((-4.75f, 11.4f), 0.8f, 180),
            }
        );

        Clickable Arrow(
            (float x, float y) at,
            float scale,
            float turn,
            (float x, float y) size = default,
            (float x, float y) middle = default
        ) => it.Picture(Art.Outdoors.ArrowSign, at, scale, turn).Shines().Tappable(size, middle).WhenTapped(it.Plays(Sfx.Whee));
    }

    public static SpriteRenderer TreeHouse(SceneObject it)
    {
        var house = it.Picture(Art.Outdoors.TreeHouse).Says(Sfx.Knock);
        var shelf = it.Child("Shelf", (-1.1f, 1.7f));
        shelf.Picture(Art.Room.WallShelf, scale: 0.8f);
        var board = shelf.Surface((0, 0.07f), width: 1.5f);
        board.Holds(Finds.Compass, -0.3f);
        board.Holds(Finds.OldKey, 0.4f);
        it.Lantern((0, 2.7f));
        it.Picture(Art.Outdoors.TreeHouseRoof).UnderSnow(Art.Outdoors.TreeHouseSnow);
        it.Picture(Icons.TriangularFlag, (0, 4.2f), scale: 0.8f).Says(Sfx.Swoosh);
        return house;
    }

    /// <summary>Somebody sits in it, and things lie in it.</summary>
    public static PlacementCollider Hammock(SceneObject it)
    {
        var back = it.Picture(Art.Outdoors.Hammock);
        var inside = it.Surface((0, -0.8f), width: 1.8f);
        it.Seat("Seat", (0, -0.8f), width: 1.8f, below: 1.8f);
        // Behind what lies in it, or nobody would get that out again.
        back.Tappable().WhenTapped(it.Picture(Art.Outdoors.HammockFront).Squashes(0.04f), it.Plays(Sfx.Creak));
        return inside;
    }

    // ---- the pond ----

    public static PlacementCollider Bridge(SceneObject it)
    {
        it.Picture(Art.Outdoors.BridgeBack);
        var walk = it.Surface((0, 0.92f), width: 4);
        it.Picture(Art.Outdoors.BridgeFront);
        return walk;
    }

    /// <summary>Hides the feet of whatever swims.</summary>
    public static SpriteRenderer PondBank(SceneObject it)
    {
        it.StandsAmongToys();
        it.Zone((7.6f, 1.6f), (0, 0.7f)).Turns(Tags.Swimmer);
        return it.Picture(Art.Outdoors.PondFront);
    }

    /// <summary>Whoever fishes here always catches the same boot.</summary>
    public static Socket Jetty(SceneObject it)
    {
        it.Picture(Art.Outdoors.Jetty);
        return it.Seat("Seat", (0, 0.58f));
    }

    public static Draggable FishingRod(SceneObject it) =>
        it.Draggable(Art.Outdoors.FishingRod, sound: Drop.Wood, tags: [CHARACTER_HAND_LEFT, CHARACTER_HAND_RIGHT]).Says(Sfx.Plop);
}
