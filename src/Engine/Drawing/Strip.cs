using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Engine;

/// <summary>
/// Some rows of a texture page, run-length encoded: most pixels of a drawing repeat the one to their left or above, so decoding is as
/// fast as filling memory.
/// </summary>
/// <param name="steps">Where the next pixels come from, in the lowest two bits, and how many; new ones follow as they are.</param>
sealed class Strip(uint[] steps)
{
    /// <summary>Rows in a strip: few enough to stay in the processor's cache while they are uploaded.</summary>
    public const int Rows = 64;

    const uint New = 0,
        Left = 1,
        Above = 2;

    public readonly uint[] steps = steps;

    public static Strip Pack(ReadOnlySpan<uint> pixels, int width)
    {
        var steps = new List<uint>();
        int news = -1; // where the count of the new ones stands, while there come more
        for (int at = 0; at < pixels.Length; )
        {
            int left = at == 0 ? 0 : pixels[at..].CommonPrefixLength(pixels[(at - 1)..]);
            int above = at < width ? 0 : pixels[at..].CommonPrefixLength(pixels.Slice(at - width, width));
            int alike = Math.Max(left, above);
            if (alike > 1)
            {
                steps.Add((uint)alike << 2 | (left > above ? Left : Above));
                at += alike;
                news = -1;
                continue;
            }
            if (news < 0)
            {
                news = steps.Count;
                steps.Add(New);
            }
            steps[news] += 1 << 2;
            steps.Add(pixels[at++]);
        }
        return new([.. steps]);
    }

    public void Unpack(Span<uint> pixels, int width)
    {
        int at = 0;
        for (int i = 0; i < steps.Length; )
        {
            uint step = steps[i++];
            var next = pixels.Slice(at, (int)(step >> 2));
            switch (step & 3)
            {
                case Left:
                    next.Fill(pixels[at - 1]);
                    break;
                case Above:
                    pixels.Slice(at - width, next.Length).CopyTo(next);
                    break;
                default:
                    steps.AsSpan(i, next.Length).CopyTo(next);
                    i += next.Length;
                    break;
            }
            at += next.Length;
        }
    }

    /// <summary>In place: of four rows and columns <paramref name="kept"/> remain, 2 or 3, that show the same.</summary>
    public static Span<uint> Shrink(Span<uint> pixels, int width, int kept)
    {
        var fours = MemoryMarshal.Cast<uint, Vector128<uint>>(pixels);
        int across = width / 4,
            end = 0;
        for (int top = 0; top < fours.Length; top += 4 * across)
        {
            for (int x = top; x < top + across; x++)
            {
                var (a, b, c, d) = (fours[x], fours[x + across], fours[x + 2 * across], fours[x + 3 * across]);
                if (kept == 2)
                    (fours[x], fours[x + across]) = (Mean(a, b), Mean(c, d));
                else
                    (fours[x], fours[x + across], fours[x + 2 * across]) = (Mean(a, Mean(a, b)), Mean(b, c), Mean(Mean(c, d), d));
            }
            for (int x = top; x < top + kept * across; x++)
            {
                Narrowed(fours[x], kept).CopyTo(pixels[end..]); // the next ones cover what is too much
                end += kept;
            }
        }
        return pixels[..end];
    }

    /// <summary>Four pixels of a row, of which only the first ones count afterwards.</summary>
    static Vector128<uint> Narrowed(Vector128<uint> abcd, int kept)
    {
        if (kept == 2)
            return Mean(Vector128.Shuffle(abcd, Vector128.Create(0u, 2, 0, 0)), Vector128.Shuffle(abcd, Vector128.Create(1u, 3, 0, 0)));
        var abd = Vector128.Shuffle(abcd, Vector128.Create(0u, 1, 3, 0));
        var between = Mean(abd, Vector128.Shuffle(abcd, Vector128.Create(1u, 2, 2, 0)));
        return Mean(Vector128.ConditionalSelect(Vector128.Create(0, uint.MaxValue, 0, 0), between, abd), between);
    }

    /// <summary>Of all their bytes at once.</summary>
    static Vector128<uint> Mean(Vector128<uint> a, Vector128<uint> b) =>
        (a & b) + Vector128.ShiftRightLogical((a ^ b) & Vector128.Create(0xFEFE_FEFE), 1);
}
