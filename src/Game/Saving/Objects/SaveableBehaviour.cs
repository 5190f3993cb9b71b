namespace Game;

/// <summary>A component that writes its own state into the room's save and reads it back before its object is activated.</summary>
public abstract class SaveableBehaviour : SaveableIdentifier
{
    /// <summary>It has received saved state, which takes precedence over the authored values.</summary>
    protected bool alreadyLoaded;

    public virtual void Save(USerializer serializer, SerializerOutput output) { }

    public virtual void Load(USerializer serializer, SerializerInput input) => alreadyLoaded = true;

    /// <summary>Points the saver at the component that it should save.</summary>
    public virtual void SetTarget(Component target) { }
}
