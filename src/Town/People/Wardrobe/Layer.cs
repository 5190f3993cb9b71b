namespace Town;

/// <summary>One drawing of something that is worn. It takes the first of the thing's colours, unless it says 1, for the second, or Own.</summary>
public sealed record Layer(Sprite Standing, Sprite Sitting, int Channel = 0)
{
    /// <summary>The channel of a drawing that keeps its own colours.</summary>
    public const int Own = -1;

    public Vector2 At { get; init; }
    public float Size { get; init; } = 1;
    public float Turn { get; init; }

    /// <summary>Where a machine looks for it by name; it is called like its drawing otherwise.</summary>
    public string Name { get; init; }

    public static implicit operator Layer(Sprite both) => new(both, both);

    public static implicit operator Layer((Sprite both, int channel) it) => new(it.both, it.both, it.channel);

    public static implicit operator Layer((Sprite standing, Sprite sitting) it) => new(it.standing, it.sitting);

    public static implicit operator Layer((Sprite standing, Sprite sitting, int channel) it) => new(it.standing, it.sitting, it.channel);

    public static Layer Icon(Sprite icon, float y, float size, float x = 0, float turn = 0) =>
        new(icon, icon, Own)
        {
            At = new(x, y),
            Size = size,
            Turn = turn,
        };

    internal SpriteRenderer Draw(SceneObject on, int order, Color[] colors = null)
    {
        var tint = Channel == Own || colors is null ? Color.White : colors[Channel];
        var picture = on.Picture(Standing, (At.X, At.Y), Size, Turn, tint: tint, name: Name);
        picture.order = order;
        return picture;
    }
}
