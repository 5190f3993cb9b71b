namespace Game;

/// <summary>Keeps certain objects in files of their own, so that a saved scene holds only references to them.</summary>
public interface IReferenceProvider
{
    /// <summary>Whether the referenced object is to be rebuilt now.</summary>
    bool ShouldLoadReference(string reference);

    /// <summary>Inserts the templates that the referenced object needs. May be called on any thread.</summary>
    void GetUsedGuidsForExternalObject(string reference, SGUIDMap templates);

    /// <summary>Rebuilds the referenced object with its saved state, inactive. Null when that isn't possible.</summary>
    SceneObject RebuildExternalObject(
        string reference,
        Dictionary<SGUID, SceneObject> templates,
        Transform parent,
        Scene scene,
        NativeObjectList<SceneObject> toActivate
    );

    /// <summary>Stages the object's own file. False when the object is to be stored inline.</summary>
    bool TryBuildExternalReference(SaveableObject thing, FileSandbox files, out string reference);
}
