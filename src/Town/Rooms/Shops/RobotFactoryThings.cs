using Move = Game.Norbel11_RoboMovement.Movement;
using Moves = Game.Norbel11_RoboMovement.movementType;
using Pack = Game.RecyclingMachine.RecyclePack;
using Recipe = Game.RecyclingManufacture.Tutorial;

namespace Town;

/// <summary>What is broken or worn out. The recycler makes something new of it.</summary>
public static class Scrap
{
    public static Draggable BrokenHeart(SceneObject it) => it.Draggable(Icons.BrokenHeart, 0.6f, Drop.Glass).Says(Sfx.CryChild);

    public static Draggable LowBattery(SceneObject it) => it.Draggable(Icons.LowBattery, 0.6f, Drop.LightMetal).Says(Sfx.PowerDown);

    public static Draggable WiltedFlower(SceneObject it) => it.Draggable(Icons.WiltedFlower, 0.64f, Drop.Food).Says(Sfx.Yawn);

    public static Draggable Newspaper(SceneObject it) => it.Draggable(Icons.RolledUpNewspaper, 0.72f, Drop.Paper).Says(Sfx.Rustle);

    public static Draggable BrokenChain(SceneObject it) => it.Draggable(Icons.BrokenChain, 0.62f, Drop.Metal).Says(Sfx.Clatter);

    public static Draggable Feather(SceneObject it) => it.Draggable(Icons.Feather, 0.7f, Drop.None).Says(Sfx.Giggle);

    // ---- as good as new ----

    public static Draggable Heart(SceneObject it) => it.Draggable(Icons.RedHeart, 0.6f, Drop.Plastic).Says(Sfx.Kiss);

    public static Draggable Battery(SceneObject it) => it.Draggable(Icons.Battery, 0.6f, Drop.LightMetal).Says(Sfx.PowerUp);

    public static Draggable Bouquet(SceneObject it) => it.Draggable(Icons.Bouquet, 0.76f, Drop.Food).Says(Sfx.Sneeze);
}

/// <summary>What stands in the robot factory, but for the belt and what is built there.</summary>
public static class RobotFactoryThings
{
    /// <summary>Old things go in at the top, new ones come out at the side.</summary>
    public static RecyclingMachine Recycler(SceneObject it)
    {
        it.Picture(Art.Craft.RecyclingBoard, (1.7f, 4.22f)).Says(Sfx.Page);
        it.Recipe((0.3f, 4.4f), Icons.RedHeart, Icons.BrokenHeart);
        it.Recipe((0.3f, 3.7f), Icons.Battery, Icons.LowBattery);
        it.Recipe((2.1f, 4.4f), Icons.Kite, Icons.RolledUpNewspaper);
        it.Recipe((2.1f, 3.7f), Icons.Bicycle, Icons.BrokenChain);
        it.Standing(Art.Craft.Recycler, shadow: 5).Says(Sfx.Knock.Up(-5));
        SpriteRenderer[] gears =
        [
            it.Picture(Art.Craft.Gear, (-0.52f, 1.96f), 0.86f, tint: Palette.Sun),
            it.Picture(Art.Craft.Gear, (0.28f, 1.4f), 0.66f, turn: -18, tint: Palette.Coral),
            it.Picture(Art.Craft.Gear, (-4, 4.34f), 0.8f, tint: Palette.SunLight), // these two on the wall
            it.Picture(Art.Craft.Gear, (-3.2f, 3.86f), 0.6f, tint: Palette.CoralLight),
        ];
        it.Picture(Art.Craft.RecyclerGlass);
        it.Picture(Art.Craft.RecyclerFunnel, (-1.4f, 2.9f));
        var old = it.Slot("Funnel", (-1.4f, 3.4f), [CONTAINER_BAG])
            .Reaches((4.8f, 3.1f), middle: (1.4f, -1.05f)) // the whole machine
            .TakesWhatFalls()
            .Welcomes(Sfx.Plop);
        it.Picture(Art.Craft.RecyclerFunnelFront, (-1.4f, 2.9f));
        var made = it.Slot("Outlet", (1.72f, 0.58f), [CONTAINER_BAG, Tags.Recycled]);
        made.zone.zoneCollider.enabled = false; // only the machine puts something there
        it.Picture(Art.Craft.RecyclerTray);

        var machine = it.Add(
            new RecyclingMachine
            {
                recyclableItemsSocket = old,
                socketToSpawn = made,
                recyclePacks =
                [
                    Becomes(Icons.BrokenHeart, Scrap.Heart),
                    Becomes(Icons.LowBattery, Scrap.Battery),
                    Becomes(Icons.WiltedFlower, Scrap.Bouquet),
                    Becomes(Icons.CannedFood, Toys.Drum),
                    Becomes(Icons.Newspaper, Toys.Kite),
                    Becomes(Icons.BrokenChain, Toys.Bicycle),
                ],
            }
        );
        for (int i = 0; i < gears.Length; i++)
            machine.OnRecyclableItemReceived.Calls(gears[i].TurnsBriefly(i % 2 == 0 ? 180 : -240, 1.2f).Execute);
        machine.OnRecyclableItemReceived.Calls(it.Trembles(1, 1).Execute);
        machine.OnRecyclableItemReceived.Calls(it.Plays(Sfx.Gears).Execute);
        machine.OnItemRecycled.Calls(machine.TyToDestroyRecycledItem);
        machine.OnItemRecycled.Calls(it.Put(Effects.Sparkles, (1.72f, 1)).Bursts().Execute);
        machine.OnItemRecycled.Calls(it.Plays(Sfx.Ding).Execute);
        return machine;

        static Pack Becomes(Sprite old, Func<SceneObject, Draggable> made) =>
            new() { recyclableName = Authoring.NameOf(old), result = Template.Of(made).root };
    }

    /// <summary>For what the recycler eats.</summary>
    public static PlacementCollider ScrapCrate(SceneObject it)
    {
        it.Standing(Art.Kitchen.Crate, shadow: 1.7f);
        var crate = it.Surface((0, 0.46f), width: 1.5f);
        it.Picture(Art.Kitchen.CrateFront).Says(Sfx.DropWood);
        return crate;
    }

    /// <summary>Steam wherever it is touched.</summary>
    public static Carried1ParticleOnTap PipeWheel(SceneObject it)
    {
        var wheel = it.Picture(Art.Craft.PipeWheel, scale: 1.2f);
        it.Tappable((0.8f, 0.8f)).TapsAtOnce(Sfx.Steam).WhenTapped(wheel.TurnsBriefly(200, 0.8f));
        return it.Add(new Carried1ParticleOnTap { particleSystemGo = Template.Of(Effects.Steam).root, destroyDelay = 1.6f });
    }

    /// <summary>Whatever small thing is let go below it is sucked in, and comes home after a while.</summary>
    public static DraggableKiller Trunk(SceneObject it)
    {
        it.Picture(Art.Craft.SuctionTrunk).Says(Sfx.Elephant);
        var end = it.Picture(Art.Craft.SuctionTrunkEnd, (0.3f, -2.7f));
        end.Says(Sfx.Elephant.Up(5));
        var mouth = it.Child("Mouth", (0.3f, -3.1f));
        mouth.Add(
            new BoxCollider
            {
                isTrigger = true,
                size = new(1.6f, 1.2f),
                offset = new(0, -0.3f),
            }
        );
        mouth.Add(new Body { type = BodyType.Kinematic });
        return mouth.Add(
            new DraggableKiller
            {
                ignoreDraggableWithTag = SANITARY_TRASHCAN,
                suckeSpeed = 0.8f,
                sound = Sfx.Vacuum,
            }
        );
    }

    // ---- the dancer ----

    /// <summary>A beat of its drum, and it dances the samba.</summary>
    public static Norbel11_RoboMovement SambaRobot(SceneObject it)
    {
        const float Beat = 0.28f;

        it.Shadow(2.6f);
        it.Picture(Art.Craft.SambaLegs).Says(Sfx.Step);
        var body = it.Child("Body", (0, 0.96f));
        var feathers = body.Child("Feathers", (0, 2.14f));
        feathers.Picture(Art.Craft.SambaFeathers).Says(Sfx.Flutter);
        SceneObject left = Arm(-1),
            right = Arm(1);
        body.Picture(Art.Craft.SambaBody).Says(Sfx.RobotYes);
        var drum = body.Picture(Art.Craft.SambaDrum, (0, 1.04f));
        var head = body.Child("Head", (0, 2.14f));
        head.Picture(Art.Craft.SambaHead).Says(Sfx.RobotTalk);
        SceneObject calm = head.Picture(Art.Craft.SambaFace).sceneObject,
            happy = head.Picture(Art.Craft.SambaFaceDancing).Shines(0.5f).sceneObject;
        happy.SetActive(false);

        var touch = drum.Tappable().WhenTapped(drum.Squashes(0.08f), it.Plays(Sfx.Tambourine), it.Plays(Sfx.MiniDrum));
        touch.pointerDown.Calls(calm.SetActive, false);
        touch.pointerDown.Calls(happy.SetActive, true);
        Dances(feathers, -6, 6, -6, 6, 0);
        Dances(head, 8, -8, 8, -8, 0);
        Dances(left, -130, -60, -130, -60, -12);
        Dances(right, 60, 130, 60, 130, 12);
        var sways = Dances(body, 4, -4, 4, -4, 0);
        var end = sways.roboMovements[^1].onComplete;
        end.Calls(calm.SetActive, true);
        end.Calls(happy.SetActive, false);
        return sways;

        // Two parts of it, the lower one bent; the maracas are in its hand.
        SceneObject Arm(int side)
        {
            var arm = body.Child(side < 0 ? "Left arm" : "Right arm", (side * 1.18f, 1.72f));
            arm.transform.localRotation = side * 12;
            var below = arm.Child("Forearm", (0, -0.84f));
            below.transform.localRotation = side * 60;
            below.Picture(Icons.Maracas, (0, -0.74f), 1.2f, turn: 180, mirror: side < 0).Says(Sfx.Tambourine);
            below.Picture(Art.Craft.SambaArmLower);
            arm.Picture(Art.Craft.SambaArmUpper);
            return arm;
        }

        Norbel11_RoboMovement Dances(SceneObject part, params ReadOnlySpan<float> angles)
        {
            var steps = new Move[angles.Length];
            for (int i = 0; i < steps.Length; i++)
                steps[i] = new()
                {
                    type = Moves.Rotation,
                    objectToMove = part.transform,
                    value = angles[i],
                    duration = Beat * 2,
                };
            var moves = part.Add(new Norbel11_RoboMovement { roboMovements = steps });
            touch.pointerDown.Calls(moves.CreateAndPlaySequence);
            return moves;
        }
    }

    /// <summary>A tap, and for a while it blows up whatever lies on it.</summary>
    public static EventSequencer FloorVent(SceneObject it)
    {
        var vent = it.Picture(Art.Craft.FloorVent);
        var air = it.Picture(Art.Craft.FloorVentAir).KeepsSwaying(rise: 0.12f, seconds: 0.5f).sceneObject;
        var wind = it.Wind((1.9f, 2.6f), (0, 1.3f), speed: (0, 4)).sceneObject;
        air.SetActive(false);
        wind.SetActive(false);
        var blows = it.Sequencer();
        var begins = blows.After(0, it.Plays(Sfx.Fan).Execute);
        begins.Calls(air.SetActive, true);
        begins.Calls(wind.SetActive, true);
        var ends = blows.After(3);
        ends.Calls(air.SetActive, false);
        ends.Calls(wind.SetActive, false);
        vent.Tappable((2.1f, 0.6f), (0, 0.14f)).WhenTapped(vent.Squashes(0.05f)).pointerDown.Calls(blows.Play, true);
        return blows;
    }

    /// <summary>Whatever falls on it booms.</summary>
    public static Carried5SoundOnCollision OilDrum(SceneObject it)
    {
        it.Shadow(1.04f);
        it.Picture(Icons.OilDrum, scale: 1.16f).Says(Sfx.Gong.Up(-5));
        var lid = it.Surface((0, 1.08f), width: 0.9f).sceneObject;
        return lid.Add(new Carried5SoundOnCollision { audioSource = lid.Add(new AudioSource { clip = Sfx.Gong }) });
    }

    // ---- the toy workshop ----

    /// <summary>Burns what is put into it, but for animals.</summary>
    public static Socket Furnace(SceneObject it)
    {
        it.Standing(Art.Craft.Furnace, shadow: 1.8f).Says(Sfx.Knock.Up(-7));
        var fire = it.Picture(Art.Craft.FurnaceFire1).Shines();
        fire.CastsLight(Palette.Orange);
        fire.ShowsInTurn([Art.Craft.FurnaceFire1, Art.Craft.FurnaceFire2], every: 0.25f).FromTheStart();
        var mouth = it.Slot("Mouth", (0, 0.5f), [SANITARY_TRASHCAN], size: (1.4f, 1.2f)).Welcomes(Sfx.Fire);
        mouth.disableElements = true; // nobody takes out what burns: it would vanish in the hand
        mouth.sceneObject.Add(new SocketDestroyOnReceive { destroyInstant = false, childrenDestroyInterval = 0.6f });
        mouth.sceneObject.Add(new BeforeDestroyHandler { psGo = Template.Of(Effects.Smoke).root });
        it.Picture(Art.Craft.FurnaceGrate);
        return mouth;
    }

    /// <summary>An old thing and two tools make a toy.</summary>
    public static SpriteRenderer RecipeBoard(SceneObject it)
    {
        var board = it.Picture(Art.Craft.RecipeBoard);
        board.Says(Sfx.Page);
        Row(1.17f, Icons.CannedFood, Icons.Hammer, Icons.Paintbrush, Icons.Drum);
        Row(0.67f, Icons.Package, Icons.CarpentrySaw, Icons.Hammer, Icons.RacingCar);
        Row(0.17f, Icons.Socks, Icons.Screwdriver, Icons.Paintbrush, Icons.YoYo);
        return board;

        void Row(float y, Sprite thing, Sprite tool, Sprite other, Sprite toy)
        {
            it.Picture(thing, (-1.42f, y), 0.42f);
            it.Picture(tool, (-0.62f, y), 0.42f);
            it.Picture(other, (0.18f, y), 0.42f);
            it.Picture(toy, (1.28f, y), 0.48f);
        }
    }

    public static SpriteRenderer ToolBoard(SceneObject it) =>
        GarageThings.ToolBoard(it, apart: 0.6f, Tools.HangingHammer, Tools.Wrench, Tools.Screwdriver, Tools.Saw, Tools.Paintbrush);

    /// <summary>The vice holds an old thing. Whoever brings it the right tools gets a toy.</summary>
    public static RecyclingManufacture Workbench(SceneObject it)
    {
        const float Top = 1.06f,
            Vice = -0.7f;

        Furniture.Workbench(it);
        it.Picture(Art.Craft.Vise, (Vice, Top));
        it.Surface((0, Top), width: 3.5f);
        var old = it.Slot("Vice", (Vice, Top + 0.3f), [Tags.Vice], size: (1, 0.9f)).Welcomes(Sfx.Ratchet);
        old.discardOldestItem = true;
        old.Holds(Food.CannedFood);
        var made = it.Slot("Toy", (0.9f, Top), [SHELF], size: (0.9f, 0.8f));
        made.discardOldestItem = true;
        var workshop = made.sceneObject.Add(
            new RecyclingManufacture
            {
                recyclablesSocket = old,
                toolsZone = it.Zone(size: (2.6f, 1.3f), middle: (Vice, Top + 0.5f)), // below the tools on their board
                recyclableKeys = [Tags.Can, Tags.Parcel, Tags.Socks],
                toolsKeys = [Tags.Hammer, Tags.Saw, Tags.Screwdriver, Tags.Brush],
                zoneCoolDown = 0.5f,
                timeToRecicleItem = 2,
                recycleItemEntity = it.Emits(Effects.Poof, (Vice, Top + 0.5f)),
                goodToolClip = Sfx.Hammer,
                badToolClip = Sfx.RobotNo,
                tutorial = new()
                {
                    tutorialsByFinalProducts =
                    [
                        With(0, 3, Toys.Drum, Toys.Rocket, Toys.Kite),
                        With(1, 0, Toys.Robot, Toys.RacingCar, Toys.Sailboat),
                        With(2, 3, Toys.Trumpet, Toys.LongDrum, Toys.YoYo),
                    ],
                },
            }
        );
        made.Welcomes(Sfx.TaDa);
        return workshop;

        static Recipe With(int tool, int other, params Func<SceneObject, Component>[] toys) =>
            new() { toolsIndexes = [tool, other], finalProducts = [.. toys.Select(static toy => Template.Of(toy).root)] };
    }

    /// <summary>A finger that reaches into it always pulls out another old thing for the workshop.</summary>
    public static SimpleSpawner OldThings(SceneObject it)
    {
        it.Standing(Art.Kitchen.Crate, shadow: 1.7f);
        it.Picture(Icons.CannedFood, (-0.42f, 0.42f), 0.56f);
        it.Picture(Icons.Package, (0.4f, 0.4f), 0.66f);
        it.Picture(Icons.Socks, (0, 0.42f), 0.6f);
        var front = it.Picture(Art.Kitchen.CrateFront);
        var more = front.Tappable((1.6f, 1), (0, 0.45f)).HandsOut(Food.CannedFood, Sfx.DropWood, everySeconds: 1);
        more.items = [Template.Of(Food.CannedFood).root, Template.Of(Props.Package).root, Template.Of(MetroThings.Socks).root];
        return more;
    }

    /// <summary>Toys slide down from its top, wherever on it they are let go.</summary>
    public static Norbel11_Slide Slide(SceneObject it)
    {
        (float x, float y) top = (-1.1f, 2.58f);

        it.Standing(Art.Craft.RobotSlide, shadow: 3.6f).Says(Sfx.Whee);
        var place = it.Slot("Top", top, [CONTAINER_BAG], zone: it.Zone((2.9f, 2.6f), (-0.25f, 2.2f))).Welcomes(Sfx.Whee);
        it.Picture(Art.Craft.RobotSlideRail);
        return place.sceneObject.Add(
            new Norbel11_Slide { xLocalLimits = new(0.7f - top.x, 1.7f - top.x), yLocalLimits = new(-0.9f - top.y, -0.5f - top.y) }
        );
    }
}
