namespace Game;

/// <summary>
/// A front that only answers a tap, on a thing that holds others. A finger on it takes what lies behind it, of which often no more than a rim is seen;
/// where nothing does, the front answers.
/// </summary>
public sealed class LetsFingersIn : Component
{
    readonly List<IBlocker> found = [];
    Clickable front;
    Transform whole;
    InputManager inputManager;

    protected override void Started()
    {
        (front, whole) = (Get<Clickable>(), transform.parent);
        if (whole.parent == null || !ManagerRunner.FindManagerRunner().FillManager(ref inputManager))
            return; // a picture on the room's own wall holds nothing
        front.shouldBlockInputBehind += behind => !IsHeld(behind);
        inputManager.shouldIgnoreIInput += IsBeforeSomething;
    }

    protected override void Destroyed()
    {
        if (inputManager != null)
            inputManager.shouldIgnoreIInput -= IsBeforeSomething;
    }

    bool IsBeforeSomething(IInput touched, Vector2 place)
    {
        if (!ReferenceEquals(touched, front))
            return false;
        found.Clear();
        IBlockerExtensions.PointCastForBlockers(place, inputManager.raycastLayerMask, found);
        return found.Exists(one => one is IInput && IsHeld(one));
    }

    /// <summary>
    /// It belongs to something that lies in or on the whole, be it only the place for a rider. Whoever stands behind a counter or sits at a desk is taken
    /// by what is seen of them: a finger on the counter slides the room.
    /// </summary>
    bool IsHeld(IBlocker one)
    {
        if (one is not Component part || !part.transform.IsBelow(whole))
            return false;
        Draggable held = null;
        for (var above = part.transform; above != whole; above = above.parent)
            held = above.Get<Draggable>() ?? held;
        return held is not null && held.Get<CharacterBase>() is null;
    }
}
