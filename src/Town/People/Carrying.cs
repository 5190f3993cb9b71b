namespace Town;

/// <summary>What people and pets have in common.</summary>
static class Carrying
{
    /// <summary>
    /// The one place that says how fingers, seats and beds take hold of them. All their pictures are in their first part; hair and raised arms reach
    /// out of the box that can be touched.
    /// </summary>
    internal static BoxCollider CanBeCarried(this SceneObject it, Rect box, Action tapped, Action lifted, Action letGo, SocketTag[] fits)
    {
        var living = it.Draggable(Drop.Clothes, fits);
        it.Layer = Layers.CharacterInteractive;
        living.Poked().Calls(tapped);
        living.pointerUp.Calls(letGo);
        it.Add(new DraggableEvents()).pointerMoved.Calls(lifted);
        living.supportCollider.offset = new(0, living.supportCollider.offset.Y);
        var touched = (BoxCollider)living.draggableCollider;
        (touched.offset, touched.size) = (box.Middle, box.Size);
        return touched;
    }
}
