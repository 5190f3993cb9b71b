using static Game.ActionBasicProperty;

namespace Town;

/// <summary>Machines that count, wait, and then call.</summary>
public static class Clockwork
{
    /// <summary>The doors open, the bird calls three times, and the hands can't believe how late it is.</summary>
    public static SpriteRenderer CuckooClock(SceneObject it)
    {
        it.Picture(Art.Toyshop.CuckooPendulum, (0, -1.66f), turn: -8).Sways(16, seconds: 0.6f);
        var clock = it.Picture(Art.Toyshop.CuckooClock);
        var bird = it.Picture(Art.Toyshop.CuckooBird, (0, -0.8f), scale: 0.7f);
        var left = it.Picture(Art.Toyshop.CuckooDoor, (-0.2f, -0.82f));
        var right = it.Picture(Art.Toyshop.CuckooDoor, (0.2f, -0.82f), mirror: true);
        var hour = it.Picture(Art.Toyshop.CuckooHand, (0, -1.24f), scale: 0.7f, turn: -90);
        var minute = it.Picture(Art.Toyshop.CuckooHand, (0, -1.24f));
        Cuckoo(it, bird, left.Stretches((-0.45f, 1), 0.3f), right.Stretches((-0.45f, 1), 0.3f), hour.Whirls(0.4f), minute.Whirls(2));
        return clock;
    }

    /// <summary>A tap, and a bird comes out of its house to call three times.</summary>
    /// <param name="meanwhile">Done while it is out.</param>
    internal static void Cuckoo(SceneObject clock, SpriteRenderer bird, params ReadOnlySpan<ActionBase> meanwhile)
    {
        var comes = bird.Stretches((2, 2), 0.4f, EaseType.BackOut);
        var bows = bird.Squashes(0.25f, 0.5f);
        var sings = clock.Sounds(Sfx.Cuckoo);

        var call = clock.Sequence();
        var begins = call.After(0, comes.Execute);
        for (int i = 0; i < 3; i++)
            call.After(0.8f, sings.Execute, bows.Execute);
        var ends = call.After(1, comes.Revert);
        foreach (var one in meanwhile)
        {
            begins.Calls(one.Execute);
            ends.Calls(one.Revert);
        }

        clock.Tappable().WhenTapped(clock.Wobbles(3), clock.Sounds(Sfx.Creak)).pointerDown.Calls(call.Play, true);
    }

    /// <summary>Six colours for the theatre.</summary>
    public static SpriteRenderer PaintLamp(SceneObject it)
    {
        var lamp = it.Picture(Art.Toyshop.PaintLamp);
        var lens = it.Picture(Art.Toyshop.PaintLampLens, (0, -0.96f), tint: Palette.Pink);
        var beam = it.Picture(Art.Toyshop.PaintLampBeam, (0, -0.96f), tint: Palette.Pink);
        beam.transform.localScale = new(0.82f, 0.82f, 1);

        var colours = it.Add(new DataHolderColor { values = [Palette.Pink, Palette.Orange, Palette.Yellow, Palette.Lime, Palette.Azure, Palette.Purple] });
        colours.ValueRequested.Sets(() => lens.color);
        colours.ValueRequested.Sets(() => beam.color);

        // The holder forgets whose turn it is, this number doesn't.
        var turn = it.Number();
        turn.ValueRequested.Passes(colours.GetValue);

        var tap = lamp.Tappable((1.2f, 1.4f), (0, -0.6f)).WhenTapped(it.Wobbles(8), it.Sounds(Sfx.Switch));
        tap.pointerDown.Calls(turn.IncrementAndClampValue, 0, 1, 0, colours.values.Count - 1, DataHolderInt.ClampType.Loop);
        tap.pointerDown.Calls(turn.GetValue, 0);
        return lamp;
    }

    /// <summary>A number that the room remembers. Whoever asks for it hears of every change too.</summary>
    static DataHolderInt Number(this SceneObject it)
    {
        var number = it.Add(new DataHolderInt { values = [0] });
        it.Add(new DataholderIntSaver());
        number.ValueChanged.Calls(number.GetValue, 0);
        return number;
    }

    /// <summary>Whatever counts adds a point: <c>gate.tint.ExecuteStarted.Calls(board.IncrementValue, 0, 1)</c>.</summary>
    public static DataHolderInt ScoreBoard(SceneObject it)
    {
        it.Picture(Art.Toyshop.ScoreBoard);
        var points = it.Number();
        points.ValueRequested.Passes(it.Digits(Display.Large, places: 3, ones: (0.62f, -1.1f), apart: 0.62f, Palette.SunLight).ShowNumber);
        points.ValueChanged.Calls(it.Wobbles(5).Execute);
        it.Tappable().WhenTapped(it.Sounds(Sfx.Ding)).pointerDown.Calls(points.IncrementValue, 0, 1);
        return points;
    }

    /// <summary>So many places for digits, from the ones to the left.</summary>
    static Display Digits(this SceneObject it, Sprite[] digits, int places, (float x, float y) ones, float apart, Color colour, float scale = 1)
        => it.Add(new Display
        {
            digits = new()
            {
                digitalNumberSprites = digits,
                digitalNumberSpriteRenderers = [.. Enumerable.Range(0, places).Select(i => it.Picture(digits[0], (ones.x - i * apart, ones.y), scale, tint: colour, name: $"Digit {i + 1}"))],
            },
        });

    /// <summary>The same with seconds that run down.</summary>
    internal static Countdown Counts(this SceneObject it, Sprite[] digits, int places, (float x, float y) ones, float apart, Color colour, float scale = 1)
        => it.Add(new Countdown { display = it.Digits(digits, places, ones, apart, colour, scale) });

    /// <summary>For little cooks: the oven bakes for as many seconds as it was tapped, the kettle steams, and the toaster throws its toast about.</summary>
    public static PlacementCollider PlayKitchen(SceneObject it)
    {
        it.Standing(Art.Toyshop.Kitchen, shadow: 3.3f);
        var board = it.Surface((0.7f, 2.14f), width: 1.2f);
        it.Put(ToyShopMachines.Kettle, (-0.76f, 1.17f));
        it.Put(Toaster, (0.76f, 1.06f));

        var oven = it.Picture(Art.Toyshop.OvenDoor, (-0.74f, 0.14f));
        var heat = oven.Tints(Palette.SunLight, 0.6f);
        var timer = it.Counts(Display.Large, places: 3, ones: (-0.46f, 2.36f), apart: 0.3f, Palette.Lime, scale: 0.6f);
        timer.begins.Calls(heat.Execute);
        timer.ends.Calls(heat.Revert);
        timer.ends.Calls(it.Sounds(Sfx.Ding).Execute);
        timer.ends.Calls(oven.Wobbles(6).Execute);
        var beeps = it.Sounds(Sfx.Beep);
        oven.Tappable().WhenTapped(beeps).pointerDown.Calls(timer.Add, 5);
        it.Child("Clock", (-0.76f, 2.56f)).Tappable((1.1f, 0.64f), (0, 0)).WhenTapped(beeps).pointerDown.Calls(timer.Add, 5);
        return board;
    }

    /// <summary>Lever down, a short wait, and up it jumps.</summary>
    static SpriteRenderer Toaster(SceneObject it)
    {
        var bread = it.Child("Rack").Picture(Icons.Bread, (0, 0.34f), 0.62f);
        var toaster = it.Picture(Art.Toyshop.Toaster);
        var lever = it.Picture(Art.Toyshop.ToasterLever, (0.52f, 0.46f));
        Toasts(it, bread, lever, depth: 0.24f);
        return toaster;
    }

    /// <summary>The bread goes down with its rack and the lever, and comes out again with a jump.</summary>
    internal static void Toasts(SceneObject toaster, IPlaced bread, SpriteRenderer lever, float depth)
    {
        var sinks = bread.transform.parent.Moves((0, -depth), 0.15f, easeBack: EaseType.BackOut);
        var down = lever.Moves((0, -0.26f), 0.15f, easeBack: EaseType.BackOut);
        var jumps = bread.Hops(1.1f, 0.6f);

        var toast = toaster.Add(new EventDelayer());
        toast.After(2.5f, down.Revert, sinks.Revert, jumps.Execute, toaster.Sounds(Sfx.Toast).Execute, toaster.Squashes(-0.12f).Execute);

        toaster.Tappable().WhenTapped(down, sinks, toaster.Trembles(1.5f, 2.5f), toaster.Sounds(Sfx.Lever)).pointerDown.Calls(toast.StartDelay, 0);
    }
}

/// <summary>Shows a number.</summary>
public sealed class Display : Component
{
    internal static Sprite[] Large =>
    [
        Art.Toyshop.Digit0, Art.Toyshop.Digit1, Art.Toyshop.Digit2, Art.Toyshop.Digit3, Art.Toyshop.Digit4,
        Art.Toyshop.Digit5, Art.Toyshop.Digit6, Art.Toyshop.Digit7, Art.Toyshop.Digit8, Art.Toyshop.Digit9,
    ];

    internal static Sprite[] Small =>
    [
        Art.Kitchen.Digit0, Art.Kitchen.Digit1, Art.Kitchen.Digit2, Art.Kitchen.Digit3, Art.Kitchen.Digit4,
        Art.Kitchen.Digit5, Art.Kitchen.Digit6, Art.Kitchen.Digit7, Art.Kitchen.Digit8, Art.Kitchen.Digit9,
    ];

    public IntToSpritesConverter digits;

    public void ShowNumber(int number) => digits.ShowNumber(number);
}

/// <summary>Seconds that run down on a display, also after a restart. Every press gives some more.</summary>
public sealed class Countdown : SaveableBehaviour
{
    [Needed] public Display display;
    public int most = 99;
    public FrameworkEvent begins, ends;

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
