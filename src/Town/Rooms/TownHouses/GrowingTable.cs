using Drawn = Town.Art.Laboratory;

namespace Town;

/// <summary>Plants and monsters that a ray makes large and small.</summary>
public static class GrowingTable
{
    const float Top = 1.1f;

    static readonly float[] places = [-2.4f, -0.8f, 0.8f, 2.4f];

    public static Draggable TulipPlant(SceneObject it) => Plant(it, Icons.Tulip, 0.95f);

    public static Draggable CactusPlant(SceneObject it) => Plant(it, Icons.Cactus, 0.95f);

    public static Draggable SunflowerPlant(SceneObject it) => Plant(it, Icons.Sunflower, 0.95f);

    public static Draggable MushroomPlant(SceneObject it) => Plant(it, Icons.Mushroom, 0.8f);

    static Draggable Plant(SceneObject it, Sprite picture, float scale)
    {
        var look = it.Child("Look");
        look.Child("Plant", (0, 0.58f)).Grown(picture, scale);
        look.Picture(Art.Outdoors.Pot, scale: 0.8f);
        it.IsMarked(Tags.Thirsty);
        return it.Draggable(Drop.Glass, [Tags.GrowingPlace]).Says(Sfx.Rustle);
    }

    /// <summary>A plant that has long grown, and only the ray makes it grow on.</summary>
    internal static void Grown(this SceneObject plant, Sprite picture, float scale)
    {
        var leaves = plant.Picture(picture, scale: scale);
        plant.Add(
            new SeedPlant
            {
                plantSpriteRenderer = leaves,
                animator = plant.Add(
                    new ActionSpriteAnimator
                    {
                        target = leaves.transform,
                        sprites = [picture],
                        stepByStep = true,
                        changeInterval = 0,
                    }
                ),
                hasBeenSetup = true,
                hasStartedGrowing = true,
                isGrowing = true,
                grown = true,
                destroyOnTap = false,
            }
        );
        plant.Add(new GrownSizeSaver());
    }

    /// <summary>A button for each place lets the arm look there; one lever makes larger what stands there, the other smaller.</summary>
    public static Norbel5PlantGrowingShrinkingMachine PlantTable(SceneObject it)
    {
        const float Mount = 6.42f,
            Seconds = 0.8f;

        it.Standing(Drawn.GrowTable, shadow: 6.6f).Says(Sfx.Knock);
        var lights = Array.ConvertAll(
            places,
            x =>
            {
                var light = it.Picture(Drawn.GrowLight, (x, Top), 1.1f).Shines();
                light.sceneObject.SetActive(false);
                return light.transform;
            }
        );
        var pots = new Transform[places.Length];
        for (int i = 0; i < places.Length; i++)
            pots[i] = it.Slot($"Place {i + 1}", (places[i], Top), [Tags.GrowingPlace], size: (1.5f, 1.8f)).Welcomes(Sfx.ClickIn).transform;
        SpriteRenderer[] buttons = [.. places.Select((x, i) => Button(it, x, $"Button {i + 1}"))];
        var misses = Array.ConvertAll(places, x => it.Emits(Effects.Sparkles, (x, Top + 0.3f)));

        it.Picture(Drawn.GrowMount, (0, Mount));
        var upper = it.Child("Upper arm", (0, Mount - 0.52f));
        upper.Picture(Drawn.GrowLink0);
        var lower = upper.Child("Lower arm", (0, -1.7f));
        lower.Picture(Drawn.GrowLink1);
        var head = lower.Child("Arm's head", (0, -1.4f));
        var ray = head.Emits(Ray, (0, -1.1f));
        head.Picture(Drawn.GrowLink2).Says(Sfx.RobotNo);
        var aims = Array.ConvertAll(places, Aim);
        (upper.transform.localRotation, lower.transform.localRotation, head.transform.localRotation) = (aims[0].X, aims[0].Y, aims[0].Z); // where the ray goes while no place is chosen

        SpriteRenderer grows = Lever(5.4f, 24, Icons.DeciduousTree, 0.54f),
            shrinks = Lever(6.9f, -24, Icons.Seedling, 0.32f);
        var machine = it.Add(
            new Norbel5PlantGrowingShrinkingMachine
            {
                rotationSpeed = 0.7f,
                growSpeed = Seconds,
                leverClickable = grows.Get<Clickable>(),
                plantSockets = pots,
                arms = [upper.transform, lower.transform, head.transform],
                armRotations = aims,
                buttonSprite = Drawn.GrowButtonOn,
                buttonSprites = buttons,
                plantLights = lights,
                growShrinkSound = it.Plays(Sfx.Growing),
                explodeSound = it.Plays(Sfx.Confetti),
                armMoveSound = it.Plays(Sfx.Gears),
                explodeParticle = it.Emits(Effects.Confetti),
                rayParticle = ray,
                emptyRayParticles = misses,
            }
        );
        for (int i = 0; i < buttons.Length; i++)
            buttons[i].Get<Clickable>().pointerDown.Calls(machine.SelectPlant, i);
        Pulls(grows, Palette.Lime, isGrowing: true);
        Pulls(shrinks, Palette.Pink, isGrowing: false);
        return machine;

        SpriteRenderer Lever(float x, float turn, Sprite sign, float size)
        {
            it.Shadow(1.1f, x);
            var lever = it.Picture(Art.Shops.Lever, (x, 1.04f), turn: turn);
            it.Picture(Drawn.LeverPost, (x, 0));
            it.Picture(sign, (x, 0.3f), size);
            lever.Tappable((1, 2), (0, 0.1f)).WhenTapped(lever.TurnsBriefly(-2 * turn, 0.5f)).IsPulled(Sfx.Lever);
            return lever;
        }

        void Pulls(SpriteRenderer lever, Color colour, bool isGrowing)
        {
            var pull = lever.Get<Clickable>();
            pull.pointerTap.Calls(ray.ChangeColor, colour);
            pull.pointerTap.Calls(machine.ModifySize, isGrowing);
        }
    }

    /// <summary>Shows nothing until it is chosen.</summary>
    static SpriteRenderer Button(SceneObject it, float x, string name)
    {
        it.Picture(Drawn.GrowButton, (x, 0.5f));
        var lit = it.Picture(null, (x, 0.5f), name: name).Shines();
        var touch = lit.Tappable(lit.sceneObject.Add(new CircleCollider { radius = 0.42f }));
        (touch.clickSound, touch.shouldIgnoreBackground) = (Sfx.Button, false);
        return lit;
    }

    /// <summary>The angles of the three joints that bring the head above a place, looking down.</summary>
    static Vector3 Aim(float x)
    {
        const float Upper = 1.7f,
            Lower = 1.4f,
            Down = 1.8f;

        float away = MathF.Sqrt(x * x + Down * Down),
            first = MathF.Atan2(x, Down) + MathF.Acos((Upper * Upper + away * away - Lower * Lower) / (2 * Upper * away)),
            second = MathF.Atan2(x - Upper * MathF.Sin(first), Down - Upper * MathF.Cos(first));
        return new Vector3(first, second - first, -second) * (180 / MathF.PI);
    }

    static ParticleSystem Ray(SceneObject it)
    {
        var ray = it.Add(
            new ParticleSystem
            {
                sprites = [Drawn.GrowRay],
                glows = true,
                space = ParticleSpace.Local,
                loop = true,
                rate = 7,
                speed = 0,
                lifetime = 0.4f,
                size = 1.2f,
                colorOverLife = Gradient.Fading((0, 0), (0.3f, 0.8f), (1, 0)),
            }
        );
        it.Put(RayStars, (0, -0.2f));
        return ray;
    }

    static ParticleSystem RayStars(SceneObject it) =>
        it.Add(
            new ParticleSystem
            {
                sprites = [Drawn.GrowStar],
                glows = true,
                loop = true,
                rate = 16,
                area = new(0.5f, 0.1f),
                direction = -90,
                stray = 14,
                speed = (2, 3),
                lifetime = (0.4f, 0.6f),
                size = (0.7f, 1.2f),
                spin = (-180, 180),
            }
        );
}
