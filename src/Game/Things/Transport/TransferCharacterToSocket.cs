/*
 * Each request rebuilds the set of baby tags, draws one at random and looks for that character in
 * the current room before loading it; the inherited Fetch comes last.
 */
namespace Game;

/// <summary>Fetches any baby of the town into a socket: the stork.</summary>
public sealed class TransferCharacterToSocket : CharacterTransfer
{
    /// <summary>Those who can be fetched, anew for each request.</summary>
    readonly HashSet<string> characterTagList = [];

    /// <returns>Whether somebody came.</returns>
    public bool GetRandomCharacterAndAddItToSocket()
    {
        FilterAndFillCharacterSelectList();
        // Next(0) returns 0, and ElementAt(0) throws on an empty set, so the empty case leaves
        // first.
        if (characterTagList.Count == 0)
            return false;
        var tag = characterTagList.ElementAt(World.Random.Next(characterTagList.Count));
        HideDrawer();
        var found = FindInRoom(tag);
        if (found == null)
            found = Load(tag);
        return found != null && found.Get<CharacterController>() is { } character && socket.Count == 0 && Fetch(character);
    }

    public void FilterAndFillCharacterSelectList()
    {
        characterTagList.Clear();
        characterTagList.UnionWith(GetBabyTags());
    }

    SceneObject FindInRoom(string tag)
    {
        // Inactive characters are searched too, so one hidden in the room is used instead of being
        // loaded again.
        foreach (var one in roomManager.CurrentRoom.SaveScene.All<CharacterController>(inactive: true))
            if (one.Get<Shareable>() is { } shareable && shareable.shareableTag.name == tag)
                return one.sceneObject;
        return null;
    }
}
