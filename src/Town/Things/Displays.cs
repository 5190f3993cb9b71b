namespace Town;

/// <summary>Numbers to look at.</summary>
public static class Displays
{
    /// <summary>So many places for digits, from the ones to the left.</summary>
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

    /// <summary>The same with seconds that run down.</summary>
    internal static Countdown Counts(
        this SceneObject it,
        Sprite[] digits,
        int places,
        (float x, float y) ones,
        float apart,
        Color colour,
        float scale = 1
    ) => it.Add(new Countdown { display = it.Digits(digits, places, ones, apart, colour, scale) });
}
