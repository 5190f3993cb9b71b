namespace Game;

/// <summary>
/// One restore at work. Every thing is made asleep, goes into its slot, and its savers read what they wrote; when all of them are there
/// they wake, parents first. So nothing begins with a pattern's values and then jumps.
/// </summary>
sealed class Restoring(Dictionary<SGUID, SceneObject> templates, Scene scene, ShareableReferenceProvider references)
{
    internal readonly Dictionary<SGUID, SceneObject> templates = templates;
    internal readonly Scene scene = scene;

    /// <summary>Those that were awake when they were saved.</summary>
    internal readonly List<SceneObject> asleep = [];

    /// <summary>The file that the things come from which are made now.</summary>
    internal SerializerInput input;

    internal T From<T>(Stream file, Func<T> rebuild)
    {
        using var _ = SerializationUtils.Open(file, out var its);
        var outer = input;
        input = its;
        var made = rebuild();
        input = outer;
        return made;
    }

    /// <summary>Those who have files of their own and are still here.</summary>
    internal List<SceneObject> Rebuild(List<string> elsewhere, Transform parent)
    {
        var made = new List<SceneObject>();
        foreach (var reference in elsewhere)
            if (
                references is not null
                && references.ShouldLoadReference(reference)
                && references.RebuildExternalObject(reference, this, parent) is { } thing
            )
                made.Add(thing);
        return made;
    }

    internal void Wake()
    {
        foreach (var thing in asleep)
            if (!thing.IsLeaving)
                thing.SetActive(true);
    }
}
