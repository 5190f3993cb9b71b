using System.Globalization;

namespace Game;

/// <summary>The room that shareables are recorded in when they are saved now.</summary>
public delegate RoomIdentifier GetRoomIdentifierDelegate();

/// <summary>
/// Keeps each shareable in a file of its own. A reference is that file's path and the time of its writing, so saving a shareable again
/// makes all older references stale.
/// </summary>
public sealed class ShareableReferenceProvider(GetRoomIdentifierDelegate currentRoom, RuntimeShareables shareables) : IReferenceProvider
{
    /// <summary>The tags of shareables whose template is gone, and whose contents have been put into the open room.</summary>
    readonly HashSet<string> obsolete = [];

    /// <summary>False for ordinary objects, and for shareables that another one carries: those are saved inside its file.</summary>
    public bool TryBuildExternalReference(SaveableObject thing, FileSandbox files, out string reference)
    {
        reference = null;
        if (thing.Get<Shareable>() is not { } shareable || thing.IsChildOfShareable())
            return false;

        ShareableTag[] carried =
        [
            .. from one in thing.sceneObject.AllBelow<Shareable>(inactive: true)
            where one != shareable && one.shareableTag != null
            select one.shareableTag,
        ];
        foreach (var tag in carried)
        {
            bool isFavourite = shareables.TryGetShareableInformations(tag, out var own) && own.IsFavorite;
            Delete(tag, files);
            if (isFavourite)
                shareables.SetFavorite(tag, true); // the player's choice, wherever they are carried
        }

        var known = shareables.ForceGetShareableInformations(shareable.shareableTag);
        known.CurrentRoomIdentifier = currentRoom();
        known.ShareableCategory = CategoryOf(thing.sceneObject);
        known.ChildTags = Array.ConvertAll(carried, static tag => tag.name);
        known.GameId = thing.Get<AppStatusController>()?.GameId ?? ShareableInformations.DefaultGameId;
        known.ScriptableProductIdentifier = thing.Get<WorldScriptableProductReference>()?.ProductIdentifier ?? "";

        // The clock is finer than a file's time stamp, which may be the same for two saves.
        long writeTime = DateTime.UtcNow.ToBinary();
        var path = shareables.GetShareablePath(shareable.shareableTag);
        var data = new SaveableObjectData(thing, files);
        files.Write(path, data);
        files.Write(MetaData.PathOf(path), new MetaData(data, writeTime));
        reference = string.Create(CultureInfo.InvariantCulture, $"{path}|{writeTime}");
        return true;
    }

    internal static int CategoryOf(SceneObject thing) =>
        thing.Get<IShareableCategoryProvider>()?.GetShareableCategory() ?? ShareableInformations.NoCategory;

    internal void Delete(string tag, FileSandbox files)
    {
        shareables.Delete(tag);
        if (!shareables.GetExistingShareablePath(tag, out var path))
            return;
        files.DeleteFile(path);
        files.DeleteFile(MetaData.PathOf(path));
    }

    /// <summary>The write time is 0 when the reference has none.</summary>
    public static (string path, long writeTime) ParseRef(string reference)
    {
        var parts = reference.Split('|');
        long.TryParse(parts.Length > 1 ? parts[^1] : "", CultureInfo.InvariantCulture, out long writeTime);
        return (string.Join('|', parts[..Math.Max(1, parts.Length - 1)]), writeTime);
    }

    /// <summary>Only the file's name counts, never its folder: a save may have been moved, or come from a stranger.</summary>
    static string TagIn(string reference)
    {
        var path = ParseRef(reference).path;
        return Path.GetFileNameWithoutExtension(path[(path.LastIndexOfAny(['/', '\\']) + 1)..]);
    }

    MetaData IndexOf(string reference) => shareables.GetExistingShareablePath(TagIn(reference), out var path) ? MetaData.Of(path) : null;

    /// <summary>Whether the reference is the latest one, and the shareable belongs in the current room.</summary>
    public bool ShouldLoadReference(string reference) =>
        IndexOf(reference)?.WriteTime == ParseRef(reference).writeTime
        && shareables.ShouldLoadShareableToRoomByTag(TagIn(reference), currentRoom());

    public void GetUsedGuidsForExternalObject(string reference, SGUIDMap templates) =>
        IndexOf(reference)?.AddTemplates(references: null, templates);

    public SceneObject RebuildExternalObject(
        string reference,
        Dictionary<SGUID, SceneObject> templates,
        Transform parent,
        Scene scene,
        NativeObjectList<SceneObject> toActivate
    )
    {
        var tag = TagIn(reference);
        if (
            obsolete.Contains(tag)
            || !shareables.GetExistingShareablePath(tag, out var path)
            || SavedRecord.Read<SaveableObjectData>(path, out var again) is not { } data
        )
            return null;

        // Only a room that is being restored can take in the contents of a shareable whose template is gone.
        if (!templates.ContainsKey(data.Sguid))
        {
            if (scene is not { isHeld: true })
                return null;
            obsolete.Add(tag);
        }
        var thing = data.Rebuild(templates, parent, scene, toActivate, references: null);
        SerializationUtils.Deserialize(again, ref data);
        return thing;
    }

    /// <summary>Deletes the shareables whose template is gone, in the save that takes in their contents.</summary>
    internal void DeleteObsolete(FileSandbox files)
    {
        foreach (var tag in obsolete)
            Delete(tag, files);
        files.Ended += isSafe =>
        {
            if (isSafe)
                ForgetObsolete(); // somebody new may have the same tag by the next save
        };
    }

    internal void ForgetObsolete() => obsolete.Clear();
}
