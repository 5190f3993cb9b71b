namespace Game;

/// <summary>Makes a thing one that the player can move and that saves make anew from its template.</summary>
public sealed class SaveableObject : Component, IRoomLoadCallBackReceiver
{
    /// <summary>Belongs to no slot.</summary>
    public static readonly SGUID NoParent = new(ulong.MaxValue, ulong.MaxValue);

    /// <summary>Of its template.</summary>
    public SGUID sguid;
    public SaveableParent[] saveableParents;
    public SaveableBehaviour[] saveableBehaviours;

    /// <summary>Of this one thing; the high half is its home room. Only what stands in a room since its first visit has one: no copy is the same thing.</summary>
    [NotStored]
    public SGUID instanceId;

    /// <summary>Of its home slot, wherever it is now.</summary>
    [NotStored]
    public SGUID parentInstanceId;

    public SGUID Sguid => sguid;
    public SaveableParent[] SaveableParents => saveableParents;
    public SaveableBehaviour[] SaveableBehaviours => saveableBehaviours;
    public SGUID InstanceId
    {
        get => instanceId;
        set => instanceId = value;
    }
    public SGUID ParentInstanceId
    {
        get => parentInstanceId;
        set => parentInstanceId = value;
    }

    /// <summary>Its home room.</summary>
    public RoomIdentifier ParentRoom => instanceId.GetRoomIdentifier();

    /// <summary>There is only one in the whole game, and it has a file of its own.</summary>
    public bool IsShareable => Get<Shareable>() is not null;

    /// <summary>Somebody who exists only once has it with them.</summary>
    public bool IsChildOfShareable() => transform.parent.OrNull() is { } parent && parent.sceneObject.Above<Shareable>() is not null;

    /// <summary>Stands directly in a slot.</summary>
    public bool IsOwned(out SaveableParent owner) => (owner = transform.parent.OrNull()?.Get<SaveableParent>()) is not null;

    protected override void Started() => TryToSetupParentInstanceId();

    public void OnRoomLoaded() => TryToSetupParentInstanceId();

    /// <summary>The first slot that it is seen in is its home.</summary>
    public void TryToSetupParentInstanceId()
    {
        if (parentInstanceId == SGUID.Invalid)
            parentInstanceId = IsOwned(out var slot) ? slot.InstanceId : NoParent;
    }

    public bool TryGetParent(SGUID localId, out SaveableParent parent) =>
        (parent = Array.Find(saveableParents, one => one.LocalId == localId)) is not null;

    public bool TryGetSaveableBehaviour(SGUID localId, out SaveableBehaviour behaviour) =>
        (behaviour = FindSaveableBehaviour(localId)) is not null;

    internal SaveableBehaviour FindSaveableBehaviour(SGUID localId)
    {
        foreach (var one in saveableBehaviours)
            if (one == null)
                Debug.LogError("BUT WHY ", sceneObject);
            else if (one.sguid == localId)
                return one;
        return null;
    }
}
