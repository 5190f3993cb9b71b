using System.Collections;

namespace Game;

/// <summary>Things that are wider than it fall off; others that stick out at a side are moved inwards.</summary>
public sealed class DraggableFitOnCollider : Component
{
    const float Down = 0.2f;

    Collider mainCollider;
    bool isTrigger;

    protected override void Started()
    {
        mainCollider = Get<Collider>();
        isTrigger = mainCollider.isTrigger;
    }

    protected override void ContactBegan(Contact contact)
    {
        if (contact.Toy() is { } item)
            Fit(item, canShift: !isTrigger);
    }

    protected override void TriggerEntered(Collider other)
    {
        if (other.Get<Draggable>() is { } item && item.transform.parent == transform)
            Fit(item, canShift: isTrigger);
    }

    void Fit(Draggable item, bool canShift)
    {
        if (IsBigger(item))
            StartRoutine(item.DropThrough(mainCollider, Down));
        else if (canShift && !IsInsideCollider(item, out bool onLeft))
            StartRoutine(Shift(item, onLeft));
    }

    public bool IsBigger(Draggable draggable) => draggable.Touch().Width > mainCollider.Bounds.Width;

    /// <param name="onLeft">It sticks out on the left, and not on the right.</param>
    public bool IsInsideCollider(Draggable draggable, out bool onLeft)
    {
        Rect item = draggable.Touch(),
            own = mainCollider.Bounds;
        bool outOnRight = item.Right > own.Right;
        onLeft = item.Left < own.Left && !outOnRight;
        return !onLeft && !outOnRight;
    }

    IEnumerator Shift(Draggable item, bool onLeft)
    {
        yield return Next.EndOfFrame;
        if (item == null)
            yield break;
        Rect touch = item.Touch(),
            own = mainCollider.Bounds;
        item.SetLocalXPosition(item.GetLocalXPosition() + (onLeft ? own.Left - touch.Left : own.Right - touch.Right));
    }
}
