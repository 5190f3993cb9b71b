namespace Game;

/// <summary>The small index beside every file of objects: which instances, templates and references that file holds.</summary>
[Serializable]
public sealed class MetaData
{
    public const string MetaExtension = ".meta";

    [Stored]
    readonly List<SGUID> _instanceIds = [];

    [Stored]
    readonly List<SGUID> _sguids = [];

    [Stored]
    readonly List<string> _externalReferences = [];

    [Stored]
    long _writeTime;

    public MetaData() { }

    public MetaData(IProvideMetaData data, long writeTime = 0) => FillData(data, writeTime);

    public IReadOnlyList<SGUID> InstanceIds => _instanceIds;
    public IReadOnlyList<SGUID> SGuids => _sguids;
    public IReadOnlyList<string> ExternalReferences => _externalReferences;

    /// <summary>When a shareable's file was written: references with another time are stale. 0 for all other files.</summary>
    public long WriteTime => _writeTime;

    public void SetCapacity(int capacity) => _instanceIds.Capacity = _sguids.Capacity = _externalReferences.Capacity = capacity;

    public void Clear()
    {
        _instanceIds.Clear();
        _sguids.Clear();
        _externalReferences.Clear();
    }

    public void FillData(IProvideMetaData data, long writeTime)
    {
        Clear();
        _writeTime = writeTime;
        data.GetUsedInstanceIds(_instanceIds);
        using var templates = new SGUIDMap(256, Allocator.Temp);
        data.GetUsedGuids(templates);
        _sguids.AddRange(templates);
        data.GetUsedReferences(_externalReferences);
    }

    /// <summary>Inserts the templates of the file's own objects and, with a provider, of those that it refers to.</summary>
    public void AddTemplates(IReferenceProvider references, SGUIDMap templates)
    {
        foreach (var id in _sguids)
            templates.Insert(id);
        foreach (var reference in _externalReferences)
            references?.GetUsedGuidsForExternalObject(reference, templates);
    }

    /// <summary>The index of the file with this path; null when there is none that can be read.</summary>
    public static MetaData Of(string path) => SavedRecord.Read<MetaData>(PathOf(path));

    public static string PathOf(string path) => Path.ChangeExtension(path, MetaExtension);
}
