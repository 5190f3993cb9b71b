namespace Engine;

/// <summary>Gets the fingers that go down on its thing, or on what is below it and doesn't want them.</summary>
public interface ITouchable
{
    void TouchDown(Touch touch) { }

    /// <param name="isOver">The finger is still on it: whoever lifts it elsewhere, or drags what it stands on, has changed their mind.</param>
    void TouchUp(Touch touch, bool isOver) { }
}

/// <summary>A finger that slides over a canvas, in pixels of the <see cref="Screen"/>.</summary>
/// <param name="Start">Where it went down.</param>
public readonly record struct FingerDrag(int Id, Vector2 Start, Vector2 ScreenPlace);

/// <summary>Gets the fingers that go down on its thing, or on what is below it, and then slide.</summary>
public interface IDragTarget
{
    /// <summary>The finger went down; it may still turn out to be a tap.</summary>
    void DragMayBegin(FingerDrag drag) { }

    void DragBegan(FingerDrag drag) { }

    void Dragged(FingerDrag drag) { }

    void DragEnded(FingerDrag drag) { }
}
