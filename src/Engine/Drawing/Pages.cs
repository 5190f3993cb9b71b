namespace Engine;

/// <summary>Where a drawing lies: its page, the corners there (0 to 1, from the top left), and the box around the pivot that it fills, in world units.</summary>
public readonly record struct Cell(Texture Page, Rect Box, Vector2 From, Vector2 To);

/// <summary>The packed drawings: one set that every room shares, and one for each room.</summary>
public static partial class Pages
{
}
