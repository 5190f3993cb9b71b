/*
 * Copies the main menu's characters once and changes the clothes on those copies. The constructor
 * subscribes to OnRoomLoaded; a main menu load then fills clonedCharacters, hides each copy and
 * raises OnCharactersCloned. From there the listener decides who is shown and passes in pieces
 * through the Equip methods. Pieces taken off are only moved under wearableHolder, so whoever
 * handed them in still has to destroy them.
 */
namespace Game;

/// <summary>Keeps copies of the people in the main menu's room for the wardrobe viewer, and dresses them. Nobody in any room is touched.</summary>
public sealed class CharactersTestModule : TestModuleBase
{
    /// <summary>
    /// Hands over clonedCharacters itself, not a snapshot, so a listener that keeps the list shares
    /// it with this module.
    /// </summary>
    public event Action<List<CharacterController>> OnCharactersCloned;

    public readonly List<CharacterController> clonedCharacters = [];

    /// <summary>Where clothes go that are taken off.</summary>
    public SceneObject wearableHolder;
    RoomManager roomManager;

    public CharactersTestModule(ManagerRunner runner) => HandleStart(runner);

    /// <summary>
    /// Runs from the constructor, so a new module listens at once. Another call would subscribe a
    /// second time.
    /// </summary>
    public override void HandleStart(ManagerRunner runner)
    {
        roomManager = runner.GetManager<RoomManager>();
        roomManager.OnRoomLoaded += RoomManager_OnRoomLoaded;
    }

    void RoomManager_OnRoomLoaded(Room room)
    {
        // Copies are made once and kept across rooms. If a main menu held no characters the list
        // is still empty, so the next main menu load tries again.
        if (clonedCharacters.Count > 0 || room.RoomType != Room.RoomTypes.MainMenu)
            return;
        CloneCharacters(room.SaveScene.FindComponents<CharacterController>());
        OnCharactersCloned.Raise(clonedCharacters);
    }

    void CloneCharacters(List<CharacterController> characters)
    {
        foreach (var character in characters)
        {
            // Without clothes: those would only be put on when the copy wakes.
            var (copy, clone) = character.sceneObject.CopyApart(
                character,
                skip: static part => part.Has<SocketHandlerBase>() && IsWorn(part)
            );
            // The copy is stripped and made inactive before Scenes.Active.Add, so it enters the
            // scene hidden and without these components. The first three may be missing, but Body
            // and Draggable are used unchecked: a character needs both.
            copy.dontSave = true;
            copy.SetActive(false);
            copy.Get<Shareable>()?.Destroy();
            copy.Get<CharacterClone>()?.Destroy();
            copy.Get<AppStatusController>()?.Destroy();
            copy.Get<Body>().simulated = false;
            copy.Get<Draggable>().enabled = false;
            Scenes.Active.Add(copy);
            clonedCharacters.Add(clone);
            ClearAndHideCharacter(clone);
        }
    }

    /// <summary>
    /// Looks at the direct parent only; a part without a parent counts as not worn.
    /// </summary>
    static bool IsWorn(SceneObject part) => part.transform.parent.OrNull()?.Get<Socket>() is not null;

    public void ShowCharacter(CharacterController character) => character.sceneObject.SetActive(true);

    /// <summary>Gloves stay on.</summary>
    public void ClearAndHideCharacter(CharacterController character)
    {
        var sockets = character.socketData;
        TakeOff(sockets.outfit);
        TakeOff(sockets.hat);
        TakeOff(sockets.face);
        TakeOff(sockets.neck);
        TakeOff(sockets.shoeRight);
        character.sceneObject.SetActive(false);
    }

    /// <summary>Sits down, or stands up.</summary>
    public void ChangeCharacterState(CharacterController character)
    {
        // Every state other than Standing leads back to Standing.
        if (character.state == CharacterState.Standing)
        {
            character.ChangeBodyState(CharacterState.Sitting);
            character.SetSittingState();
            return;
        }
        character.ChangeBodyState(CharacterState.Standing);
        character.SetToStandingState();
    }

    // ---- dressing ----

    /// <summary>Over what is worn already.</summary>
    public void EquipOutfitOnCharacter(SceneObject piece, CharacterController character)
    {
        // Null leaves the character as it is. Nothing is taken off first because outfit pieces
        // share one socket in layers, such as a shirt under a jacket.
        if (piece == null)
            return;
        piece.SetActive(true);
        character.socketData.outfit.TryToReceive(piece);
    }

    public void EquipHatOnCharacter(SceneObject piece, CharacterController character) => Change(character.socketData.hat, piece);

    public void EquipGlassesOnCharacter(SceneObject piece, CharacterController character) => Change(character.socketData.face, piece);

    public void EquipNecklaceOnCharacter(SceneObject piece, CharacterController character) => Change(character.socketData.neck, piece);

    public void EquipShoesOnCharacter(SceneObject piece, CharacterController character) => Change(character.socketData.shoeRight, piece);

    public void EquipGlovesOnCharacter(SceneObject piece, CharacterController character) => Change(character.socketData.gloveRight, piece);

    /// <summary>
    /// For sockets that hold one kind of accessory: the old piece goes first, so null just empties
    /// the socket.
    /// </summary>
    void Change(Socket socket, SceneObject piece)
    {
        TakeOff(socket);
        if (piece == null)
            return;
        piece.SetActive(true);
        socket.TryToReceive(piece);
        // Set after TryToReceive, to overwrite whatever turn or scale the piece had by then.
        piece.transform.Rotation = 0;
        piece.transform.localScale = Vector3.One;
    }

    void TakeOff(Socket socket)
    {
        socket.DeactivateAllElements();
        // Backwards, because a discarded piece leaves the socket: with three pieces, removing
        // number 2 does not shift 1 and 0. A piece that refuses to be discarded keeps its parent.
        for (int i = socket.Count - 1; i >= 0; i--)
        {
            var piece = socket.ElementAt(i);
            if (piece.DiscardFromCurrentSocket(true))
                piece.transform.SetParent(wearableHolder.OrNull()?.transform);
        }
    }
}
