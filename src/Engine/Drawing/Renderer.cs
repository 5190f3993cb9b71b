namespace Engine;

/// <summary>Something to see. What the camera doesn't see is not drawn.</summary>
public abstract class Renderer : Sorted
{
    /// <summary>Multiplies its picture. Values above 1 brighten.</summary>
    public Color color = Color.White;

    Rect bounds;

    /// <summary>The upright box around it, in world units.</summary>
    public Rect Bounds => Measure();

    protected abstract Rect Measure();

    /// <summary>To be called when its shape changed without its transform.</summary>
    protected void Resized() => hasChanged = true;

    private protected override void Measured() => bounds = Measure();

    internal override void Paint(Batch batch)
    {
        if (bounds.Overlaps(batch.Seen))
            Draw(batch);
    }

    protected internal abstract void Draw(Batch batch);

    /// <summary>The upright box around a box of its own units.</summary>
    protected Rect InWorld(Rect box)
    {
        var world = transform.World;
        var middle = Vector2.Transform(box.Middle, world);
        float width = MathF.Abs(world.M11 * box.Width) + MathF.Abs(world.M21 * box.Height);
        float height = MathF.Abs(world.M12 * box.Width) + MathF.Abs(world.M22 * box.Height);
        return Rect.Around(middle, new(width, height));
    }
}
