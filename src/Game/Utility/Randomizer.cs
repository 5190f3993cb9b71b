using System.Globalization;

namespace Game;

/// <summary>Draws whole numbers from a range without repeating them. Both ends are included and come half as often as the others.</summary>
public sealed class Randomizer(int minimum, int maximum)
{
    const int NothingDrawn = -999999;
    const string Exhausted = "You have generated all numbers between min and max, call reset if you want to begin again.";

    readonly HashSet<int> asked = [];

    public Randomizer(NumberRange range)
        : this(range.Minimum, range.Maximum) { }

    public int Minimum => minimum;
    public int Maximum => maximum;
    public int NumbersLeft => Math.Abs(maximum - minimum) + 1 - asked.Count;
    public int LastNumber { get; private set; } = NothingDrawn;

    /// <summary>A number that hasn't come since the last reset. Throws when there is none left.</summary>
    public int GetRandom() => NumbersLeft > 0 ? DrawUnused() : throw new InvalidOperationException($"{Exhausted}({minimum},{maximum})");

    /// <param name="dontCheck">Any number may come, and none is used up.</param>
    public int GetRandom(bool dontCheck)
    {
        if (dontCheck)
            return LastNumber = Draw();
        return NumbersLeft > 0 ? DrawUnused() : throw new InvalidOperationException(Exhausted);
    }

    /// <summary>Any number but the last one, unless the range has no other.</summary>
    public int GetSemi()
    {
        int number = Draw();
        while (number == LastNumber && minimum != maximum)
            number = Draw();
        return LastNumber = number;
    }

    public void Reset() => asked.Clear();

    /// <summary>The value's digits up to so many decimals, as a whole number: 1.5 with two decimals is 150.</summary>
    public static int NormalizeFloat(float initialValue, int decimals)
    {
        var parts = ((decimal)initialValue).ToString(CultureInfo.InvariantCulture).Split('.');
        string fraction = parts.Length > 1 ? parts[1] : "0";
        return int.Parse(parts[0] + fraction.PadRight(decimals, '0')[..decimals], CultureInfo.InvariantCulture);
    }

    int DrawUnused()
    {
        int number = Draw();
        while (!asked.Add(number))
            number = Draw();
        return LastNumber = number;
    }

    int Draw() => (int)MathF.Round(World.Random.NextSingle() * (maximum - minimum) + minimum);
}
