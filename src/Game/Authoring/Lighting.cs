namespace Game;

/// <summary>
/// The words for light. Every picture is lit by its room without a word being said; these are for what shines, and for what is lit in
/// another way than the rest of its thing.
/// </summary>
public static class Lighting
{
    /// <summary>Lamps don't light wider things: each is tinted as a whole, which would make a patchwork of walls and houses.</summary>
    const float WidestLampLit = 5;

    /// <summary>The least self-light of what can be picked up, so that it stands out a little in a dark room.</summary>
    const float ToysOwnLight = 0.3f;

    /// <summary>The colour of lit windows: brighter than white, since even a room with all its lamps on isn't as light as day.</summary>
    static readonly Color LampLight = new(1.35f, 1.35f, 1.35f);

    /// <summary>The receiver of this very part; it is added if there is none. Things get theirs by themselves, on their root.</summary>
    public static FlatLightReceiver Receiver(this IPlaced part) =>
        part.transform.Get<FlatLightReceiver>() ?? part.transform.sceneObject.Add(new FlatLightReceiver());

    /// <summary>Keeps its colours in the dark, wholly or in part: a screen, a flame, a button.</summary>
    public static T Shines<T>(this T part, float amount = 1)
        where T : IPlaced
    {
        part.Receiver().selfLight = amount;
        return part;
    }

    /// <summary>Takes the colour of the sky, also indoors: the sky itself, the view from a window.</summary>
    public static T LitAsSky<T>(this T part)
        where T : IPlaced
    {
        var receiver = part.Receiver();
        (receiver.ambientOverride, receiver.receiveSources) = (EnvironmentType.Outdoors, 0);
        return part;
    }

    /// <summary>While this part is active, its indoor room is lighter by so much; 1 makes day of night.</summary>
    public static FlatLightAmbient Lightens(this IPlaced part, float amount) =>
        part.transform.sceneObject.Add(new FlatLightAmbient { amount = amount });

    /// <summary>While this part is active, its indoor room is darker by so much.</summary>
    public static FlatLightAmbient Darkens(this IPlaced part, float amount) => part.Lightens(-amount);

    /// <summary>While this part is active, it adds its colour to all within the radius; the more, the darker the room is.</summary>
    public static FlatLightSource CastsLight(this IPlaced part, Color color, float radius = 3, float intensity = 0.4f)
    {
        var on = part.transform.sceneObject;
        var source = on.Add(
            new FlatLightSource
            {
                color = color.WithAlpha(0),
                radius = radius,
                enabled = false,
            }
        );
        on.Add(new LampGlow { source = source, intensity = intensity });
        return source;
    }

    /// <summary>Fades in at nightfall, keeps its colours, and is gone by day: stars, a lit window.</summary>
    /// <param name="watcher">Hears the time of day for a picture that isn't always active.</param>
    public static SpriteRenderer ShinesAtNight(this SpriteRenderer picture, SceneObject watcher = null)
    {
        (watcher ?? picture.sceneObject).Add(new NightFade { picture = picture.Shines() });
        return picture;
    }

    /// <summary>A window that is lit at night, as brightly as the room behind it was left.</summary>
    public static SpriteRenderer ShowsLightOf<TRoom>(this SpriteRenderer window)
        where TRoom : IRoom
    {
        window.color = LampLight;
        var receiver = window.ShinesAtNight().LitAsSky().Receiver();
        window.sceneObject.Add(new FlatLightRoomAmbientHandler { roomName = Room.Of<TRoom>().name, flatLightReceivers = [receiver] });
        return window;
    }

    /// <summary>The pictures on and below this part have the light that the room behind them was left in: a shop's display.</summary>
    public static void TakesLightOf<TRoom>(this SceneObject part)
        where TRoom : IRoom =>
        part.Shines()
            .Add(
                new FlatLightRoomAmbientOverider
                {
                    room = Room.Of<TRoom>(),
                    renderersToChange = [.. part.AllBelow<SpriteRenderer>(inactive: true)],
                }
            );

    /// <summary>Makes the sprite swaps, or else the other actions, on and below this part the lamps of a switch.</summary>
    public static void Switches(this LightswitchController lightSwitch, SceneObject lamps, RoomPlan room) =>
        lightSwitch.lightsReference = new(lamps.Add(new GuidComponent { sguid = Identity.Of($"{room.Name}/{lamps.name}") }));

    /// <summary>Makes these lamps those of a switch. Each is the action that shows it lit, or dark: all others of its kind on and below its thing count too.</summary>
    public static void Switches(this Lightswitch lightSwitch, RoomPlan room, params ActionBase[] lamps) =>
        lightSwitch.lights = Array.ConvertAll(
            lamps,
            lamp => new Lightswitch.LightElement
            {
                lightType = lamp switch
                {
                    ActionBaseAnimator => Lightswitch.LightType.Animator,
                    ActionGameObjectSwap => Lightswitch.LightType.GameObjectSwap,
                    ActionSpriteSwap => Lightswitch.LightType.SpriteSwap,
                    _ => Lightswitch.LightType.GameObjectActivator,
                },
                // What is put away or gives way shines before that.
                isOnByDefault = lamp is ActionGameObjectSwap or ActionGameObjectActivator,
                lights = lightSwitch.sceneObject.Add(
                    new DynamicGetReference
                    {
                        crossSceneReference = new(
                            lamp.sceneObject.Add(
                                new GuidComponent
                                {
                                    sguid = Identity.Of($"{room.Name}/{lamp.transform.parent.sceneObject.name}/{lamp.sceneObject.name}"),
                                }
                            )
                        ),
                    }
                ),
            }
        );

    /// <summary>Lets its material's <see cref="Material.Grayscale"/> turn this picture grey.</summary>
    public static SpriteRenderer CanTurnGrey(this SpriteRenderer picture)
    {
        picture.greySprite = picture.sprite.Greyed();
        return picture;
    }

    /// <summary>Gives a finished thing the receivers that its pictures still lack.</summary>
    internal static void AddReceivers(SceneObject thing)
    {
        foreach (var part in thing.Tree())
        {
            if (part.Get<ParticleSystem>() is { glows: false } && part.Above<FlatLightPS>() == null)
                part.Add(new FlatLightPS());
            if (part.Has<LineRenderer>() && part.Above<FlatLightLine>() == null)
                part.Add(new FlatLightLine());
        }
        if (HasUnlitSprite(thing))
            AddSpriteReceiver(thing);
        if (thing.Has<Draggable>())
            foreach (var receiver in thing.AllBelow<FlatLightReceiver>(inactive: true))
                receiver.selfLight = MathF.Max(receiver.selfLight, ToysOwnLight);
    }

    static void AddSpriteReceiver(SceneObject thing)
    {
        var (box, scale) = (Measuring.BoxOrNull(thing) ?? default, thing.transform.localScale);
        var receiver = thing.Receiver();
        receiver.pivotOffset = box.Middle * new Vector2(scale.X, scale.Y);
        receiver.receiveSources = box.Width * MathF.Abs(scale.X) > WidestLampLit ? 0 : 1;
    }

    static bool HasUnlitSprite(SceneObject part) =>
        !part.Has<FlatLightReceiver>()
        && (part.Has<SpriteRenderer>() || part.transform.Children.Any(static child => HasUnlitSprite(child.sceneObject)));
}
