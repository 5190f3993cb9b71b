using System.Collections;

namespace Game;

/// <summary>Says whether what is carried over its zone is of a certain kind.</summary>
public sealed class KeyTagDetector : Component
{
    public KeyTag keyTag;

    /// <summary>Also what belongs to it or lies in it counts.</summary>
    public bool checkInChildren;

    /// <summary>Raised with the part that has the tag.</summary>
    public FrameworkEventTransform onKeyTagFound;

    /// <summary>Raised after every check, also when the tag was found.</summary>
    public FrameworkEvent onKeyTagNotFound;

    Zone detectionZone;

    protected override void Started()
    {
        detectionZone = Get<Zone>();
        detectionZone.onDraggableEnter += Entered;
    }

    protected override void Destroyed()
    {
        if (detectionZone != null)
            detectionZone.onDraggableEnter -= Entered;
    }

    void Entered(ZoneEventData over, DraggableEventData by) => StartRoutine(CheckDraggable(by.draggable));

    public IEnumerator CheckDraggable(Draggable draggable)
    {
        yield return Next.EndOfFrame;
        if (draggable == null)
            yield break;
        if (FindHolder(draggable) is { } holder)
            onKeyTagFound.Invoke(holder.transform);
        onKeyTagNotFound.Invoke();
    }

    DataHolderKeyTag FindHolder(Draggable draggable)
    {
        if (!checkInChildren)
            return draggable.Get<DataHolderKeyTag>() is { } own && own.ValueExists(keyTag) ? own : null;
        foreach (var holder in draggable.sceneObject.AllBelow<DataHolderKeyTag>())
            if (holder.ValueExists(keyTag))
                return holder;
        return null;
    }
}
