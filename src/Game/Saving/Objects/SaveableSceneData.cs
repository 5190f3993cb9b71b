namespace Game;

/// <summary>
/// Everything in a room that is saved, as a tree: slots, the objects in them, their slots, and so on. The record of each object, and of
/// the room, ends with what its savers wrote. A restore reads it twice: for the tree, and after <see cref="Rebuild"/> for the savers.
/// </summary>
[Serializable]
public sealed class SaveableSceneData : IProvideMetaData, ICustomSerializationReceiver
{
    /// <summary>The room's own slots.</summary>
    public List<SaveableParentData> SaveableParentDatas = [];

    /// <summary>The objects that are in no slot.</summary>
    public List<SaveableObjectData> SaveableObjectDatas = [];

    /// <summary>Objects in no slot that have files of their own.</summary>
    public List<string> ExternalReferences = [];

    /// <summary>Of the scene that this is built from or restored into; null in the first pass of a restore.</summary>
    IReadOnlyList<SceneObject> roots;
    string sceneName;

    public SaveableSceneData() { }

    public SaveableSceneData(Scene scene, FileSandbox files = null, IReferenceProvider references = null)
        : this(scene.Roots, files, references) { }

    /// <param name="roots">They need not be in a scene: a room's initial save is made of objects that never became active.</param>
    public SaveableSceneData(IReadOnlyList<SceneObject> roots, FileSandbox files = null, IReferenceProvider references = null)
    {
        this.roots = roots;
        foreach (var slot in FreeSlots(roots))
            SaveableParentDatas.Add(new(slot, files, references));
        foreach (var thing in AllObjects(roots))
            if (!thing.IsOwned(out _) && !thing.sceneObject.dontSave)
                SaveableObjectData.Store(thing, SaveableObjectDatas, ExternalReferences, files, references);
    }

    static IEnumerable<SaveableObject> AllObjects(IReadOnlyList<SceneObject> roots) =>
        roots.SelectMany(static root => root.AllBelow<SaveableObject>(inactive: true));

    /// <summary>The components that belong to the room itself, not to a saved object in it.</summary>
    static List<T> Free<T>(IReadOnlyList<SceneObject> roots)
        where T : SaveableIdentifier
    {
        var all = new List<T>();
        for (int i = 0; i < roots.Count; i++)
            Collect(roots[i]);
        return all;

        void Collect(SceneObject thing)
        {
            if (thing.IsLeaving || thing.Has<SaveableObject>())
                return;
            if (!thing.dontSave)
                all.AddRange(thing.All<T>());
            foreach (var child in thing.transform.Children)
                Collect(child.sceneObject);
        }
    }

    static List<SaveableParent> FreeSlots(IReadOnlyList<SceneObject> roots) =>
        Free<SaveableParent>(roots).FindAll(static slot => !slot.dontSave);

    /// <summary>Throws when two share an identifier: their saves could not be told apart.</summary>
    static Dictionary<SGUID, T> ByLocalId<T>(List<T> parts)
        where T : SaveableIdentifier
    {
        var all = new Dictionary<SGUID, T>();
        foreach (var part in parts)
        {
            if (all.TryGetValue(part.LocalId, out var first))
            {
                var mistake = $"{first.name} and {part.name} Shouln't have the same SGUID!!!";
                Debug.LogError(mistake, first);
                Debug.LogError(mistake, part);
            }
            all.Add(part.LocalId, part);
        }
        return all;
    }

    /// <summary>The room's own savers, by their identifiers.</summary>
    public static Dictionary<SGUID, SaveableBehaviour> GetSceneSaveableBehaviour(Scene scene) =>
        ByLocalId(Free<SaveableBehaviour>(scene.Roots));

    /// <summary>Empties the room's own slots for a rebuild, and returns them by their identifiers.</summary>
    public static Dictionary<SGUID, SaveableParent> GetSceneSaveableParentsMap(Scene scene)
    {
        var slots = FreeSlots(scene.Roots);
        using var children = new NativeObjectList<SaveableObject>(Allocator.Temp, 16);
        foreach (var slot in slots)
            slot.GetChildren(children);
        foreach (var child in children)
            child.sceneObject.Destroy();

        foreach (var thing in AllObjects(scene.Roots).ToArray())
            if (thing.transform.parent != null && !thing.IsOwned(out _))
            {
                Debug.LogError($"{thing} Should have {nameof(SaveableParent)} on parent.", thing);
                thing.sceneObject.Destroy();
            }
        return ByLocalId(slots);
    }

    /// <summary>Makes all saved objects from their templates, inactive, in place of whatever the room's slots hold.</summary>
    public void Rebuild(
        Dictionary<SGUID, SceneObject> templates,
        Scene scene,
        NativeObjectList<SceneObject> toActivate,
        IReferenceProvider references
    )
    {
        (roots, sceneName) = (scene.Roots, scene.name);
        SaveableParent[] slots = [.. GetSceneSaveableParentsMap(scene).Values];
        foreach (var data in SaveableParentDatas)
        {
            var slot = SaveableParent.Find(slots, data.LocalId);
            if (slot is null)
                Debug.LogError($"Could not get parent! sguid: {data.LocalId} instanceID: {data.InstanceId} in {scene.name}");
            data.Rebuild(templates, slot, scene, toActivate, references);
        }
        foreach (var data in SaveableObjectDatas)
            data.Rebuild(templates, null, scene, toActivate, references);
        foreach (var reference in ExternalReferences)
            if (references is not null && references.ShouldLoadReference(reference))
                references.RebuildExternalObject(reference, templates, null, scene, toActivate);
    }

    public void OnAfterSerialize(USerializer serializer, SerializerOutput output, object context) =>
        SavedBehaviours.Write(Free<SaveableBehaviour>(roots), sceneName, serializer, output);

    public void OnAfterDeserialize(USerializer serializer, SerializerInput input, object context)
    {
        if (roots is null)
            SavedBehaviours.Skip(input);
        else
            SavedBehaviours.Read(ByLocalId(Free<SaveableBehaviour>(roots)), sceneName, serializer, input);
    }

    public void GetUsedInstanceIds(List<SGUID> ids)
    {
        SaveableObjectDatas.ForEach(thing => thing.GetUsedInstanceIds(ids));
        SaveableParentDatas.ForEach(slot => slot.GetUsedInstanceIds(ids));
    }

    public void GetUsedGuids(SGUIDMap templates)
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
