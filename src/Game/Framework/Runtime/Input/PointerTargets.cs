namespace Game;

/// <summary>Something that a finger can take hold of. Places are in the world.</summary>
public interface IInput
{
    void PointerDown(Vector2 worldPosition, int pointerID, int pointerIndex);

    /// <param name="discarded">The finger was taken away from it: nobody meant to let go.</param>
    void PointerUp(Vector2 worldPosition, int pointerID, int pointerIndex, bool discarded);

    /// <summary>Every tick in which it claims the finger, whether that moved or not.</summary>
    void PointerHold(Vector2 worldPosition, int pointerID, int pointerIndex);

    /// <summary>It wants the finger for itself now: the room doesn't slide.</summary>
    bool ShouldIgnoreBackground(Vector2 worldPosition, int pointerID, int pointerIndex);
}

/// <summary>Something that takes up room in the picture and can hide from the finger what lies wholly behind it.</summary>
public interface IBlocker
{
    SortingGroup GetSortingGroup();
    Collider GetCollider();
    bool CanBlock(IBlocker toBlock);
    bool CanBeBlockedBy(List<IBlocker> blockers);

    /// <summary>It can be found at all right now.</summary>
    bool IsValidBlocker();
}

public readonly record struct DownInputData(Vector2 worldPosition, int pointerIndex, IInput target);

public readonly record struct HoldInputData(Vector2 worldPosition, int pointerIndex, IInput target);

public readonly record struct UpInputData(Vector2 worldPosition, int pointerIndex, bool isTap, bool discarded, IInput target);

public readonly record struct DragInputData(Vector2 worldPosition, Vector2 worldDelta, int pointerIndex, IInput target);
