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

    /// <summary>Of the scene that this is written from.</summary>
    readonly IReadOnlyList<SceneObject> roots;

    /// <summary>Where in the file its savers' bytes begin.</summary>
    long savers;

    public SaveableSceneData() { }

    /// <param name="roots">They may belong to no scene yet: the first save of a room is made of things that never woke.</param>
    public SaveableSceneData(IReadOnlyList<SceneObject> roots, FileSandbox files = null, ShareableReferenceProvider references = null)
    {
        this.roots = roots;
        foreach (var slot in FreeSlots(roots))
            SaveableParentDatas.Add(new(slot, files, references));
        foreach (var thing in roots.SelectMany(static root => root.AllBelow<SaveableObject>(inactive: true)))
            if (!thing.IsOwned(out _) && !thing.sceneObject.dontSave)
                SaveableObjectData.Add(thing, SaveableObjectDatas, ExternalReferences, files, references);
    }

    /// <summary>Those of the room itself, not of the saved things in it.</summary>
    static List<T> Free<T>(IReadOnlyList<SceneObject> roots)
        where T : SaveableIdentifier
    {
        var all = new List<T>();
        for (int i = 0; i < roots.Count; i++)
            Find(roots[i]);
        return all;

        void Find(SceneObject thing)
        {
            if (thing.IsLeaving || thing.Has<SaveableObject>())
                return;
            if (!thing.dontSave)
                all.AddRange(thing.All<T>());
            foreach (var child in thing.transform.Children)
                Find(child.sceneObject);
        }
    }

    static SaveableParent[] FreeSlots(IReadOnlyList<SceneObject> roots) =>
        [.. Free<SaveableParent>(roots).Where(static slot => !slot.dontSave)];

    /// <summary>Makes all its things anew, in place of whatever is in the room's slots.</summary>
    internal void Rebuild(Restoring restoring)
    {
        var slots = FreeSlots(restoring.scene.Roots);
        foreach (var slot in slots)
        foreach (var child in slot.transform.Children)
            if (child.sceneObject.Has<SaveableObject>())
                child.sceneObject.Destroy();

        foreach (var data in SaveableParentDatas)
        {
            var slot = SaveableParent.Find(slots, data.LocalId);
            if (slot is null)
                Debug.LogError($"Could not get parent! sguid: {data.LocalId} instanceID: {data.InstanceId} in {restoring.scene.name}");
            data.Rebuild(restoring, slot);
        }
        foreach (var data in SaveableObjectDatas)
            data.Rebuild(restoring, null);
        restoring.Rebuild(ExternalReferences, null);

        var all = new Dictionary<SGUID, SaveableBehaviour>();
        foreach (var one in Free<SaveableBehaviour>(restoring.scene.Roots))
            if (!all.TryAdd(one.LocalId, one))
                Debug.LogError($"{all[one.LocalId]} and {one} Shouln't have the same SGUID!!!", one);
        SavedBehaviours.Read(savers, all.GetValueOrDefault, "the room", restoring.input, skipsEmpty: true);
    }

    public void OnAfterSerialize(USerializer serializer, SerializerOutput output) =>
        SavedBehaviours.Write(Free<SaveableBehaviour>(roots), serializer, output);

    public void OnAfterDeserialize(USerializer serializer, SerializerInput input) => savers = input.StreamPosition;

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
    public SGUID LocalId,
        InstanceId;

    /// <summary>Null when nothing at all hung in the slot.</summary>
    [Stored]
    readonly List<SaveableObjectData> childrenDatas;

    /// <summary>Those who have files of their own; null when there are none.</summary>
    [Stored]
    readonly List<string> externalReferences;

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

    /// <param name="slot">Null when it is gone: what it held must then look for a new home.</param>
    internal void Rebuild(Restoring restoring, SaveableParent slot)
    {
        if (slot is not null)
            slot.InstanceId = InstanceId;
        foreach (var data in childrenDatas ?? [])
            Mark(data.Rebuild(restoring, slot?.transform));
        restoring.Rebuild(externalReferences ?? [], slot?.transform).ForEach(Mark);

        void Mark(SceneObject made)
        {
            if (slot is null && made is not null)
                made.Add(new MissingSaveableParentBehaviour());
        }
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
    [Stored]
    readonly SGUID sguid;

    [Stored]
    readonly List<SaveableParentData> parentsDatas = [];

    [Stored]
    readonly bool wasActive;

    [Stored]
    readonly SGUID instanceId,
        parentInstanceId;

    /// <summary>That this is written from.</summary>
    readonly SaveableObject thing;

    /// <summary>Where in the file its savers' bytes begin.</summary>
    long savers;

    public SGUID Sguid => sguid;
    public IReadOnlyList<SaveableParentData> ParentDatas => parentsDatas;

    public SaveableObjectData() { }

    public SaveableObjectData(SaveableObject thing, FileSandbox files = null, ShareableReferenceProvider references = null)
    {
        this.thing = thing;
        sguid = thing.Sguid;
        wasActive = thing.sceneObject.ActiveSelf;
        instanceId = thing.InstanceId;
        parentInstanceId = thing.ParentInstanceId;
        foreach (var slot in thing.SaveableParents)
            parentsDatas.Add(new(slot, files, references));
    }

    /// <summary>To the one list or, if it has a file of its own, to the other.</summary>
    internal static void Add(
        SaveableObject thing,
        List<SaveableObjectData> inline,
        List<string> elsewhere,
        FileSandbox files,
        ShareableReferenceProvider references
    )
    {
        if (references is not null && references.TryBuildExternalReference(thing, files, out var reference))
            elsewhere.Add(reference);
        else
            inline.Add(new(thing, files, references));
    }

    /// <summary>Null when its template is gone.</summary>
    /// <param name="parent">Null for the top of the scene.</param>
    internal SceneObject Rebuild(Restoring restoring, Transform parent)
    {
        if (!restoring.templates.TryGetValue(sguid, out var template))
        {
            Debug.LogError($"Could not get prefab! {sguid}");
            return null;
        }
        var copy = template.CopyApart();
        copy.SetActive(false);
        if (wasActive)
            restoring.asleep.Add(copy);
        if (parent is not null)
            copy.transform.SetParent(parent, keepPlace: false);
        else
            restoring.scene.Add(copy);

        var made = copy.Get<SaveableObject>();
        made.InstanceId = instanceId;
        made.ParentInstanceId = parentInstanceId;
        foreach (var data in parentsDatas)
        {
            var slot = SaveableParent.Find(made.SaveableParents, data.LocalId);
            if (slot is null)
                Debug.LogError($"{copy} Could not get parent! {data.LocalId}", template);
            data.Rebuild(restoring, slot);
        }
        SavedBehaviours.Read(savers, made.FindSaveableBehaviour, copy, restoring.input);
        return copy;
    }

    public void OnAfterSerialize(USerializer serializer, SerializerOutput output) =>
        SavedBehaviours.Write(thing.SaveableBehaviours, serializer, output);

    public void OnAfterDeserialize(USerializer serializer, SerializerInput input) => savers = input.StreamPosition;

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
