namespace Engine;

partial class ParticleSystem
{
    /// <summary>Each particle shows one of them; without any, a plain square of one unit.</summary>
    public Sprite[] sprites;

    /// <summary>Multiplies their size in the course of their life, 0 to 1; without keys it stays.</summary>
    public Curve growth;

    /// <summary>Multiplies their colour in the course of their life.</summary>
    public Gradient colorOverLife;

    /// <summary>Units by which they are drawn swaying from side to side.</summary>
    public float sway;

    /// <summary>They turn over in the air, like paper.</summary>
    public bool tumbles;

    /// <summary>They add light.</summary>
    public bool glows;

    public ParticleRenderMode renderMode;

    /// <summary>
    /// A stretched particle is so many times as long, plus so many for each unit a second of its speed, of which so much is the camera's.
    /// </summary>
    public float lengthScale = 1,
        velocityScale,
        cameraVelocityScale;

    static readonly Cell square = new(null, Rect.Around(Vector2.Zero, Vector2.One), default, default);

    /// <summary>A box around all positions, with air, so that it seldom has to be told anew; and the size of the largest particle.</summary>
    Rect reach;
    float largest;

    (Vector2 place, long tick) lastView;

    /// <param name="isAll">No particle is outside the box.</param>
    void Cover(Rect box, bool isAll)
    {
        const float Air = 1;
        if (reach.Contains(box) && space is not ParticleSpace.Custom && count > 1)
            return;
        box = Rect.Around(box.Middle, box.Size + new Vector2(2 * Air));
        reach = isAll ? box : reach.With(box);
        Resized();
    }

    /// <summary>How far a picture may stand out from its particle's position, at twice its first size.</summary>
    float Overhang
    {
        get
        {
            float extent = sprites.Length == 0 ? 1 : 0;
            foreach (var sprite in sprites)
                extent = MathF.Max(extent, MathF.Max(sprite.box.Width, sprite.box.Height));
            return sway + 2 * extent * largest * MathF.Max(1, lengthScale);
        }
    }

    protected override Rect Measure() => Transformed(Rect.Around(reach.Middle, reach.Size + new Vector2(2 * Overhang)), SpaceToWorld);

    protected internal override void Draw(Batch batch)
    {
        if (count == 0)
            return;
        bool wasAdditive = batch.isAdditive;
        batch.isAdditive = glows;
        var (toWorld, tint, cameraVelocity) = (SpaceToWorld, color * PropertyTint, CameraVelocity(batch));
        var seen = Transformed(batch.Seen, WorldToSpace);
        seen = Rect.Around(seen.Middle, seen.Size + new Vector2(2 * Overhang));
        foreach (ref readonly var it in Particles)
        {
            var cell = square;
            if (!seen.Contains(it.position) || it.sprite < sprites.Length && !Pages.Find(sprites[it.sprite], out cell))
                continue;
            float part = it.lifetime > 0 ? it.age / it.lifetime : 1;
            var placed = Placement(it, it.size * (growth.keys.Length > 0 ? growth.At(part) : 1), cameraVelocity);
            batch.Quad(cell.Page, placed * toWorld, cell.Box, cell.From, cell.To, it.color * tint * colorOverLife.At(part));
        }
        batch.isAdditive = wasAdditive;
    }

    Matrix3x2 Placement(in Particle it, float scale, Vector2 cameraVelocity)
    {
        var at = it.position;
        if (sway != 0)
            at.X += sway * MathF.Sin(it.phase + it.age * 4) * MathF.Min(1, it.age * 2);
        var velocity = it.velocity - cameraVelocity * cameraVelocityScale;
        if (renderMode is ParticleRenderMode.Stretch && velocity.Length() is > 0 and var pace)
        {
            var up = velocity / pace;
            return Matrix3x2.Create(new Vector2(up.Y, -up.X) * scale, up * scale * (lengthScale + velocityScale * pace), at);
        }
        var right = Towards(it.turn + it.spin * it.age);
        float width = tumbles ? scale * MathF.Cos(it.phase + it.age * 9) : scale;
        return Matrix3x2.Create(right * width, new Vector2(-right.Y, right.X) * scale, at);
    }

    Vector2 CameraVelocity(Batch batch)
    {
        var (place, tick) = lastView;
        lastView = (batch.Seen.Middle, Time.Ticks);
        return tick == Time.Ticks || tick == 0 ? default : (batch.Seen.Middle - place) / ((Time.Ticks - tick) * Time.Step);
    }
}
