namespace Game;

/// <summary>A slot: the saved things directly below it are written with the room and put back when it is restored.</summary>
public class SaveableParent : SaveableIdentifier
{
    /// <summary>A room's slot with this flag isn't saved: it has its authored content at every visit.</summary>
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

    /// <summary>Finds a slot by its local identifier, or null. A surface re-creates a group that it had added in play.</summary>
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
