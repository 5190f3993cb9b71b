namespace Town;

/// <summary>Kitchen furniture: a worktop on which things stand, and doors with something behind them. All stand side by side without a joint.</summary>
public static class Cupboards
{
    public static Cupboard Counter(SceneObject it)
    {
        it.Picture(Art.Kitchen.Counter);
        var cupboard = it.Add(new Cupboard { inside = it.Surface((0, 0.2f), width: 1.8f, name: "Inside"), top = it.Surface((0, 1.28f), width: 2, name: "Top") });
        Doors(it, 0.14f, cupboard.inside);
        return cupboard;
    }

    public static Cupboard WallCupboard(SceneObject it)
    {
        it.Picture(Art.Kitchen.WallCupboard);
        var cupboard = it.Add(new Cupboard { inside = it.Surface((0, 0.1f), width: 1.8f, name: "Inside"), top = it.Surface((0, 1.16f), width: 1.9f, name: "Top") });
        Doors(it, 0.1f, cupboard.inside);
        return cupboard;
    }

    static void Doors(SceneObject it, float up, PlacementCollider inside)
    {
        foreach (var (x, isRight) in new[] { (-0.98f, false), (0.98f, true) })
            it.Picture(Art.Kitchen.CupboardDoorClosed, (x, up), mirror: isRight).Opens(it.Picture(Art.Kitchen.CupboardDoorOpen, (x, up), mirror: isRight), Sfx.Creak, inside);
    }

    /// <summary>Two drawers; what lies in them peeps out when they are pulled.</summary>
    public static Cupboard Drawers(SceneObject it)
    {
        it.Picture(Art.Kitchen.CounterDrawers);
        var cupboard = it.Add(new Cupboard { top = it.Surface((0, 1.28f), width: 2, name: "Top") });
        foreach (float up in (ReadOnlySpan<float>)[0.64f, 0.14f])
        {
            var drawer = it.Child(up > 0.5f ? "Upper drawer" : "Lower drawer", (0, up));
            var open = drawer.Child("Open");
            open.Picture(Art.Kitchen.DrawerOpen);
            var inside = open.Surface((0, 0.24f), width: 1.7f, name: "Inside");
            (up > 0.5f ? ref cupboard.inside : ref cupboard.lower) = inside;
            var front = open.Picture(Art.Kitchen.DrawerOpenFront);
            var closed = drawer.Picture(Art.Kitchen.DrawerClosed);
            open.SetActive(false);

            var pull = closed.sceneObject.Tappable();
            pull.clickSound = Sfx.Drawer;
            pull.pointerTap.Calls(open.SetActive, true);
            pull.pointerTap.Calls(closed.sceneObject.SetActive, false);
            var push = front.sceneObject.Tappable();
            push.clickSound = Sfx.Drawer.Up(-3);
            push.pointerTap.Calls(closed.sceneObject.SetActive, true);
            push.pointerTap.Calls(open.SetActive, false);
            drawer.Add(new ChildActivenessSaver());
        }
        return cupboard;
    }

    /// <summary>Milk, cheese and cake above, ice below; the doors open one by one.</summary>
    public static Fridge Fridge(SceneObject it)
    {
        it.Standing(Art.Kitchen.Fridge, shadow: 2.2f);
        var fridge = it.Add(new Fridge
        {
            freezer = it.Surface((0, 0.24f), width: 1.8f, name: "Freezer"),
            shelves = [it.Surface((0, 1.26f), 1.8f, name: "Shelf 1"), it.Surface((0, 2.06f), 1.8f, name: "Shelf 2"), it.Surface((0, 2.86f), 1.8f, name: "Shelf 3")],
            top = it.Surface((0, 3.78f), width: 1.8f, name: "Top"),
        });
        it.Picture(Art.Kitchen.FridgeDoorClosed).Opens(it.Picture(Art.Kitchen.FridgeDoorOpen), Sfx.Door, fridge.shelves);
        it.Picture(Art.Kitchen.FreezerDoorClosed).Opens(it.Picture(Art.Kitchen.FreezerDoorOpen), Sfx.Door, fridge.freezer);
        return fridge;
    }
}

public sealed class Cupboard : Component
{
    /// <summary>Behind the doors, or in the upper drawer.</summary>
    public PlacementCollider inside;
    public PlacementCollider lower, top;
}

public sealed class Fridge : Component
{
    public PlacementCollider freezer, top;

    /// <summary>The lowest first.</summary>
    public PlacementCollider[] shelves;
}
