using Play;
using Town;

namespace Tests;

/// <summary>Other looks for the furniture: they come, are chosen and stay.</summary>
public class SkinTests
{
    TestRoom room;

    static DailyGiftManager Gifts => ManagerRunner.Find<DailyGiftManager>();
    static SaveManager Saves => ManagerRunner.Find<SaveManager>();
    static Skin Armchair => Things.Find("Armchair looks").Get<Skin>();
    static Sprite Shown => Armchair.spriteRenderers[0].sprite;

    [SetUp]
    public void Open()
    {
        room = TestRoom.Open(MainMenu.Build);
        Gifts.CurrentData.primalDelay = 1;
    }

    [TearDown]
    public void Close()
    {
        room.Dispose();
        Assert.That(room.Errors, Is.Empty);
    }

    void OpenGiftWindow()
    {
        room.GoTo(LivingRoom.Build);
        room.Run(6);
    }

    [Test]
    public void A_look_comes_as_a_gift_is_chosen_and_stays()
    {
        OpenGiftWindow();
        room.Finger.Tap("Collect");
        room.Run(9);
        Assert.That((Gifts.GiftIndex, Gifts.enableDailyGifts, Shown), Is.EqualTo((0, true, Art.Room.Armchair)));
        room.Finger.Tap("MenuButton");
        room.Run(0.5f);
        room.Finger.Tap("Armchair looks/Pin");
        room.Run(0.5f);
        room.Finger.Tap("Next");
        room.Run(0.5f);
        room.Finger.Tap("Yes");
        room.Run(0.5f);
        Assert.That(Shown, Is.EqualTo(Art.Living.ChairFrog));

        room.Restart();
        room.GoTo(LivingRoom.Build);
        room.Run(0.5f);
        Assert.That(Shown, Is.EqualTo(Art.Living.ChairFrog));
    }

    [Test]
    public void A_start_at_which_another_program_holds_the_saves_costs_no_look()
    {
        room.GoTo(LivingRoom.Build);
        Armchair.AddSkin(Looks.ArmchairFrog, save: true);
        room.RestartWithHeldSaves();
        room.GoTo(KidsRoom.Build);
        Things.Find("Beanbag looks").Get<Skin>().AddSkin(Looks.BeanbagCow, save: true);
        room.GoTo(LivingRoom.Build);
        Assert.That(Armchair.ReceivedSkinsCount, Is.EqualTo(2));
    }

    [Test]
    public void A_small_hand_opens_the_chooser_and_sees_each_look_as_it_will_be()
    {
        room.GoTo(KidsRoom.Build);
        var beanbag = Things.Find("Beanbag looks").Get<Skin>();
        beanbag.AddSkin(Looks.BeanbagCow, save: true);
        room.Finger.Look(beanbag.sceneObject);
        ManagerRunner.Find<SkinsManager>().SetOnSceneSkinButtonsState(true);
        var pin = Things.Find("Beanbag looks/Pin").Get<Collider>().Bounds.Middle;
        room.Finger.Press(pin);
        room.Finger.Move(pin + new Vector2(0.07f, -0.07f), 0.3f);
        room.Finger.Release();
        room.Run(0.3f);
        Assert.That(Things.Find<SkinController>().skinPreviewIcon.ownColor, Is.EqualTo(Palette.Sun));
    }

    [Test]
    public void A_gift_that_was_put_off_is_unboxed_where_its_furniture_stands()
    {
        OpenGiftWindow();
        room.Finger.Tap("Later");
        room.Run(1);
        room.GoTo(Kitchen.Build);
        room.Finger.Tap("WaitingGift");
        room.Run(3);
        room.Finger.Tap("Collect");
        room.Run(1);
        room.Finger.WaitForRoom();
        room.Run(9);
        Assert.That(ManagerRunner.Find<RoomManager>().CurrentRoom, Is.EqualTo(Room.Of<LivingRoom>()));
        Assert.That((Gifts.GiftIndex, Gifts.enableDailyGifts, Armchair.ReceivedSkinsCount), Is.EqualTo((0, true, 2)));
        room.Restart();
        room.GoTo(LivingRoom.Build);
        room.Run(0.5f);
        Assert.That(Armchair.ReceivedSkinsCount, Is.EqualTo(2), "also after a restart");
    }

    [Test]
    public void Who_leaves_while_a_box_opens_finds_the_gift_again()
    {
        OpenGiftWindow();
        room.Finger.Tap("Collect");
        room.Run(1);
        room.GoTo(Kitchen.Build);
        room.Run(9);
        Assert.That((Gifts.GiftIndex, Gifts.enableDailyGifts), Is.EqualTo((-1, true)));
        OpenGiftWindow();
        room.Finger.Tap("Collect");
        room.Run(9);
        Assert.That((Gifts.GiftIndex, Armchair.ReceivedSkinsCount), Is.EqualTo((0, 2)));
    }

    [Test]
    public void A_look_that_is_offered_everywhere_is_unboxed_where_its_furniture_stands()
    {
        Gifts.CurrentData.triggerInAllRooms = true;
        room.GoTo(Kitchen.Build);
        room.Run(6);
        room.Finger.Tap("Collect");
        room.Run(1);
        room.Finger.WaitForRoom();
        room.Run(9);
        Assert.That((Gifts.GiftIndex, Gifts.enableDailyGifts, Armchair.ReceivedSkinsCount), Is.EqualTo((0, true, 2)));
    }

    [Test]
    public void Who_leaves_while_a_delivery_opens_finds_it_again_in_its_room()
    {
        var panda = Template.Of(Goods.Panda).root.Get<Draggable>().keyTag;
        Saves.UnlockDraggable(panda);
        room.GoTo(LivingRoom.Build);
        room.Run(1);
        room.GoTo(Kitchen.Build);
        room.Run(9);
        Assert.That(Saves.IsDraggableDelivered(panda), Is.False, "in the kitchen");
        room.GoTo(LivingRoom.Build);
        room.Run(10);
        Assert.That(Saves.IsDraggableDelivered(panda));
    }

    [Test]
    public void What_was_bought_is_unboxed_in_its_room_once()
    {
        var shop = new SceneObject("Shop");
        var (looks, things) = (shop.Add(new SkinBuyHandler()), shop.Add(new DraggableBuyHandler()));
        Scenes.Active.Add(shop);
        var panda = Template.Of(Goods.Panda).root.Get<Draggable>().keyTag;
        looks.UnlockItem(Looks.SofaNight, Room.Of<LivingRoom>().name, autosave: false);
        Assert.That(looks.IsItemUnlocked(Looks.SofaNight), Is.False, "it waits");
        looks.SaveItems();
        things.UnlockItem(panda, "", autosave: true);
        Assert.That((looks.IsItemUnlocked(Looks.SofaNight), looks.IsItemDelivered(Looks.SofaNight)), Is.EqualTo((true, false)));
        Gifts.enableDailyGifts = true;

        room.GoTo(LivingRoom.Build);
        room.Run(1);
        var box = Things.Find("DeliveredBox").Get<DailyGiftUnbox>();
        Assert.That(box.icons.Count(icon => icon.sceneObject.IsActive), Is.EqualTo(2));
        room.Run(10);
        Assert.That((Saves.IsSkinDelivered(Looks.SofaNight), Saves.IsDraggableDelivered(panda)), Is.EqualTo((true, true)));

        room.Restart();
        room.GoTo(LivingRoom.Build);
        room.Run(10);
        Assert.That(Things.All.Count(thing => Things.NameOf(thing).StartsWith("Panda")), Is.EqualTo(1));
        Assert.That(Things.Find("Sofa looks").Get<Skin>().Received(Looks.SofaNight));
    }

    [Test]
    public void A_bought_toy_comes_home_from_the_bin_and_with_its_renewed_room()
    {
        static int Pandas() =>
            Things.All.Count(static thing => thing.IsActive && thing.Has<Draggable>() && Things.NameOf(thing).StartsWith("Panda"));

        Saves.UnlockDraggable(Template.Of(Goods.Panda).root.Get<Draggable>().keyTag);
        room.GoTo(LivingRoom.Build);
        room.Run(10);
        Things.Find<Draggable>("Panda").DestroyMe(forever: false, scaleDown: true, deactivate: true);
        Assert.That(Pandas(), Is.Zero);
        room.Run(35);
        Assert.That(Pandas(), Is.EqualTo(1));

        room.GoTo(Kitchen.Build);
        room.Renew(LivingRoom.Build);
        room.GoTo(LivingRoom.Build);
        room.Run(10);
        Assert.That(Pandas(), Is.EqualTo(1));
    }

    [Test]
    public void A_box_holds_four_looks_and_the_rest_comes_at_the_next_visit()
    {
        SkinTag[] bought = [Looks.SofaNight, Looks.SofaMelon, Looks.SofaCloud, Looks.RugEgg, Looks.RugPizza, Looks.ArmchairBee];
        foreach (var look in bought)
            Saves.BuySkin(new(look, Room.Of<LivingRoom>().name, "norbel.world"));
        foreach (int expected in new[] { 4, 6, 6 })
        {
            room.GoTo(LivingRoom.Build);
            room.Run(9);
            Assert.That(bought.Count(look => Saves.IsSkinDelivered(look)), Is.EqualTo(expected));
            room.GoTo(Kitchen.Build);
        }
    }

    [Test]
    public void Looks_from_older_versions_are_taken_over()
    {
        Preferences.Set("skinreceived", """{"version":1,"data":[{"key":"Armchair looks","indexes":[2,2,0,70]}]}""");
        Preferences.Set("skintruckcollected", "norbel.home,norbel.snow");
        Saves.AddBundleIdForReceivedGifts("norbel.home");
        room.Restart();
        Assert.That(
            Saves.SkinStateInfos.Select(saved => $"{saved.key} {string.Join(" ", saved.skinTags)} {saved.selectedIndex}"),
            Is.EqualTo(new[] { "Armchair looks ArmchairBerry ArmchairPlain 0" })
        );
        Assert.That((Saves.ReceivedSkinsFromGame("norbel.snow"), Preferences.Has("skinreceived")), Is.EqualTo((true, false)));
        room.GoTo(LivingRoom.Build);
        room.Run(0.5f);
        Assert.That(Shown, Is.EqualTo(Art.Living.ChairBerry));
    }
}
