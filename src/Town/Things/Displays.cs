namespace Town;

/// <summary>Displays of numbers and texts on machines and walls.</summary>
public static class Displays
{
    /// <summary>Adds a display with so many places, from the ones to the left.</summary>
    internal static Display Digits(
        this SceneObject it,
        Sprite[] digits,
        int places,
        (float x, float y) ones,
        float apart,
        Color colour,
        float scale = 1
    ) =>
        it.Add(
            new Display
            {
                digits = new()
                {
                    digitalNumberSprites = digits,
                    digitalNumberSpriteRenderers =
                    [
                        .. Enumerable
                            .Range(0, places)
                            .Select(i => it.Picture(digits[0], (ones.x - i * apart, ones.y), scale, tint: colour, name: $"Digit {i + 1}")),
                    ],
                },
            }
        );

    /// <summary>Adds such a display that counts seconds down.</summary>
    internal static Countdown Counts(
        this SceneObject it,
        Sprite[] digits,
        int places,
        (float x, float y) ones,
        float apart,
        Color colour,
        float scale = 1
    ) => it.Add(new Countdown { display = it.Digits(digits, places, ones, apart, colour, scale) });

    /// <summary>Adds a text display at this place: the caller sets its text.</summary>
    internal static TextRenderer Shows(this SceneObject it, (float x, float y) at, float size, Color colour)
    {
        it.transform.localPosition = new(at.x, at.y, 0);
        return it.Add(
            new TextRenderer
            {
                style = new() { size = size },
                color = colour,
                pivot = new(0.5f, 0.5f),
            }
        );
    }
}
