namespace Game;

/// <summary>The base of what fetches people into a socket.</summary>
public abstract class CharacterTransfer : Component
{
    const int BabyCategory = 6;

    [Needed]
    public Socket socket;

    protected RoomManager roomManager;
    MenuCharacter menuCharacter;

    protected override void Started()
    {
        socket.receiveData.snapDuration = 0;
        menuCharacter = ManagerRunner.Find<MenuManager>()?.menuCharacter;
        roomManager = ManagerRunner.Find<RoomManager>();
    }

    /// <summary>Who is shown in the drawer would be there twice.</summary>
    protected void HideDrawer()
    {
        if (menuCharacter != null)
            menuCharacter.HideInstant(force: true);
    }

    /// <summary>All babies of the town.</summary>
    protected static string[] GetBabyTags()
    {
        using var tags = new UnmanagedObjectMap<string>(64, Allocator.Temp);
        ManagerRunner.Find<SaveManager>().RuntimeShareables.GetTagsForCategory(BabyCategory, tags);
        return [.. tags];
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

    protected SceneObject Load(string tag)
    {
        var loading = roomManager.RoomSaver.LoadShareableToRoom(tag, loadSync: true);
        return loading.IsCompleted ? loading.Result : throw new InvalidOperationException("Task is not done and load sync is true!");
    }

    /// <summary>One bit for each combination.</summary>
    public int GetFlagFromAgeAndGender(CharacterAge age, CharacterGender gender) => ((int)gender + 1) << 2 * (int)age;

    /// <summary>Takes them out of where they sit.</summary>
    protected bool Fetch(CharacterController character)
    {
        if (character.Get<DraggableSocketHandler>() is { InSocket: true } seated)
            seated.CurrentSocket.TryToRemove(seated, drop: true);
        return AddToSocket(character);
    }

    public bool AddToSocket(CharacterController character)
    {
        SetCharacterState(character);
        bool isReceived = socket.TryToReceive(character.sceneObject, CreateZoneEventData(), CreateDraggableEventData(character));
        // The head lies on the socket, however tall they are.
        character.transform.localPosition = new(
            character.GetLocalXPosition(),
            -character.transform.ToLocal(character.Head.transform.Place).Y,
            0
        );
        character.transform.localRotation = 0;
        var draggable = character.Get<Draggable>();
        draggable.HoldStill();
        draggable.draggableRigidbody2D.simulated = true;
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
