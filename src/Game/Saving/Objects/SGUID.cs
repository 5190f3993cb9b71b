namespace Game;

/// <summary>
/// Names what saves must find again: a template, a part inside it, or one placed thing, whose high half is then its home room.
/// They come from content and are never made at run time.
/// </summary>
public readonly struct SGUID(ulong low, ulong high) : IEquatable<SGUID>
{
    [Stored]
    readonly ulong _low = low;

    [Stored]
    readonly ulong _high = high;

    public static readonly SGUID Invalid = default;

    /// <summary>From 32 lower-case hexadecimal digits, the low half first.</summary>
    public SGUID(string text)
        : this(Half(text, 0), Half(text, 16)) { }

    public ulong Low => _low;
    public ulong High => _high;

    /// <summary>Both halves are set. One zero half is neither valid nor <see cref="Invalid"/>.</summary>
    public bool IsValid => _low != 0 && _high != 0;

    /// <summary>One of a row that begins with this one.</summary>
    public SGUID Next(int steps) => new(_low + (ulong)steps, _high);

    public bool Equals(SGUID other) => _low == other._low && _high == other._high;

    public override bool Equals(object other) => other is SGUID id && Equals(id);

    public static bool operator ==(SGUID a, SGUID b) => a.Equals(b);

    public static bool operator !=(SGUID a, SGUID b) => !a.Equals(b);

    public override int GetHashCode() => unchecked(_low.GetHashCode() * 397 ^ _high.GetHashCode());

    public override string ToString() => GetString(_low, _high);

    public static string GetString(ulong first, ulong second) => $"{first:x16}{second:x16}";

    static ulong Half(string text, int start)
    {
        if (text.Length != 32)
            throw new ArgumentException("a");
        ulong half = 0;
        foreach (char digit in text.AsSpan(start, 16))
            half =
                half * 16
                + digit switch
                {
                    >= '0' and <= '9' => (ulong)(digit - '0'),
                    >= 'a' and <= 'f' => (ulong)(digit - 'a' + 10),
                    _ => throw new ArgumentOutOfRangeException("hex"),
                };
        return half;
    }
}
