namespace Engine;

partial class ParticleSystem
{
    public ParticleShape shape = ParticleShape.Box;

    /// <summary>The size of a box shape.</summary>
    public Vector2 area;

    /// <summary>Of the round shapes. The thickness is the outer part of the radius that emits: 1 is all of it, 0 only the rim.</summary>
    public float radius = 1,
        radiusThickness = 1,
        donutRadius = 0.5f;

    /// <summary>Degrees of a circle or donut that emit, anticlockwise from the right.</summary>
    public float arc = 360;

    /// <summary>Where they fly, in degrees (90 = up), and by how much they stray from it to either side: a cone's angle.</summary>
    public float direction = 90,
        stray = 180;

    public Mesh mesh;
    public Mesh.Sampling meshSampling = Mesh.Sampling.Triangle;
    public SpriteRenderer shapeRenderer;

    static float Chance => World.Random.NextSingle();

    /// <summary>Emits so many now, whether it plays or not.</summary>
    public void Emit(int more) => Emit(more, transform.Place, transform.Place);

    /// <summary>Spreads them evenly along a way through the world.</summary>
    void Emit(int more, Vector2 from, Vector2 to)
    {
        more = Math.Min(more, most);
        if (more <= 0 || !IsRunning)
            return;
        MakeRoom(more);

        Matrix3x2 fromWorld = WorldToSpace,
            emitter = EmitterToWorld * fromWorld,
            birthplaces = (scaling is ParticleScaling.Shape ? transform.World : EmitterToWorld) * fromWorld;
        if (shape is ParticleShape.SpriteRenderer && shapeRenderer != null)
            birthplaces = shapeRenderer.Placed * fromWorld;
        float scale = emitter.X.Length();
        for (int i = 1; i <= more; i++)
        {
            var (place, heading) = Birthplace();
            var shift = Vector2.TransformNormal(Vector2.Lerp(from, to, (float)i / more) - transform.Place, fromWorld);
            ref var it = ref particles[count++];
            it = new()
            {
                position = Vector2.Transform(place, birthplaces) + shift,
                velocity = Vector2.TransformNormal(heading * speed.Any(), emitter),
                lifetime = lifetime.Any(),
                gravity = gravity.Any(),
                size = size.Any() * scale,
                turn = turn.Any(),
                spin = spin.Any(),
                phase = Chance * MathF.Tau,
                sprite = World.Random.Next(sprites.Length),
                color = tints.Length == 0 ? startColor.Any() : startColor.Any() * tints[World.Random.Next(tints.Length)],
            };
            largest = count == 1 ? it.size : MathF.Max(largest, it.size);
            Cover(Rect.Around(it.position, Vector2.Zero), isAll: count == 1);
        }
    }

    void MakeRoom(int more)
    {
        int oldest = count + more - most;
        if (oldest > 0)
        {
            count -= oldest;
            Array.Copy(particles, oldest, particles, 0, count);
        }
        if (particles.Length >= count + more)
            return;
        int expected = (int)MathF.Min(burst.Most + rate.Most * lifetime.Most + 4, most);
        Array.Resize(ref particles, Math.Clamp(Math.Max(expected, particles.Length * 2), count + more, most));
    }

    /// <summary>A random point of its shape, and the way that a particle leaves it.</summary>
    (Vector2 place, Vector2 heading) Birthplace()
    {
        float side = 2 * Chance - 1;
        var aimed = Towards(direction + stray * side);
        return shape switch
        {
            ParticleShape.Sphere => Outwards(360 * Chance, InRadius()),
            ParticleShape.Hemisphere => Outwards(direction + 90 * side, InRadius()),
            ParticleShape.Circle => Outwards(arc * Chance, InRadius()),
            ParticleShape.Donut => Outwards(arc * Chance, radius + donutRadius * side),
            ParticleShape.Cone => (Towards(direction + 90) * radius * side, aimed),
            ParticleShape.Mesh => (mesh?.AnyPoint(meshSampling) ?? default, aimed),
            ParticleShape.SpriteRenderer when shapeRenderer != null && shapeRenderer.sprite != null => (
                Mesh.Of(shapeRenderer.sprite).AnyPoint(meshSampling),
                aimed
            ),
            _ => (area * new Vector2(Chance - 0.5f, Chance - 0.5f), aimed),
        };

        static (Vector2, Vector2) Outwards(float degrees, float distance) => (Towards(degrees) * distance, Towards(degrees));
    }

    /// <summary>A distance from the middle that covers the ring evenly.</summary>
    float InRadius() => radius * MathF.Sqrt(float.Lerp((1 - radiusThickness) * (1 - radiusThickness), 1, Chance));

    static Vector2 Towards(float degrees)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        return new(cos, sin);
    }
}
