/*
 * Measures the block of cells first, then lays the children that take part into it, with one
 * column count for both so that they agree.
 */
namespace Engine;

/// <summary>Cells of one size, row after row from the top left.</summary>
public sealed class GridLayout : Layout
{
    public Vector2 cellSize = new(100, 100),
        spacing;

    /// <summary>With 0, as many as fit into its width.</summary>
    public int columns;

    Vector2 Step => cellSize + spacing;

    /// <summary>
    /// The last cell has no spacing after it, so one is added: without padding, width 320, cells of
    /// 100 and spacing 10 give 330 / 110 = 3.
    /// </summary>
    int Columns => columns > 0 ? columns : Math.Max(1, (int)((Area.Size.X - padding.Size.X + spacing.X + 0.001f) / Step.X));

    public override Vector2 ContentSize
    {
        get
        {
            int count = 0;
            foreach (var child in transform.children)
                if (TakesPart(child))
                    count++;
            int across = Columns;
            // Rows round up: 7 cells in 3 columns give 9 / 3 = 3.
            return count == 0 ? Vector2.Zero : new Vector2(Math.Min(count, across), (count + across - 1) / across) * Step - spacing;
        }
    }

    protected override void Place(Rect inside)
    {
        var content = ContentSize;
        // The low corner of the top left cell; y grows upwards, so later rows subtract from it.
        var first = inside.Low + (inside.Size - content) * alignment + new Vector2(0, content.Y - cellSize.Y);
        int across = Columns,
            index = 0;
        foreach (var child in transform.children)
        {
            if (!TakesPart(child))
                continue;
            var low = first + new Vector2(index % across, -(index / across)) * Step;
            Put(child, Rect.Between(low, low + cellSize));
            index++;
        }
    }
}
