namespace Game;

/// <summary>Makes an object part of the save: it is recorded with its slots and savers, and rebuilt from its template.</summary>
public sealed class SaveableObject : Component, IRoomLoadCallBackReceiver
{
    /// <summary>The home slot of an object that has none.</summary>
    public static readonly SGUID NoParent = new(ulong.MaxValue, ulong.MaxValue);

    /// <summary>The identifier of its template.</summary>
    public SGUID sguid;
    public SaveableParent[] saveableParents;
    public SaveableBehaviour[] saveableBehaviours;

    /// <summary>The identifier of this instance; the high half is its home room. Only objects placed by a room have one, no copies.</summary>
    [NotStored]
    public SGUID instanceId;

    /// <summary>The instance identifier of its home slot. Moving the object never changes it.</summary>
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

    /// <summary>Whether it exists once in the whole game, in a file of its own.</summary>
    public bool IsShareable => Get<Shareable>() is not null;

    /// <summary>Whether a shareable carries it.</summary>
    public bool IsChildOfShareable() => transform.parent.OrNull() is { } parent && parent.sceneObject.Above<Shareable>() is not null;

    /// <summary>Whether its direct parent is a slot.</summary>
    public bool IsOwned(out SaveableParent owner) => (owner = transform.parent.OrNull()?.Get<SaveableParent>()) is not null;

    protected override void Started() => TryToSetupParentInstanceId();

    public void OnRoomLoaded() => TryToSetupParentInstanceId();

    /// <summary>Makes its present slot its home slot, unless it has one.</summary>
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
