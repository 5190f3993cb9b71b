namespace Town;

/// <summary>All of them are Tilda's, and on their way somewhere.</summary>
public static class Snails
{
    public static Draggable Coral(SceneObject it) => Tagged(it, 0.62f, Palette.CoralLight);
    public static Draggable Blue(SceneObject it) => Tagged(it, 0.5f, Palette.Sky);

    static Draggable Tagged(SceneObject it, float size, Color tag)
    {
        var look = it.Child("Look");
        look.Picture(Icons.Snail, scale: size);
        look.Picture(Art.Outdoors.NameTag, (size * 0.19f, size * 0.58f), size * 1.3f, tint: tag);
        return it.Draggable(Drop.Wood).Says(Sfx.Squish);
    }

    /// <summary>Climbs one step at every visit. At the top it finds that it forgot something.</summary>
    public static ActionGameObjectAnimator OnTheStairs(SceneObject it)
    {
        const int Steps = 9, First = 2;
        const float Wide = 0.56f, High = 0.52f;

        var way = it.ShowsInTurn(every: 0, stepByStep: true, looks: [.. Enumerable.Range(First, Steps).Select(step => Step(step % Steps))]);
        it.WhenVisited(way);
        return way;

        IPlaced Step(int step)
        {
            var snail = it.Picture(Icons.Snail, ((step + 0.5f) * Wide, 0.54f + step * High), 0.5f, mirror: true, name: $"Step {step + 1}");
            return snail.Says(Sfx.Squish);
        }
    }
}
