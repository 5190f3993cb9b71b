namespace Town;

/// <summary>What grows, stands and hangs behind the house.</summary>
public static class GardenThings
{
    /// <summary>The back of the house: kitchen below, children above.</summary>
    public static SpriteRenderer HouseBack(SceneObject it)
    {
        var wall = it.Picture(Art.Outdoors.HomeWall);
        it.Picture(Art.Outdoors.PorchRoof, (-2.35f, 3.09f));
        it.Picture(Art.Outdoors.LanternOff, (-1.35f, 3.04f)).Swaps(it.Picture(Art.Outdoors.LanternOn, (-1.35f, 3.04f)), Sfx.Switch);
        it.Picture(Art.Street.WindowSmall, (0.25f, 1.59f), 1.5f);
        it.Picture(Art.Street.FlowerBox, (0.25f, 1.59f), 1.4f);
        it.Picture(Art.Street.WindowSmall, (0.25f, 3.74f), 1.1f);
        it.Picture(Art.Street.WindowShutters, (0.25f, 3.74f), 1.1f, tint: Palette.SkyDark);
        return wall;
    }

    public static DraggableTransfer PulleyToTheWindow(SceneObject it)
    {
        it.Picture(Art.Outdoors.Pulley);
        return it.HangsOnRope((0, -0.1f), below: 2.4f);
    }

    /// <summary>The wheel turns with a squeak.</summary>
    public static SpriteRenderer WaterTap(SceneObject it)
    {
        var tap = it.Picture(Art.Outdoors.Tap);
        it.Picture(Art.Outdoors.TapWheel, (0, 0.36f)).Swaps(it.Picture(Art.Outdoors.TapWheel, (0, 0.36f), turn: 45), Sfx.Squeak);
        return tap;
    }

    public static PlacementCollider Bench(SceneObject it)
    {
        it.Standing(Art.Street.Bench, shadow: 2.2f);
        return it.Seats(width: 2, -0.55f, 0.55f);
    }

    /// <summary>It looks the other way when nobody should see.</summary>
    public static SpriteRenderer Gnome(SceneObject it)
    {
        it.Shadow(0.6f);
        var gnome = it.Picture(Art.Outdoors.Gnome);
        gnome.Swaps(it.Picture(Art.Outdoors.Gnome, mirror: true), Sfx.Whee);
        return gnome;
    }

    /// <summary>Three boards full of tools behind two doors.</summary>
    public static Bookshelf Shed(SceneObject it)
    {
        it.Shadow(3);
        it.Picture(Art.Outdoors.ShedOpen);
        var shed = it.Add(new Bookshelf
        {
            boards = [.. new[] { 0.06f, 0.92f, 1.64f }.Select((up, i) => it.Surface((0, up), width: 2, name: $"Board {i + 1}"))],
        });
        var door = it.Picture(Art.Outdoors.ShedClosed).Covers(shed.boards).sceneObject;
        door.SetActive(false);
        it.Add(new ChildActivenessSaver());
        var shut = door.Tappable();
        shut.clickSound = Sfx.Door;
        shut.pointerTap.Calls(door.SetActive, false);

        var knob = it.Child("Roof", (0, 3));
        var open = knob.Tappable((3, 1), (0, 0));
        open.clickSound = Sfx.Creak;
        open.pointerTap.Calls(door.SetActive, true);
        return shed;
    }

    public static PottingTable PottingTable(SceneObject it)
    {
        it.Standing(Art.Outdoors.PottingTable, shadow: 3.2f);
        return it.Add(new PottingTable { shelf = it.Surface((0, 0.22f), width: 2.8f, name: "Shelf"), top = it.Surface((0, 1.06f), width: 3, name: "Top") });
    }

    public static SpriteRenderer RaisedBed(SceneObject it)
    {
        var bed = it.Standing(Art.Outdoors.BedBack, shadow: 3.6f);
        it.Picture(Icons.Sunflower, (-1.2f, 0.52f), 1.2f);
        it.Picture(Icons.LeafyGreen, (-0.25f, 0.52f), 0.6f);
        it.Picture(Icons.LeafyGreen, (0.45f, 0.52f), 0.6f);
        it.Picture(Icons.Tulip, (1.2f, 0.52f), 0.9f);
        it.Picture(Art.Outdoors.BedFront);
        return bed;
    }

    /// <summary>Six apples hang in it, and grow again; the wind chime plays when it is touched.</summary>
    public static SpriteRenderer AppleTree(SceneObject it)
    {
        it.Picture(Art.Outdoors.Swing, (1.65f, 3.2f));
        var tree = it.Standing(Art.Outdoors.AppleTree, shadow: 1.6f);
        (float x, float y)[] apples = [(-1.1f, 3.1f), (-0.3f, 3.9f), (0.8f, 3.6f), (-0.8f, 4.6f), (1.5f, 4.3f), (0.5f, 4.8f)];
        for (int i = 0; i < apples.Length; i++)
            it.Slot($"Apple {i + 1}", apples[i], [Tags.Twig]).Holds(Food.Apple);
        it.Picture(Icons.WindChime, (-0.9f, 1.56f)).sceneObject.Tappable().clickSound = Sfx.WindChime;
        return tree;
    }

    public static PlacementCollider Wheelbarrow(SceneObject it)
    {
        it.Standing(Art.Outdoors.WheelbarrowBack, shadow: 1.6f);
        var load = it.Surface((0, 0.48f), width: 1.2f);
        load.Holds(Food.Watermelon, -0.2f);
        load.Holds(Food.Pineapple, 0.35f);
        it.Picture(Art.Outdoors.WheelbarrowFront);
        return load;
    }

    public static SpriteRenderer BirdHouse(SceneObject it)
    {
        it.Shadow(0.5f);
        var house = it.Picture(Art.Outdoors.BirdHouse, scale: 1.2f);
        it.Picture(Icons.Bird, (0, 1.65f), 0.66f).sceneObject.Tappable().clickSound = Sfx.Bird;
        return house;
    }

    public static SpriteRenderer DogHouse(SceneObject it)
    {
        var house = it.Standing(Art.Outdoors.DogHouse, shadow: 1.8f);
        it.Picture(Icons.DogFace, (0, 0.04f), 0.8f).sceneObject.Tappable().clickSound = Sfx.Bark;
        it.Picture(Art.Outdoors.DogHouseFront);
        return house;
    }

    public static PlacementCollider PicnicTable(SceneObject it)
    {
        it.Standing(Art.Outdoors.PicnicBench, shadow: 3);
        it.Seats(width: 2.8f, -0.8f, 0.8f);
        it.Picture(Art.Outdoors.PicnicTable, (0, -0.06f));
        return it.Surface((0, 1), width: 2.8f);
    }

    /// <summary>Somebody else looks out at every tap.</summary>
    public static SpriteRenderer Burrow(SceneObject it)
    {
        var burrow = it.Picture(Art.Outdoors.BurrowBack);
        it.Picture(Icons.RabbitFace, (0, 0.16f), 0.6f).Swaps(it.Picture(Icons.MouseFace, (0, 0.16f), 0.6f), Sfx.Rabbit);
        it.Picture(Art.Outdoors.BurrowFront);
        return burrow;
    }

    public static SpriteRenderer Gate(SceneObject it)
    {
        it.Picture(Art.Outdoors.HedgeArchBack, scale: 0.95f);
        it.Picture(Icons.Hedgehog, (0.2f, 0.1f), 0.7f);
        it.Picture(Art.Outdoors.GardenGateClosed, scale: 0.98f).Swaps(it.Picture(Art.Outdoors.GardenGateOpen, scale: 0.98f), Sfx.Creak);
        var arch = it.Picture(Art.Outdoors.HedgeArch, scale: 0.95f);
        it.Picture(Art.Outdoors.HangSign, (0, 2.64f), 0.9f);
        it.Picture(Icons.RedHeart, (0, 2.44f), 0.42f);
        return arch;
    }
}

public sealed class PottingTable : Component
{
    public PlacementCollider shelf, top;
}

public static class GardenTools
{
    public static Draggable Bucket(SceneObject it) => it.Draggable(Icons.Bucket, 0.62f, Drop.Metal);
    public static Draggable Saw(SceneObject it) => it.Draggable(Icons.CarpentrySaw, 0.66f, Drop.Metal);
    public static Draggable Gloves(SceneObject it) => it.Draggable(Icons.Gloves, 0.6f, Drop.Clothes);
    public static Draggable Hammer(SceneObject it) => it.Draggable(Icons.Hammer, 0.6f, Drop.Metal);
    public static Draggable WateringCan(SceneObject it) => it.Draggable(Art.Outdoors.WateringCan, 0.9f, Drop.LightMetal);
    public static Draggable Pot(SceneObject it) => it.Draggable(Art.Outdoors.Pot, 0.9f, Drop.Glass);
    public static Draggable HikingBoot(SceneObject it) => it.Draggable(Icons.HikingBoot, 0.55f, Drop.Clothes);
    public static Draggable StrawberrySeeds(SceneObject it) => SeedBag(it, Palette.CoralLight, Icons.Strawberry);
    public static Draggable SunflowerSeeds(SceneObject it) => SeedBag(it, Palette.Sky, Icons.Sunflower);
    public static Draggable StarSeeds(SceneObject it) => SeedBag(it, Palette.Violet, Icons.Star);

    static Draggable SeedBag(SceneObject it, Color colour, Sprite inside)
    {
        var look = it.Child("Look");
        look.Picture(Art.Outdoors.SeedBagFull, scale: 0.9f, tint: colour);
        look.Picture(inside, (0, 0.08f), 0.34f);
        return it.Draggable(Drop.Paper);
    }
}
