namespace Game;

/// <summary>Tells whether a creature or a robot is still in the area that it may go about in.</summary>
static class RoamingArea
{
    /// <summary>Whether something of it touches the area.</summary>
    /// <param name="measured">If there is one, all of this picture must lie inside, wherever it is turned.</param>
    public static bool Has(Collider area, Collider[] own, SpriteRenderer measured, Vector2 at)
    {
        if (area == null || own.Length == 0)
            return false;
        if (measured != null)
        {
            var half = measured.sprite.box.Size / 2;
            return area.Contains(at - new Vector2(half.X, 0))
                && area.Contains(at + new Vector2(half.X, 0))
                && area.Contains(at + new Vector2(0, half.Y))
                && area.Contains(at - new Vector2(0, half.Y));
        }
        foreach (var one in own)
            if (one.Overlaps(area))
                return true;
        return false;
    }
}
