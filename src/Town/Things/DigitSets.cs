namespace Town;

/// <summary>The drawings of 0 to 9, for displays.</summary>
static class DigitSets
{
    internal static Sprite[] Large =>
        [
            Art.Toyshop.Digit0,
            Art.Toyshop.Digit1,
            Art.Toyshop.Digit2,
            Art.Toyshop.Digit3,
            Art.Toyshop.Digit4,
            Art.Toyshop.Digit5,
            Art.Toyshop.Digit6,
            Art.Toyshop.Digit7,
            Art.Toyshop.Digit8,
            Art.Toyshop.Digit9,
        ];

    internal static Sprite[] Small =>
        [
            Art.Kitchen.Digit0,
            Art.Kitchen.Digit1,
            Art.Kitchen.Digit2,
            Art.Kitchen.Digit3,
            Art.Kitchen.Digit4,
            Art.Kitchen.Digit5,
            Art.Kitchen.Digit6,
            Art.Kitchen.Digit7,
            Art.Kitchen.Digit8,
            Art.Kitchen.Digit9,
        ];
}
