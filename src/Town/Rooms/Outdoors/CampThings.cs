using Drawn = Town.Art.Travel;

namespace Town;

/// <summary>What stands at the campsite, what lives there, and what is eaten there.</summary>
public static class CampThings
{
    /// <summary>The sun low above the hills. At night the moon hangs there.</summary>
    public static SpriteRenderer EveningSun(SceneObject it)
    {
        var sun = it.Picture(Drawn.DuskSun);
        it.WhileNight(sun.GivesWayTo(it.Picture(Icons.CrescentMoon, (0, 0.7f), 1.4f).Shines()));
        it.Tappable((2, 2)).WhenTapped(it.StretchesBriefly((0, -0.12f), 1), it.Plays(Sfx.Yawn));
        return sun;
    }

    // ---- where one sleeps ----

    /// <summary>A tent with a seat for two small people. Things lie on its ground.</summary>
    public static Socket Tent(SceneObject it)
    {
        it.Picture(Drawn.TentBack);
        var ground = it.Surface((0.25f, 0.08f), width: 1.1f, name: "Ground").NotForPeople();
        var seat = it.Seat("Inside", (0, 0.5f), width: 2).NotForPets();
        it.Picture(Drawn.Tent, tint: Palette.Coral)
            .Tappable((3.4f, 2), (2.4f, 1.6f))
            .WhenTapped(it.Squashes(0.02f), it.Plays(Sfx.DropCloth));
        var open = it.Picture(Drawn.TentFlapOpen, tint: Palette.CoralLight);
        var shut = it.Picture(Drawn.TentFlapClosed, tint: Palette.CoralLight);
        open.Swaps(shut, Sfx.Zip);
        var flap = (BoxCollider)open.Get<Clickable>().clickableCollider;
        (flap.size, flap.offset) = (new(0.8f, 1.6f), new(1, 0.8f)); // beside whoever sits inside
        it.Picture(Drawn.TentTrim);
        var way = it.Zone((2.2f, 2.6f), (0, 1.4f));
        Array.ForEach<Component>([ground, seat, way], place => place.IsBehind(shut));
        return seat.ReachedOver(way);
    }

    /// <summary>A sleeping bag out of which only the head looks.</summary>
    public static Socket SleepingBag(SceneObject it)
    {
        it.StandsAmongToys();
        it.Shadow(2.3f);
        it.Picture(Drawn.SleepingBag, mirror: true).Says(Sfx.Zip);
        return it.Bed("Pillow", (-0.5f, 0.2f)).Reaches((2.2f, 1.4f), (0.5f, 0)); // whoever is let go beside it goes into the tent
    }

    // ---- the fire ----

    public static PlacementCollider LogSeat(SceneObject it)
    {
        it.Standing(Drawn.LogSeat, shadow: 3).Says(Sfx.Knock);
        return it.Seats(width: 2.6f, -0.75f, 0.75f);
    }

    /// <summary>Cooks whatever is in the flames, or in the pot above them. A log lets them leap up.</summary>
    public static Socket Campfire(SceneObject it)
    {
        const float Hook = 2.6f;

        it.StandsAmongToys();
        it.Picture(Drawn.FireGlow, (0, 0.2f)).Shines().KeepsSwaying(rise: 0.05f, seconds: 0.7f);
        it.Picture(Drawn.Tripod, (0, 0.4f));
        it.Picture(Drawn.FireLogs);
        var fire = it.Child("Fire", (0, 0.14f));
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(-0.49f, 0.06f, 0.9f), (0.51f, 0.06f, 0.9f), (0, 0, 1.2f)])
            fire.Picture(Icons.Fire, (x, y), size).Shines().KeepsSwaying(degrees: 4, rise: 0.05f, seconds: 0.2f + size / 4);
        it.Child("Light", (0, 0.8f)).CastsLight(Palette.Sun, radius: 5);
        it.Child("Flames", (0, 0.7f)).Tappable((1.6f, 1)).WhenTapped(it.Plays(Sfx.Fire), it.Put(Effects.Embers, (0, 0.8f)).Bursts());
        it.Slot("Firewood", (0, 0.4f), [Tags.Firewood], size: (2.2f, 1.6f))
            .Swallows()
            .Welcomes(Sfx.Fire)
            .handlerReceived.Calls(fire.StretchesBriefly((0.3f, 0.7f), seconds: 3).Execute);
        it.Surface((0, 0.1f), width: 1.9f, name: "Embers").sceneObject.Add(new TooHot());
        it.Picture(Drawn.FireStones, (0, -0.04f)).Says(Sfx.Knock);

        it.Picture(Drawn.CampPot, (0, Hook));
        var pot = it.Box("Pot", (0, Hook - 0.62f), width: 1, height: 0.5f);
        pot.sparesTheLiving = true;
        it.Picture(Drawn.CampPotFront, (0, Hook)).Says(Sfx.Clink);

        Cooks(it, "Flames cook", (2.7f, 1.5f), (0, 0.75f), Nb7_FireCook.ZoneAction.CookFood);
        Cooks(it, "Embers bake", (2, 1.3f), (0, 0.75f), Nb7_FireCook.ZoneAction.StartDellayer);
        Cooks(it, "Pot cooks", (1, 0.7f), (0, Hook - 0.4f), Nb7_FireCook.ZoneAction.CookFood);
        return pot;
    }

    static void Cooks(SceneObject it, string name, (float x, float y) size, (float x, float y) middle, Nb7_FireCook.ZoneAction how)
    {
        var area = it.Trigger(size, middle, name);
        var heat = area.sceneObject.Add(
            new Nb7_FireCook
            {
                characterHandLeftSocketTag = CHARACTER_HAND_LEFT,
                characterHandRightSocketTag = CHARACTER_HAND_RIGHT,
                shelfSocketTag = SHELF,
                ActionZone = how,
                fingersZone = it.Zone(size, middle),
            }
        );
        var things = new TriggerEvents.Module();
        area.modules = [things];
        things.enterEvents.Passes(heat.Zone_onDraggableEnter);
        things.exitEvents.Passes(heat.Zone_onDraggableExit);
    }

    public static Draggable Log(SceneObject it) => it.Draggable(Icons.Wood, 0.7f, Drop.Wood, [Tags.Firewood]).Says(Sfx.Knock);

    /// <summary>Holds any food over the fire.</summary>
    public static Draggable Stick(SceneObject it)
    {
        var stick = it.Draggable(Drawn.Stick, sound: Drop.Wood, tags: [CHARACTER_HAND_LEFT, CHARACTER_HAND_RIGHT])
            .HeldByItsHandle()
            .Says(Sfx.Swoosh);
        it.Slot("Point", (1.16f, 0.3f), [Tags.Fork], size: (0.7f, 0.7f));
        return stick;
    }

    public static Draggable Marshmallow(SceneObject it) => it.Edible(Drawn.Marshmallow.Centred());

    /// <summary>Done after five seconds in the embers, and says so.</summary>
    public static Draggable Potato(SceneObject it)
    {
        const float Seconds = 5;

        var potato = it.Edible(Icons.Potato, 0.5f);
        it.Add(new EventDelayer()).After(Seconds, it.Plays(Sfx.Ding).Execute, it.Hops(0.2f).Execute);
        return potato;
    }

    public static Draggable Guitar(SceneObject it) => it.Draggable(Icons.Guitar, 1.1f, Drop.Wood).Says(Sfx.Strum);

    public static Draggable Flashlight(SceneObject it) => it.Draggable(Icons.Flashlight, 0.6f, Drop.Plastic).Says(Sfx.Switch);

    /// <summary>Eats whatever is held out to it.</summary>
    public static SpriteRenderer Raccoon(SceneObject it)
    {
        it.Shadow(0.9f);
        var raccoon = it.Picture(Icons.Raccoon, scale: 0.9f);
        raccoon.Tappable().WhenTapped(raccoon.Hops(), it.Plays([Sfx.Chitter, Sfx.Crunch, Sfx.Burp]));
        it.Eats((0, 0.3f), size: (1, 0.9f), raccoon.Squashes());
        return raccoon;
    }

    // ---- what flies ----

    public static BeeHive BeeHive(SceneObject it)
    {
        it.Standing(Drawn.Stump, shadow: 1.4f);
        var hive = it.Child("Hive", (0, 0.66f));
        var look = hive.Picture(Drawn.BeeHive);
        look.Tappable().TapsAtLast(Sfx.Knock).WhenTapped(look.Wobbles(5));
        it.Picture(Icons.Honeybee, (-0.9f, 1.6f), 0.4f).KeepsSwaying(rise: 0.3f, seconds: 1).Says(Sfx.Bee);
        var swarm = hive.Child("Swarm", (0, 0.4f));
        return hive.Add(
            new BeeHive
            {
                beeTransform = swarm.transform,
                color = new(0.96f, 0.47f, 0.42f),
                beeParticleSystem = swarm.Emits(Effects.BeeSwarm),
                questionbeeParticleSystem = swarm.Emits(Effects.Questions, (0, 0.3f)),
                beesSound = Sfx.Bee,
            }
        );
    }

    /// <summary>An owl and a dove that fly from perch to perch. They are put at the left end of the room.</summary>
    public static BirdPlaceToPlace Birds(SceneObject it)
    {
        (float x, float y)[] places = [(1.9f, 4.55f), (9.1f, 4.82f), (20.49f, 4.68f), (26.75f, 5.15f), (33.6f, 3.3f)];
        var perches = places.Select((at, i) => it.Child($"Perch {i + 1}", at)).ToArray();
        foreach (var perch in perches)
            perch.Add(new DataHolderBool { values = [false] });
        Bird("Dove", Icons.Dove, 0.7f, Sfx.Pigeon, start: (16, 5));
        return Bird("Owl", Icons.Owl, 0.9f, Sfx.Owl, start: (9.6f, 5));

        BirdPlaceToPlace Bird(string name, Sprite picture, float size, AudioClip voice, (float x, float y) start)
        {
            var bird = it.Child(name, start);
            var body = bird.Child(name + " body");
            var leans = body.Picture(picture, scale: size).StaysTurned(14, 0.3f);
            var touched = body.Tappable();
            touched.clickSound = voice;
            var flight = bird.Add(
                new BirdPlaceToPlace
                {
                    places = Array.ConvertAll(perches, static perch => perch.transform),
                    clickable = touched,
                    curve = new((0, 0), (0.5f, 0.9f), (1, 1)),
                    birdSound = Sfx.Flutter,
                    multipleBirds = true,
                }
            );
            flight.onFlyingEnd.Calls(leans.Revert);
            return flight;
        }
    }

    /// <summary>Each tap on the jar lets one out, up to five. Whoever touches one has it in a jar of its own.</summary>
    public static Nb20InsectSpawner Fireflies(SceneObject it)
    {
        const int Count = 5;
        const float Lid = 0.84f;

        it.StandsAmongToys();
        it.Shadow(0.7f);
        var jar = it.Picture(Drawn.FireflyJar).Shines();
        var lid = it.Picture(Drawn.FireflyJarLid, (0, Lid));
        var opens = lid.StaysMoved((0, 0.35f), 0.2f);
        opens.m_transform.ExecuteEnded.Calls(opens.Revert);
        jar.Tappable().WhenTapped(jar.Squashes(0.08f), it.Plays(Sfx.Pop)).pointerDown.Calls(opens.Execute);

        var inside = it.Child("Inside", (0, Lid));
        inside.SetActive(false);
        var air = it.Slot("Air", default, [Tags.Meadow]);
        (air.maxAcceptedItems, air.zone.zoneCollider.enabled) = (-1, false);
        (air.receiveData.snapAxisX, air.receiveData.snapAxisY) = (ReceiveData.SnapAxisMode.None, ReceiveData.SnapAxisMode.None);
        air.handlerReceived.Calls(air.Spill);
        return it.Add(
            new Nb20InsectSpawner
            {
                insectsToSpawn = [.. Enumerable.Range(0, Count).Select(_ => inside.Put(Firefly))],
                firstDestination = it.Child("Above", (-0.4f, 2.4f)).transform,
                targetDestinations =
                [
                    .. new (float x, float y)[] { (-9.6f, 3.4f), (-7.4f, 4.4f), (-2.2f, 3.2f), (0.6f, 2), (1.6f, 4.2f), (3, 2.8f) }.Select(
                        (at, i) => it.Child($"Place {i + 1}", at).transform
                    ),
                ],
                parentTransform = air.transform,
                actionTransform = opens,
            }
        );
    }

    public static Nb20Insect Firefly(SceneObject it)
    {
        var look = it.Picture(Drawn.Firefly).Shines();
        var jar = it.Child("Jar");
        jar.Add(new SaveableParent { dontSave = true });
        jar.Put(CaughtFirefly);
        jar.SetActive(false);
        var caught = it.Add(
            new ActionGameObjectSwap
            {
                actionModule = new() { targetSceneObject = look.sceneObject, swapTargetSceneObject = jar },
            }
        );
        var touched = it.Tappable((0.9f, 0.9f));
        touched.clickSound = Sfx.Sparkle;
        touched.pointerDown.Calls(caught.Execute);
        return it.Add(
            new Nb20Insect
            {
                draggableTransformer = caught,
                draggableGo = jar,
                movementSpeed = 0.8f,
                waitTimeToNextDestination = 2,
                yCurve = new((0, 0), (0.3f, 0.5f), (0.6f, 0.4f), (1, 1)),
            }
        );
    }

    public static Draggable CaughtFirefly(SceneObject it)
    {
        it.dontSave = true; // it is let out at night, or every visit would leave some more
        it.Child("Look").Picture(Drawn.FireflyJar, scale: 0.7f).Shines();
        return it.Draggable(Drop.Glass, [Tags.Meadow]).Says(Sfx.Sparkle);
    }

    // ---- the way up ----

    /// <summary>A look through it shows the hut on the mountain.</summary>
    public static Draggable Telescope(SceneObject it)
    {
        const float Seconds = 3;

        var telescope = it.Draggable(Icons.Telescope, 1.1f, Drop.Metal).Says(Sfx.Whee);
        var view = it.Child("View", (1.2f, 1.7f));
        view.Picture(Icons.WhiteCircle, (0, -1), 2);
        view.Picture(Icons.House, (0, -0.6f), 1.2f);
        view.SetActive(false);
        var look = it.Sequencer();
        look.After(0).Calls(view.SetActive, true);
        look.After(Seconds).Calls(view.SetActive, false);
        telescope.pointerTap.Calls(look.Play, true);
        return telescope;
    }

    public static SpriteRenderer Signpost(SceneObject it)
    {
        var post = it.Standing(Art.Outdoors.Signpost, shadow: 0.5f);
        post.Tappable().WhenTapped(post.Wobbles(6), it.Plays(Sfx.Creak));
        it.Picture(Icons.Skis, (0, 1.48f), 0.6f);
        return post;
    }
}
