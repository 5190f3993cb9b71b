using Drawn = Town.Art.Character;

namespace Town;

public static class Wheelchairs
{
    /// <summary>A seat that goes wherever it is dragged, with whoever sits in it.</summary>
    public static Socket Wheelchair(SceneObject it)
    {
        var look = it.Child("Look");
        look.Picture(Drawn.WheelchairBack);
        foreach (float x in (float[])[-0.5f, 0.5f])
            look.Picture(Drawn.WheelchairWheel, (x, 0.46f)).transform.localScale = new(0.4f, 1, 1); // seen at a slant
        look.Picture(Drawn.WheelchairFront);
        var touched = (BoxCollider)it.Draggable(Drop.Metal).draggableCollider;
        touched.size += new Vector2(0.4f, 0); // fingers find it beside the sitter too
        return it.Seat("Seat", (0, 0.64f)).ReachesDown();
    }
}
