namespace Game;

/// <summary>Says whether two pictures are the same: first by their size, then by the colours of a block of their pixels.</summary>
public sealed class SpriteCompare : Component
{
    /// <summary>Where the block lies.</summary>
    public enum Corner
    {
        TopLeft,
        TopRight,
        BottomLeft,
        BottomRight,
        Centerish,
    }

    const float Same = 9.9999994e-11f;

    public Corner spriteSamplingCorner = Corner.Centerish;

    /// <summary>How many pixels it has.</summary>
    public Vector2 samplingAmmount = new(3, 3);
    public FrameworkEvent Match,
        NoMatch;

    Vector2 spriteSamplingStartPoint,
        spriteSamplingEndPoint,
        spriteDimensions;

    /// <summary>Reading a picture is slow, and recipes ask for the same ones again and again.</summary>
    readonly Dictionary<Sprite, Texture> read = [];

    protected override void Destroyed()
    {
        foreach (var copy in read.Values)
            copy.Dispose();
        read.Clear();
    }

    public void CompareSprites(Sprite a, Sprite b)
    {
        if (CompareDimensions(a, b) && CompareColors(a, b))
            Match.Invoke();
        else
            NoMatch.Invoke();
    }

    public void SetSamplingCorner(Corner corner)
    {
        spriteSamplingCorner = corner;
        UpdateSamplingCorner();
    }

    void UpdateSamplingCorner()
    {
        var (all, block) = (spriteDimensions, samplingAmmount);
        spriteSamplingStartPoint = spriteSamplingCorner switch
        {
            Corner.TopRight => new(0, all.Y - block.Y),
            Corner.BottomLeft => new(all.X - block.X, 0),
            Corner.BottomRight => all - block,
            Corner.Centerish => all / 2,
            _ => Vector2.Zero,
        };
        spriteSamplingEndPoint = spriteSamplingStartPoint + block;
    }

    /// <summary>Its height, then its width.</summary>
    public Vector2 GetSpritePixelDimensions(Sprite sprite) =>
        sprite == null ? Vector2.Zero : Vector2.Round(new Vector2(sprite.box.Height, sprite.box.Width) * 100);

    public static bool AreEqual(Vector2 a, Vector2 b) => Vector2.DistanceSquared(a, b) < Same;

    /// <summary>Remembers the size of the first one.</summary>
    public bool CompareDimensions(Sprite a, Sprite b)
    {
        spriteDimensions = GetSpritePixelDimensions(a);
        return AreEqual(spriteDimensions, GetSpritePixelDimensions(b));
    }

    public bool CompareColors(Sprite a, Sprite b)
    {
        UpdateSamplingCorner();
        return CompareColorBlocks(GetPixelBlock(a), GetPixelBlock(b));
    }

    /// <summary>What lies outside the picture is clear.</summary>
    public Color[,] GetPixelBlock(Sprite sprite)
    {
        var picture = GetTexture(sprite);
        var block = new Color[(int)samplingAmmount.X, (int)samplingAmmount.Y];
        var (fromX, fromY) = ((int)spriteSamplingStartPoint.X, (int)spriteSamplingStartPoint.Y);
        for (int i = 0; i < block.GetLength(0); i++)
        for (int j = 0; j < block.GetLength(1); j++)
            if (fromX + i >= 0 && fromX + i < picture.width && fromY + j >= 0 && fromY + j < picture.height)
                block[i, j] = picture.GetPixel(fromX + i, fromY + j);
        return block;
    }

    public bool CompareColorBlocks(Color[,] a, Color[,] b)
    {
        for (int i = 0; i < samplingAmmount.X && i < a.GetLength(0); i++)
        for (int j = 0; j < samplingAmmount.Y && j < a.GetLength(1); j++)
            if (Vector4.DistanceSquared(ToVector(a[i, j]), ToVector(b[i, j])) >= Same)
                return false;
        return true;

        static Vector4 ToVector(Color color) => new(color.R, color.G, color.B, color.A);
    }

    /// <summary>A readable copy.</summary>
    public Texture GetTexture(Sprite sprite) => read.TryGetValue(sprite, out var known) ? known : read[sprite] = sprite.ReadPixels();
}
