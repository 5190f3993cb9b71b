namespace Town;

/// <summary>What stands along the street.</summary>
public static class StreetThings
{
    /// <summary>Green, amber, red, and green again.</summary>
    public static SpriteRenderer CrossingLight(SceneObject it)
    {
        var post = it.Standing(Art.Town.CrossingLight, shadow: 0.5f);
        it.TakesTurns(
            [
                Lamp(Art.Town.CrossingLightGreen, Sfx.Ding),
                Lamp(Art.Town.CrossingLightAmber, Sfx.Beep),
                Lamp(Art.Town.CrossingLightRed, Sfx.Beep),
            ],
            touched: post.Box
        );
        return post;

        (SceneObject, AudioClip) Lamp(Sprite lamp, AudioClip sound) => (it.Picture(lamp).sceneObject, sound);
    }

    public static SpriteRenderer Mailbox(SceneObject it)
    {
        it.Shadow(0.4f);
        var full = it.Picture(Icons.ClosedMailboxWithRaisedFlag, scale: 1.1f);
        full.Swaps(it.Picture(Icons.OpenMailboxWithRaisedFlag, scale: 1.1f), Sfx.Creak);
        return full;
    }

    public static PlacementCollider BusStop(SceneObject it)
    {
        it.Picture(Art.Town.BusStop).Says(Sfx.Clink);
        it.Picture(Art.Town.BusStopMap, (0.88f, 1.54f), scale: 0.8f).Says(Sfx.Horn);
        var bench = it.Child("Bench", (-0.12f, -0.04f));
        bench.Shadow(2.1f);
        bench.Picture(Art.Street.Bench, scale: 0.92f);
        return bench.Seats(width: 1.8f, -0.48f, 0.48f);
    }

    public static SpriteRenderer ParkingSign(SceneObject it)
    {
        var post = it.Standing(Art.Town.SignPost, shadow: 0.5f);
        it.Picture(Icons.Automobile, (0, 2.46f), scale: 0.54f).Says(Sfx.Horn);
        return post;
    }

    /// <summary>The boom comes down before the garage.</summary>
    public static SpriteRenderer Barrier(SceneObject it)
    {
        var post = it.Standing(Art.Town.Barrier, shadow: 0.6f);
        it.Picture(Art.Town.BarrierBoom, (0, 0.86f), turn: 88).Swaps(it.Picture(Art.Town.BarrierBoom, (0, 0.86f)), Sfx.Ratchet);
        it.Picture(Art.Town.BarrierLight, (-0.14f, 1.28f));
        return post;
    }

    /// <summary>A tap and it sprays, another and it is dry.</summary>
    public static SpriteRenderer Hydrant(SceneObject it)
    {
        var hydrant = it.Standing(Art.Town.Hydrant, shadow: 0.7f);
        var jet = it.Picture(Art.Outdoors.FountainJet, (0, 0.9f));
        hydrant
            .Tappable()
            .Switches(jet.Vanishes(isGone: true), it.Sounds(Sfx.Hose, loop: true, volume: 0.5f))
            .WhenTapped(it.Put(Effects.Splash, (0, 0.9f)).Bursts(), it.Sounds(Sfx.Squeak));
        return hydrant;
    }

    /// <summary>Somebody lives below the street.</summary>
    public static SpriteRenderer Manhole(SceneObject it)
    {
        var hole = it.Picture(Art.Town.Manhole);
        it.TakesTurns((0, -0.18f), (Icons.Raccoon, 0.78f, Sfx.Chitter), (Icons.Mouse, 0.6f, Sfx.Mouse), (Icons.Frog, 0.7f, Sfx.Frog));
        it.Picture(Art.Town.ManholeFront);
        it.Picture(Art.Town.ManholeLid, (1, -0.1f)).Says(Sfx.DropMetal);
        return hole;
    }

    /// <summary>It honks politely at ducks. They are always in front of it: nothing gets lost behind it.</summary>
    public static SpriteRenderer Taxi(SceneObject it)
    {
        it.Shadow(3.1f);
        return it.Picture(Icons.Taxi, scale: 3.4f, mirror: true).Says(Sfx.Horn);
    }

    // ---- fronts of houses, pavement at 0; the room puts in their doors ----

    public static SpriteRenderer Home(SceneObject it)
    {
        var front = it.Picture(Art.Street.House).Says(Sfx.Knock);
        it.Picture(Art.Town.RoundWindowLit, (0, 4.1f)).Says(Sfx.Giggle);
        var window = it.Picture(Art.Street.WindowSmall, (1.04f, 1.7f));
        var light = it.Picture(Art.Town.WindowLit, (1.04f, 1.7f)).Vanishes(isGone: true);
        window.Tappable().Switches(light).WhenTapped(it.Sounds(Sfx.Switch));
        it.Picture(Art.Street.FlowerBox, (1.04f, 1.7f));
        it.Picture(Art.Town.Doorbell, (0.36f, 1.1f), scale: 0.9f).Says(Sfx.Doorbell);
        it.Picture(Art.Street.Bush, (2.05f, -0.02f), scale: 0.8f).Says(Sfx.Leaves);
        return front;
    }

    public static SpriteRenderer ToyShop(SceneObject it)
    {
        var front = it.Picture(Art.Town.CraftShop).Says(Sfx.Squeak);
        foreach (var (x, colour) in new[] { (-2.16f, Palette.Coral), (2.16f, Palette.TealLight) })
        {
            it.Picture(Art.Town.Pencil, (x, 0), tint: colour);
            it.Picture(Art.Town.PencilPoint, (x, 0));
        }
        ShopWindow(it, (-0.72f, 0.3f), Icons.TeddyBear, Icons.Rocket, Icons.Robot, Icons.Kite, Icons.Drum, Icons.TRex);
        it.Picture(Art.Town.AwningSmall, (-0.7f, 2.62f));
        it.Picture(Art.Town.AwningSmallStripes, (-0.7f, 2.62f), tint: Palette.Violet);
        Sign(it, 3.7f, Icons.TeddyBear);
        return front;
    }

    /// <summary>Two shelves with three things each; everything in it dances when the glass is tapped.</summary>
    static void ShopWindow(SceneObject it, (float x, float y) at, params ReadOnlySpan<Sprite> goods)
    {
        var window = it.Child("Window", at);
        window.Picture(Art.Street.ShopWindow);
        for (int i = 0; i < goods.Length; i++)
            window.Picture(goods[i], ((i % 3 - 1) * 0.66f, i < 3 ? 1.16f : 0.28f), scale: 0.6f);
        window.Picture(Art.Street.ShopGlass);
        window.Says(Sfx.MusicBox);
    }

    // ---- those that aren't ready yet stand behind scaffolding; things lie about on its boards ----

    public static PlacementCollider Garage(SceneObject it)
    {
        it.Picture(Art.Town.Garage).Says(Sfx.Ratchet);
        Sign(it, 4.18f, Icons.Wrench);
        return Scaffolding(it, Palette.Rooms.Kids.Wall, Icons.RacingCar, 1.06f);
    }

    /// <summary>It looks like a cat, and winks.</summary>
    public static PlacementCollider PetShop(SceneObject it)
    {
        it.Picture(Art.Town.PetShop).Says(Sfx.Purr);
        foreach (float x in (ReadOnlySpan<float>)[-0.92f, 0.92f])
            it.Picture(Art.Town.RoundWindow, (x, 4.4f), scale: 1.25f).Says(Sfx.Meow);
        return Scaffolding(it, Palette.Rooms.School.Wall, Icons.PawPrints, 0.96f);
    }

    public static PlacementCollider Cafe(SceneObject it)
    {
        it.Picture(Art.Town.Cafe).Says(Sfx.Ding);
        it.Picture(Art.Town.CafeSteam, (0, 5.16f)).Sways(3);
        it.Picture(Art.Town.CafeMug, (0, 4.12f)).Tappable().WhenTapped(it.Put(Effects.Steam, (0, 5.4f)).Bursts(), it.Sounds(Sfx.Steam));
        return Scaffolding(it, Palette.Rooms.Shop.Wall, Icons.HotBeverage, 0.98f);
    }

    static PlacementCollider Scaffolding(SceneObject it, Color sheet, Sprite opensSoon, float width)
    {
        var cloth = it.Picture(Art.Town.ScaffoldSheet, tint: sheet);
        cloth.transform.localScale = new(width, 1, 1);
        cloth.Says(Sfx.Hammer);
        it.Picture(Art.Town.Scaffold).transform.localScale = new(width, 1, 1);
        Sign(it, 1.8f, opensSoon);
        return it.Surface((0, 3.42f), width: 4.8f * width, name: "Boards");
    }

    /// <summary>Everybody can read an icon.</summary>
    static void Sign(SceneObject it, float up, Sprite says)
    {
        it.Picture(Art.Street.Sign, (0, up));
        it.Picture(says, (0, up - says.box.Middle.Y * 0.7f), scale: 0.7f);
    }
}
