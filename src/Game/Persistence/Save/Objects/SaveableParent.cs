namespace Game;

/// <summary>A slot: the saved things directly below it are written with the room and put back when it is restored.</summary>
public class SaveableParent : SaveableIdentifier
{
    /// <summary>A free slot that keeps what its author put there, at every visit anew.</summary>
    public bool dontSave;
    public SGUID instanceId;

    public SGUID InstanceId
    {
        get => instanceId;
        set => instanceId = value;
    }

    /// <summary>Appends the saved objects directly below it, except those that are being destroyed.</summary>
    public void GetChildren(NativeObjectList<SaveableObject> children)
    {
        foreach (var child in transform.Children)
            if (child.Get<SaveableObject>() is { IsLeaving: false } thing)
                children.Add(thing);
    }

    /// <summary>By its identifier inside its owner; null when there is none. Surfaces make the groups that they need in play anew.</summary>
    internal static SaveableParent Find(SaveableParent[] slots, SGUID localId)
    {
        foreach (var slot in slots)
            if (slot.LocalId == localId)
                return slot;
        foreach (var slot in slots)
            if (slot is SubPlacementCollider && slot.transform.parent.Get<PlacementCollider>().FindGroup(localId) is { } group)
                return group;
        return null;
    }
}
