namespace Game;

/// <summary>Carries only so many things: one more, and it slides off.</summary>
public sealed class MaxItemColliderSuport : Component
{
    public int maxDraggable = 3;

    /// <summary>Those that rest on it.</summary>
    public List<Draggable> draggables = [];

    protected override void Started()
    {
        draggables.RemoveAll(static item => item == null);
        foreach (var item in draggables)
            Watch(item);
        // Those that a save put here don't bump into it.
        foreach (var item in sceneObject.AllBelow<Draggable>())
            if (item.transform.GetNthParent(2) == transform && !DraggableExists(item))
                AddNewDraggable(item);
    }

    protected override void Destroyed()
    {
        foreach (var item in draggables)
            if (item != null)
                item.onPointerMoved -= Taken;
    }

    protected override void ContactBegan(Contact contact)
    {
        if (contact.Toy() is not { } item)
            return;
        ForgetThoseGone();
        if (DraggableExists(item))
            Watch(item);
        else if (draggables.Count < maxDraggable)
            AddNewDraggable(item);
        else
            Refuse(item);
    }

    /// <summary>What broke, was eaten or flew home was not taken by a finger, and must not keep its place here.</summary>
    void ForgetThoseGone()
    {
        var board = Get<Collider>().Bounds;
        var above = board with { Height = board.Height + 0.5f }; // some only hop
        for (int i = draggables.Count - 1; i >= 0; i--)
            if (draggables[i] == null)
                draggables.RemoveAt(i);
            else if (!draggables[i].sceneObject.IsActive || !draggables[i].Touch().Overlaps(above))
                RemoveDraggable(draggables[i]);
    }

    void Refuse(Draggable item)
    {
        const float Down = 0.2f,
            Seconds = 0.1f;

        item.draggableRigidbody2D.velocity = Vector2.Zero;
        item.MoveToWorldY(item.GetYPosition() - Down, Seconds).Do(() => Drop(item));
    }

    public bool DraggableExists(Draggable draggable) => draggables.Contains(draggable);

    public void AddNewDraggable(Draggable draggable)
    {
        draggables.Add(draggable);
        Watch(draggable);
    }

    public void RemoveDraggable(Draggable draggable)
    {
        draggables.Remove(draggable);
        draggable.onPointerMoved -= Taken;
    }

    public void Drop(Draggable draggable) => draggable.BeginFall([Get<Collider>()]);

    void Watch(Draggable item)
    {
        item.onPointerMoved -= Taken;
        item.onPointerMoved += Taken;
    }

    void Taken(DragInputData drag) => RemoveDraggable((Draggable)drag.target);
}
