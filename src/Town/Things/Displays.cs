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

/// <summary>Shows a number.</summary>
public sealed class Display : Component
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

    public IntToSpritesConverter digits;

    public void ShowNumber(int number) => digits.ShowNumber(number);
}

/// <summary>Seconds that run down on a display, also after a restart. Every press gives some more.</summary>
public sealed class Countdown : SaveableBehaviour
{
    [Needed]
    public Display display;
    public int most = 99;
    public FrameworkEvent begins,
        ends;

    [Serializable]
    public sealed class State
    {
        public int left;
        public bool isRunning;
    }

    State state = new();

    protected override void Created()
    {
        display.digits.host = this;
        display.digits.CountDownFinished += End;
    }

    protected override void Started()
    {
        if (!state.isRunning)
            return;
        display.digits.StartCountDown(state.left);
        begins.Invoke();
    }

    public void Add(int seconds)
    {
        display.digits.StartCountDown(Math.Min(display.digits.currentShowingNumber + seconds, most));
        if (state.isRunning)
            return;
        state.isRunning = true;
        begins.Invoke();
    }

    void End()
    {
        state.isRunning = false;
        ends.Invoke();
    }

    public override void Save(USerializer serializer, SerializerOutput output)
    {
        state.left = display.digits.currentShowingNumber;
        serializer.Serialize(output, state);
    }

    public override void Load(USerializer serializer, SerializerInput input)
    {
        base.Load(serializer, input);
        serializer.TryDeserialize(input, ref state);
    }
}
