namespace Game;

/// <summary>Draws from a pool of things that are taken out and put back.</summary>
static class Chance
{
    /// <summary>Any one that will do, each as likely as the others; null when none does.</summary>
    public static T OneOf<T>(T[] pool, Predicate<T> will)
        where T : class
    {
        int count = 0;
        foreach (var one in pool)
            if (will(one))
                count++;
        if (count == 0)
            return null;
        int left = World.Random.Next(count);
        foreach (var one in pool)
            if (will(one) && left-- == 0)
                return one;
        return null;
    }
}
