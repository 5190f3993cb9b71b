namespace Game;

/// <summary>Slides a draggable that lands on the very end of a shelf or table inwards, so that it doesn't hang in the air.</summary>
public sealed class DraggableEdgeGuard : Component
{
    /// <summary>The fraction of its width that may stick out.</summary>
    internal const float Overhang = 0.15f;
    const float Seconds = 0.12f;

    Tween slide;

    /// <summary>What rolled to an edge before the room was left lies there when it opens again.</summary>
    float xAtOpening;

    protected override void Created()
    {
        var draggable = Get<Draggable>();
        draggable.OnFellDown += Landed;
        draggable.onPointerDown += _ => slide.Stop();
    }

    protected override void Started() => xAtOpening = this.GetXPosition();

    void Landed(Contact contact, DraggableBase draggable)
    {
        if (
            this.GetXPosition() == xAtOpening
            || contact.Other is not BoxCollider board
            || board.sceneObject.Layer != Layers.NonFloor
            || board.sceneObject.Has<DraggableFitOnCollider>() // that one moves it itself
        )
            return;
        Rect own = draggable.draggableCollider.Bounds,
            top = board.Bounds;
        if (own.Width > top.Width)
            return;

        float allowed = own.Width * Overhang,
            overLeft = top.Left - own.Left - allowed,
            overRight = own.Right - top.Right - allowed;
        if (overLeft > 0 && !IsSolid(new(top.Left - allowed, top.Middle.Y)))
            SlideBy(overLeft);
        else if (overRight > 0 && !IsSolid(new(top.Right + allowed, top.Middle.Y)))
            SlideBy(-overRight);
    }

    /// <summary>Worktops stand side by side: a joint is no edge.</summary>
    static bool IsSolid(Vector2 point)
    {
        var hits = new Hits();
        return Physics.At(point, hits, 1 << Layers.NonFloor, triggers: false).Length > 0;
    }

    void SlideBy(float distance) => slide = this.MoveToWorldX(this.GetXPosition() + distance, Seconds);
}
