using Play;

namespace Tests;

/// <summary>The money machines of the bank, and the codes, lasers, safes and secret room of its vault.</summary>
public class VaultTests
{
    static int Count(string name) => Things.All.Count(thing => thing.IsActive && thing.name.StartsWith(name));

    static int Notes => Count("Banknote");

    [Test]
    public void The_pig_pays_one_to_three_notes_each_time()
    {
        using var room = TestRoom.Open(Town.Bank.Build);
        var pig = Things.Find<AtmBehaviour>();
        for (int customer = 0; customer < 3; customer++)
        {
            int before = Notes;
            room.Finger.Tap(pig.sceneObject);
            Assert.That(pig.Get<Clickable>().clickableCollider.enabled, Is.False, "it starts");
            room.Run(1.6f);
            for (int star = 0; star < 4; star++)
                room.Finger.Tap(pig.sceneObject);
            Assert.That(pig.textGuid.gameObject.Get<TextRenderer>().text, Is.EqualTo("****"));
            Assert.That(pig.Get<Clickable>().clickableCollider.enabled, Is.False, "four are enough");
            for (int i = 0; i < 100 && !pig.Get<Clickable>().clickableCollider.enabled; i++)
                room.Run(0.1f);
            Assert.That(Notes - before, Is.InRange(1, 3));
            // The next one doesn't wait until it has said good-bye.
        }
        room.Run(10);
        Assert.That(pig.sleepAnimator.Get<SpriteRenderer>().enabled);
        Assert.That(pig.turnOffAnimator.Get<SpriteRenderer>().enabled || pig.pinSr.enabled, Is.False);
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void The_pig_eats_a_coin_in_its_sleep_and_the_coin_comes_home()
    {
        using var room = TestRoom.Open(Town.Bank.Build);
        int coins = Count("Coin");
        room.Finger.Drag(Things.Find("Coin"), new Vector2(7.6f, 3.6f));
        room.Run(2);
        Assert.That(Count("Coin"), Is.EqualTo(coins - 1));
        Assert.That(Things.Find<AtmBehaviour>().sleepAnimator.Get<SpriteRenderer>().enabled);
        room.LeaveAndReturn();
        Assert.That(Count("Coin"), Is.EqualTo(coins));
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void Three_notes_are_counted_and_come_back_as_a_bundle()
    {
        using var room = TestRoom.Open(Town.Bank.Build);
        var machine = Things.Find<Nb10_MoneyCount>();
        for (int note = 0; note < 3; note++)
        {
            room.Finger.Tap("MoneyCounter/money-counter-switch");
            Assert.That(machine.isOn, Is.False, $"{note} notes");
            room.Finger.Drag("MoneySack", "MoneyCounter/Slit");
            room.Run(0.6f);
        }
        Assert.That(machine.moneyCountNotification.sceneObject.ActiveSelf);
        room.Finger.Tap("MoneyCounter/money-counter-switch");
        room.Run(1);
        room.Finger.Tap("MoneyCounter/money-counter-switch");
        int counted = machine.moneyCount;
        room.Run(1);
        Assert.That(machine.moneyCount, Is.EqualTo(counted), "it rests");
        Assert.That(counted, Is.InRange(5, 15));
        room.Finger.Tap("MoneyCounter/money-counter-switch");
        room.Run(4);
        Assert.That((machine.text.text, machine.isOn, machine.countingSound.isOn), Is.EqualTo(("$ 30", false, false)));
        room.Finger.Tap("MoneyCounter/money-counter-switch");
        room.Run(0.6f);
        Assert.That(Count("NoteBundle"), Is.EqualTo(2), "paid again");
        Assert.That((machine.isOn, machine.countingSound.isOn), Is.EqualTo((false, false)));
        room.Finger.Drag(Things.Find("NoteBundle"), new Vector2(24.5f, 0.5f));
        Assert.That((machine.text.text, machine.moneyMaxCount), Is.EqualTo(("$ 0", 0)));
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void A_coin_goes_into_the_sack_and_a_key_opens_a_deposit_box()
    {
        using var room = TestRoom.Open(Town.Bank.Build);
        int coins = Count("Coin");
        room.Finger.Drag(Things.Find("Floor/Coin"), Things.Find("MoneySack").transform.Place + new Vector2(0, 0.7f));
        room.Run(1);
        Assert.That(Count("Coin"), Is.EqualTo(coins - 1));
        room.Carry("OldKey", Things.Find("DepositBoxes").transform.Place + new Vector2(0, 1), letsGo: false);
        Assert.That(Things.Find<SpriteRenderer>("DepositBoxes/sandwich").color.A, Is.GreaterThan(0.5f));
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void Too_much_money_rains()
    {
        using var room = TestRoom.Open(Town.Bank.Build);
        var machine = Things.Find<Nb10_MoneyCount>();
        machine.moneyCount = machine.moneyMaxCount = 100_010;
        room.Finger.Tap("MoneyCounter/money-counter-switch");
        room.Run(5);
        Assert.That(Count("NoteBundle"), Is.GreaterThan(5));
        Assert.That(room.Errors, Is.Empty);
    }

    static void Enter(TestRoom room, int code)
    {
        var panel = Things.Find<Norbel6Passcode>();
        Clickable[] buttons = [panel.firstButton, panel.secondButton, panel.thirdButton, panel.fourthButton];
        foreach (int button in Norbel6Passcode.TapsFor(panel.passCodes[code]))
            room.Finger.Tap(buttons[button - 1].sceneObject);
    }

    static string Lasers => string.Concat(Things.Find<Norbel6Passcode>().laserSprites.Select(static laser => laser.enabled ? '-' : '.'));

    static bool AreAwake => Things.Find<Norbel6Passcode>().computersOnGORef.gameObject.transform.Child(0).sceneObject.IsActive;

    [Test]
    public void Each_code_has_its_own_laser_and_without_lasers_the_computers_wake()
    {
        using var room = TestRoom.Open(Town.Vault.Build);
        var panel = Things.Find<Norbel6Passcode>();
        room.Finger.Tap(panel.thirdButton.sceneObject);
        room.Finger.Tap(panel.thirdButton.sceneObject);
        Assert.That(panel.buttonsValueIntroducedList, Is.Empty, "taken back");
        Enter(room, 0);
        room.LeaveAndReturn(); // while it blinks
        Assert.That(Lasers, Is.EqualTo(".--"));
        Enter(room, 2);
        room.Run(1);
        Enter(room, 2);
        room.Run(1);
        Assert.That((Lasers, Things.Find<Norbel6Passcode>().numberSolutionsCount), Is.EqualTo((".--", 1)), "out, and lit again");
        Enter(room, 1);
        room.Run(1);
        room.Finger.Tap(Things.Find<Norbel6Passcode>().plugSwitchClickable.sceneObject);
        Enter(room, 2);
        room.Run(1);
        Assert.That((Lasers, AreAwake), Is.EqualTo(("...", false)), "not without current");
        room.Restart();
        Assert.That((Lasers, AreAwake), Is.EqualTo(("...", false)));
        room.Finger.Tap(Things.Find<Norbel6Passcode>().plugSwitchClickable.sceneObject);
        Assert.That(AreAwake);
        room.Restart();
        Assert.That(AreAwake);
        Enter(room, 0);
        room.Run(1);
        Assert.That((Lasers, AreAwake), Is.EqualTo(("-..", false)));
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void Whatever_is_carried_through_lit_lasers_rings_the_bell()
    {
        using var room = TestRoom.Open(Town.Vault.Build);
        Assert.That(Rings());
        for (int code = 0; code < 3; code++)
        {
            Enter(room, code);
            room.Run(1);
        }
        Assert.That(Rings(), Is.False);

        bool Rings()
        {
            room.Carry("Cheese", new(9.6f, 2), letsGo: false);
            bool swings = Things.Find("Passcode/bell").transform.localRotation != 0;
            room.Finger.Release();
            room.Run(2);
            return swings;
        }
    }

    static bool IsOpen(string safe) => Things.Find(safe).Get<Town.Safe>().open.sceneObject.IsActive;

    [Test]
    public void Safes_open_to_colours_seals_and_a_key()
    {
        using var room = TestRoom.Open(Town.Vault.Build);
        foreach (int key in (ReadOnlySpan<int>)[1, 3, 2, 4])
            room.Finger.Tap(Things.Find(key == 1 ? "ColourSafe/dial-pad" : $"ColourSafe/dial-pad {key}"));
        room.Finger.Tap("ColourSafe/safe-door-closed");
        Assert.That((IsOpen("ColourSafe"), Things.Find<Nb10_CipherLock>().counter), Is.EqualTo((false, 0)), "the wrong order");
        foreach (int key in (ReadOnlySpan<int>)[1, 2, 3, 4, 1])
            room.Finger.Tap(Things.Find(key == 1 ? "ColourSafe/dial-pad" : $"ColourSafe/dial-pad {key}"));
        room.Finger.Tap("ColourSafe/safe-door-closed");
        Assert.That(IsOpen("ColourSafe"));

        room.Finger.Drag("TriangleSeal", "SealSafe/Place 1");
        room.Finger.Drag("CircleSeal", "SealSafe/Place 2");
        room.Finger.Drag("SquareSeal", "SealSafe/Place 3");
        room.Run(0.5f);
        Assert.That(IsOpen("SealSafe"), Is.False);
        room.Finger.Drag(Things.Find("SquareSeal"), new Vector2(19.5f, 0.4f));
        room.Finger.Drag("CircleSeal", "SealSafe/Place 3");
        room.Finger.Drag("SquareSeal", "SealSafe/Place 2");
        room.Run(0.5f);
        Assert.That(IsOpen("SealSafe"));

        room.Finger.Drag("Key", "KeySafe/Keyhole");
        room.Run(0.5f);
        Assert.That(IsOpen("KeySafe"));
        room.Restart();
        room.Run(0.5f);
        Assert.That((IsOpen("ColourSafe"), IsOpen("SealSafe"), IsOpen("KeySafe")), Is.EqualTo((true, true, true)));
        room.Finger.Drag(Things.Find("TriangleSeal"), new Vector2(19.5f, 0.4f));
        room.Finger.Tap("KeySafe/dial-pad");
        room.Run(1);
        Assert.That((IsOpen("SealSafe"), IsOpen("KeySafe")), Is.EqualTo((false, false)));
        room.Run(1);
        Assert.That(Things.Find("Key").IsActive, "it is home again");
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void Nightfall_leaves_the_lamps_of_a_code_and_the_golden_button_their_colours()
    {
        using var room = TestRoom.Open(Town.Vault.Build);
        room.Finger.Tap("ColourSafe/dial-pad 2");
        ManagerRunner.Find<EnvironmentManager>().SwapDayTime();
        room.Run(0.5f);
        var code = Things.Find<Town.CipherLamps>();
        Assert.That(code.lamps[0].color, Is.EqualTo(code.colours[1]));
        Assert.That(Things.Find<Nb10_ToiletButton>().buttonSprite.color, Is.Not.EqualTo(Color.White));
    }

    [TestCase(-0.15f)]
    [TestCase(0.15f)]
    public void A_seal_let_go_beside_the_middle_of_its_hole_goes_into_that_one(float aside)
    {
        using var room = TestRoom.Open(Town.Vault.Build);
        room.Finger.Look(Things.Find("SealSafe"));
        foreach (
            var (seal, place) in ((string, string)[])[("TriangleSeal", "Place 1"), ("SquareSeal", "Place 2"), ("CircleSeal", "Place 3")]
        )
        {
            var hole = Things.Find($"SealSafe/{place}").transform;
            room.Carry(seal, hole.Place + new Vector2(aside, 0));
            Assert.That(Things.Find(seal).transform.parent, Is.EqualTo(hole), seal);
        }
        Assert.That(IsOpen("SealSafe"));
    }

    [Test]
    public void The_fence_lets_go_of_whoever_is_pulled_away()
    {
        using var room = TestRoom.Open(Town.Vault.Build);
        room.Finger.Drag(Things.Find("Watchman"), new Vector2(30.3f, 1.2f));
        room.Run(0.6f);
        room.Finger.Drag(Things.Find("ShockedMan"), new Vector2(33.5f, 1));
        room.Run(0.6f);
        Assert.That(Things.All.Any(static thing => thing.name.StartsWith("Shocked")), Is.False);
        Assert.That(Things.Find("Watchman").transform.Place.X, Is.EqualTo(33.5f).Within(0.8f));
        room.Finger.Drag(Things.Find("Watchman"), new Vector2(30.3f, 1.2f));
        room.Run(0.6f);
        room.Restart();
        room.Run(0.6f);
        Assert.That(Things.All.Count(static thing => thing.name.StartsWith("Shocked")), Is.LessThanOrEqualTo(1));
        room.Finger.Tap("Fence/Switch");
        room.Run(0.6f);
        Assert.That(Things.Find("Watchman").transform.Place.Y, Is.LessThan(4));
        Assert.That(room.Errors, Is.Empty);
    }

    static ShareableTag TagOf(string person) => Things.Find(person).Get<Shareable>().shareableTag;

    [Test]
    public void A_hat_takes_the_throne_but_does_not_open_the_secret_room()
    {
        using var room = TestRoom.Open(Town.Vault.Build);
        var (way, seat) = (Things.Find<Nb10_SecretRoomDoorExtension>(), Things.Find("Throne/Seat").transform);
        room.Finger.Tap("Dial/crown");
        room.Finger.Drag(Things.Find("TopHat"), seat.Place + new Vector2(0, 0.5f));
        room.Run(1.5f);
        Assert.That((Things.Find("TopHat").transform.parent, way.isSecretRoomUnlocked), Is.EqualTo((seat, false)));
        room.Finger.Drag("Watchman", "Throne");
        room.Run(1.5f);
        Assert.That((Things.Find("Watchman").transform.parent, way.isSecretRoomUnlocked), Is.EqualTo((seat, true)));
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void The_crown_and_a_guest_on_the_throne_open_the_secret_room()
    {
        using var room = TestRoom.Open(Town.Vault.Build);
        var (way, vault) = (Things.Find<Nb10_SecretRoomDoorExtension>(), Room.Of(Town.Vault.Build));
        float closed = vault.RightLimit;
        room.Finger.Drag("Watchman", "Throne");
        room.Run(2);
        Assert.That(way.isSecretRoomUnlocked, Is.False, "the pointer shows a fish");
        (way.characterTag, way.revertedCharacterAccess) = ([TagOf("Watchman")], true);
        room.Finger.Tap("Dial/crown");
        room.Run(1.5f);
        Assert.That(way.isSecretRoomUnlocked, Is.False, "everybody but him");
        room.Finger.Tap("Dial/fish");
        room.Run(1);
        way.characterTag = [TagOf("Sneaker")];
        room.Finger.Tap("Dial/crown");
        room.Run(1.5f);
        Assert.That(way.inputManager.IsSwitchedOff, "while the room slides");
        room.Run(2);
        Assert.That((way.inputManager.IsSwitchedOff, vault.RightLimit), Is.EqualTo((false, way.secretRoomLimit.Y)));
        room.Finger.Drag(Things.Find("TopHat"), new Vector2(51, 0.4f));
        room.Finger.Tap("Dial/fish");
        room.Run(4);
        Assert.That((way.isSecretRoomUnlocked, vault.RightLimit), Is.EqualTo((false, closed)));
        room.Finger.Tap("Dial/crown");
        room.Run(1.5f);
        room.Restart();
        Assert.That(Room.Of(Town.Vault.Build).RightLimit, Is.EqualTo(closed));
        Assert.That(ManagerRunner.Find<InputManager>().IsSwitchedOff, Is.False);
        Assert.That(Things.Find("TopHat").transform.Place.X, Is.EqualTo(51).Within(0.5f), "what was left there is still there");
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void Whoever_left_from_the_secret_room_comes_back_before_its_door()
    {
        using var room = TestRoom.Open(Town.Vault.Build);
        float closed = Room.Of(Town.Vault.Build).RightLimit;
        room.Finger.Drag("Watchman", "Throne");
        room.Finger.Tap("Dial/crown");
        room.Run(4);
        Assert.That(Camera.Main.Seen.Right, Is.GreaterThan(closed + 1));
        room.GoToMainMenu();
        room.Finger.Tap("Play");
        room.Finger.WaitForRoom();
        Assert.That(Camera.Main.Seen.Right, Is.LessThanOrEqualTo(closed + 0.01f));
    }
}
