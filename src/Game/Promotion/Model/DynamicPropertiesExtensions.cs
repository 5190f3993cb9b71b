namespace Game;

/// <summary>Looks options up, and orders lists as they say.</summary>
public static class DynamicPropertiesExtensions
{
    public static bool TryGetProperty(this IDynamicProperties options, string key, out DynamicProperty property) =>
        options.TryGetProperty<DynamicProperty>(key, out property);

    /// <summary>Options of another kind are passed over.</summary>
    public static bool TryGetProperty<T>(this IDynamicProperties options, string key, out T property)
        where T : DynamicProperty => (property = options.GetOptions().OfType<T>().FirstOrDefault(option => option.Key == key)) is not null;

    /// <summary>The boolean option's value; null when there is none.</summary>
    public static bool? Flag(this IDynamicProperties options, string key) =>
        options.TryGetProperty<BooleanDynamicProperty>(key, out var option) ? option.Value : null;

    /// <summary>The string option's value; null when there is none.</summary>
    public static string Text(this IDynamicProperties options, string key) =>
        options.TryGetProperty<StringDynamicProperty>(key, out var option) ? option.Value : null;

    /// <summary>When the flag is set, swaps the items that go first to the front, in the order they had.</summary>
    public static void CheckOrder<T>(this IDynamicProperties options, IList<T> items, string key, Func<T, bool> goesFirst)
    {
        if (options.Flag(key) != true)
            return;
        for (int front = 0, i = 0; i < items.Count; i++)
            if (goesFirst(items[i]))
            {
                (items[front], items[i]) = (items[i], items[front]);
                front++;
            }
    }

    public static void CheckRandomize<T>(this IDynamicProperties options, IList<T> items, string key)
    {
        if (options.Flag(key) == true)
            Randomize(items);
    }

    public static void Randomize<T>(IList<T> items)
    {
        for (int i = 0; i < items.Count; i++)
        {
            int j = Random.Shared.Next(items.Count);
            (items[j], items[i]) = (items[i], items[j]);
        }
    }
}
