namespace Engine;

/// <summary>The picture's size in pixels. Places on it count from the bottom left, y upwards.</summary>
public static class Screen
{
    public static int Width { get; internal set; } = 1280;
    public static int Height { get; internal set; } = 720;
    public static Vector2 Size => new(Width, Height);

    /// <summary>For runs without a window; a window sets the size itself.</summary>
    public static void Pretend(Vector2 size) => (Width, Height) = ((int)size.X, (int)size.Y);
}
