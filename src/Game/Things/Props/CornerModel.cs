namespace Game;

/// <summary>
/// Two walls that meet at an angle of 120 degrees, seen by somebody who stands before the middle of each. They carry the room as it looked when
/// this was activated. Unturned it shows the left wall; turned by 60 degrees about the upright axis, the right one.
/// </summary>
public sealed class CornerModel : Renderer
{
    /// <summary>Each is drawn as flat triangles: with fewer, straight lines wave on a large screen.</summary>
    const int Slices = 480;

    /// <summary>Half of what is between the walls' directions.</summary>
    const float HalfTurn = 30;

    /// <summary>It moves too fast for more.</summary>
    const float MostPixelsUp = 720;

    /// <summary>Where the walls meet in the room, and how far each reaches to its side.</summary>
    public float edge,
        wallWidth;

    public float wallHeight;

    static readonly ushort[] triangles = [.. Enumerable.Range(0, Slices).SelectMany(SliceOf)];

    Texture leftWall,
        rightWall;

    /// <summary>Each slice is the wall between two parts that repeat its highest and its lowest row: the corner is further away, and so it is lower than the picture.</summary>
    static IEnumerable<ushort> SliceOf(int slice) =>
        from row in Enumerable.Range(0, 3)
        let at = slice * 4 + row
        from corner in (int[])[at, at + 1, at + 5, at, at + 5, at + 4]
        select (ushort)corner;

    protected override void Enabled()
    {
        base.Enabled();
        leftWall = Photograph(edge - wallWidth);
        rightWall = Photograph(edge);
    }

    protected override void Disabled()
    {
        base.Disabled();
        leftWall?.Dispose();
        rightWall?.Dispose();
        (leftWall, rightWall) = (null, null);
    }

    Texture Photograph(float from)
    {
        float pixels = MathF.Min(Screen.Height, MostPixelsUp) / wallHeight;
        var picture = new Texture((int)(wallWidth * pixels), (int)(wallHeight * pixels));
        picture.Photograph(new(from, 0, wallWidth, wallHeight), background: Color.White);
        return picture;
    }

    protected override Rect Measure() => Rect.Around(transform.Place, new(4 * wallWidth, 2 * wallHeight));

    protected override void Draw(Batch batch)
    {
        Wall(batch, leftWall, isLeft: true);
        Wall(batch, rightWall, isLeft: false);
    }

    void Wall(Batch batch, Texture picture, bool isLeft)
    {
        float distance = wallWidth * MathF.Cos(HalfTurn * MathF.PI / 180),
            facing = ((isLeft ? 0 : 2 * HalfTurn) - transform.localYaw) * MathF.PI / 180,
            row = 0.5f / picture.height;
        var (sin, cos) = MathF.SinCos(facing);
        var eye = transform.Place;
        Span<Corner> corners = stackalloc Corner[(Slices + 1) * 4];
        for (int i = 0; i <= Slices; i++)
        {
            // From the point that faces the eye, along the wall.
            float along = (float)i / Slices,
                aside = (along - 0.5f) * wallWidth,
                away = MathF.Max(cos * distance - sin * aside, distance / 5), // what is nearer lies outside the picture
                size = distance / away,
                x = eye.X + (sin * distance + cos * aside) * size,
                half = wallHeight / 2 * size,
                beyond = MathF.Max(half, wallHeight);
            corners[i * 4] = new(new(x, eye.Y + beyond), Color.White, new(along, row));
            corners[i * 4 + 1] = new(new(x, eye.Y + half), Color.White, new(along, row));
            corners[i * 4 + 2] = new(new(x, eye.Y - half), Color.White, new(along, 1 - row));
            corners[i * 4 + 3] = new(new(x, eye.Y - beyond), Color.White, new(along, 1 - row));
        }
        batch.Mesh(picture, Matrix3x2.Identity, corners, triangles);
    }
}
