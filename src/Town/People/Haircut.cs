namespace Town;

/// <summary>How hair is cut and coloured, while a person is being written.</summary>
/// <param name="flat">The front as it looks under a hat.</param>
/// <param name="isHighBehind">Its back fits under no hat.</param>
public sealed record Haircut(Color color, Sprite front, Sprite back, Sprite flat, bool isHighBehind, bool isMatt)
{
    public Sprite beard { get; init; }

    /// <summary>A little darker than the hair, unless they have a colour of their own.</summary>
    public Color? brows { get; init; }

    public bool isHeadscarf { get; init; }
}
