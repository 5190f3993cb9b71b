namespace Game;

/// <summary>
/// The words for light. Every picture is lit by its room without a word being said; these are for what shines, and for what is lit in
/// another way than the rest of its thing.
/// </summary>
public static class Lighting
{
    /// <summary>A lamp tints a receiver as a whole, which would make a patchwork of walls and houses.</summary>
    const float WidestLampLit = 5;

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

    /// <summary>While this part is active, it adds its colour to all within the radius.</summary>
    public static FlatLightSource CastsLight(this IPlaced part, Color color, float radius = 3, float intensity = 0.4f) =>
        part.transform.sceneObject.Add(
            new FlatLightSource
            {
                color = color.WithAlpha(0),
                radius = radius,
                intensity = intensity,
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
        if (!HasUnlitSprite(thing))
            return;
        var (box, scale) = (Measuring.BoxOrNull(thing) ?? default, thing.transform.localScale);
        var receiver = thing.Receiver();
        receiver.pivotOffset = box.Middle * new Vector2(scale.X, scale.Y);
        receiver.receiveSources = box.Width * MathF.Abs(scale.X) > WidestLampLit ? 0 : 1;
    }

    static bool HasUnlitSprite(SceneObject part) =>
        !part.Has<FlatLightReceiver>()
        && (part.Has<SpriteRenderer>() || part.transform.Children.Any(static child => HasUnlitSprite(child.sceneObject)));
}
