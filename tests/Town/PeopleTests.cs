/*
 * Plays people through small rooms with a simulated finger and checks their state, their drawings
 * and what their hands hold. A room test opens a TestRoom with plan methods such as Flat or Hall,
 * acts, lets time pass with Run, and then looks at the result, often after LeaveAndReturn or
 * Restart. Things are found by name in the room that is open, so the plan comes first and the
 * names and coordinates in the tests must agree with it. Who and Look are called again after a
 * return, so that the check is made on the person who is there then. Carry and Choose turn finger
 * movements into one step and include the waiting that these need.
 */
using Play;
using Town;
using static Game.SocketTagValues;

namespace Tests;

/// <summary>How people sit, sleep, hold things and come back.</summary>
public class PeopleTests
{
    internal static CharacterController Who(string name) => Things.Find(name).Get<CharacterController>();

    static CharacterFace FaceOf(string name) => Things.Find(name).Below<CharacterFace>();

    /// <summary>Everything that is to be seen of somebody: which drawing, in which colour, and where on the body.</summary>
    internal static string Look(CharacterBase who)
    {
        // Places are taken relative to the person, so the same outfit gives the same text wherever
        // they stand. Drawings below the head get no place, as the head moves by itself, and the
        // one named "Eyes" is left out altogether. Adding 0 after rounding turns a negative zero
        // into a plain one: -0.04 rounds to -0, which would otherwise print differently from 0.
        var all =
            from drawing in who.sceneObject.AllBelow<SpriteRenderer>()
            where drawing.enabled && drawing.sprite != null && drawing.sceneObject.name != "Eyes"
            let place = drawing.transform.Place - who.transform.Place
            let isOnHead = drawing.transform.IsBelow(who.Head.transform) // breathes and looks about
            select $"{drawing.sprite.source} {drawing.ownColor} {(isOnHead ? "" : $"{MathF.Round(place.X, 1) + 0} {MathF.Round(place.Y, 1) + 0}")}";
        // Sorting makes the text independent of the order in which the drawings hang in the tree,
        // so only a real difference in looks changes it.
        return string.Join("\n", all.Order(StringComparer.Ordinal));
    }

    /// <summary>Carries a thing so that its pivot comes to the place.</summary>
    internal static void Carry(TestRoom room, string thing, Vector2 to, bool letGo = true)
    {
        // The place is read only after the lift, when the thing hangs at its final distance from
        // the finger. With the pivot at (10, 0.4) and the grip at (10, 1), the lift brings them to
        // (10, 0.7) and (10, 1.3). For a target of (3, 1.2) the finger then goes to (3, 1.8), and
        // the pivot, 0.6 below it, arrives at the target.
        var it = Things.Find(thing);
        Assert.That(Player.CanReach(it, out var spot, out _), $"{thing} can't be reached");
        room.Finger.Press(spot);
        room.Finger.Move(spot + new Vector2(0, 0.3f), 0.1f);
        room.Run(0.1f); // until it has caught up
        room.Finger.Move(spot + new Vector2(0, 0.3f) + to - it.transform.Place, 0.4f);
        room.Run(0.3f);
        // Without letting go, the finger stays pressed when this returns, so a caller who wants
        // the drop has to release it and run the room.
        if (!letGo)
            return;
        room.Finger.Release();
        room.Run(1.2f);
    }

    internal static void Choose(TestRoom room, string who, int button)
    {
        // The number is an index into the menu's modules. A tap on the person opens the menu, and
        // the button's place is read only after 0.8 seconds, so that the second tap goes to where
        // the button is by then.
        var (person, menu) = (Who(who), Things.Find(who).Below<ContextMenu>());
        room.Finger.Press(person.transform.Place + new Vector2(0, 0.1f));
        room.Finger.Release();
        room.Run(0.8f);
        room.Finger.Press(menu.modules[button].interactionBase.transform.Place);
        room.Finger.Release();
        room.Run(2);
    }

    /// <summary>
    /// Mia starts with both hands full, the teddy right and the apple left, which the tests on
    /// sleeping, lying down and reaching build on. The pillow lets cuddly things stay, while the
    /// couch slot names no such exception.
    /// </summary>
    static void Flat(RoomPlan room)
    {
        room.Put(Furniture.Sofa, (3, 1.26f));
        room.root.Bed("Pillow", (9, 4.5f)).LetsKeep(Tags.Cuddly);
        room.root.Slot("Couch", (3, 5), [AREA_CHARACTER_LAYING_DOWN]);
        var mia = room.Put(People.Mia, (7, 0.4f));
        mia.socketData.handRight.Holds(Toys.Teddy);
        mia.socketData.handLeft.Holds(Food.Apple);
        room.Put(People.Kofi, (10, 0.4f));
        room.Put(People.Nilo, (12.5f, 0.4f));
    }

    static void Hall(RoomPlan room) => room.Put(People.Leo, (3, 0.4f));

    static void Playroom(RoomPlan room)
    {
        Hall(room);
        room.Put(Toys.Penguin, (6, 0.4f));
    }

    [Test]
    public void Sits_with_the_hips_on_the_sofa_but_stands_before_it_and_gives_way_to_the_next()
    {
        // Height decides here: with the pivot carried to 1.2 he stays on his feet before the sofa,
        // with it at 2 he sits.
        using var room = TestRoom.Open(Flat);
        Carry(room, "Kofi", new(3, 1.2f));
        Assert.That(Who("Kofi").state, Is.EqualTo(CharacterState.Standing));

        Carry(room, "Kofi", new(3, 2), letGo: false);
        Assert.That((Who("Kofi").state, Who("Kofi").IsInSocket), Is.EqualTo((CharacterState.Sitting, false)), "shown before he is let go");
        room.Finger.Release();
        room.Run(1);
        // Taken once he has settled after the release, since this text is compared with the one
        // after the return.
        string seated = Look(Who("Kofi"));
        room.LeaveAndReturn();
        Assert.That(Look(Who("Kofi")), Is.EqualTo(seated).And.Contain(Art.Character.TrousersKneeSit.source));

        // Mia is carried to the very place where Kofi sits, so the seat has to change hands: she
        // sits and he stands.
        Carry(room, "Mia", Who("Kofi").transform.Place);
        Assert.That((Who("Mia").state, Who("Kofi").state), Is.EqualTo((CharacterState.Sitting, CharacterState.Standing)));
    }

    [Test]
    public void Sleeps_with_only_what_the_bed_allows_and_gets_up_as_dressed_as_before_after_a_restart()
    {
        using var room = TestRoom.Open(Flat);
        // The apple is put down before her looks are noted and given back afterwards. The bed then
        // has something to refuse, and the looks noted, with the teddy alone, are those she should
        // get up with.
        Who("Mia").DiscardElementsFromHands(discardLeft: true, discardRight: false);
        room.Run(1);
        string before = Look(Who("Mia"));
        Who("Mia").socketData.handLeft.TryToReceive(Things.Find("Apple"));
        Carry(room, "Mia", new(9.5f, 4.3f));
        Assert.That(Things.Find("Apple").transform.Place.Y, Is.LessThan(1), "it hangs where the hand was that the blanket hides");
        room.Restart();
        room.Run(7);

        // She is looked up again because the room was restarted in between. She was dropped at
        // (9.5, 4.3), so a head within 0.02 of (9, 4.5) shows that the bed has drawn her to the
        // pillow.
        var mia = Who("Mia");
        Assert.That((mia.state, mia.Torso.sceneObject.IsActive), Is.EqualTo((CharacterState.Sleeping, false)));
        Assert.That(Vector2.Distance(mia.Head.transform.Place, new(9, 4.5f)), Is.LessThan(0.02f));
        Assert.That(FaceOf("Mia").visualData.eyes.sprite, Is.EqualTo(Art.Character.EyesClosed));
        Assert.That(Things.Find("Apple").Above<CharacterController>(), Is.Null);

        Carry(room, "Mia", new(7, 1.4f));
        room.Run(2);
        Assert.That(Look(mia), Is.EqualTo(before));
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void Lies_down_with_empty_hands_and_open_eyes()
    {
        using var room = TestRoom.Open(Flat);
        var mia = Who("Mia");
        // The slot is given Mia directly, without the finger. She comes with teddy and apple, so
        // two empty hands mean that both were given up, unlike in the bed.
        Things.Find("Couch").Get<Socket>().TryToReceive(mia.sceneObject);
        room.Run(0.5f);
        Assert.That((mia.state, mia.handLeftFull, mia.handRightFull), Is.EqualTo((CharacterState.LayingDown, false, false)));
        Assert.That(FaceOf("Mia").visualData.eyes.sprite, Is.Not.EqualTo(Art.Character.EyesClosed));
    }

    [TestCase(true)]
    [TestCase(false)]
    public void A_toy_goes_into_the_hand_that_it_is_put_on(bool isRight)
    {
        using var room = TestRoom.Open(Playroom);
        var (right, left) = (Who("Leo").socketData.handRight, Who("Leo").socketData.handLeft);
        // The pivot goes 0.3 below the chosen hand. Both counts are checked, so a toy in the wrong
        // hand fails just as one in no hand does.
        Carry(room, "Penguin", (isRight ? right : left).transform.Place - new Vector2(0, 0.3f));
        Assert.That((right.Count, left.Count), Is.EqualTo(isRight ? (1, 0) : (0, 1)));
    }

    [TestCase("Kofi", "Nilo", true)]
    [TestCase("Nilo", "Apple", true)]
    [TestCase("Kofi", "Mia", false)]
    public void A_hand_takes_things_and_babies_only(string holder, string held, bool takes)
    {
        using var room = TestRoom.Open(Flat);
        var (hand, item) = (Who(holder).socketData.handLeft, Things.Find(held).Get<DraggableSocketHandler>());
        // The apple begins in Mia's left hand and has to leave it before another hand is tried.
        item.DiscardFromCurrentSocket();
        // The item gets the tag of the left hand in any case, so a missing tag can't be the reason
        // when Kofi's hand refuses Mia.
        item.tagData = [.. item.tagData, new() { tag = CHARACTER_HAND_LEFT }];
        Assert.That(hand.TryToReceive(item), Is.EqualTo(takes));
        room.Run(0.5f);
        Assert.That(Who(holder).handLeftFull, Is.EqualTo(takes));
    }

    [Test]
    public void A_baby_on_the_arm_keeps_still_has_its_own_shoes_and_comes_back_there()
    {
        using var room = TestRoom.Open(Flat);
        Carry(room, "Nilo", Who("Kofi").socketData.handLeft.transform.Place);
        room.Restart();
        room.Run(0.5f);
        var nilo = Who("Nilo");
        // Being a child of the hand's own transform shows that he came back into the hand and
        // isn't merely near it.
        Assert.That(nilo.transform.parent, Is.EqualTo(Who("Kofi").socketData.handLeft.transform));
        Assert.That((nilo.sceneObject.Below<Limbs>().Frozen, nilo.socketData.shoeLeft.Count), Is.EqualTo((true, 0)));

        Carry(room, "Nilo", new(12.5f, 1));
        Assert.That((nilo.sceneObject.Below<Limbs>().Frozen, Who("Kofi").handLeftFull), Is.EqualTo((false, false)));
    }

    [TestCase(0.9f, true)]
    [TestCase(1.4f, false)]
    public void A_free_arm_reaches_for_what_is_held_near_it(float distance, bool reaches)
    {
        using var room = TestRoom.Open(Flat);
        var kofi = Who("Kofi");
        // The apple stays on the finger, to the left of the hand. At 0.9 the arm must turn beyond
        // -30 degrees, at 1.4 it must keep to about -15, so the limit of its reach has to lie
        // between the two.
        Carry(room, "Apple", kofi.socketData.handRight.transform.Place - new Vector2(distance, 0), letGo: false);
        room.Run(0.5f);
        Assert.That(kofi.ArmRight.transform.Rotation, reaches ? Is.LessThan(-30) : Is.EqualTo(-15).Within(1));
    }

    [Test]
    public void Limbs_trail_behind_somebody_who_is_carried_and_come_to_rest()
    {
        using var room = TestRoom.Open(Flat);
        var leg = Who("Kofi").LegLeft.transform;
        room.Finger.Press(Who("Kofi").transform.Place);
        room.Finger.Move(new(5, 5), 0.4f);
        // Read as soon as the finger's move ends, with no Run before it, because the leg swings
        // back to 0 within the two seconds that follow.
        Assert.That(leg.Rotation, Is.GreaterThan(10));
        room.Run(2);
        Assert.That(leg.Rotation, Is.EqualTo(0).Within(0.2f));
    }

    [TestCase(CharacterEmotionType.Laugh)]
    [TestCase(CharacterEmotionType.Cry)]
    public void Keeps_the_feeling_chosen_in_the_menu(CharacterEmotionType feeling)
    {
        using var room = TestRoom.Open(Flat);
        // The value of the feeling serves as the button's index and is also what currentEmotion
        // must hold, so the order of the menu and the enum have to agree.
        Choose(room, "Kofi", (int)feeling);
        room.LeaveAndReturn();
        room.Run(0.2f);
        var face = FaceOf("Kofi");
        Assert.That(face.currentEmotion, Is.EqualTo((int)feeling));
        Assert.That(face.tears.enabled, Is.EqualTo(feeling == CharacterEmotionType.Cry));
        Assert.That(face.visualData.eyes.sprite == Art.Character.EyesLaugh, Is.EqualTo(feeling == CharacterEmotionType.Laugh));
    }

    [TestCase("Kofi")]
    [TestCase("Nilo")]
    public void At_both_ends_of_a_room_all_buttons_are_in_the_window_and_none_lies_on_the_face(string who)
    {
        using var room = TestRoom.Open(static hall =>
        {
            hall.Put(People.Kofi, (5, 0.4f));
            hall.Put(People.Nilo, (8, 0.4f));
        });
        foreach (float x in (ReadOnlySpan<float>)[0.9f, 12.7f])
        {
            room.Carry(who, new(x, 0.4f));
            room.Finger.Tap(who);
            room.Run(1);
            var face = Things.Find<CharacterController>(who).Head.Bounds.Middle;
            var buttons = Things.All.Where(static thing => thing.IsActive && thing.Has<ContextMenuClickable>()).ToArray();
            // An empty list would let the loop below pass without checking anything, so a minimum
            // of seven buttons is asked for first.
            Assert.That(buttons, Has.Length.GreaterThan(6));
            foreach (var button in buttons)
            {
                Assert.That(Camera.Main.Seen.Contains(button.transform.Place), $"{button.name} at {x}");
                Assert.That(Vector2.Distance(button.transform.Place, face), Is.GreaterThan(0.5f), $"{button.name} at {x}");
            }
            room.Run(7); // until it has closed by itself
        }
    }

    [Test]
    public void Everybody_is_asked_for_their_feeling_with_their_own_face()
    {
        using var room = TestRoom.Open(Flat);
        // Pink hair on Kofi alone makes sure that a menu showing somebody else's hair colour is
        // noticed.
        FaceOf("Kofi").SetHairColor(Palette.Pink, alsoEyebrows: false);
        foreach (string who in (string[])["Mia", "Kofi"])
        {
            var menu = Things.Find(who).Below<ContextMenu>();
            menu.Open();
            room.Run(1);
            Assert.That(ColorOf("Head"), Is.EqualTo(Who(who).skinColor));
            Assert.That(ColorOf("Front"), Is.EqualTo(FaceOf(who).CharacterHair.GetColor()));

            // Reads the menu of the current round. Single fails if the first button has no part of
            // that name or more than one.
            Color ColorOf(string layer) =>
                menu.modules[0].interactionBase.sceneObject.Tree().Single(part => part.name == layer).Get<SpriteRenderer>().ownColor;
        }
    }

    [Test]
    public void A_dressed_tinted_person_with_full_hands_is_the_same_after_three_doors_and_a_restart()
    {
        using var room = TestRoom.Open(Flat, Hall);
        var mia = Who("Mia");
        mia.SetSkinColor(Palette.Lime, save: true);
        FaceOf("Mia").SetHairColor(Palette.Pink, alsoEyebrows: false);
        var shirt = mia.sceneObject.Below<Outfit>();
        // The shirt is taken off without being dropped, tinted and put on again, and her looks are
        // noted only after that.
        mia.socketData.outfit.TryToRemove(shirt.Handler, drop: false);
        shirt.TintLayers(0, Palette.Violet);
        mia.socketData.outfit.TryToReceive(shirt.Handler);
        room.Run(1);
        string before = Look(mia);
        int things = Carried();

        foreach (var next in (Action<RoomPlan>[])[Hall, Flat, Hall])
        {
            // Mia is added to the next room before the door is taken. The route Hall, Flat, Hall
            // leaves her in Hall, having come back to each room once.
            ManagerRunner.Find<RoomManager>().RoomSaver.AddRoomAppend(Things.Find("Mia").Get<SaveableObject>(), Room.Of(next));
            room.GoTo(next);
            room.Run(1);
        }
        room.Restart();
        Assert.That(Things.All.Where(thing => thing.Has<Outfit>() && thing.Above<CharacterBase>() is null), Is.Empty);
        // Two is right in either room: Leo and Mia in Hall, or Kofi and Nilo in Flat. A second Mia
        // left behind would make three.
        Assert.That(Things.All.Count(thing => thing.Has<CharacterController>()), Is.EqualTo(2));
        room.GoTo(Hall);
        room.Run(2);

        Assert.That(Look(Who("Mia")), Is.EqualTo(before));
        Assert.That(Carried(), Is.EqualTo(things));
        Assert.That(room.Errors, Is.Empty);

        // Counts inactive things too, so that a lost or doubled piece shows even when it isn't to
        // be seen.
        static int Carried() => Things.Find("Mia").AllBelow<Draggable>(inactive: true).Count();
    }

    /// <summary>
    /// No person is put here, only a holder that names Leo. Its height of 0.6 differs from the 0.4
    /// in Hall, which tells the tests who placed him.
    /// </summary>
    static void Porch(RoomPlan room)
    {
        var corner = room.root.Child("Corner", (5, 0.6f));
        corner.Add(new SaveableParent());
        corner.Add(new CharacterHolder { characterTag = ShareableAttribute.TagOf(People.Leo) });
    }

    [TestCase(true)]
    [TestCase(false)]
    public void A_holder_brings_somebody_only_if_they_live_nowhere_and_their_home_keeps_no_second_set_of_clothes(bool porchFirst)
    {
        // Opened first, the porch brings Leo, who then stands at 0.6, and Hall must later stay
        // empty of him and his clothes. With Hall first he lives there at 0.4, and the porch must
        // bring nobody.
        using var room = porchFirst ? TestRoom.Open(Porch, Hall) : TestRoom.Open(Hall, Porch);
        room.LeaveAndReturn();
        Assert.That(Things.All.Count(thing => thing.Has<CharacterController>()), Is.EqualTo(1));
        Assert.That(Things.Find("Leo").Get<Draggable>().GetLowestPoint, Is.EqualTo(porchFirst ? 0.6f : 0.4f).Within(0.02f));
        room.GoTo(porchFirst ? Hall : Porch);
        Assert.That(Things.All.Where(thing => thing.Has<Draggable>()), Is.Empty);
    }

    [Test]
    public void A_holder_whose_character_could_not_be_loaded_tries_again()
    {
        using var room = TestRoom.Open(static room =>
            room.root.Child("Corner").Add(new CharacterHolder { characterTag = new CharacterTag { name = "Nobody" } })
        );
        int tries = 0;
        void Count(LogLevel level, string text, EngineObject about) => tries += text.Contains("Can not load character") ? 1 : 0;
        // Counting starts only after the room has been opened, so the first attempt isn't included
        // and exactly one more is expected from the return. The handler is taken off before the
        // assertion, so that a failure there doesn't leave it behind.
        Log.Written += Count;
        room.LeaveAndReturn();
        Log.Written -= Count;
        Assert.That(tries, Is.EqualTo(1));
    }

    [Test]
    public void Every_snore_of_a_voice_is_heard_in_some_nap()
    {
        using var room = TestRoom.Open(Flat);
        var (kofi, heard) = (Who("Kofi"), new HashSet<AudioClip>());
        SoundManager.GetSoundManager().soundManagerData.snoringSounds.Add(new() { clip = Sfx.Toot });
        // One nap need not play both clips, so the clips are gathered over many. Were each nap to
        // pick evenly between the two, forty naps would miss one only about twice in a million
        // million runs.
        for (int nap = 0; nap < 40; nap++)
        {
            var snoring = new CharacterSnoringModule();
            snoring.Setup(kofi);
            snoring.StartPlaying();
            snoring.PlaySound();
            heard.UnionWith(kofi.sceneObject.AllBelow<AudioController>().Select(static sound => sound.Source.clip));
            snoring.Dispose();
        }
        Assert.That(heard, Is.EquivalentTo(new[] { Sfx.Snore, Sfx.Toot }));
    }

    [Test]
    public void Limbs_take_what_fits_of_a_save_with_fewer_angles()
    {
        var (saved, loading) = (new SceneObject().Add(new Limbs()), Template.Of(People.Leo).root.CopyApart().Below<Limbs>(inactive: true));
        // The second limb has no transform on the saving side, nor, further down, on the loading
        // side. The 30 degrees of the first must arrive in spite of that.
        saved.limbs = [new() { transform = saved.transform }, new()];
        saved.transform.localRotation = 30;
        loading.limbs[1].transform = null;

        SaverTests.Through(saved, loading);

        Assert.That(loading.limbs[0].transform.localRotation, Is.EqualTo(30));
    }

    [Test]
    public void The_content_check_refuses_a_body_whose_parts_are_not_where_others_look()
    {
        var leo = Template.Of(People.Leo).root.CopyApart();
        // Two things are broken at once, a renamed arm and hair moved to the front of its
        // siblings. Both must be reported, so the check may not stop at the first, and the message
        // has to give the name that is missing.
        leo.Tree().First(part => part.name == "Arm Left Lower").name = "Forearm";
        leo.Below<CharacterHair>(inactive: true).transform.siblingIndex = 0;
        Assert.That(leo.Get<CharacterController>().Mistakes(), Has.Some.Contain("Arm Left Lower").And.Some.Contain("hair"));
    }

    static void Fair(RoomPlan room)
    {
        room.Put(People.Leo, (13, 0.6f));
        room.Put(Boxes.SchoolBag, (1, 0.6f));
        room.Put(Plants.StrawberryPot, (2.5f, 0.6f));
        room.Put(Sweets.PinkStick, (4, 0.5f));
        room.Put(Burgers.Board, (5.5f, 1.26f)).Holds(Burgers.BunBottom);
        room.Put(Burgers.BunTops, (7, 0.5f));
        room.Put(Burgers.Patty, (8.5f, 0.5f));
    }

    [TestCase("SchoolBag", TestName = "A hand holds a bag as at the next visit, wherever a preview has shown it")]
    [TestCase("StrawberryPot", TestName = "A hand holds a pot as at the next visit, however high the plant is")]
    [TestCase("PinkStick", TestName = "A hand holds candy floss as at the next visit")]
    [TestCase("BunBottom", TestName = "A hand holds a burger as at the next visit")]
    public void A_hand_holds_it_as_at_the_next_visit(string thing)
    {
        using var room = TestRoom.Open(Fair);
        Things.Find("PinkStick/Look/candy-floss").transform.localScale = Vector3.One;
        // Comes after the change of scale, so that the colliders are worked out with the candy
        // floss at full size.
        Things.Find<Draggable>("PinkStick").CalculateColliders(draggable: true, support: false);
        // The burger is stacked in order, patty before top, and the bottom bun is then what the
        // hand is given.
        foreach (var layer in (string[])["Patty", "BunTop"])
        {
            room.Finger.Drag(layer, to: "BunBottom");
            room.Run(0.5f);
        }

        var hand = Things.Find<CharacterController>("Leo").socketData.handLeft;
        room.Finger.Drag(Things.Find(thing), hand.transform.Place + new Vector2(-0.4f, -0.3f)); // a little beside it
        room.Run(1);
        // Without this the test could pass with the thing lying on the floor, where it would also
        // keep its place.
        Assert.That(Things.PathOf(Things.Find(thing)), Does.Contain("Hand "));
        // The local place is measured from the hand, so it doesn't matter if Leo himself moves a
        // little between the two readings.
        var before = Things.Find(thing).transform.localPosition;
        room.LeaveAndReturn();
        room.Run(1);
        Assert.That(Vector3.Distance(Things.Find(thing).transform.localPosition, before), Is.LessThan(0.05f));
    }
}
