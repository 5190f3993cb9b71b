namespace Town;

public static class ToyShopFurniture
{
    /// <summary>Toys look out at the street from its ledge.</summary>
    public static PlacementCollider DisplayWindow(SceneObject it)
    {
        it.Picture(Art.Toyshop.DisplayWindow);
        it.Picture(Art.Toyshop.Valance, (0, 4.78f), tint: Palette.Coral);
        return it.Surface((0, 1.22f), width: 4.4f);
    }

    public static SpriteRenderer Lamp(SceneObject it)
    {
        var on = it.Picture(Art.Toyshop.LampOn);
        on.Swaps(it.Picture(Art.Toyshop.LampOff), Sfx.Switch);
        return on;
    }

    public static PlacementCollider Counter(SceneObject it)
    {
        it.Standing(Art.Toyshop.Counter, shadow: 6);
        return it.Surface((0, 1.06f), width: 5.6f);
    }

    public static SpriteRenderer Till(SceneObject it)
    {
        var till = it.Picture(Art.Toyshop.Till);
        it.Picture(Art.Toyshop.Digit2, (-0.11f, 0.68f), 0.34f, tint: Palette.SunLight);
        it.Picture(Art.Toyshop.Digit5, (0.12f, 0.68f), 0.34f, tint: Palette.SunLight);
        till.sceneObject.Tappable().clickSound = Sfx.Till;
        return till;
    }

    /// <summary>Four boards, the lowest first.</summary>
    public static Bookshelf Shelf(SceneObject it)
    {
        it.Standing(Art.Toyshop.Shelf, shadow: 3);
        return it.Add(new Bookshelf
        {
            boards = [.. new[] { 0.28f, 1.08f, 1.88f, 2.76f }.Select((up, i) => it.Surface((0, up), width: 2.5f, name: $"Board {i + 1}"))],
        });
    }

    /// <summary>The train waits at the end of the wall.</summary>
    public static SpriteRenderer Railway(SceneObject it)
    {
        foreach (float x in (ReadOnlySpan<float>)[-5.12f, -1.71f, 1.71f, 5.12f])
            it.Picture(Art.Toyshop.TrainTrack, (x, 0));
        it.Picture(Art.Toyshop.TrainBuffer, (-6.61f, 0.17f));
        it.Picture(Art.Toyshop.TrainBuffer, (6.61f, 0.17f), mirror: true);
        Wagon(3.67f, Icons.Penguin, Palette.Sun);
        Wagon(5.07f, Icons.Panda, Palette.LeafLight);
        var engine = it.Child("Engine", (2.27f, 0.04f));
        engine.Picture(Art.Toyshop.TrainKey, (0.52f, 0.6f));
        var locomotive = engine.Picture(Art.Toyshop.TrainEngine);
        engine.Picture(Art.Toyshop.TrainWheel, (-0.4f, 0.14f));
        engine.Picture(Art.Toyshop.TrainWheel, (0.3f, 0.14f));
        engine.Tappable().clickSound = Sfx.TrainWhistle;
        return locomotive;

        void Wagon(float x, Sprite passenger, Color colour)
        {
            var wagon = it.Child("Wagon " + passenger.source[5..], (x, 0.04f));
            wagon.Picture(passenger, (0, 0.34f), 0.66f);
            wagon.Picture(Art.Toyshop.TrainWagon, tint: colour);
            wagon.Picture(Art.Toyshop.TrainWheel, (-0.3f, 0.14f));
            wagon.Picture(Art.Toyshop.TrainWheel, (0.3f, 0.14f));
        }
    }

    /// <summary>As big as a wardrobe, and ticklish.</summary>
    public static SpriteRenderer GiantTeddy(SceneObject it)
    {
        var teddy = it.Standing(Art.Toyshop.GiantTeddy, shadow: 3.3f);
        it.Picture(Art.Toyshop.GiantTeddyBow, (0, 2.16f));
        it.Picture(Art.Toyshop.GiantTeddyArms);
        it.Tappable((2.6f, 4), (0, 2.2f)).clickSound = Sfx.Squeak.Up(-7);
        return teddy;
    }

    /// <summary>One toy is on show on its top.</summary>
    public static Socket ToyMachine(SceneObject it)
    {
        it.Standing(Art.Toyshop.ToyMachine, shadow: 2.3f);
        it.Picture(Art.Toyshop.ToyMachineFill3);
        it.Picture(Art.Toyshop.ToyMachineGlass);
        it.Picture(Art.Toyshop.ToyMachineReady, (0.5f, 0.36f));
        it.Picture(Art.Toyshop.ToyMachineHandle, (0.5f, 0.8f)).Swaps(it.Picture(Art.Toyshop.ToyMachineHandle, (0.5f, 0.8f), turn: 90), Sfx.Ratchet);
        return it.Slot("Top", (0, 3.22f), [SHELF], size: (1, 0.8f));
    }

    public static SpriteRenderer BalloonStand(SceneObject it)
    {
        var stand = it.Standing(Art.Toyshop.BalloonStand, shadow: 2);
        foreach (var (x, up, turn, colour) in new[] { (-0.98f, 2.66f, 16, Palette.Coral), (0.22f, 2.66f, -16, Palette.Sky), (-0.38f, 2.84f, 0, Palette.Sun) })
        {
            it.Picture(Art.Toyshop.BalloonString, (x, up), turn: turn);
            it.Picture(Art.Toyshop.Balloon, (x, up), turn: turn, tint: colour).sceneObject.Tappable().clickSound = Sfx.Boing;
        }
        return stand;
    }

    /// <summary>The puppet theatre; whoever wants to be seen climbs on its boards.</summary>
    public static PlacementCollider Stage(SceneObject it)
    {
        const float Open = 0.42f;

        it.Standing(Art.Toyshop.StageBack, shadow: 5.4f);
        var boards = it.Surface((0, 0.5f), width: 4.4f);
        it.Put(Clockwork.PaintLamp, (0, 4.1f)).transform.parent.localScale = new(0.8f, 0.8f, 1);
        it.Put(Watchful.ShyGhost, (0.76f, 0.5f));
        SpriteRenderer left = it.Picture(Art.Toyshop.StageCurtain, (-2.12f, 4)), right = it.Picture(Art.Toyshop.StageCurtain, (2.12f, 4), mirror: true);
        left.transform.localScale = right.transform.localScale = new(Open, 1, 1);
        ActionTransform leftDraws = left.Stretches((1 / Open, 1), 0.9f), rightDraws = right.Stretches((1 / Open, 1), 0.9f);
        foreach (var curtain in (ReadOnlySpan<SpriteRenderer>)[left, right])
        {
            var tap = curtain.Tappable();
            tap.clickSound = Sfx.Curtain;
            tap.pointerTap.Calls(leftDraws.ExecuteRevert);
            tap.pointerTap.Calls(rightDraws.ExecuteRevert);
        }
        it.Picture(Art.Toyshop.StageFront);
        return boards;
    }

    public static SpriteRenderer CarRun(SceneObject it)
    {
        it.Shadow(4.3f);
        var run = it.Picture(Art.Toyshop.CarRun);
        it.Picture(Icons.ChequeredFlag, (-1.4f, 0.79f), 0.7f);
        it.Picture(Icons.RacingCar, (-0.8f, 4.47f), 0.78f, turn: -12, mirror: true).sceneObject.Tappable().clickSound = Sfx.ToyCar;
        it.Picture(Art.Toyshop.CarRunFront);
        it.Picture(Art.Toyshop.RaceLamp, (-0.5f, 5.25f));
        it.Picture(Art.Toyshop.RaceLampOn, (0, 5.25f));
        it.Picture(Art.Toyshop.RaceLampOn, (0.5f, 5.25f));
        return run;
    }

    public static PlacementCollider Basket(SceneObject it)
    {
        it.Standing(Art.Toyshop.ShopBasket, shadow: 1.2f);
        var inside = it.Surface((0, 0.34f), width: 1);
        it.Picture(Art.Toyshop.ShopBasketFront);
        return inside;
    }
}
