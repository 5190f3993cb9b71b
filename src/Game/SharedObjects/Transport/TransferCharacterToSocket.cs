/*
 * Seats a randomly chosen character of one category in the socket, taking it from the current room
 * or loading it there. GetRandomCharacterAndAddItToSocket leads: it refills the tag set, looks in
 * the room before it loads, frees the character from its old socket and ends in AddToSocket, which
 * can also be called alone with a character at hand. Started has to run first, because the room
 * searches go through the manager that it finds.
 */
namespace Game;

/// <summary>Fetches any baby of the town into a socket: the stork.</summary>
public sealed class TransferCharacterToSocket : Component
{
    const int BabyCategory = 6;

    [Needed]
    public Socket socket;

    /// <summary>Those who can be fetched, anew for each request.</summary>
    readonly HashSet<string> characterTagList = [];

    MenuCharacter menuCharacter;
    RoomManager roomManager;

    protected override void Started()
    {
        // AddToSocket sets the final pose itself right after the socket has received, so no snap
        // should still be moving the character then.
        socket.receiveData.snapDuration = 0;
        menuCharacter = ManagerRunner.Find<MenuManager>()?.menuCharacter;
        roomManager = ManagerRunner.Find<RoomManager>();
    }

    /// <returns>Whether somebody came.</returns>
    public bool GetRandomCharacterAndAddItToSocket()
    {
        FilterAndFillCharacterSelectList();
        if (characterTagList.Count == 0)
            return false;
        // Next(n) gives 0 to n - 1, so three tags give index 0, 1 or 2. The empty set has returned
        // above, as ElementAt would throw on it.
        var tag = characterTagList.ElementAt(Random.Shared.Next(characterTagList.Count));
        if (menuCharacter != null)
            menuCharacter.HideInstant(force: true); // who is shown in the drawer would be there twice

        var found = FindInRoom(tag);
        if (found == null)
        {
            var loading = roomManager.RoomSaver.LoadShareableToRoom(tag, loadSync: true);
            // Reading Result of an unfinished task would block the game's thread, so this stops
            // loudly instead.
            if (!loading.IsCompleted)
                throw new InvalidOperationException("Task is not done and load sync is true!");
            found = loading.Result;
        }
        if (found == null || found.Get<CharacterController>() is not { } character || socket.Count > 0)
            return false;
        // Somebody found in the room may still sit elsewhere, and has to leave that socket before
        // this one receives them.
        if (character.Get<DraggableSocketHandler>() is { InSocket: true } seated)
            seated.CurrentSocket.TryToRemove(seated, drop: true);
        return AddToSocket(character);
    }

    public void FilterAndFillCharacterSelectList()
    {
        characterTagList.Clear();
        using var tags = new UnmanagedObjectMap<string>(64, Allocator.Temp);
        ManagerRunner.Find<SaveManager>().RuntimeShareables.GetTagsForCategory(BabyCategory, tags);
        foreach (var tag in tags)
            characterTagList.Add(tag);
    }

    SceneObject FindInRoom(string tag)
    {
        // Inactive characters count too; if they were passed over, somebody switched off would be
        // loaded a second time.
        foreach (var one in roomManager.CurrentRoom.SaveScene.All<CharacterController>(inactive: true))
            if (one.Get<Shareable>() is { } shareable && shareable.shareableTag.name == tag)
                return one.sceneObject;
        return null;
    }

    /// <summary>The tags of everybody in the room.</summary>
    public HashSet<string> GetSceneCharacterTags() =>
        [
            .. roomManager
                .CurrentRoom.SaveScene.All<CharacterController>(inactive: true)
                .Select(static one => one.Get<Shareable>())
                .Where(static one => one != null)
                .Select(static one => one.shareableTag.name),
        ];

    /// <summary>One bit for each combination.</summary>
    public int GetFlagFromAgeAndGender(CharacterAge age, CharacterGender gender) => ((int)gender + 1) << 2 * (int)age;

    public bool AddToSocket(CharacterController character)
    {
        // Comes before the socket receives, so that a character that isn't running is already
        // detached and active by then.
        SetCharacterState(character);
        bool isReceived = socket.TryToReceive(character.sceneObject, CreateZoneEventData(), CreateDraggableEventData(character));
        // The head lies on the socket, however tall they are.
        character.transform.localPosition = new(
            character.GetLocalXPosition(),
            -character.transform.ToLocal(character.Head.transform.Place).Y,
            0
        );
        character.transform.localRotation = 0;
        var body = character.Get<Draggable>().draggableRigidbody2D;
        (body.type, body.simulated) = (BodyType.Kinematic, true);
        // A kinematic body ignores forces but still follows its velocity, so what is left from a
        // fall or throw would carry it off the socket.
        body.Stop();
        return isReceived;
    }

    static void SetCharacterState(CharacterController character)
    {
        if (character.IsRunning)
            return;
        character.SetNullParent();
        character.sceneObject.SetActive(true);
    }

    ZoneEventData CreateZoneEventData() => ZoneEventData.CreateZoneEventData(socket.zone);

    static DraggableEventData CreateDraggableEventData(CharacterController character) =>
        DraggableEventData.CreateDraggableEventData(character.Get<Draggable>());
}
