using System.Collections;

namespace Game;

/// <summary>Helpers for components that react to whatever lands on their collider.</summary>
static class CollisionRules
{
    /// <summary>The toy that a contact is about, or null.</summary>
    public static Draggable Toy(this Contact contact) => contact.Other.Get<Draggable>();

    public static Rect Touch(this Draggable item) => item.draggableCollider.Bounds;

    /// <summary>A routine that lets a toy fall through a surface.</summary>
    public static IEnumerator DropThrough(this Draggable item, Collider surface, float down)
    {
        yield return Next.EndOfFrame;
        if (item == null)
            yield break;
        item.SetYPosition(item.GetYPosition() - down);
        item.BeginFall([surface]);
    }
}
