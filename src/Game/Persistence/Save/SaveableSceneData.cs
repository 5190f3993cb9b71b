namespace Game;

/// <summary>
/// Everything in a room that is saved, as a tree: slots, what they hold, the slots of that, and so on. Each thing and the room itself
/// carry behind their fields what their savers wrote.
/// </summary>
[Serializable]
public sealed class SaveableSceneData : IProvideMetaData, ICustomSerializationReceiver
{
    public List<SaveableParentData> SaveableParentDatas = [];

    /// <summary>What hangs in no slot.</summary>
    public List<SaveableObjectData> SaveableObjectDatas = [];

    /// <summary>Those among them who have files of their own.</summary>
    public List<string> ExternalReferences = [];

    /// <summary>Of the scene that this is about; null while it is only read.</summary>
    IReadOnlyList<SceneObject> roots;

    public SaveableSceneData() { }

    /// <param name="roots">They may belong to no scene yet: the first save of a room is made of things that never woke.</param>
    public SaveableSceneData(IReadOnlyList<SceneObject> roots, FileSandbox files = null, ShareableReferenceProvider references = null)
    {
        this.roots = roots;
        foreach (var slot in FreeSlots(roots))
            SaveableParentDatas.Add(new(slot, files, references));
        foreach (var thing in All<SaveableObject>(roots))
            if (!thing.IsOwned(out _) && !thing.sceneObject.dontSave)
                SaveableObjectData.Add(thing, SaveableObjectDatas, ExternalReferences, files, references);
    }

    static List<T> All<T>(IReadOnlyList<SceneObject> roots) where T : class
    {
        var all = new List<T>();
        for (int i = 0; i < roots.Count; i++)
            roots[i].FindBelow(all);
        return all;
    }

    /// <summary>Those of the room itself that change in play.</summary>
    static IEnumerable<SaveableParent> FreeSlots(IReadOnlyList<SceneObject> roots)
        => All<SaveableParent>(roots).Where(static slot => !slot.dontSave && !slot.sceneObject.dontSave && !slot.IsOwned(out _));

    static IEnumerable<SaveableBehaviour> FreeBehaviours(IReadOnlyList<SceneObject> roots)
        => All<SaveableBehaviour>(roots).Where(static one => !one.sceneObject.dontSave && !one.IsOwned(out _));

    /// <summary>Makes all its things from their templates, asleep, and puts them into their slots in place of what was there.</summary>
    /// <param name="asleep">Gets those that were awake when they were saved, parents first.</param>
    public void Rebuild(Dictionary<SGUID, SceneObject> templates, Scene scene, List<SceneObject> asleep, ShareableReferenceProvider references)
    {
        roots = scene.Roots;
        SaveableParent[] slots = [.. FreeSlots(roots)];
        foreach (var thing in All<SaveableObject>(roots))
            if (thing.IsOwned(out var slot))
            {
                if (slots.Contains(slot))
                    thing.sceneObject.Destroy();
            }
            else if (thing.transform.parent is not null)
            {
                Debug.LogError($"{thing} Should have {nameof(SaveableParent)} on parent.", thing);
                thing.sceneObject.Destroy();
            }

        foreach (var data in SaveableParentDatas)
        {
            var slot = SaveableParent.Find(slots, data.LocalId);
            if (slot is null)
                Debug.LogError($"Could not get parent! sguid: {data.LocalId} instanceID: {data.InstanceId} in {scene.name}");
            data.Rebuild(templates, slot, scene, asleep, references);
        }
        foreach (var data in SaveableObjectDatas)
            data.Rebuild(templates, null, scene, asleep, references);
        references?.Rebuild(ExternalReferences, templates, null, scene, asleep);
    }

    public void OnAfterSerialize(USerializer serializer, SerializerOutput output) => SavedBehaviours.Write([.. FreeBehaviours(roots)], serializer, output);

    public void OnAfterDeserialize(USerializer serializer, SerializerInput input)
    {
        if (roots is null)
            return;
        var all = new Dictionary<SGUID, SaveableBehaviour>();
        foreach (var one in FreeBehaviours(roots))
            if (!all.TryAdd(one.LocalId, one))
                Debug.LogError($"{all[one.LocalId]} and {one} Shouln't have the same SGUID!!!", one);
        SavedBehaviours.Read(all.GetValueOrDefault, "the room", serializer, input, skipsEmpty: true);
    }

    public void GetUsedInstanceIds(List<SGUID> ids)
    {
        SaveableObjectDatas.ForEach(thing => thing.GetUsedInstanceIds(ids));
        SaveableParentDatas.ForEach(slot => slot.GetUsedInstanceIds(ids));
    }

    public void GetUsedGuids(HashSet<SGUID> templates)
    {
        SaveableParentDatas.ForEach(slot => slot.GetUsedGuids(templates));
        SaveableObjectDatas.ForEach(thing => thing.GetUsedGuids(templates));
    }

    public void GetUsedReferences(List<string> references)
    {
        SaveableParentDatas.ForEach(slot => slot.GetUsedReferences(references));
        SaveableObjectDatas.ForEach(thing => thing.GetUsedReferences(references));
        references.AddRange(ExternalReferences);
    }
}

/// <summary>A slot and what it holds.</summary>
[Serializable]
public sealed class SaveableParentData : IProvideMetaData
{
    public SGUID LocalId, InstanceId;

    /// <summary>Null when nothing at all hung in the slot.</summary>
    [Stored] readonly List<SaveableObjectData> childrenDatas;

    /// <summary>Those who have files of their own; null when there are none.</summary>
    [Stored] readonly List<string> externalReferences;

    public IReadOnlyList<SaveableObjectData> ChildrenDatas => childrenDatas;
    public IReadOnlyList<string> ExternalReferences => externalReferences;

    public SaveableParentData() { }

    public SaveableParentData(SaveableParent slot, FileSandbox files, ShareableReferenceProvider references)
    {
        LocalId = slot.LocalId;
        InstanceId = slot.InstanceId;
        if (slot.transform.childCount == 0)
            return;
        childrenDatas = [];
        externalReferences = [];
        foreach (var child in slot.transform.Children)
            if (child.Get<SaveableObject>() is { IsLeaving: false } thing && !thing.sceneObject.dontSave)
                SaveableObjectData.Add(thing, childrenDatas, externalReferences, files, references);
        if (externalReferences.Count == 0)
            externalReferences = null;
    }

    /// <param name="slot">Null when the room has lost it: what it held must then look for a new home.</param>
    public void Rebuild(Dictionary<SGUID, SceneObject> templates, SaveableParent slot, Scene scene, List<SceneObject> asleep, ShareableReferenceProvider references)
    {
        if (slot is not null)
            slot.InstanceId = InstanceId;
        var made = new List<SceneObject>();
        if (childrenDatas is not null)
            foreach (var data in childrenDatas)
                if (data.Rebuild(templates, slot?.transform, scene, asleep, references) is { } thing)
                    made.Add(thing);
        if (externalReferences is not null && references is not null)
            made.AddRange(references.Rebuild(externalReferences, templates, slot?.transform, scene, asleep));
        if (slot is null)
            made.ForEach(static thing => thing.Add(new MissingSaveableParentBehaviour()));
    }

    public void GetUsedInstanceIds(List<SGUID> ids) => childrenDatas?.ForEach(thing => thing.GetUsedInstanceIds(ids));
    public void GetUsedGuids(HashSet<SGUID> templates) => childrenDatas?.ForEach(thing => thing.GetUsedGuids(templates));

    public void GetUsedReferences(List<string> references)
    {
        childrenDatas?.ForEach(thing => thing.GetUsedReferences(references));
        references.AddRange(externalReferences ?? []);
    }
}

/// <summary>One saved thing with all that it holds.</summary>
[Serializable]
public sealed class SaveableObjectData : IProvideMetaData, ICustomSerializationReceiver
{
    [Stored] readonly SGUID sguid;
    [Stored] readonly List<SaveableParentData> parentsDatas = [];
    [Stored] readonly bool wasActive;
    [Stored] readonly SGUID instanceId, parentInstanceId;

    /// <summary>The thing that this was written from or that was made from it; null while it is only read.</summary>
    public SaveableObject Obj { get; private set; }

    public SGUID Sguid => sguid;
    public IReadOnlyList<SaveableParentData> ParentDatas => parentsDatas;

    public SaveableObjectData() { }

    public SaveableObjectData(SaveableObject thing, FileSandbox files = null, ShareableReferenceProvider references = null)
    {
        Obj = thing;
        sguid = thing.Sguid;
        wasActive = thing.sceneObject.ActiveSelf;
        instanceId = thing.InstanceId;
        parentInstanceId = thing.ParentInstanceId;
        foreach (var slot in thing.SaveableParents)
            parentsDatas.Add(new(slot, files, references));
    }

    /// <summary>To the one list or, if it has a file of its own, to the other.</summary>
    internal static void Add(SaveableObject thing, List<SaveableObjectData> inline, List<string> elsewhere, FileSandbox files, ShareableReferenceProvider references)
    {
        if (references is not null && references.TryBuildExternalReference(thing, files, out var reference))
            elsewhere.Add(reference);
        else
            inline.Add(new(thing, files, references));
    }

    /// <summary>Null when its template is gone.</summary>
    /// <param name="parent">Null for the top of the scene.</param>
    public SceneObject Rebuild(Dictionary<SGUID, SceneObject> templates, Transform parent, Scene scene, List<SceneObject> asleep, ShareableReferenceProvider references)
    {
        if (!templates.TryGetValue(sguid, out var template))
        {
            Debug.LogError($"Could not get prefab! {sguid}");
            return null;
        }
        var copy = template.CopyApart();
        copy.SetActive(false);
        if (wasActive)
            asleep.Add(copy);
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
            data.Rebuild(templates, slot, scene, asleep, references);
        }
        return copy;
    }

    public void OnAfterSerialize(USerializer serializer, SerializerOutput output) => SavedBehaviours.Write(Obj.SaveableBehaviours, serializer, output);

    public void OnAfterDeserialize(USerializer serializer, SerializerInput input)
    {
        if (Obj is not null)
            SavedBehaviours.Read(id => Obj.TryGetSaveableBehaviour(id, out var one) ? one : null, Obj.ToString(), serializer, input);
    }

    public void GetUsedInstanceIds(List<SGUID> ids)
    {
        if (instanceId.IsValid)
            ids.Add(instanceId);
        parentsDatas.ForEach(slot => slot.GetUsedInstanceIds(ids));
    }

    public void GetUsedGuids(HashSet<SGUID> templates)
    {
        templates.Add(sguid);
        parentsDatas.ForEach(slot => slot.GetUsedGuids(templates));
    }

    public void GetUsedReferences(List<string> references) => parentsDatas.ForEach(slot => slot.GetUsedReferences(references));
}

/// <summary>Its slot is gone since it was saved.</summary>
public sealed class MissingSaveableParentBehaviour : Component;
