namespace Game;

/// <summary>A scroll view inside another one: drags in a direction that it can't scroll in go to the outer one.</summary>
public sealed class ScrollRectNested : ScrollView
{
    public ScrollView parentScrollRect;

    bool routeToParent;

    public override void DragMayBegin(FingerDrag drag)
    {
        if (parentScrollRect != null)
            parentScrollRect.DragMayBegin(drag);
        base.DragMayBegin(drag);
    }

    public override void DragBegan(FingerDrag drag)
    {
        var way = Vector2.Abs(drag.ScreenPlace - drag.Start);
        routeToParent = !horizontal && way.X > way.Y || !vertical && way.Y > way.X;
        if (!routeToParent)
            base.DragBegan(drag);
        else if (parentScrollRect != null)
            parentScrollRect.DragBegan(drag);
    }

    public override void Dragged(FingerDrag drag)
    {
        if (!routeToParent)
            base.Dragged(drag);
        else if (parentScrollRect != null)
            parentScrollRect.Dragged(drag);
    }

    public override void DragEnded(FingerDrag drag)
    {
        if (!routeToParent)
            base.DragEnded(drag);
        else if (parentScrollRect != null)
            parentScrollRect.DragEnded(drag);
        routeToParent = false;
    }
}
