namespace Town;

/// <summary>What stands on the farm.</summary>
public static class FarmThings
{
    /// <summary>Far away behind the fields.</summary>
    public static SpriteRenderer Windmill(SceneObject it)
    {
        var mill = it.Picture(Art.Map.Windmill, scale: 1.15f).Says(Sfx.Wind);
        it.Picture(Art.Map.WindmillSails, (0, 1.68f), scale: 1.15f).Whirls(-1 / 9f).FromTheStart();
        it.Picture(Art.Street.Bush, (-0.6f, -0.06f), scale: 0.5f);
        it.Picture(Art.Street.Bush, (0.7f, -0.06f), scale: 0.4f);
        return mill;
    }

    /// <summary>Two hens, and somebody else in the third nest at every tap. Eggs lie in the tray.</summary>
    public static PlacementCollider HenHouse(SceneObject it)
    {
        it.Standing(Art.Farm.HenHouse, shadow: 3).Says(Sfx.Knock);
        foreach (float x in (ReadOnlySpan<float>)[-0.96f, 0])
        {
            var hen = it.Picture(Icons.Chicken, (x, 1.18f), scale: 0.72f);
            hen.Tappable().WhenTapped(hen.Hops(0.2f), it.Plays(Sfx.Hen));
        }
        it.TakesTurns(
            (0.96f, 1.18f),
            (Icons.HatchingChick, 0.6f, Sfx.Chick),
            (Icons.FrontFacingBabyChick, 0.6f, Sfx.Chick.Up(3)),
            (Icons.Frog, 0.6f, Sfx.Frog),
            (Icons.Owl, 0.66f, Sfx.Owl)
        );
        foreach (float x in (ReadOnlySpan<float>)[-0.96f, 0, 0.96f])
            it.Picture(Art.Farm.HenNest, (x, 1.14f));
        var tray = it.Surface((0, 0.52f), width: 2.4f, name: "Tray");
        it.Picture(Art.Farm.EggTray);
        it.Picture(Art.Farm.HenHouseSnow).FadesInWith(WeatherRoomElementBase.WeatherElementType.Snow);
        return tray;
    }

    /// <summary>The crank winds up its bucket; at every tap somebody else sits in it.</summary>
    public static SpriteRenderer Well(SceneObject it)
    {
        const float Axle = 2.5f,
            HolderSize = 0.18f; // the crank moves the bucket by whole rooms

        var well = it.Standing(Art.Farm.Well, shadow: 2.3f);
        var rope = it.Child("Rope", (0, Axle));
        rope.Picture(Art.Farm.WellRope);
        rope.transform.localScale = new(1, 0.6f, 1);
        var holder = it.Child("Holder", (0, Axle));
        holder.transform.localScale = new(HolderSize, HolderSize, 1);
        var end = holder.Child("Rope end", (0, -0.54f / HolderSize));
        var bucket = end.Child("Bucket");
        bucket.transform.localScale = new(1 / HolderSize, 1 / HolderSize, 1);
        bucket.Picture(Art.Farm.WellBucket);
        bucket.TakesTurns(
            (0, -0.34f),
            (Icons.Frog, 0.5f, Sfx.Frog),
            (Icons.TropicalFish, 0.5f, Sfx.Bubble),
            (Icons.Octopus, 0.5f, Sfx.Squish),
            (Icons.Crab, 0.5f, Sfx.Ratchet)
        );
        bucket.Picture(Art.Farm.WellBucketFront);
        it.Picture(Art.Farm.WellFront).Says(Sfx.Splash);
        it.Picture(Art.Farm.WellAxle, (0, Axle));
        it.Crank((1.2f, Axle), rope, end, turn: -40);
        it.Picture(Art.Farm.WellRoof).Says(Sfx.Knock);
        it.SnowCap((0, 3.74f), width: 1.7f);
        return well;
    }

    /// <summary>Cow and sheep look out of their stalls. The hay in the loft can carry things, and a crane lifts people up to it.</summary>
    public static PlacementCollider Barn(SceneObject it)
    {
        it.Standing(Art.Farm.Barn, shadow: 8.6f).Says(Sfx.Knock);
        it.Picture(Art.Farm.BarnSnow).FadesInWith(WeatherRoomElementBase.WeatherElementType.Snow);
        var cow = it.Child("Cow", (-2.62f, 1.08f));
        cow.Picture(Art.Farm.CowFace, scale: 0.92f);
        cow.Picture(Art.Farm.CowEyes, scale: 0.92f);
        cow.Says(Sfx.Moo);
        it.Picture(Art.Farm.SheepFace, (2.62f, 1.18f), scale: 0.92f).Says(Sfx.Sheep);
        it.Picture(Art.Farm.HalfDoor, (-3.36f, 0.16f));
        it.Picture(Art.Farm.HalfDoor, (1.88f, 0.16f));

        it.Picture(Art.Travel.HayBale, (-0.7f, 3.04f), scale: 0.64f).Says(Sfx.Rustle);
        it.Picture(Art.Travel.HayBale, (-0.8f, 3.42f), scale: 0.5f).Says(Sfx.Rustle);
        var loft = it.Surface((0, 3.04f), width: 2.4f, name: "Loft");
        it.Crane((0, 5.38f), ropeSize: 0.8f, lever: (1.22f, 1.08f));
        return loft;
    }

    /// <summary>Rolls off with whoever sits in it.</summary>
    public static Draggable Soapbox(SceneObject it)
    {
        var look = it.Child("Look");
        look.Picture(Art.Farm.Soapbox);
        look.Picture(Art.Farm.SoapboxFront);
        IPlaced[] wheels = [look.Picture(Art.Farm.SoapboxWheel, (-0.56f, 0.22f)), look.Picture(Art.Farm.SoapboxWheel, (0.56f, 0.22f))];
        var box = it.Draggable(Drop.Wood).Says(Sfx.ToyCar);
        it.Seat("Driver", (-0.08f, 0.72f), width: 1.4f);
        box.Rolls(new Skateboard(), Sfx.Roll, wheels);
        return box;
    }

    /// <summary>Putters along with the fiddle.</summary>
    public static SpriteRenderer Tractor(SceneObject it)
    {
        it.Shadow(2.2f);
        var body = Icons.Tractor.Recoloured("#00F397", Palette.Azure).Recoloured("#008463", Palette.AzureDark);
        var tractor = it.Picture(body, scale: 2.5f);
        tractor.Tappable().WhenTapped(tractor.Trembles(2, 2), it.Put(Effects.Smoke, (-0.5f, 2)).Bursts(), it.Plays(Sfx.EngineStart));
        return tractor;
    }

    public static SpriteRenderer Station(SceneObject it)
    {
        var station = it.Standing(Art.Farm.Station, shadow: 5).Says(Sfx.TrainWhistle);
        it.SnowCap((0, 4.78f), width: 4.6f);
        it.Sign(4.04f, Icons.Train);
        return station;
    }

    public static RoomNavigator StationDoor(SceneObject it)
    {
        it.Picture(Art.Farm.StationDoorway);
        var leaf = it.Child("Leaf");
        leaf.Picture(Art.Travel.BarnDoor, scale: 0.8f);
        return Doors.Leads(it, new RoomNavigator(), Sfx.Door, Rect.Between(new(-0.8f, 0), new(0.8f, 2.9f))).Slides(1, leaf);
    }

    /// <summary>Under his hat sits the bird that he is to scare.</summary>
    public static SpriteRenderer Scarecrow(SceneObject it)
    {
        var scarecrow = it.Standing(Art.Farm.Scarecrow, shadow: 1);
        var (sad, happy) = (it.Picture(Art.Farm.ScarecrowFace), it.Picture(Art.Farm.ScarecrowFaceHappy));
        it.Picture(Icons.Blackbird, (0.02f, 2.6f), scale: 0.6f);
        var hat = it.Picture(Art.Farm.ScarecrowHat, (0, 2.7f));
        hat.Tappable().WhenTapped(hat.Hops(1, 1.2f), it.Plays(Sfx.Bird));
        sad.Swaps(happy, Sfx.Giggle);
        it.Picture(Art.Farm.ScarecrowTray);
        it.Picture(Art.Farm.SeedFloat, (-0.44f, 1.18f)).Says(Sfx.Float);
        it.Picture(Art.Farm.SeedSmall, (0, 1.18f)).Says(Sfx.Smaller);
        it.Picture(Art.Farm.SeedColour, (0.44f, 1.18f)).Says(Sfx.Sparkle);
        return scarecrow;
    }

    /// <summary>Something grows in it.</summary>
    public static SpriteRenderer Mound(SceneObject it)
    {
        var mound = it.Picture(Art.Farm.Mound);
        it.TakesTurns(
            (0, 0.04f),
            (Art.Outdoors.Sprout1, 0.9f, Sfx.Grow),
            (Art.Outdoors.Sprout2, 0.9f, Sfx.Grow),
            (Art.Outdoors.Sprout3, 0.9f, Sfx.Grow),
            (Art.Outdoors.Sprout4, 0.9f, Sfx.Grow)
        );
        it.Picture(Art.Farm.MoundFront);
        return mound;
    }

    public static SpriteRenderer RabbitCage(SceneObject it)
    {
        var cage = it.Standing(Art.Farm.RabbitCage, shadow: 1.4f);
        it.Picture(Art.Farm.RabbitCageDoor3);
        it.Picture(Art.Farm.RabbitCageFront);
        it.Says(Sfx.Ratchet);
        return cage;
    }

    // ---- who runs about ----

    public static Draggable Rooster(SceneObject it) => it.Draggable(Icons.Rooster, 0.9f, Drop.Clothes).Says(Sfx.Rooster);

    public static Draggable Owl(SceneObject it) => it.Draggable(Icons.Owl, 0.8f, Drop.Clothes).Says(Sfx.Owl);

    public static Draggable Mouse(SceneObject it) => it.Draggable(Icons.Mouse, 0.56f, Drop.Clothes).Says(Sfx.Mouse);
}
