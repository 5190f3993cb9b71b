/*
 * Adds up the sizes of the children along the line and takes the largest across it; Place then
 * starts from that total and walks the same children, giving each its rectangle through Put. Both
 * loops must skip and measure children alike, or the line no longer matches its ContentSize.
 */
namespace Engine;

/// <summary>A row from left to right, or a column from top to bottom.</summary>
public sealed class LineLayout : Layout
{
    public bool isVertical;
    public float spacing;

    /// <summary>Children are as high as the row, or as wide as the column.</summary>
    public bool stretchesAcross;

    int Along => isVertical ? 1 : 0;
    int Across => 1 - Along;

    public override Vector2 ContentSize
    {
        get
        {
            var all = Vector2.Zero;
            float gap = 0;
            foreach (var child in transform.children)
            {
                if (!TakesPart(child))
                    continue;
                var size = SizeOf(child);
                // The gap is still 0 for the first child: three of length 10 with spacing 5 need
                // 40.
                all[Along] += gap + size[Along];
                all[Across] = MathF.Max(all[Across], size[Across]);
                gap = spacing;
            }
            return all;
        }
    }

    protected override void Place(Rect inside)
    {
        var content = ContentSize;
        var start = inside.Low + (inside.Size - content) * alignment;
        // Y points up, so a column begins at its top edge and next moves down.
        float next = isVertical ? start.Y + content.Y : start.X;
        foreach (var child in transform.children)
        {
            if (!TakesPart(child))
                continue;
            var size = SizeOf(child);
            if (stretchesAcross)
                size[Across] = inside.Size[Across];
            var low = inside.Low + (inside.Size - size) * alignment;
            low[Along] = isVertical ? next - size.Y : next;
            next += isVertical ? -size.Y - spacing : size.X + spacing;
            Put(child, Rect.Between(low, low + size));
        }
    }
}
