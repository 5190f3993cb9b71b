namespace Town;

public static class ToyShopFurniture
{
    /// <summary>Toys look out at the street from its ledge.</summary>
    public static PlacementCollider DisplayWindow(SceneObject it)
    {
        it.Picture(Art.Toyshop.DisplayWindow).Says(Sfx.Birds);
        it.Picture(Art.Toyshop.Valance, (0, 4.78f), tint: Palette.Coral).Says(Sfx.Flutter);
        return it.Surface((0, 1.22f), width: 4.4f);
    }

    public static SpriteRenderer Lamp(SceneObject it)
    {
        var on = it.Picture(Art.Toyshop.LampOn);
        on.Swaps(it.Picture(Art.Toyshop.LampOff), Sfx.Switch);
        return on;
    }

    /// <summary>Somebody sells things behind it. Till, bell and the machine that packs stand at the back, so that no toy is lost behind them.</summary>
    public static Counter Counter(SceneObject it)
    {
        it.Shadow(6);
        var behind = it.Slot("Behind", (0.86f, 0.04f), [SocketTagValues.AREA_CHARACTER_STANDING], zone: it.Notices((2.2f, 1.4f), (0.86f, 0.4f)));
        behind.receivingRestrictions = SocketBase.ReceivingRestrictions.PivotIsInside;
        behind.discardOldestItem = true;
        it.Picture(Art.Toyshop.Counter);
        it.Picture(Art.Toyshop.PackBelt1);
        it.Put(ToyShopMachines.PackTunnel, (-0.96f, 1.14f));
        it.Put(ToyShopMachines.Till, (2.28f, 1.06f));
        var bell = it.Put(Watchful.DeskBell, (1.28f, 1.06f));
        return it.Add(new Counter { behind = behind, bell = bell, top = it.Surface((0, 1.06f), width: 5.6f) });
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

    /// <summary>The puppet theatre; whoever wants to be seen climbs on its boards.</summary>
    public static PlacementCollider Stage(SceneObject it)
    {
        const float Open = 0.42f;

        it.Standing(Art.Toyshop.StageBack, shadow: 5.4f);
        it.Put(Clockwork.PaintLamp, (0, 4.1f)).transform.parent.localScale = new(0.8f, 0.8f, 1);
        it.Put(Watchful.ShyGhost, (0.76f, 0.5f));
        var boards = it.Surface((0, 0.5f), width: 4.4f);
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

    /// <summary>For shopping: it is carried about with all that lies in it.</summary>
    public static Socket Basket(SceneObject it)
    {
        var look = it.Child("Look");
        look.Picture(Art.Toyshop.ShopBasket);
        var inside = look.Box("Inside", (0, 0.34f), width: 1, height: 0.6f, room: 3);
        look.Picture(Art.Toyshop.ShopBasketFront);
        it.Draggable(Drop.Plastic);
        return inside;
    }
}

public sealed class Counter : Component
{
    public PlacementCollider top;

    /// <summary>Where somebody stands and sells.</summary>
    public Socket behind;
    public ActionReaction bell;
}
