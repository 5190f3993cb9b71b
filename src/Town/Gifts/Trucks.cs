using static Game.StreetTruckLoad;

namespace Town;

/// <summary>The three delivery trucks of the street, each with its driver and its kind of box.</summary>
public static class Trucks
{
    /// <summary>World x: with the place where the picture waits, out of sight of the street's left end.</summary>
    const float Stop = 23.4f;

    /// <summary>World x: where it waits until somebody has time for it, out of sight and behind the traffic.</summary>
    const float Wait = -20;

    /// <summary>From the far side of the bed over the tail, so that the box doesn't end up behind the truck.</summary>
    static readonly Vector2 thrownLeast = new(-330, 380),
        thrownMost = new(-400, 440);

    // ---- boxes ----

    public static SkinTruckBox GiftBox(SceneObject it)
    {
        var box = SkinBox(it, (Palette.Coral, Palette.CoralDark), hasRibbon: true, null);
        box.room = Room.Of<KidsRoom>().name;
        return box;
    }

    public static SkinTruckBox LooksBox(SceneObject it) =>
        SkinBox(it, (Palette.VioletDark, Palette.VioletDeep), hasRibbon: false, Icons.ArtistPalette);

    static SkinTruckBox SkinBox(SceneObject it, (Color, Color) colour, bool hasRibbon, Sprite mark)
    {
        Closed(it, colour, hasRibbon, mark);
        return it.Add(new SkinTruckBox { throwVelocityMin = thrownLeast, throwVelocityMax = thrownMost });
    }

    public static DraggablesTruckBox ThingsBox(SceneObject it)
    {
        Closed(it, (Palette.Wood, Palette.WoodDark), hasRibbon: false, Icons.TeddyBear);
        var box = it.Add(new DraggablesTruckBox { throwVelocityMin = thrownLeast, throwVelocityMax = thrownMost });
        box.Opened.Calls(it.Put(Effects.Confetti, (0, 1)).Bursts().Execute);
        box.Opened.Calls(it.Plays(Sfx.GiftOpen).Execute);
        return box;
    }

    /// <summary>The first picture is the one that is seen again when it is unboxed.</summary>
    static void Closed(SceneObject it, (Color, Color) colour, bool hasRibbon, Sprite mark)
    {
        var look = it.Child("Look");
        look.Picture(Art.Vehicles.Box.Painted(colour));
        if (hasRibbon)
            look.Picture(Art.Vehicles.BoxRibbon);
        if (mark != null)
            look.Picture(mark, (0, 0.36f), 0.58f);
        look.Picture(Art.Vehicles.BoxLid.Painted(colour), (0, 1.04f));
        if (hasRibbon)
            look.Picture(Art.Vehicles.BoxBow, (0, 1.04f));
        it.Draggable(Drop.Wood).IsMadeAnew();
    }

    /// <summary>For a picture that is shown elsewhere as it is, without a tint.</summary>
    internal static Sprite Painted(this Sprite white, (Color Light, Color Dark) colour) =>
        white.Recoloured("#FFFFFF", colour.Light).Recoloured("#D9D3E3", colour.Dark);

    // ---- trucks ----

    public static SkinTruck GiftTruck(SceneObject it)
    {
        var truck = Truck(it, new SkinTruck(), Palette.CoralLight, Icons.PigFace);
        truck.load = [Gift(Apps.Farm, Art.Kids.BeanbagCow), Gift(Apps.Snow, Art.Kids.BeanbagPenguin)];
        return truck;

        static SkinTruckLoad Gift(int app, Sprite look) =>
            new()
            {
                type = LoadType.Gifts,
                gameId = Apps.IdentifierOf(app),
                box = PromotionParts.Prefab(GiftBox),
                icons = [look],
                room = Room.Of<KidsRoom>(),
            };
    }

    public static BoughtSkinsTruck LooksTruck(SceneObject it)
    {
        var truck = Truck(it, new BoughtSkinsTruck(), Palette.Violet, Icons.Frog);
        truck.load =
        [
            new()
            {
                type = LoadType.Bought,
                gameId = Apps.IdentifierOf(Apps.Town),
                box = PromotionParts.Prefab(LooksBox),
            },
        ];
        return truck;
    }

    public static DraggablesTruck ThingsTruck(SceneObject it)
    {
        var truck = Truck(it, new DraggablesTruck(), Palette.TealLight, Icons.Bear);
        truck.load =
        [
            new()
            {
                type = LoadType.Unlocked,
                gameId = Apps.IdentifierOf(Apps.Town),
                box = PromotionParts.Prefab(ThingsBox),
                gameObjects = [Template.Of(Goods.Parasol).root, Template.Of(Goods.Suitcase).root],
            },
        ];
        return truck;
    }

    static T Truck<T>(SceneObject it, T truck, Color colour, Sprite driver)
        where T : StreetTruck
    {
        const int Wheels = 10,
            Front = 20;

        it.transform.localPosition = new(Wait, 0.08f, 0);
        it.Add(new SortingGroup { sortingLayer = SortingLayer.Interactive, order = SortingGroupExtensions.GetOrderByY(0.08f) });
        it.HoldsUpTraffic(tail: -3.02f);
        var body = it.Child("Body");
        body.Picture(Art.Vehicles.TruckBack);
        body.Picture(driver, (1.56f, 2), 1.2f);
        truck.tWindow = body.Picture(Art.Vehicles.TruckWindow).transform;
        foreach (
            var part in new[]
            {
                body.Picture(Art.Vehicles.Truck, tint: colour),
                body.Picture(Art.Vehicles.TruckFront),
                body.Picture(Art.Vehicles.TruckTrim),
            }
        )
            part.order = Front;
        (truck.tBody, truck.tBoxParent) = (body.transform, it.Child("Load", (-1.1f, 1.08f)).transform);
        (truck.tWheelBack, truck.tWheelFront) = (Wheel("Rear wheel", -1.76f), Wheel("Front wheel", 1.76f));
        truck.targetXPosition = Stop;
        (truck.truckHorn1, truck.truckHorn2) = (Sfx.Horn.Up(-7), Sfx.Horn.Up(-5));
        (truck.truckBreak, truck.truckEngine) = (Sfx.Brake, Sfx.Engine.Up(-6));
        return it.Add(truck);

        Transform Wheel(string name, float x)
        {
            if (x > 0)
                it.Picture(Art.Vehicles.WheelHouse, (x, 0.44f), 1.14f).order = Wheels;
            var wheel = it.Picture(Art.Travel.ShuttleWheel, (x, 0.44f), name: name);
            wheel.order = Wheels + 1;
            return wheel.transform;
        }
    }

    /// <summary>Whoever comes out of a door looks around first.</summary>
    internal static StreetTrucksManager Manager() => new() { skinTruckDelay = 12 };

    /// <summary>Stands in the street in which they drive.</summary>
    public static TruckStop Depot(SceneObject it) =>
        it.Add(
            new TruckStop
            {
                things = PromotionParts.Prefab(ThingsTruck),
                gifts = PromotionParts.Prefab(GiftTruck),
                looks = PromotionParts.Prefab(LooksTruck),
            }
        );
}

/// <summary>Tells the delivery service which trucks it has in this street. So they are made when somebody goes there, not while the game starts.</summary>
public sealed class TruckStop : Component
{
    [Needed]
    public DraggablesTruck things;

    [Needed]
    public SkinTruck gifts;

    [Needed]
    public BoughtSkinsTruck looks;

    protected override void Created()
    {
        if (ManagerRunner.Find<StreetTrucksManager>() is { } service)
            (service.draggablesTruckPrefab, service.skinTruckPrefab, service.boughtSkinsTruckPrefab) = (things, gifts, looks);
    }
}
