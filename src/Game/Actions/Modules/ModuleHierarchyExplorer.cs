namespace Game;

/// <summary>One rule for walking the hierarchy from a transform to another; several make a path.</summary>
public sealed class ModuleHierarchyExplorer : Module
{
    public enum Find
    {
        Parent,
        NthParent,
        ParentByName,
        ChildByName,
        ChildByIndex,
        SiblingByName,
        SiblingByIndex,
    }

    public Find find;
    public int nth,
        byIndex;

    /// <summary>Part of the name will do, whatever its capitals, unless <see cref="strictCompare"/>; then also a path, "Shelf/Radio".</summary>
    public string byName = "";
    public bool strictCompare;

    /// <summary>Looks below the children too.</summary>
    public bool recursive;

    /// <summary>Null when there is no such thing.</summary>
    public Transform GetTransform(Transform from) =>
        from == null
            ? null
            : find switch
            {
                Find.Parent => from.parent,
                Find.NthParent => from.GetNthParent(nth),
                Find.ParentByName => Above(from),
                Find.ChildByName => Named(from),
                Find.ChildByIndex => At(from),
                Find.SiblingByName => Named(from.parent),
                Find.SiblingByIndex => At(from.parent),
                _ => null,
            };

    /// <summary>Applies the rules in order; null when one finds nothing.</summary>
    public static Transform GetTransform(ModuleHierarchyExplorer[] modules, Transform from)
    {
        foreach (var module in modules)
        {
            if (from == null)
                return null;
            from = module.GetTransform(from);
        }
        return from;
    }

    Transform Above(Transform from)
    {
        var at = from.parent;
        while (at is not null && !Matches(at))
            at = at.parent;
        return at;
    }

    Transform At(Transform parent) => parent is not null && byIndex >= 0 && byIndex < parent.childCount ? parent.Child(byIndex) : null;

    Transform Named(Transform parent)
    {
        if (parent is null)
            return null;
        if (!recursive && strictCompare)
            return Follow(parent, byName);
        foreach (var child in parent.Children)
            if (Matches(child) && (!recursive || child.sceneObject.IsActive))
                return child;
            else if (recursive && Named(child) is { } below)
                return below;
        return null;
    }

    static Transform Follow(Transform from, string path)
    {
        foreach (var name in path.Split('/'))
        {
            from = from.Children.FirstOrDefault(child => child.sceneObject.name == name);
            if (from is null)
                return null;
        }
        return from;
    }

    bool Matches(Transform at) =>
        strictCompare ? at.sceneObject.name == byName : at.sceneObject.name.Contains(byName, StringComparison.OrdinalIgnoreCase);
}
