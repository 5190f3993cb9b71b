namespace Game;

/// <summary>Grows and shrinks arrays by copying: each returns a new array and leaves its argument unchanged.</summary>
public static class ArrayExtensions
{
    public static T[] Add<T>(this T[] arr, T toAdd) => [.. arr, toAdd];

    public static T[] AddRange<T>(this T[] arr, T[] toAdd) => [.. arr, .. toAdd];

    /// <summary>An index outside the array appends.</summary>
    public static T[] Insert<T>(this T[] arr, T toAdd, int index) =>
        index < 0 || index >= arr.Length ? arr.Add(toAdd) : [.. arr[..index], toAdd, .. arr[index..]];

    public static T[] RemoveAt<T>(this T[] arr, int index) => [.. arr[..index], .. arr[(index + 1)..]];
}
