namespace Town;

/// <summary>What stands along the street.</summary>
public static class StreetThings
{
    internal const float BusStopAt = 20.68f;

    /// <summary>A mailbox out of which a letter flies every now and then.</summary>
    public static SpriteRenderer Mailbox(SceneObject it)
    {
        it.Shadow(0.4f);
        var full = it.Picture(Icons.ClosedMailboxWithRaisedFlag, scale: 1.1f);
        full.Swaps(it.Picture(Icons.OpenMailboxWithLoweredFlag, scale: 1.1f), Sfx.Creak);
        it.Add(
            new Norbel1LetterSpawner
            {
                waitTime = 24,
                origamiSpawners = Slots(PaperPlane, PaperCrane, PaperBoat),
                simpleLetterSpawners = Slots(Letter, LoveLetter, Parcel),
            }
        );
        return full;

        SimpleSpawner[] Slots(params Func<SceneObject, Component>[] letters) =>
            Array.ConvertAll(
                letters,
                letter => it.Child(letter.Method.Name).Spawns(new SimpleSpawner().Fleeting(), letter, (-0.5f, 0.7f), Sfx.Page)
            );
    }

    public static Draggable PaperPlane(SceneObject it) => it.Draggable(Art.School.PaperPlane, sound: Drop.Paper).Says(Sfx.Swoosh);

    public static Draggable PaperCrane(SceneObject it)
    {
        const float Size = 0.7f;

        var look = it.Child("Look");
        look.Picture(Art.Craft.PaperCrane, scale: Size);
        look.Picture(Art.Craft.PaperCraneWing, (0, 0.32f * Size), Size);
        return it.Draggable(Drop.Paper).Says(Sfx.Flutter);
    }

    public static Draggable PaperBoat(SceneObject it) => it.Draggable(Icons.Sailboat, 0.5f, Drop.Paper).Says(Sfx.Splash);

    public static Draggable Letter(SceneObject it) => it.Draggable(Icons.Envelope, 0.5f, Drop.Paper).Says(Sfx.Page);

    public static Draggable LoveLetter(SceneObject it) => it.Draggable(Icons.LoveLetter, 0.5f, Drop.Paper).Says(Sfx.Kiss);

    public static Draggable Parcel(SceneObject it) => it.Draggable(Icons.IncomingEnvelope, 0.5f, Drop.Paper).Says(Sfx.Rustle);

    /// <summary>A bus stop. A tap on its map calls the bus.</summary>
    public static PlacementCollider BusStop(SceneObject it)
    {
        it.Picture(Art.Town.BusStop).Says(Sfx.Clink);
        var map = it.Picture(Art.Town.BusStopMap, (0.88f, 1.54f), scale: 0.8f);
        map.sceneObject.HearsFromAfar(BusStop);
        map.sceneObject.Add(
            new StreetBusMap
            {
                taskId = ShareableAttribute.TagOf(PhoneVehicles.Bus),
                busXPosition = BusStopAt,
                openClickable = map.Pressable(Sfx.Horn),
            }
        );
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

    /// <summary>A hydrant. A tap turns its water on, another one turns it off.</summary>
    public static SpriteRenderer Hydrant(SceneObject it)
    {
        var hydrant = it.Standing(Art.Town.Hydrant, shadow: 0.7f);
        var jet = it.Picture(Art.Outdoors.FountainJet, (0, 0.9f));
        hydrant
            .Tappable()
            .Switches(jet.Vanishes(isGone: true), it.Plays(Sfx.Hose, loop: true, volume: 0.5f))
            .WhenTapped(it.Put(Effects.Splash, (0, 0.9f)).Bursts(), it.Plays(Sfx.Squeak));
        return hydrant;
    }

    /// <summary>An open manhole. Each tap shows another animal in it.</summary>
    public static SpriteRenderer Manhole(SceneObject it)
    {
        var hole = it.Picture(Art.Town.Manhole);
        it.TakesTurns((0, -0.18f), (Icons.Raccoon, 0.78f, Sfx.Chitter), (Icons.Mouse, 0.6f, Sfx.Mouse), (Icons.Frog, 0.7f, Sfx.Frog));
        it.Picture(Art.Town.ManholeFront);
        it.Picture(Art.Town.ManholeLid, (1, -0.1f)).Says(Sfx.DropMetal);
        return hole;
    }

    /// <summary>Shows another advertisement every few seconds, and at every tap.</summary>
    public static SpriteRenderer Billboard(SceneObject it)
    {
        var board = it.Picture(Art.Town.Billboard, scale: 0.9f);
        it.Picture(Art.Town.BillboardSheet, scale: 0.9f, tint: Palette.SkyLight);
        var adverts = it.Add(
            new Norbel1Bilboard
            {
                theAds =
                [
                    Advert(Icons.IceCream, Icons.SoftIceCream, Icons.ShavedIce),
                    Advert(Icons.RollerCoaster, Icons.FerrisWheel, Icons.CarouselHorse),
                    Advert(Icons.TeddyBear, Icons.Robot, Icons.Kite),
                    Advert(Icons.Umbrella, Icons.UmbrellaWithRainDrops),
                ],
                sound = Sfx.Hum,
            }
        );
        it.Add(new LifecycleEvents()).onEnable.Calls(adverts.Execute);
        it.Tappable((2.7f, 1.7f), (0, 2.1f)).WhenTapped(it.Plays(Sfx.CardFlip)).pointerDown.Calls(adverts.Execute);
        return board;

        // The first picture, an empty one, is what is seen of it while others show.
        ActionSpriteAnimator Advert(params ReadOnlySpan<Sprite> goods)
        {
            var place = it.Picture(goods[0], (0, 1.68f), 0.96f);
            Sprite[] pictures = [null, .. goods, .. goods, .. goods, .. goods];
            place.sprite = null;
            return place.sceneObject.Add(
                new ActionSpriteAnimator
                {
                    target = place.transform,
                    sprites = pictures,
                    changeInterval = 0.7f,
                    endBehaviour = ActionBaseAnimator.AnimCompleteActions.Loop,
                }
            );
        }
    }

    /// <summary>A tap unfolds a map of the sibling games.</summary>
    public static Clickable MapBoard(SceneObject it)
    {
        it.Shadow(2.1f);
        return it.Picture(Art.Town.StreetMap, scale: 0.96f).Tappable().TapsAtLast();
    }

    /// <summary>The flag that it plants on a chosen game calls the bus.</summary>
    public static StreetsMap StreetMap(SceneObject it)
    {
        var sheet = it.IsMap(out var close);
        List<Button> games = [];
        foreach (
            var (app, x, y) in (ReadOnlySpan<(int, float, float)>)
                [
                    (Apps.Town, -280, 60),
                    (Apps.Farm, -130, 150),
                    (Apps.Snow, 60, 120),
                    (Apps.Harbour, 260, 20),
                    (Apps.Lagoon, 90, -110),
                    (Apps.Circus, -150, -130),
                ]
        )
        {
            var game = sheet.GamePlace(app, (x, y), out _, out _);
            game.sceneObject.Add(new AppStatusController()).StandsFor(app);
            games.Add(game);
        }
        var origin = sheet.Panel("Here", size: (1, 1));
        var here = origin.sceneObject.Image(Icons.RoundPushpin, (0, 36), 0.7f);
        here.catchesFingers = false;
        var destination = sheet.Panel("There", size: (80, 80), at: (0, 600)); // out of view until a place is chosen
        var flag = destination.Shows(Icons.TriangularFlag);
        var goes = flag.Pressable();
        goes.Tells(goes.onClick, BusStop, (Clickable map) => map.SimulateTap());
        return sheet.Add(
            new StreetsMap
            {
                gameButtons = games,
                originMarker = origin,
                originImage = here,
                destinationMarker = destination,
                destinationImage = flag,
                quitButton = close,
                openMapSound = Sfx.Page,
                selectLocationSound = Sfx.Ding,
            }
        );
    }

    /// <summary>Tells of the ferry that can be had in the store.</summary>
    public static AppNavigationController HarbourPoster(SceneObject it)
    {
        it.Picture(Art.Town.SignPost, scale: 0.64f); // no higher than the poster
        var poster = it.Child("Poster", (0, 0.8f));
        poster.Picture(Art.Town.Poster, scale: 1.1f, tint: Palette.SkyLight);
        poster.Picture(Icons.Sailboat, (0, 0.32f), scale: 0.76f);
        return AppPopUps.Announces(it, poster, Apps.Harbour, (0.72f, 1.7f));
    }

    /// <summary>A sign for the circus, a sibling game that isn't out yet.</summary>
    public static AppNavigationController CircusSign(SceneObject it)
    {
        var sign = it.Child("Sign");
        sign.Picture(Icons.Construction, scale: 1.2f);
        return AppPopUps.Announces(it, sign, Apps.Circus, (0, 1.7f));
    }

    /// <summary>The circus people hang up flags when the town opens its street. A tap, and they fetch the paint; another, and the flags are back.</summary>
    public static StreetFirstStart CircusPreparations(SceneObject it)
    {
        SceneObject flags = it.Child("Flags"),
            paint = it.Child("Paint");
        foreach (float x in (ReadOnlySpan<float>)[-2.5f, 2.5f])
            flags.Picture(Art.Room.Bunting, (x, 0), scale: 0.8f);
        paint.Picture(Icons.Bucket, (-0.5f, -0.2f), scale: 0.6f);
        paint.Picture(Icons.Paintbrush, (0.4f, -0.2f), scale: 0.6f);
        flags.SetActive(false);

        var sets = it.Add(new StreetGameHandler { norbel3Activate = [flags], norbel3Deactivate = [paint] });
        flags.Tappable().TapsAtOnce(Sfx.Rustle).pointerTap.Calls(sets.Revert);
        paint.Tappable().TapsAtOnce(Sfx.Wiping).pointerTap.Calls(sets.Execute);
        var opening = it.Add(new StreetFirstStart { elements = [new() { GameID = Apps.Town }] });
        opening.elements[0].OnStart.Calls(sets.Execute);
        return opening;
    }

    /// <summary>A tap on the drum dresses the whole street for the circus parade, with an elephant at either end; another one takes it all down.</summary>
    public static StreetViewController Parade(SceneObject it)
    {
        const float Garland = 6.26f;

        SceneObject quiet = it.Child("Everyday"),
            parade = it.Child("Garlands");
        var begins = Drum(quiet).Tappable().TapsAtLast(Sfx.DrumRoll);
        var drum = Drum(parade).KeepsSwaying(5, seconds: 0.3f);
        var ends = drum.Tappable().TapsAtLast(Sfx.TaDa);
        for (float x = Garland / 2; x < Street.Length; x += Garland)
            parade.Picture(Art.Room.Bunting, (x, 5.7f));
        SceneObject first = Elephant(inwards: 1.2f),
            last = Elephant(inwards: -1.2f);

        StreetViewController.StreetVersions everyday = new() { deactivateFromOwnScene = [parade] },
            festive = new() { deactivateFromOwnScene = [quiet] };
        everyday.roomLimits = festive.roomLimits = new(0, Street.Length);
        begins.pointerTap.Calls(Version(festive, 1).UpdateStreet);
        ends.pointerTap.Calls(Version(everyday, 0).UpdateStreet);
        parade.SetActive(false);
        return it.Below<StreetViewController>();

        static SceneObject Drum(SceneObject on)
        {
            var drum = on.Child("Drum", (113.2f, 0));
            drum.Shadow(0.9f);
            drum.Picture(Icons.Drum, scale: 1.1f);
            return drum;
        }

        // Its own place is the very end of the street.
        SceneObject Elephant(float inwards)
        {
            var end = parade.Child("Elephant");
            end.Picture(Icons.Elephant, (inwards, 0), scale: 2.4f).KeepsSwaying(4, seconds: 0.6f).Says(Sfx.Elephant);
            return end;
        }

        StreetViewController Version(StreetViewController.StreetVersions version, int index) =>
            it.Child($"Version {index}")
                .Add(
                    new StreetViewController
                    {
                        streetVersions = [everyday, festive],
                        streetViewRoom = Room.Of<Street>(),
                        leftEffector = first,
                        rightEffector = last,
                        currentVersion = version,
                        currentIndex = index,
                    }
                );
    }

    /// <summary>The diving bell hangs on it.</summary>
    public static SpriteRenderer Winch(SceneObject it)
    {
        var winch = it.Picture(Art.Town.Winch).Says(Sfx.Ratchet);
        it.Picture(Art.Town.LiftRope, (0, 4.04f)).transform.localScale = new(1, 1.2f, 1);
        return winch;
    }

    /// <summary>The fence behind which a circus is being built, with a giraffe above it and a peephole.</summary>
    public static SpriteRenderer CircusSite(SceneObject it)
    {
        const float Panel = 2.28f;

        var top = it.Picture(Art.Town.CircusTop).Says(Sfx.TaDa);
        it.Picture(Icons.Giraffe, (-3.53f, 1.18f), scale: 1.9f).KeepsSwaying(rise: 0.25f, seconds: 1.8f).Says(Sfx.Crunch);
        for (int i = 0; i < 6; i++)
            it.Picture(Art.Town.SiteFence, (-5.69f + i * Panel, 0)).Says(Sfx.Knock);
        it.Picture(Art.Town.SiteFenceHole, (2.31f, 1.2f));
        it.TakesTurns((2.31f, 1.02f), (Icons.Eye, 0.36f, Sfx.Giggle), (Icons.Elephant, 0.4f, Sfx.Elephant), (Icons.Lion, 0.4f, Sfx.Lion));
        foreach (
            var (x, sheet, says, sound) in new[]
            {
                (-5.43f, Palette.SunLight, Icons.PerformingArts, Sfx.LaughMan),
                (-4.33f, Palette.LeafLight, Icons.Lion, Sfx.Lion),
                (6.07f, Palette.CoralLight, Icons.Ticket, Sfx.Paws),
            }
        )
        {
            var poster = it.Child("Poster " + says.source, (x, 0.54f));
            poster.Picture(Art.Town.Poster, tint: sheet);
            poster.Picture(says, (0, 0.3f), scale: 0.7f);
            poster.Says(sound);
        }
        return top;
    }
}
