/*
 * Holds the geometry under the colliders: small rounded convex shapes that are moved into the
 * world, measured against each other and swept along a line. Collider.Measure builds its world
 * parts with Through, which ends in Tidy so that later code finds no side without a length.
 * Distance runs Separate from both sides and turns to Nearest when the cores are apart, while Cast
 * begins with Distance and then sends corners against sides through Ray. All of them work on the
 * sharp core of corners and account for the radius separately.
 */
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>1 to 8 corners, anticlockwise, rounded by a radius: one corner makes a circle, two make a line.</summary>
struct Convex
{
    public const int MaxCorners = 8;

    /// <summary>The tolerance for shapes that touch exactly.</summary>
    public const float Rounding = 1e-4f;

    [InlineArray(MaxCorners)]
    struct Corners
    {
        Vector2 first;
    }

    /// <summary>
    /// Stored inline, so assigning a Convex copies its corners too; Through relies on that when it
    /// overwrites its copy.
    /// </summary>
    Corners corners;
    public int count;
    public float radius;

    /// <summary>
    /// Checked against MaxCorners, not count: an index from count to 7 gives an unused slot instead
    /// of an error, so callers must stop at count.
    /// </summary>
    public readonly Vector2 this[int i] => corners[i];

    public Convex(float radius, params ReadOnlySpan<Vector2> corners)
    {
        this.radius = radius;
        foreach (var corner in corners)
            Add(corner);
    }

    /// <summary>
    /// Tests neither order nor convexity; the caller must add corners anticlockwise, as Separate
    /// takes the right-hand side of each edge for the outside.
    /// </summary>
    public void Add(Vector2 corner) => corners[count++] = corner;

    /// <summary>
    /// The angle is in degrees, anticlockwise. A box of size (2, 0) has two pairs of equal corners,
    /// and Tidy turns it into a line of length 2.
    /// </summary>
    public static Convex Box(Vector2 middle, Vector2 size, float angle = 0)
    {
        var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
        Vector2 right = new Vector2(cos, sin) * size.X / 2,
            up = new Vector2(-sin, cos) * size.Y / 2;
        return new Convex(0, middle - right - up, middle + right - up, middle + right + up, middle - right + up).Tidy();
    }

    /// <summary>
    /// The matrix moves only the corners. The radius must come in already scaled, as
    /// Collider.Measure does with its growth factor.
    /// </summary>
    public readonly Convex Through(in Matrix3x2 matrix, float radius)
    {
        var there = this;
        // A negative determinant, as from a scale of (-1, 1), would turn the corners clockwise, so
        // they are written in reverse. Otherwise Tidy would see a negative area and flatten the
        // shape to a line.
        bool isMirrored = matrix.M11 * matrix.M22 < matrix.M12 * matrix.M21;
        for (int i = 0; i < count; i++)
            there.corners[isMirrored ? count - 1 - i : i] = Vector2.Transform(corners[i], matrix);
        there.radius = radius;
        return there.Tidy();
    }

    /// <summary>Reduces a degenerate shape to a line or a point, since sides without a length have no normal.</summary>
    readonly Convex Tidy()
    {
        if (count == 1)
            return this;
        float twiceArea = 0;
        // Far becomes the corner farthest from the first, farther the one farthest from that; in a
        // nearly flat shape these are its two ends.
        int far = 0,
            farther = 0;
        for (int i = 0; i < count; i++)
        {
            twiceArea += Cross(corners[i] - corners[0], corners[(i + 1) % count] - corners[0]);
            if (Vector2.DistanceSquared(corners[i], corners[0]) > Vector2.DistanceSquared(corners[far], corners[0]))
                far = i;
        }
        for (int i = 0; i < count; i++)
            if (Vector2.DistanceSquared(corners[i], corners[far]) > Vector2.DistanceSquared(corners[farther], corners[far]))
                farther = i;
        // Twice the area divided by the length is about the thickness, so the second test flattens
        // what is thinner than roughly 1e-5, whatever its length.
        float length = Vector2.Distance(corners[far], corners[farther]);
        return length < 1e-5f ? new(radius, corners[0])
            : count > 2 && twiceArea < 1e-5f * length ? new(radius, corners[far], corners[farther])
            : this;
    }

    /// <summary>
    /// Compares corner by corner, so the same outline begun at another corner is not alike.
    /// </summary>
    public readonly bool IsLike(in Convex other, float tolerance = Rounding)
    {
        bool isLike = count == other.count && MathF.Abs(radius - other.radius) < tolerance;
        for (int i = 0; isLike && i < count; i++)
            isLike = Vector2.DistanceSquared(corners[i], other.corners[i]) < tolerance * tolerance;
        return isLike;
    }

    public readonly Rect Bounds
    {
        get
        {
            Vector2 low = corners[0],
                high = low;
            for (int i = 1; i < count; i++)
            {
                low = Vector2.Min(low, corners[i]);
                high = Vector2.Max(high, corners[i]);
            }
            // The radius counts here, so Collider.Measure must read these bounds before it adds
            // its edge rounding to the part.
            var more = new Vector2(radius);
            return Rect.Between(low - more, high + more);
        }
    }

    /// <summary>The distance between two shapes, below 0 when they overlap. The normal points from a to b.</summary>
    public static float Distance(in Convex a, in Convex b, out Vector2 onA, out Vector2 onB, out Vector2 normal)
    {
        float apart = float.MinValue;
        onA = onB = normal = default;
        // Each call replaces the result only when it finds a greater separation. The second one
        // sees the shapes swapped, so the normal is turned before it and back after it, and points
        // from a to b whichever call wins.
        Separate(a, b, ref apart, ref onA, ref onB, ref normal);
        normal = -normal;
        Separate(b, a, ref apart, ref onB, ref onA, ref normal);
        normal = -normal;
        // A side's separation is too small when two corners face each other: unit boxes centred at
        // (0, 0) and (2, 2) are 1 apart by their sides but 1.41 by their corners. Two circles have
        // no sides at all, so they need Nearest even when they overlap.
        if (apart > 0 || a.count == 1 && b.count == 1)
            apart = Nearest(a, b, ref onA, ref onB, ref normal);
        // Moves both points from the cores to the rounded surfaces, which keeps onB = onA + normal
        // * distance true.
        onA += normal * a.radius;
        onB -= normal * b.radius;
        return apart - a.radius - b.radius;
    }

    /// <summary>Finds the side of a with the greatest separation from b.</summary>
    static void Separate(in Convex a, in Convex b, ref float apart, ref Vector2 onA, ref Vector2 onB, ref Vector2 normal)
    {
        // A single corner has no side to test; a line has two faces and two ends.
        int sides = a.count switch
        {
            1 => 0,
            2 => 4,
            _ => a.count,
        };
        for (int i = 0; i < sides; i++)
        {
            var corner = a.corners[i % a.count];
            var along = Vector2.Normalize(a.corners[(i + 1) % a.count] - corner);
            // For a line from (0, 0) to (1, 0) the four directions are (0, -1), (0, 1), (-1, 0)
            // and (1, 0).
            var outward = i >= a.count ? -along : new Vector2(along.Y, -along.X); // a line has two ends as well
            float least = float.MaxValue;
            int nearest = 0;
            for (int j = 0; j < b.count; j++)
            {
                float height = Vector2.Dot(b.corners[j] - corner, outward);
                if (height < least)
                    (least, nearest) = (height, j);
            }
            // When the shapes overlap, every height is negative and the greatest is the shallowest
            // way out.
            if (least <= apart)
                continue;
            apart = least;
            normal = outward;
            onB = OppositeSide(b, nearest, corner, a.corners[(i + 1) % a.count]);
            onA = onB - outward * least;
        }
    }

    /// <summary>The corner, or where its shape lies flat along a side and the corner beyond that side's ends, the nearest point between them.</summary>
    static Vector2 OppositeSide(in Convex shape, int corner, Vector2 from, Vector2 to)
    {
        Vector2 side = to - from,
            on = shape.corners[corner];
        // Positions along the side are scaled by its length, so 0 is its start and the squared
        // length its end.
        float length = side.LengthSquared(),
            at = Vector2.Dot(on - from, side),
            wanted = Math.Clamp(at, 0, length);
        if (at == wanted)
            return on;
        foreach (int next in (ReadOnlySpan<int>)[(corner + 1) % shape.count, (corner + shape.count - 1) % shape.count])
        {
            var along = shape.corners[next] - on;
            float way = Vector2.Dot(along, side);
            // Accepts only a neighbour that leads back towards the side and runs parallel to it.
            // With a side from (0, 0) to (1, 0), a corner at (3, 0) and its neighbour at (-1, 0),
            // the step is (1 - 3) / -4 = 0.5, which lands on (1, 0).
            if (way * (wanted - at) > 0 && MathF.Abs(Cross(along, side)) < Rounding * length)
                return on + along * MathF.Min((wanted - at) / way, 1);
        }
        return on;
    }

    /// <summary>Finds the closest corner and side of two separate shapes.</summary>
    static float Nearest(in Convex a, in Convex b, ref Vector2 onA, ref Vector2 onB, ref Vector2 normal)
    {
        float least = float.MaxValue;
        for (int i = 0; i < a.count; i++)
        for (int j = 0; j < b.count; j++)
        {
            var on = OnSide(a.corners[i], b.corners[j], b.corners[(j + 1) % b.count]);
            float distance = Vector2.DistanceSquared(on, a.corners[i]);
            if (distance < least)
                (least, onA, onB) = (distance, a.corners[i], on);
            on = OnSide(b.corners[j], a.corners[i], a.corners[(i + 1) % a.count]);
            distance = Vector2.DistanceSquared(on, b.corners[j]);
            if (distance < least)
                (least, onA, onB) = (distance, on, b.corners[j]);
        }
        least = MathF.Sqrt(least);
        // Cores that meet give no direction, so the normal found by Separate stays; two circles
        // with one centre have none and get straight up.
        normal =
            least > 1e-9f ? (onB - onA) / least
            : normal == default ? Vector2.UnitY
            : normal;
        return least;
    }

    static Vector2 OnSide(Vector2 point, Vector2 from, Vector2 to)
    {
        var along = to - from;
        float length = along.LengthSquared();
        // Too short a side counts as its first point, which avoids a division by zero and lets a
        // circle pass as a side from its corner to itself.
        return length < 1e-12f ? from : from + along * Math.Clamp(Vector2.Dot(point - from, along) / length, 0, 1);
    }

    /// <summary>
    /// How far a gets in a direction (of length 1, or 0 to stay) until it touches b; the point lies on b, the normal points away from b.
    /// </summary>
    public static bool Cast(
        in Convex a,
        Vector2 direction,
        float limit,
        in Convex b,
        out float distance,
        out Vector2 point,
        out Vector2 normal
    )
    {
        // Read the distance only when the result is true: a miss may leave 0, float.MaxValue or a
        // value beyond the limit.
        distance = 0;
        bool touches = Distance(a, b, out _, out point, out normal) <= 0;
        normal = -normal;
        if (touches || limit <= 0 || direction == default)
            return touches;

        // Whatever they touch with first, it is a corner of one and a side of the other.
        distance = float.MaxValue;
        // Both radii go to the side, so that the corners can be cast as bare points.
        float reach = a.radius + b.radius;
        for (int i = 0; i < a.count; i++)
        for (int j = 0; j < b.count; j++)
        {
            if (Ray(a.corners[i], direction, b.corners[j], b.corners[(j + 1) % b.count], reach, ref distance, ref normal))
                point = a.corners[i] + direction * distance - normal * a.radius;
            // A corner of b moving backwards meets a just when a moving forwards meets it. Ray
            // then gives a normal that points away from a, so it is turned around.
            var back = -normal;
            if (Ray(b.corners[j], -direction, a.corners[i], a.corners[(i + 1) % a.count], reach, ref distance, ref back))
            {
                normal = -back;
                point = b.corners[j] + normal * b.radius;
            }
        }
        return distance <= limit;
    }

    /// <summary>Casts a point against a rounded side. True when the hit is nearer than the best so far.</summary>
    static bool Ray(Vector2 point, Vector2 direction, Vector2 from, Vector2 to, float radius, ref float best, ref Vector2 normal)
    {
        bool isNearer = false;
        var along = to - from;
        float length = along.Length();
        if (length > 1e-9f)
        {
            var outward = new Vector2(along.Y, -along.X) / length;
            float height = Vector2.Dot(point - from, outward);
            // Turns the normal towards the point, so a side can be hit from either face, as a line
            // must be.
            if (height < 0)
                (outward, height) = (-outward, -height);
            float fall = -Vector2.Dot(direction, outward);
            // Travel until the point is one radius above the side: from height 3 with radius 0.5,
            // straight down, 2.5. Moving parallel makes fall 0, which the first condition rejects.
            float far = (height - radius) / fall;
            if (
                fall > 0
                && far > -Rounding
                && far < best
                && Vector2.Dot(point + direction * far - from, along) is var at
                && at >= 0
                && at <= length * length
            )
            {
                (best, normal) = (MathF.Max(far, 0), outward);
                isNearer = true;
            }
        }
        // Without a radius the side's ends, which count as hits above, already cover the corners.
        if (radius <= 0)
            return isNearer;

        var away = point - from; // the round corner; the side's other one belongs to the next side
        float closing = Vector2.Dot(away, direction);
        // Solves for where the path enters the circle around the corner; below 0 it passes by.
        // From 3 above with radius 0.5, closing is -3 and inside 0.25, so it is reached after 3 -
        // 0.5 = 2.5.
        float inside = closing * closing - away.LengthSquared() + radius * radius;
        if (closing < 0 && inside >= 0 && -closing - MathF.Sqrt(inside) is var reached && reached > -Rounding && reached < best)
        {
            best = MathF.Max(reached, 0);
            normal = Vector2.Normalize(away + direction * reached);
            isNearer = true;
        }
        return isNearer;
    }

    /// <summary>
    /// Positive when b lies anticlockwise of a; the area in Tidy depends on this sign.
    /// </summary>
    static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
