namespace Game;

/// <summary>A saved record from which a <see cref="MetaData"/> index can be filled.</summary>
public interface IProvideMetaData
{
    /// <summary>Appends the valid instance identifiers of all its objects.</summary>
    void GetUsedInstanceIds(List<SGUID> ids);

    /// <summary>Inserts the identifiers of the templates that it needs.</summary>
    void GetUsedGuids(SGUIDMap templates);

    /// <summary>Appends its references to objects that are kept in files of their own.</summary>
    void GetUsedReferences(List<string> references);
}
