/*
 * Builds toys as bare templates, without opening a room, and checks the size of their touch area
 * and the order of the things placed in them.
 */
namespace Tests;

public class HandlingTests
{
    public static class Playthings
    {
        public static Draggable Bead(SceneObject it) =>
            it.Draggable(Town.Icons.RedApple, scale: 0.2f, sound: SoundManager.DefaultDropSounds.Wood, tags: [SocketTagValues.SHELF]);

        public static PlacementCollider Shelf(SceneObject it)
        {
            var board = it.Surface(at: (0, 1), width: 2);
            board.Holds(Bead, at: 0.5f);
            // The bead carries only the SHELF tag and this hook asks for KITCHEN_HANGS, yet the
            // bead is expected in it: what an author places isn't turned away by its tags.
            it.Slot("Hook", at: (0, 0.5f), tags: [SocketTagValues.KITCHEN_HANGS]).Holds(Bead);
            return board;
        }
    }

    [Test]
    public void Small_things_are_easy_to_grab()
    {
        var bead = Template.Of(Playthings.Bead).root.Get<Draggable>();
        Assert.That(bead.draggableCollider.Bounds.Size, Is.EqualTo(new Vector2(0.5f)));
    }

    [Test]
    public void Surfaces_and_slots_hold_what_their_author_put_there()
    {
        var shelf = Template.Of(Playthings.Shelf).root;
        Assert.That(
            string.Join(" ", shelf.Tree().Select(thing => thing.name)),
            Is.EqualTo("Shelf Surface 1 Bead Look red-apple Hook Bead Look red-apple")
        );
    }
}
