namespace Engine;

/// <summary>Any number between two: <c>speed = (2, 4)</c>, or always the same: <c>speed = 3</c>.</summary>
public readonly record struct Between(float Least, float Most)
{
    public static implicit operator Between(float always) => new(always, always);

    public static implicit operator Between((float least, float most) two) => new(two.least, two.most);

    public static implicit operator Between(Vector2 two) => new(two.X, two.Y);

    public float Any() => Least == Most ? Least : Least + (Most - Least) * World.Random.NextSingle();
}

/// <summary>Any colour between two, or always the same.</summary>
public readonly record struct BetweenColors(Color Least, Color Most)
{
    public static implicit operator BetweenColors(Color always) => new(always, always);

    public static implicit operator BetweenColors((Color least, Color most) two) => new(two.least, two.most);

    public Color Any() => Least == Most ? Least : Color.Lerp(Least, Most, World.Random.NextSingle());
}
