using System.Globalization;

namespace Game;

/// <summary>
/// Keeps whoever exists only once in a file of their own. Rooms hold a reference to it, the file's path and the time of its writing:
/// once they were saved elsewhere, the references of all other rooms are stale.
/// </summary>
/// <param name="currentRoom">Where those are who are saved now.</param>
public sealed class ShareableReferenceProvider(Func<RoomIdentifier> currentRoom, RuntimeShareables shareables)
{
    /// <summary>False for ordinary things, and for those whom somebody has with them: they are in that one's file.</summary>
    public bool TryBuildExternalReference(SaveableObject thing, FileSandbox files, out string reference)
    {
        reference = null;
        if (thing.Get<Shareable>() is not { } shareable || thing.IsChildOfShareable())
            return false;

        Shareable[] carried = [.. thing.sceneObject.AllBelow<Shareable>(inactive: true).Where(one => !ReferenceEquals(one, shareable))];
        foreach (var one in carried)
        {
            shareables.Delete(one.shareableTag);
            if (!shareables.GetExistingShareablePath(one.shareableTag, out var old))
                continue;
            files.DeleteFile(old);
            files.DeleteFile(MetaData.PathOf(old));
        }

        var known = shareables.ForceGetShareableInformations(shareable.shareableTag);
        known.CurrentRoomIdentifier = currentRoom();
        known.ShareableCategory = thing.Get<IShareableCategoryProvider>()?.GetShareableCategory() ?? -1;
        known.ChildTags = [.. from one in carried select one.shareableTag.name];

        var path = shareables.GetShareablePath(shareable.shareableTag);
        var data = new SaveableObjectData(thing, files);
        long time = DateTime.UtcNow.ToBinary();
        files.Write(path, data);
        files.Write(MetaData.PathOf(path), new MetaData(data, time));
        reference = $"{path}|{time.ToString(CultureInfo.InvariantCulture)}";
        return true;
    }

    /// <summary>
    /// A save may come from another machine, or from somebody who means harm: only the name of the file counts, and it is looked for among
    /// its like. Null when it isn't there.
    /// </summary>
    public (string path, long writeTime) ParseRef(string reference)
    {
        var parts = reference.Split('|');
        shareables.GetExistingShareablePath(
            Path.GetFileNameWithoutExtension(parts[0][(parts[0].LastIndexOfAny(['/', '\\']) + 1)..]),
            out var path
        );
        long.TryParse(parts.ElementAtOrDefault(1), CultureInfo.InvariantCulture, out long time);
        return (path, time);
    }

    /// <summary>They are still where this reference was written: whoever is saved elsewhere gets another time.</summary>
    public bool ShouldLoadReference(string reference)
    {
        var (path, time) = ParseRef(reference);
        return path is not null && MetaData.Of(path)?.WriteTime == time;
    }

    public void GetUsedGuidsForExternalObject(string reference, HashSet<SGUID> templates)
    {
        if (ParseRef(reference).path is { } path && MetaData.Of(path) is { } meta)
            templates.UnionWith(meta.SGuids);
    }

    /// <summary>Null when their file can't be read.</summary>
    internal SceneObject RebuildExternalObject(string reference, Restoring restoring, Transform parent) =>
        ParseRef(reference).path is { } path && SavedRecord.Read<SaveableObjectData>(path, out var again) is { } data
            ? restoring.From(again, () => data.Rebuild(restoring, parent))
            : null;
}
