namespace Game;

/// <summary>Prime sizes for hash tables.</summary>
public static class PrimeHelpers
{
    public const int MaxPrimeArrayLength = 0x7FEFFFFD;

    // csharpier-ignore
    public static ReadOnlySpan<int> Primes =>
    [
        3, 7, 11, 17, 23, 29, 37, 47, 59, 71, 89, 107, 131, 163, 197, 239, 293, 353, 431, 521, 631, 761, 919, 1103, 1327, 1597, 1931,
        2333, 2801, 3371, 4049, 4861, 5839, 7013, 8419, 10103, 12143, 14591, 17519, 21023, 25229, 30293, 36353, 43627, 52361, 62851,
        75431, 90523, 108631, 130363, 156437, 187751, 225307, 270371, 324449, 389357, 467237, 560689, 672827, 807403, 968897, 1162687,
        1395263, 1674319, 2009191, 2411033, 2893249, 3471899, 4166287, 4999559, 5999471, 7199369,
    ];

    public static bool IsPrime(int candidate)
    {
        if (candidate % 2 == 0)
            return candidate == 2;
        for (int divisor = 3, limit = (int)Math.Sqrt(candidate); divisor <= limit; divisor += 2)
            if (candidate % divisor == 0)
                return false;
        return true;
    }

    /// <summary>The first listed prime that is at least this large; beyond the list, the next prime.</summary>
    public static int GetPrime(int min)
    {
        foreach (int prime in Primes)
            if (prime >= min)
                return prime;
        for (int candidate = min | 1; candidate < int.MaxValue; candidate += 2)
            if (IsPrime(candidate))
                return candidate;
        return min;
    }

    /// <summary>The size that a table grows to: about twice as large.</summary>
    public static int ExpandPrime(int oldSize) => 2L * oldSize > MaxPrimeArrayLength ? MaxPrimeArrayLength : GetPrime(2 * oldSize);
}
