namespace Game;

/// <summary>What a save holds, as far as its index tells.</summary>
public interface IProvideMetaData
{
    void GetUsedInstanceIds(List<SGUID> ids);

    /// <summary>The templates that it needs.</summary>
    void GetUsedGuids(HashSet<SGUID> templates);

    /// <summary>Those who have files of their own.</summary>
    void GetUsedReferences(List<string> references);
}

/// <summary>Lies beside every file of things and tells what is in it, so that nobody has to read them all to find out where something is.</summary>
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
    readonly long _writeTime;

    public MetaData() { }

    /// <param name="writeTime">Only of somebody who exists only once: references to older files of theirs don't count any more.</param>
    public MetaData(IProvideMetaData things, long writeTime = 0)
    {
        _writeTime = writeTime;
        things.GetUsedInstanceIds(_instanceIds);
        var templates = new HashSet<SGUID>();
        things.GetUsedGuids(templates);
        _sguids.AddRange(templates);
        things.GetUsedReferences(_externalReferences);
    }

    public IReadOnlyList<SGUID> InstanceIds => _instanceIds;
    public IReadOnlyList<SGUID> SGuids => _sguids;
    public IReadOnlyList<string> ExternalReferences => _externalReferences;
    public long WriteTime => _writeTime;

    /// <summary>Those of the things in the file, and of those who have files of their own.</summary>
    public void AddTemplates(ShareableReferenceProvider references, HashSet<SGUID> templates)
    {
        templates.UnionWith(_sguids);
        foreach (var reference in _externalReferences)
            references.GetUsedGuidsForExternalObject(reference, templates);
    }

    /// <summary>Of the file with this path; null when there is none that can be read.</summary>
    public static MetaData Of(string path) => SavedRecord.Read<MetaData>(PathOf(path));

    public static string PathOf(string path) => Path.ChangeExtension(path, MetaExtension);
}
