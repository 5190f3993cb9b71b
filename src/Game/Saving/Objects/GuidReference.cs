namespace Game;

/// <summary>Refers to an object in another scene, which may come and go.</summary>
public sealed class GuidReference
{
    public SGUID sguid;
    SceneObject cachedReference;
    bool isCacheSet;

    public event Action<SceneObject> OnGuidAdded;
    public event Action OnGuidRemoved;

    public GuidReference() { }

    public GuidReference(GuidComponent target) => sguid = target.sguid;

    /// <summary>The identifier as text; an empty one changes nothing.</summary>
    public string serializedSguid
    {
        get => sguid.ToString();
        init => sguid = string.IsNullOrEmpty(value) ? sguid : new(value);
    }

    /// <summary>Null while the object isn't there.</summary>
    public SceneObject gameObject
    {
        get
        {
            if (!isCacheSet)
            {
                isCacheSet = true;
                cachedReference = GuidManager.ResolveGuid(sguid, GuidAdded, GuidRemoved);
            }
            return cachedReference;
        }
    }

    void GuidAdded(SceneObject thing)
    {
        cachedReference = thing;
        OnGuidAdded.Raise(thing);
    }

    void GuidRemoved()
    {
        cachedReference = null;
        isCacheSet = false;
        OnGuidRemoved.Raise();
    }
}
