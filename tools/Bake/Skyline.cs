/// <summary>Fills a page from the top: every picture goes where its lower edge ends highest.</summary>
sealed class Skyline(int width, int height)
{
    /// <summary>How far down the page is filled, from left to right.</summary>
    readonly List<(int left, int depth)> steps = [(0, 0)];

    /// <summary>How much of its height is used.</summary>
    public int Depth => steps.Max(step => step.depth);

    public bool Place(int wide, int high, out int x, out int y)
    {
        (x, y) = (0, int.MaxValue);
        for (int i = 0; i < steps.Count && steps[i].left + wide <= width; i++)
        {
            int depth = 0;
            for (int j = i; j < steps.Count && steps[j].left < steps[i].left + wide; j++)
                depth = Math.Max(depth, steps[j].depth);
            if (depth < y)
                (x, y) = (steps[i].left, depth);
        }
        if (y > height - high)
            return false;

        // What the picture covers becomes one step; what it covers only half begins anew behind it.
        int left = x,
            right = x + wide,
            behind = steps.FindLast(step => step.left <= right).depth;
        int at = steps.FindIndex(step => step.left == left);
        steps.RemoveAll(step => step.left >= left && step.left <= right);
        steps.Insert(at, (left, y + high));
        if (right < width)
            steps.Insert(at + 1, (right, behind));
        return true;
    }
}
