namespace Game;

/// <summary>
/// Rows of the tree that sink step by step and come back at the top. The first value of a row's holder counts its steps since then.
/// </summary>
static class TreeRows
{
    public static DataHolderInt[] HoldersOf<T>(T[] rows)
        where T : IPlaced => Array.ConvertAll(rows, static row => row.transform.Get<DataHolderInt>());

    /// <param name="last">The counter with which a row is still seen; it comes back at the next shift after that.</param>
    /// <param name="renewed">Called for each row that is back at the top.</param>
    public static void Shift(DataHolderInt[] rows, int last, float top, float down, float seconds, Action<DataHolderInt> renewed = null)
    {
        foreach (var row in rows)
        {
            row.transform.StopTweens(finish: true); // or rows would end between two steps
            if (row.values[0] > last)
            {
                row.values[0] = 0;
                row.MoveY(top);
                renewed?.Invoke(row);
            }
            row.values[0]++;
            row.MoveToWorldY(row.transform.Place.Y - down, seconds);
        }
    }
}
