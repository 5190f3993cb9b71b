using static Game.FlatLightController;

namespace Game;

/// <summary>Adds its colour to the receivers near it. It gives each one a weight; they turn that into colour when they are lit.</summary>
public sealed class FlatLightSource : FlatLightPrimitive
{
    public enum LightType
    {
        PointLight,
        SpotLight,
        RectangleArea,
    }

    public enum AreaFadeType
    {
        Simple,
        Squared,
        Cubed,
        None,
    }

    const float SmallestMove = 0.01f;

    /// <summary>Its opacity is added too; at 0 it leaves that of the receivers alone.</summary>
    public Color color = Color.White;
    public float intensity = 1;

    /// <summary>A point or spot light reaches from the bias to the radius.</summary>
    public float radius = 3,
        bias;

    /// <summary>A rectangle light: its size at full strength, that of a hole in its middle, and size and shift of its soft border.</summary>
    public Vector2 area = Vector2.One,
        biasArea,
        fadeArea = Vector2.One,
        fadeOffset;

    /// <summary>The weight by distance, from its middle (0) to the end of its reach (1).</summary>
    public Curve falloff;
    public LightType type;
    public AreaFadeType fadeType;

    /// <summary>A spot light shines between these degrees, anticlockwise from the right. The first may be negative.</summary>
    public Vector2 angles;

    public readonly Dictionary<FlatLightBase, float> receivers = [];

    bool wasEnabled;
    Vector3 position;

    /// <summary>It has moved in this tick.</summary>
    public bool doRefresh { get; private set; }

    public override void Init(FlatLightController controller)
    {
        base.Init(controller);
        if (falloff.keys.Length == 0 && manager is not null && manager.data != null)
            falloff.keys = [.. manager.data.defaultFalloff.keys];
        if (inited)
            enabled = wasEnabled;
        (wasEnabled, inited) = (enabled, true);
        // One that is put away waits until it is taken out, so that it doesn't keep the room relighting.
        if (!sceneObject.IsActive)
            return;
        if (enabled)
            Enabled();
        else
            Disabled();
    }

    public void Toggle()
    {
        if (TakesPart)
            enabled = !enabled;
    }

    protected override void Enabled()
    {
        if (inited)
            manager ??= GetManager();
        if (!TakesPart)
            return;
        wasEnabled = true;
        manager.sources.TryAdd(this, 0);
        UpdateLighting(true);
        manager.Refresh();
        base.Enabled();
    }

    protected override void Disabled()
    {
        if (!TakesPart)
            return;
        wasEnabled = false;
        manager.sources.Remove(this);
        UpdateLighting(true);
        manager.Refresh();
        base.Disabled();
    }

    protected override void Update()
    {
        if (manager is not { enabled: true })
            return;
        doRefresh = Vector3.Distance(transform.Position, position) > SmallestMove;
        if (doRefresh)
        {
            position = transform.Position;
            manager.movedSource = true;
        }
        if (manager.optiRefresh is OptiRefresh.Constant)
            UpdateLighting(doRefresh);
        else if (doRefresh)
            manager.Refresh();
    }

    /// <summary>Weighs the receivers anew and asks for the next round: they may move at any time.</summary>
    public void OnChangeForSources()
    {
        if (!TakesPart)
            return;
        if (manager.movedSoRefresh)
            UpdateLighting(false);
        manager.Refresh();
    }

    /// <param name="refresh">Also has the room relit.</param>
    public void UpdateLighting(bool refresh)
    {
        if (manager is not { enabled: true })
            return;
        bool isRectangle = type is LightType.RectangleArea,
            isSquared = manager.optiDistance is OptiDistance.SquareRoot;
        float reach =
            isRectangle ? 1
            : isSquared ? radius * radius
            : radius;
        var place = transform.Place;

        foreach (var receiver in manager.receivers.Keys)
        {
            if (receiver == null)
                continue;
            float distance = float.PositiveInfinity;
            if (isRectangle)
                distance = FadeAt(receiver.transform.Place);
            else if (wasEnabled && (type is LightType.PointLight || IsBetweenAngles(receiver.transform) > 0))
                distance = isSquared ? Vector2.DistanceSquared(receiver.pivot, place) : Vector2.Distance(receiver.pivot, place);

            if (distance > reach || distance < bias)
                Remove(receiver);
            else
                Weigh(receiver, distance, reach);
        }
        if (refresh)
            manager.RefreshLighting();
    }

    void Weigh(FlatLightBase receiver, float distance, float reach)
    {
        distance *= fadeType switch
        {
            AreaFadeType.Cubed => distance * distance,
            AreaFadeType.Squared => distance,
            _ => 1,
        };
        Add(receiver);
        if (wasEnabled && sceneObject.IsActive)
            receiver.sources[this] = falloff.At(reach > 0 ? distance / reach : 0) * intensity;
    }

    /// <summary>0 in a rectangle light's area, 1 at the outer edge of its border, infinite where it doesn't shine.</summary>
    float FadeAt(Vector2 point)
    {
        var offset = OffsetOf(point);
        var half = area / 2;
        bool fades = fadeType is not AreaFadeType.None;
        Vector2 low = fades ? -half - fadeArea / 2 + fadeOffset : -half,
            high = fades ? half + fadeArea / 2 + fadeOffset : half;
        bool isOutside = offset.X < low.X || offset.X > high.X || offset.Y < low.Y || offset.Y > high.Y;
        bool isInHole = MathF.Abs(offset.X) < biasArea.X / 2 && MathF.Abs(offset.Y) < biasArea.Y / 2;
        if (isOutside || isInHole)
            return float.PositiveInfinity;

        bias = 0;
        float across = Strength(offset.X, half.X, low.X, high.X),
            up = Strength(offset.Y, half.Y, low.Y, high.Y);
        return 1 - (across > 0 && up > 0 ? across * up : MathF.Max(across, up));

        static float Strength(float at, float half, float low, float high) =>
            at > half ? (high - at) / (high - half)
            : at < -half ? (at - low) / (-half - low)
            : 1;
    }

    /// <summary>From the source to a point, mirrored as the source is.</summary>
    Vector2 OffsetOf(Vector2 point)
    {
        var (offset, scale) = (point - transform.Place, transform.Scale);
        return new(scale.X < 0 ? -offset.X : offset.X, scale.Y < 0 ? -offset.Y : offset.Y);
    }

    float IsBetweenAngles(Transform other)
    {
        var offset = OffsetOf(other.Place);
        float angle = (offset.Angle() + 360) % 360;
        return IsInside(angle) || IsInside(angle - 360) ? 1 : 0;

        bool IsInside(float degrees) => angles.X < degrees && degrees < angles.Y;
    }

    void Add(FlatLightBase receiver)
    {
        if (receivers.TryAdd(receiver, 0))
            receiver.sources.TryAdd(this, 0);
    }

    void Remove(FlatLightBase receiver)
    {
        if (receivers.Remove(receiver))
            receiver.sources.Remove(this);
    }
}
