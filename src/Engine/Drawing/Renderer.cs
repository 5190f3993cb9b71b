namespace Engine;

/// <summary>Something to see. What the camera doesn't see is not drawn.</summary>
public abstract class Renderer : Sorted
{
    [Stored]
    Color tint = Color.White;

    /// <summary>Whoever lights it, if anybody does.</summary>
    [NotStored]
    public ILighting lighting;

    /// <summary>
    /// What multiplies its picture now, light included; values above 1 brighten. Lighting overwrites it: to recolour something in play,
    /// set <see cref="ownColor"/>.
    /// </summary>
    public Color color
    {
        get => tint;
        set
        {
            if (tint == value)
                return;
            tint = value;
            Changed();
        }
    }

    /// <summary>Its colour before any light falls on it. Tweens, animations and copies work with this one.</summary>
    public Color ownColor
    {
        get => lighting.Exists() ? lighting.OwnColorOf(this) : tint;
        set
        {
            color = value;
            lighting.OrNull()?.SetOwnColor(this, value);
        }
    }

    public Material material;

    /// <summary>The values by which it overrules its material; copies don't carry them.</summary>
    Material properties;

    public Material UsedMaterial => material != null ? material : Material.Default;

    /// <summary>All its colour properties in one.</summary>
    protected Color PropertyTint =>
        material == null && properties == null
            ? Color.White
            : GetColor(Material.MainColor) * GetColor(Material.Tint) * GetColor(Material.TintColor);

    /// <summary>Its own value of a colour property, else its material's, else white.</summary>
    public Color GetColor(string property) =>
        properties != null && properties.colors.TryGetValue(property, out var value) || UsedMaterial.colors.TryGetValue(property, out value)
            ? value
            : Color.White;

    public void SetColor(string property, Color value)
    {
        if (GetColor(property) != value)
            OwnProperties().colors[property] = value;
    }

    /// <summary>Its own value of a number property, else its material's, else 0.</summary>
    public float GetFloat(string property) =>
        properties != null && properties.floats.TryGetValue(property, out float value) ? value
        : material != null ? material.floats.GetValueOrDefault(property)
        : 0;

    public void SetFloat(string property, float value)
    {
        if (GetFloat(property) != value)
            OwnProperties().floats[property] = value;
    }

    Material OwnProperties()
    {
        Changed();
        return properties != null ? properties : properties = new();
    }

    internal override void CopyHidden(Component to)
    {
        base.CopyHidden(to);
        ((Renderer)to).tint = ownColor;
    }

    /// <summary>The upright box around it, in world units.</summary>
    public Rect Bounds => Measure();

    protected abstract Rect Measure();

    /// <summary>To be called when its shape changed without its transform.</summary>
    protected void Resized() => Changed();

    internal override void Describe(ref DrawItem item) => item.bounds = Measure();

    internal override void Paint(Batch batch)
    {
        try
        {
            Draw(batch);
        }
        catch (Exception error)
        {
            Log.Error(error, this);
        }
    }

    protected internal abstract void Draw(Batch batch);

    /// <summary>The upright box around a box of its own units.</summary>
    protected Rect InWorld(Rect box) => Transformed(box, transform.World);

    /// <summary>The upright box around a transformed one.</summary>
    protected internal static Rect Transformed(Rect box, Matrix3x2 world)
    {
        var middle = Vector2.Transform(box.Middle, world);
        float width = MathF.Abs(world.M11 * box.Width) + MathF.Abs(world.M21 * box.Height);
        float height = MathF.Abs(world.M12 * box.Width) + MathF.Abs(world.M22 * box.Height);
        return Rect.Around(middle, new(width, height));
    }
}
