namespace Town;

/// <summary>Colours that go from one thing to the next: out of a pot into a brush, and from there onto a picture.</summary>
static class Paints
{
    /// <summary>A colour that others can take from it; the room remembers it.</summary>
    /// <param name="seen">Has this colour.</param>
    internal static DataHolderColor Paint(this SceneObject it, SpriteRenderer seen)
    {
        var paint = it.Add(new DataHolderColor { values = [seen.color] });
        it.Add(new DataHolderColorSaver());
        paint.TellsChanges();
        paint.ValueRequested.Sets(() => seen.color);
        return paint;
    }
}
