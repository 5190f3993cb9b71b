namespace Game;

/// <summary>The saved record of one object with everything that it holds.</summary>
[Serializable]
public sealed class SaveableObjectData : IProvideMetaData, ICustomSerializationReceiver
{
    [Stored]
    readonly SGUID sguid;

    [Stored]
    readonly List<SaveableParentData> parentsDatas = [];

    [Stored]
    readonly bool wasActive;

    [Stored]
    readonly SGUID instanceId,
        parentInstanceId;

    /// <summary>The object that this was built from, or that <see cref="Rebuild"/> made.</summary>
    public SaveableObject Obj { get; private set; }

    /// <summary>Of its template.</summary>
    public SGUID Sguid => sguid;
    public IReadOnlyList<SaveableParentData> ParentDatas => parentsDatas;

    public SaveableObjectData() { }

    public SaveableObjectData(SaveableObject thing, FileSandbox files = null, IReferenceProvider references = null)
    {
        Obj = thing;
        sguid = thing.Sguid;
        wasActive = thing.sceneObject.ActiveSelf;
        instanceId = thing.InstanceId;
        parentInstanceId = thing.ParentInstanceId;
        foreach (var slot in thing.SaveableParents)
            parentsDatas.Add(new(slot, files, references));
    }

    /// <summary>Adds the object's record to one list or, if it has a file of its own, its reference to the other.</summary>
    internal static void Store(
        SaveableObject thing,
        List<SaveableObjectData> inline,
        List<string> external,
        FileSandbox files,
        IReferenceProvider references
    )
    {
        if (references is not null && references.TryBuildExternalReference(thing, files, out var reference))
            external.Add(reference);
        else
            inline.Add(new(thing, files, references));
    }

    /// <summary>
    /// Makes the object and its contents from their templates. Null when its own template is gone; its contents are rebuilt all the same,
    /// as objects that have lost their slot.
    /// </summary>
    /// <param name="parent">Null for the top of the scene.</param>
    /// <param name="toActivate">With a list the copy is made inactive, and is listed if it was active when it was saved.</param>
    public SceneObject Rebuild(
        Dictionary<SGUID, SceneObject> templates,
        Transform parent,
        Scene scene,
        NativeObjectList<SceneObject> toActivate,
        IReferenceProvider references
    )
    {
        if (!templates.TryGetValue(sguid, out var template))
        {
            Debug.LogError($"Could not get prefab! {sguid}");
            foreach (var data in parentsDatas)
                data.Rebuild(templates, null, scene, toActivate, references);
            return null;
        }
        var copy = template.CopyApart();
        if (toActivate is not null)
        {
            copy.SetActive(false);
            if (wasActive)
                toActivate.Add(copy);
        }
        if (parent is not null)
            copy.transform.SetParent(parent, keepPlace: false);
        else
            scene.Add(copy);

        Obj = copy.Get<SaveableObject>();
        Obj.InstanceId = instanceId;
        Obj.ParentInstanceId = parentInstanceId;
        foreach (var data in parentsDatas)
        {
            var slot = SaveableParent.Find(Obj.SaveableParents, data.LocalId);
            if (slot is null)
                Debug.LogError($"{copy} Could not get parent! {data.LocalId}", template);
            data.Rebuild(templates, slot, scene, toActivate, references);
        }
        return copy;
    }

    public void OnAfterSerialize(USerializer serializer, SerializerOutput output, object context) =>
        SavedBehaviours.Write(Obj.SaveableBehaviours, Obj, serializer, output);

    public void OnAfterDeserialize(USerializer serializer, SerializerInput input, object context)
    {
        if (Obj == null)
            SavedBehaviours.Skip(input);
        else
            SavedBehaviours.Read(Obj, serializer, input);
    }

    public void GetUsedInstanceIds(List<SGUID> ids)
    {
        if (instanceId.IsValid)
            ids.Add(instanceId);
        foreach (var slot in parentsDatas)
            slot.GetUsedInstanceIds(ids);
    }

    public void GetUsedGuids(SGUIDMap templates)
    {
        templates.Insert(sguid);
        foreach (var slot in parentsDatas)
            slot.GetUsedGuids(templates);
    }

    public void GetUsedReferences(List<string> references)
    {
        foreach (var slot in parentsDatas)
            slot.GetUsedReferences(references);
    }
}
