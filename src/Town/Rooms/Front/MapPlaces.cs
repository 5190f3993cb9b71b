/*
 * Puts the buildings on the world map and records for each what it opens, its state and its
 * number. Put runs its local Place once per building; each call appends to places.apps and, if
 * there is no room, to closed, so the wobble effect and the popup handler, which copy from these,
 * have to come after the last call. The methods from Farm to Circus each draw one building and
 * pass through Building, which adds the tap, the sparkles and the squash. Harbour goes its own
 * way, with a navigation controller instead of a WorldBuilding. ZoomsIntoBuildings stands apart
 * and equips the camera.
 */
namespace Town;

/// <summary>The buildings of the map, what they lead to, and the sign that says "coming soon".</summary>
public static class MapPlaces
{
    /// <summary>Places inside the town are numbered from here, beyond the sibling games.</summary>
    const int FirstPlaceId = 3001;

    internal static void Put(RoomPlan room)
    {
        var map = room.root.Child("Places");
        map.Add(new WorldCameraTweener { TweenDuration = 11 });
        var places = map.Add(new WorldApps());
        List<Clickable> closed = [];

        // They light up in this order. One without a room stays grey behind its barrier: give it its room, and it lights up at the next visit.
        Place(Farm, (3, 3.86f), Room.Of<Town.Farm>(), Apps.Farm, WorldAppStatus.Enabled);
        Place(Home, (9.7f, 3.86f), Room.Of<LivingRoom>());
        Place(Clinic, (30.1f, 3.86f), Room.Of<Town.Clinic>());
        Place(Park, (28, 1.6f), Room.Of<Town.Park>());
        Place(School, (23.9f, 3.86f), Room.Of<SchoolHall>());
        Place(Studio, (21.7f, 1.12f), Room.Of<TvStudio>());
        Place(Mall, (18.2f, 3.86f), Room.Of<Supermarket>());
        // Without a room, Place marks it ComingSoon and lists it for the popup. Since it has an
        // app number, it gets no construction sign; its wrapping shows that it is closed.
        Place(Circus, (11.3f, 1.12f), null, Apps.Circus);
        // Skips Place, so the harbour is in neither places.apps nor closed: it gets no wobble and
        // no popup from here.
        room.Put(Harbour, (34.35f, 3.86f));

        // The renderers are read out of places.apps once, at this moment. The curve starts and
        // ends at 0, so a picture comes back to rest.
        map.Add(
            new WobbleShaderController
            {
                bounceCurve = new((0, 0), (0.25f, 1), (0.75f, -0.6f), (1, 0)),
                wobbleSprites =
                [
                    .. places.apps.SelectMany(static app => app.worldBuildings).Select(static one => one.DefaultSpriteRenderer),
                ],
            }
        );

        var popups = room.root.Child("Popups");
        popups.Add(
            new WorldPopupHandler
            {
                clickables = [.. closed],
                popUpWindow = Template.Of(ComingSoon).root,
                showAudioClip = Sfx.Notice,
                canvas = popups.WorldCanvas("Canvas"),
                PopupAnimation = new()
                {
                    WaitTime = 2,
                    AnimationDuration = 0.5f,
                    EndScale = Vector2.One,
                    offsetFromCameraBounds = new(1.8f, 1.5f),
                },
            }
        );

        // Give it a named method as the thing, not a lambda: the method's name becomes the name of
        // the place and of its product.
        void Place(Func<SceneObject, WorldBuilding> thing, (float x, float y) at, Room opens, int app = 0, WorldAppStatus status = default)
        {
            var building = room.Put(thing, at);
            building.buildingData = new() { room = opens };
            if (opens == null)
            {
                status = WorldAppStatus.ComingSoon;
                // Works because Building has already made the thing tappable; the Clickable comes
                // from there.
                closed.Add(building.Get<Clickable>());
                if (app == 0)
                    building.sceneObject.Picture(Icons.Construction, (0, -0.14f), scale: 0.5f);
            }
            // The number depends on the position in the list. Farm comes first with its app
            // number, so Home, with one entry before it, gets 3001 + 1 = 3002, and Clinic 3003.
            // Inserting or moving a place renumbers those behind it, and renaming its method
            // changes its product identifier, here "home" for Home.
            var (id, name) = (app != 0 ? app : FirstPlaceId + places.apps.Length, thing.Method.Name);
            var data = new WorldAppData
            {
                Information = new() { Id = id, Name = name },
                IapProduct = new()
                {
                    ProductIdentifier = name.ToLowerInvariant(),
                    Name = name,
                    GameId = id,
                },
                Status = status,
            };
            // The array is replaced by one with an entry more, which also moves the next number
            // on.
            places.apps = [.. places.apps, new() { data = data, worldBuildings = [building] }];
        }
    }

    public static WorldBuilding Farm(SceneObject it) => OnPlot(it, Art.Map.Farm, Sfx.Hen);

    public static WorldBuilding Home(SceneObject it)
    {
        // Only the width of the plot shrinks; the house keeps its own scale, which Building reads.
        it.Picture(Art.Map.Plot, (0.5f, 0.04f)).transform.localScale = new(0.84f, 1, 1);
        return Building(it, it.Picture(Art.Map.Home, scale: 1.14f), Sfx.Doorbell);
    }

    public static WorldBuilding Mall(SceneObject it) => OnPlot(it, Art.Map.Mall, Sfx.ShopBell);

    public static WorldBuilding Park(SceneObject it) => Building(it, it.Picture(Icons.Fountain, scale: 1.2f), Sfx.Splash);

    public static WorldBuilding Clinic(SceneObject it) => OnPlot(it, Art.Map.Clinic, Sfx.Beep);

    public static WorldBuilding School(SceneObject it)
    {
        var school = OnPlot(it, Art.Map.School, Sfx.SchoolBell);
        // The flag is not handed to Building, so it sways by itself and takes no part in turning
        // grey or in the squash.
        it.Picture(Art.Map.Flag, (0, 2.56f)).KeepsSwaying(4, seconds: 0.8f);
        return school;
    }

    public static WorldBuilding Studio(SceneObject it)
    {
        var studio = OnPlot(it, Art.Map.Studio, Sfx.TaDa, 0.95f);
        it.Picture(Art.Map.StudioDish, (0.63f, 1.58f), scale: 0.95f).KeepsSwaying(25, seconds: 4);
        return studio;
    }

    /// <summary>The circus: still wrapped up, it giggles at a tap.</summary>
    public static WorldBuilding Circus(SceneObject it)
    {
        var tent = it.Picture(Art.Map.Circus, (0, 0.04f), scale: 0.86f);
        var wrap = Wrap(it, 0, new(0.92f, 0.92f), Palette.VioletLight);
        var circus = Building(it, tent, Sfx.Giggle);
        // Adds to the tap that Building has set up, so it has to come after it.
        circus.Get<Clickable>().WhenTapped(wrap.Squashes(0.06f));
        return circus;
    }

    /// <summary>A sibling game. While it is in the store, a tap asks a grown-up; while it is not out, it is wrapped up.</summary>
    public static AppNavigationController Harbour(SceneObject it)
    {
        it.Picture(Art.Map.Harbour, (0.15f, 0.04f));
        var area = Art.Map.Harbour.box;
        var harbour = it.Add(new AppNavigationController()).StandsFor(Apps.Harbour);

        harbour.comingSoonGameObject = Wrap(it, -0.15f, new(0.92f, 0.98f), Palette.SkyLight).Says(Sfx.Giggle);
        var store = harbour.goToStoreGameObject = it.Child("Store");
        var bag = store.ShoppingBag((-0.6f, 1.9f));
        store.Tappable(area).TapsAtLast(Sfx.ShopBell).WhenTapped(bag.Squashes()).pointerTap.Calls(harbour.DisplayStoreWindow);

        // Covers the same box as the store, so just one of the two should be active. The loop
        // below switches off the door and the wrapping, which leaves the store as the state to
        // begin with.
        var door = it.Child("Harbour door");
        door.Tappable(area).TapsAtLast(Sfx.Horn);
        harbour.appNavigator = door.Add(new AppNavigator { goToApp = harbour });
        foreach (var way in (ReadOnlySpan<SceneObject>)[harbour.comingSoonGameObject, door])
            way.SetActive(false);
        return harbour;
    }

    static SceneObject Wrap(SceneObject it, float x, Vector2 size, Color cloth)
    {
        var wrap = it.Child("Wrap", (x, 0));
        // The scale sits on the child, so cloth and bow shrink together.
        wrap.transform.localScale = new(size, 1);
        wrap.Picture(Art.Map.Wrap, tint: cloth);
        wrap.Picture(Art.Map.WrapBow);
        return wrap;
    }

    static WorldBuilding OnPlot(SceneObject it, Sprite drawing, AudioClip sound, float scale = 1)
    {
        it.Picture(Art.Map.Plot, (0, 0.04f));
        return Building(it, it.Picture(drawing, scale: scale), sound);
    }

    static WorldBuilding Building(SceneObject it, SpriteRenderer picture, AudioClip sound)
    {
        var squash = new Curve((0, 0), (0.3f, 1), (0.65f, -0.4f), (1, 0));
        // The picture must have its final scale by now, because both squash values derive from it.
        // Home at 1.14 gets an xScale of about 1.31 and a yScale of about 0.91: wider and lower.
        // Only X is read, so the picture should be scaled evenly.
        float size = picture.transform.localScale.X;
        it.Tappable().TapsAtLast(sound);
        var sparks = it.Put(Effects.Sparkles);
        (sparks.burst, sparks.size) = ((30, 36), (0.8f, 2));
        // Lifts the sparkles to the Overlay layer, out of the order of the map's pictures.
        sparks.sceneObject.Add(new SortingGroup { sortingLayer = SortingLayer.Overlay });
        var building = it.Add(
            new WorldBuilding
            {
                DefaultSpriteRenderer = picture.CanTurnGrey(),
                ConstructionParticle = sparks,
                ZoomDistance = 2.4f,
                xScale = size * 1.15f,
                yScale = size * 0.8f,
                duration = 0.5f,
                xScaleCurve = squash,
                yScaleCurve = squash,
            }
        );
        // Without this link the enabled event would not start the animation.
        building.EnabledEvent.Calls(building.DoAnimation);
        return building;
    }

    public static WorldPopup ComingSoon(SceneObject it)
    {
        it.Image(Art.Ui.Panel, scale: 0.7f);
        it.Image(Icons.HourglassNotDone, (-52, 8), scale: 0.9f);
        it.Image(Icons.Construction, (52, 8), scale: 0.9f);
        var words = it.Text("Words", (0, -28), 28, Palette.VioletDeep, width: 250, lines: 1);
        // Ties the text to a key, so the wording is not fixed here.
        words.sceneObject.Add(new LocalizedText { Text = words, key = Texts.ComingSoon });
        var ok = it.RoundButton("OK", Art.Ui.MarkConfirm, Palette.Leaf, (0, -100), 0.8f);
        return it.Add(new WorldPopup { OkButton = ok, HideAudioClip = Sfx.MenuClose });
    }

    /// <summary>Gives the game's camera its zoom into a building. The white that it fades to is returned, to stand beside the camera.</summary>
    internal static SceneObject ZoomsIntoBuildings(this SceneObject eye)
    {
        var fade = new SceneObject("Zoom fade");
        fade.Add(new Canvas { order = -1 });
        // Starts fully transparent and lets touches through, so the map can be used while no zoom
        // is running.
        var white = fade.Cover(null, "White");
        (white.color, white.catchesFingers) = (Color.White.WithAlpha(0), false);
        // With a duration of 1, the zoom waits until 0.15 and the white until 0.55, so the
        // building has grown before it is hidden. The move curve ends at 0.25, a quarter of what
        // the other two reach.
        eye.Add(
            new SmoothCameraFocus
            {
                fadeOutImage = white,
                duration = 1,
                zoomCurve = new((0, 0), (0.15f, 0), (1, 1)),
                moveCurve = new((0, 0), (1, 0.25f)),
                fadeCurve = new((0, 0), (0.55f, 0), (1, 1)),
            }
        );
        return fade;
    }
}
