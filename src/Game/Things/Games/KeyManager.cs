namespace Game;

/// <summary>
/// A hunt for five keys in several rooms. One of them is looked for at any time: it appears when the player comes into its room, and whoever
/// touches it has the next one chosen. Lives outside the rooms, and forgets everything when the game ends.
/// </summary>
public sealed class KeyManager : Component
{
    public sealed class KeyWatcher
    {
        /// <summary>The key's own object, switched off at first.</summary>
        public GuidReference keyReference;

        /// <summary>The saved half of its room.</summary>
        public RuntimeSceneReference sceneReference;

        /// <summary>It was found.</summary>
        [NotStored]
        public bool hasBeenTapped;

        /// <summary>It was chosen some time.</summary>
        [NotStored]
        public bool hasBeenGenerated;
    }

    [NotStored]
    public List<KeyWatcher> keyList = [];
    public KeyWatcher key1,
        key2,
        key3,
        key4,
        key5;

    RoomManager roomManager;

    KeyWatcher Current => keyList.Find(static key => key.hasBeenGenerated && !key.hasBeenTapped);

    protected override void Created()
    {
        roomManager = ManagerRunner.Find<RoomManager>();
        if (roomManager != null)
            roomManager.OnRoomLoaded += RoomLoaded;
    }

    protected override void Started()
    {
        keyList = [key1, key2, key3, key4, key5];
        if (!keyList.Exists(static key => key.hasBeenGenerated))
            ChooseNext();
    }

    protected override void Destroyed()
    {
        if (roomManager != null)
            roomManager.OnRoomLoaded -= RoomLoaded;
        if (Current is { } key && IsHere(key) && Find(key) is { } thing)
            thing.Get<Draggable>().onPointerDown -= Found;
    }

    void ChooseNext()
    {
        var left = keyList.FindAll(static key => !key.hasBeenGenerated && !key.hasBeenTapped);
        if (left.Count > 0)
            left[World.Random.Next(left.Count)].hasBeenGenerated = true;
    }

    bool IsHere(KeyWatcher key) => roomManager.CurrentRoom.OrNull() is { } room && key.sceneReference == room.CurrentSaveHierarchy;

    /// <summary>A key that was never switched on is registered nowhere yet.</summary>
    SceneObject Find(KeyWatcher key) =>
        key.keyReference.gameObject.OrNull()
        ?? roomManager
            .CurrentRoom.SaveScene.All<GuidComponent>(inactive: true)
            .FirstOrDefault(one => one.sguid == key.keyReference.sguid)
            ?.sceneObject;

    void RoomLoaded(Room room)
    {
        while (Current is { } key && IsHere(key))
        {
            if (Find(key) is { } thing && thing.Above<Socket>() is null)
            {
                thing.SetActive(true);
                thing.Get<Draggable>().onPointerDown += Found;
                return;
            }
            // It was found before the game was started anew, and is in a lock or in another room.
            key.hasBeenTapped = true;
            ChooseNext();
        }
    }

    void Found(DownInputData touch)
    {
        var thing = ((Component)touch.target).sceneObject;
        thing.Get<Draggable>().onPointerDown -= Found;
        if (keyList.Find(key => Find(key) == thing) is { } found)
            found.hasBeenTapped = true;
        ChooseNext();
    }
}
