namespace Game;

/// <summary>Makes a thing one that the player can move and that saves make anew from its template.</summary>
public sealed class SaveableObject : Component
{
    /// <summary>Of its template.</summary>
    public SGUID sguid;
    public SaveableParent[] saveableParents;
    public SaveableBehaviour[] saveableBehaviours;

    /// <summary>Of this one thing; the high half is its home room.</summary>
    public SGUID instanceId;

    /// <summary>Of its home slot.</summary>
    public SGUID parentInstanceId;

    public static readonly SGUID NoParent = new(ulong.MaxValue, ulong.MaxValue);
}
