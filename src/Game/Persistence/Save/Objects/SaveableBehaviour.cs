namespace Game;

/// <summary>A component that writes its own state into the room's save and reads it back before its thing wakes.</summary>
public abstract class SaveableBehaviour : SaveableIdentifier
{
    /// <summary>A save has spoken: what it said holds over what the author chose.</summary>
    protected bool alreadyLoaded;

    public virtual void Save(USerializer serializer, SerializerOutput output) { }

    public virtual void Load(USerializer serializer, SerializerInput input) => alreadyLoaded = true;

    /// <summary>What it saves; its own thing's unless told otherwise.</summary>
    public virtual void SetTarget(Component target) { }
}
