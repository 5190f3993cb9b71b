/*
 * Works the machines of an ice cream shop with a simulated finger and checks the sweets and drinks
 * they make. Small build functions such as Jelly, Smoothies and CandyFloss place the machines and
 * food at fixed spots, and the coordinates in the drags depend on those spots. Tests tap or hold a
 * button, let game time pass with Run, and compare colours, amounts, socket counts or positions.
 * Several stop early, restart midway or take the vessel away, to check that fruit is not lost and
 * results last. Carry comes from PeopleTests through the static import.
 */
using Play;
using Town;
using static Tests.PeopleTests;

namespace Tests;

public class IceCreamShopTests
{
    /// <summary>
    /// Cutting the name at the first bracket or space makes both "Jelly(1)" and "Jelly 2" count as
    /// a jelly. The list is built anew on each read and includes inactive ones, so it shows how
    /// many exist, not how many are visible.
    /// </summary>
    static SceneObject[] Jellies =>
        [.. Things.All.Where(static thing => thing.Has<Draggable>() && thing.name.Split('(', ' ')[0] == nameof(Sweets.Jelly))];

    static Color[] Colours => [.. Jellies.Select(static jelly => jelly.Below<SpriteRenderer>().ownColor)];

    static void Jelly(RoomPlan room)
    {
        room.Put(IceCreamMachines.JellyMachine, (4, 1.3f));
        room.Put(Food.Banana, (8, 0.4f));
    }

    [Test]
    public void A_jelly_has_the_mean_colour_of_its_fruit_and_keeps_it()
    {
        using var room = TestRoom.Open(Jelly);
        var mean = Color.Lerp(Palette.Red, Palette.Purple, 0.5f); // apple and blueberries
        room.Finger.Tap("JellyMachine/candy-button-off");
        // 3.5 seconds fall short of the four that two fruits take. The later 1.5 bring the total
        // to 5, when exactly one jelly must exist.
        room.Run(3.5f);
        Assert.That(Jellies, Is.Empty, "two fruits take four seconds");
        room.Run(1.5f);
        Assert.That(Colours.Single().Compare(mean), $"{Colours[0]}");
        Carry(room, "Dish/Look/Sweet/Jelly", new(1.5f, 0.4f));
        room.Run(2);

        Carry(room, "Banana", new(4, 1.7f)); // at the dish: it goes into the funnel all the same
        room.Run(1);
        room.Finger.Tap("JellyMachine/candy-button-off");
        room.Run(1);
        room.Restart(); // in the middle: no fruit is lost
        room.Finger.Tap("JellyMachine/candy-button-off");
        room.Run(6);
        Assert.That(Jellies, Has.Length.EqualTo(2));
        // The first jelly must have kept its mean of red and purple through the restart, while the
        // one made with the banana must differ, so exactly one matches.
        Assert.That(Colours.Count(one => one.Compare(mean)), Is.EqualTo(1), string.Join(" ", Colours));
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void A_jelly_that_nobody_took_makes_room_for_the_next_one()
    {
        using var room = TestRoom.Open(Jelly);
        room.Finger.Tap("JellyMachine/candy-button-off");
        room.Run(6);
        Carry(room, "Banana", new(4, 1.7f));
        room.Finger.Tap("JellyMachine/candy-button-off");
        room.Run(4);
        Assert.That(Jellies, Has.Length.EqualTo(2));
        // Two jellies exist but the dish holds one, so the first was moved out of the socket and
        // not deleted.
        Assert.That(Things.Find<Socket>("Look/Sweet").Count, Is.EqualTo(1));
        Assert.That(Jellies, Has.All.Matches<SceneObject>(static jelly => Player.CanReach(jelly, out _, out _)), "neither hides the other");
    }

    [TestCase("JellyMachine")]
    [TestCase("FizzTap")]
    public void Fruit_waits_for_the_next_dish_or_glass_when_somebody_takes_it_away(string machine)
    {
        using var room = TestRoom.Open(static room =>
        {
            Jelly(room);
            room.Put(IceCreamMachines.FizzTap, (11, 1.3f));
        });
        // Both machines have this component, so the same steps work for either through its food
        // socket, its fill socket and its start button.
        var mixes = Things.Find(machine).Get<SweetDispenser>();
        room.Finger.Drag(Things.Find("Banana"), mixes.FoodSocket.transform.Place + new Vector2(0, 0.3f));
        room.Run(1);
        int fruit = mixes.FoodSocket.Count;
        var vessel = mixes.FillSocket.ElementAt(0).sceneObject;
        room.Finger.Tap(mixes.StartProcess.sceneObject);
        room.Finger.Drag(vessel, new Vector2(1.5f, 0.4f));
        room.Run(7);
        // The process was started and then lost its vessel, so the fruit must still be there after
        // 7 seconds. Positive rules out a pass where zero equals zero.
        Assert.That(mixes.FoodSocket.Count, Is.EqualTo(fruit).And.Positive);
        room.Finger.Drag(vessel, mixes.FillSocket.transform.Place + new Vector2(0, 0.3f));
        room.Run(0.5f);
        room.Finger.Tap(mixes.StartProcess.sceneObject);
        room.Run(7);
        Assert.That(mixes.FoodSocket.Count, Is.Zero);
    }

    static void Smoothies(RoomPlan room)
    {
        room.Put(IceCreamMachines.Blender, (4, 1.3f));
        room.Put(Food.Strawberry, (1, 0.4f));
        room.Put(Food.Lemon, (7, 0.4f));
    }

    /// <summary>
    /// Both cases restart the game after the given seconds and then expect a full cup without
    /// running any more time. With 6 the drink had time to finish; with 1 the rest has to be made
    /// up by the restart itself.
    /// </summary>
    [TestCase(6f, TestName = "A smoothie is ready")]
    [TestCase(1f, TestName = "A smoothie that was left half-way is ready when one comes back")]
    public void Smoothie(float seconds)
    {
        using var room = TestRoom.Open(Smoothies);
        room.Finger.Tap("Blender/blender-button");
        room.Run(1);
        Assert.That(Things.Find("BigCup").Get<LiquidItem>().amount, Is.Zero, "there is no fruit");
        Carry(room, "Strawberry", new(4, 2.8f));
        room.Run(1);
        Carry(room, "Lemon", new(4, 3.8f)); // above the lid
        room.Run(1);
        room.Finger.Tap("Blender/blender-button");
        room.Run(seconds);
        room.Restart();
        var drink = Things.Find("BigCup").Get<LiquidItem>();
        Assert.That(drink.amount, Is.EqualTo(1));
        Assert.That(drink.currentColor.Compare(Color.Lerp(Palette.Red, Palette.Yellow, 0.5f)));
        Carry(room, "BigCup", new(2, 0.4f));
        room.Run(30);
        Assert.That(Things.Find("Strawberry").IsActive && Things.Find("Lemon").IsActive, "they grow again");
        Assert.That(room.Errors, Is.Empty);
    }

    static void CandyFloss(RoomPlan room)
    {
        room.Put(IceCreamMachines.CandyCart, (5, 1.26f));
        room.Put(Sweets.SugarBag, (2, 0.5f));
    }

    /// <summary>
    /// Holds the bag above the cart at x = 5 for a second before letting go. The bag's place is
    /// looked up each time, because a second pouring may find it somewhere else.
    /// </summary>
    static void PourSugar(TestRoom room)
    {
        room.Finger.Press(Things.Find("SugarBag").transform.Place + new Vector2(0, 0.4f));
        room.Finger.Move(new(5, 4.2f), 0.5f);
        room.Run(1);
        room.Finger.Release();
        room.Run(1);
    }

    [Test]
    public void Candy_floss_grows_stays_and_can_always_be_taken()
    {
        using var room = TestRoom.Open(CandyFloss);
        PourSugar(room);
        room.Finger.Tap("CandyCart/Front/candy-button-off");
        room.Run(1);
        room.Restart(); // half grown
        Assert.That(IsGrown("PinkStick"));
        for (int i = 0; i < 3; i++)
        {
            // For i = 0, 1, 2 the button's name ends in off, on, off, so the machine is switched
            // on, off and on again and is left running. That is why the second pouring of sugar
            // needs no further tap.
            room.Finger.Tap("CandyCart/Front/candy-button-o" + (i % 2 == 0 ? "ff" : "n"));
            room.Run(0.7f);
        }
        Carry(room, "PinkStick", new(1, 0.4f));
        room.Run(1);
        Assert.That(Things.Find("PinkStick").Get<Draggable>().transform.Place.X, Is.EqualTo(1).Within(0.3f));
        Carry(room, "SkyStick", new(5, 3.2f));
        room.Run(4);
        // The second stick is held in a running machine for 4 seconds and must not be fully grown,
        // so the first pouring was spent on the pink one.
        Assert.That(IsGrown("SkyStick"), Is.False, "the sugar is used up");
        PourSugar(room);
        room.Run(2);
        Assert.That(IsGrown("SkyStick"));
        Assert.That(IsGrown("SunStick"), Is.False);
        // One line for each tap on the switch: one before the restart and three in the loop.
        Assert.That(room.Lines, Has.Exactly(4).EqualTo("handle machine"));
        Assert.That(Things.Find("PinkStick").Get<FoodItem>().enabled && !Things.Find("SunStick").Get<FoodItem>().enabled);
        Assert.That(room.Errors, Is.Empty);

        // Only a scale of exactly 1 counts as grown, so the half-grown floss must be complete
        // right after the restart.
        static bool IsGrown(string stick) => Things.Find(stick + "/Look/candy-floss").transform.localScale.X == 1;
    }

    static void IceCream(RoomPlan room) => room.Put(IceCreamMachines.Bear, (5, 1.26f));

    /// <summary>
    /// The names after the scoop are the buttons to tap, and mixtures follow from them: yellow and
    /// red give orange, all three the rainbow. Without a button the lever's collider must stay
    /// disabled, and the test ends there.
    /// </summary>
    [TestCase("")]
    [TestCase("RedScoop", "Red")]
    [TestCase("YellowScoop", "Yellow")]
    [TestCase("OrangeScoop", "Yellow", "Red")]
    [TestCase("AzureScoop", "Blue")]
    [TestCase("PurpleScoop", "Blue", "Red")]
    [TestCase("GreenScoop", "Yellow", "Blue")]
    [TestCase("RainbowScoop", "Red", "Yellow", "Blue")]
    public void The_bear_pours(string scoop, params string[] buttons)
    {
        using var room = TestRoom.Open(IceCream);
        foreach (var button in buttons)
            room.Finger.Tap("Bear/" + button);
        // The chosen colours must outlast leaving the room, since the lever is checked and pulled
        // only after the return.
        room.LeaveAndReturn();
        room.Run(0.3f);
        var lever = Things.Find("Bear/ice-lever");
        Assert.That(lever.Get<BoxCollider>().enabled, Is.EqualTo(scoop != ""));
        if (scoop == "")
            return;
        room.Finger.Tap("Bear/ice-lever");
        room.Run(0.5f);
        room.Finger.Tap("Bear/" + buttons[0]); // too late for this one
        Carry(room, "Bear/Cone/Cone", new(1, 0.4f));
        room.Run(3);
        room.Restart();
        Assert.That(Things.Find("Cone/Look/Ice/" + scoop).IsActive);
        Assert.That(room.Errors, Is.Empty);
    }

    /// <summary>
    /// The height is added to the bear's base at 1.26: 2 leads to y = 3.26 and the lap, 3.2 to y =
    /// 4.46 and the mouth.
    /// </summary>
    [TestCase(2, "Bear/Cone", TestName = "A cone that is held to the nozzle goes into the bear's lap")]
    [TestCase(3.2f, "Bear/Head/Mouth", TestName = "A cone that is held to the bear's mouth is eaten")]
    public void The_bear_takes_a_cone(float up, string where)
    {
        using var room = TestRoom.Open(IceCream);
        var cone = Things.Find("Bear/Cone/Cone");
        // The cone starts out in the lap, so it is first put down elsewhere; otherwise the first
        // case would pass without any move.
        room.Finger.Drag(cone, new Vector2(9, 0.5f));
        room.Finger.Drag(cone, new Vector2(5, 1.26f + up));
        room.Run(0.5f);
        Assert.That(Things.PathOf(cone.transform.parent.sceneObject), Does.EndWith(where));
    }

    static void Fizz(RoomPlan room) => room.Put(IceCreamMachines.FizzTap, (5, 1.3f));

    [Test]
    public void Only_the_glass_under_the_tap_bubbles_and_longer_the_fuller_it_is()
    {
        using var room = TestRoom.Open(static plan =>
        {
            Fizz(plan);
            plan.Put(Sweets.FizzGlass, (2, 0.4f));
        });
        var glasses = Things
            .All.Where(static one => one.Has<Norbel4BubbleEffect>())
            .Select(static one => one.Get<Norbel4BubbleEffect>())
            .ToArray();
        room.Finger.Tap("FizzTap/candy-button-off");
        room.Run(1.5f);
        // Single throws unless exactly one glass bubbles, so the loose glass at x = 2 must stay
        // still while the one under the tap fills.
        var bubbling = glasses.Single(static glass => glass.isPlaying);
        float early = bubbling.psEntity.GeneratedParticleSystem.lifetime.Most;
        room.Run(1);
        // The longest particle lifetime is read twice, a second apart, and must have grown as the
        // glass filled.
        Assert.That(bubbling.psEntity.GeneratedParticleSystem.lifetime.Most, Is.GreaterThan(early).And.GreaterThan(0));
        room.Run(3);
        Assert.That(glasses.Any(static glass => glass.isPlaying), Is.False);
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void A_short_press_locks_no_fruit_in()
    {
        using var room = TestRoom.Open(static plan =>
        {
            plan.Put(IceCreamMachines.FruitPress, (5, 1.3f));
            plan.Put(Food.Strawberry, (2, 0.4f));
        });
        room.Finger.Drag("Strawberry", to: "Fruit");
        room.Run(0.5f);
        room.Finger.Press(Things.Find("FruitPress/candy-button-off").transform.Place);
        room.Run(0.2f);
        room.Finger.Release();
        // After a press of only 0.2 seconds the strawberry must come out and stay at x = 8, and
        // then go back into the press at x = 5.
        room.Finger.Drag(Things.Find("Strawberry"), new Vector2(8, 0.5f));
        room.Run(0.5f);
        Assert.That(Things.Find("Strawberry").transform.Place.X, Is.EqualTo(8).Within(0.3));
        room.Finger.Drag("Strawberry", to: "Fruit");
        room.Run(0.5f);
        Assert.That(Things.Find("Strawberry").transform.Place.X, Is.EqualTo(5).Within(0.6));
    }

    [Test]
    public void Fruit_is_pressed_while_the_button_is_held_and_not_into_a_full_glass()
    {
        using var room = TestRoom.Open(static plan =>
        {
            plan.Put(IceCreamMachines.FruitPress, (5, 1.3f));
            plan.Put(Food.Strawberry, (2, 0.4f));
            plan.Put(Food.Lemon, (8, 0.4f));
        });
        var glass = Things.Find("Glass").Get<LiquidItem>();
        var button = Things.Find("FruitPress/candy-button-off").transform.Place;
        room.Finger.Drag("Strawberry", to: "Fruit");
        room.Run(0.5f);
        room.Finger.Press(button);
        room.Run(0.8f);
        room.Finger.Release();
        room.Run(0.3f);
        float first = glass.Amount;
        // A press of 0.8 seconds has to yield some juice but leave the fruit unfinished, so that
        // the next steps can tell a pause from the end.
        Assert.That(first, Is.InRange(0.05f, 0.4f));
        room.Run(1);
        Assert.That((glass.Amount, Things.Find("Strawberry").IsActive), Is.EqualTo((first, true)), "nothing more without a finger");
        room.Finger.Press(button);
        room.Run(3);
        room.Finger.Release();
        Assert.That(glass.Amount, Is.GreaterThan(first));
        Assert.That(Things.Find("Strawberry").IsActive, Is.False, "pressed out");

        // Sets the glass to its full volume directly, so the lemon meets a full glass whatever the
        // strawberry yielded. Three seconds of pressing must then leave the lemon whole.
        glass.Amount = glass.Volume;
        room.Finger.Drag("Lemon", to: "Fruit");
        room.Run(2);
        room.Finger.Press(button);
        room.Run(3);
        room.Finger.Release();
        Assert.That(Things.Find("Lemon").IsActive);
        room.Finger.Drag(Things.Find("Lemon"), new Vector2(8, 0.5f));
        room.Run(0.5f);
        Assert.That(Things.Find("Lemon").transform.Place.X, Is.EqualTo(8).Within(0.3), "and can be taken out");
        Assert.That(room.Errors, Is.Empty);
    }
}
