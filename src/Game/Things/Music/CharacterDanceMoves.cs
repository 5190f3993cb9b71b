namespace Game;

/// <summary>A dance floor: whoever stands on it makes a step each time that it is told to.</summary>
public sealed class CharacterDanceMoves : Component
{
    [Needed]
    public Socket characterSocket;

    [Needed]
    public DanceMove[] danceMovesArray;

    /// <summary>So far to both sides of its middle they sway.</summary>
    public float maxDistanceToDanceOnX = 1.024f;

    /// <summary>The least seconds between two steps.</summary>
    public float moveCoolDown = 0.5f;

    /// <summary>All make the same step, and the same face.</summary>
    public bool animateInSynchrony;

    /// <summary>Their feet stay within its height.</summary>
    [Needed]
    public BoxCollider limiterCollider;

    [NotStored]
    public bool dancingIsOn;

    [NotStored]
    public float lastMoveTime;

    /// <summary>Who dances, in the order in which they came.</summary>
    [NotStored]
    public List<CharacterController> characters = [];

    RoomManager _roomManager;

    protected override void Created()
    {
        _roomManager = ManagerRunner.Find<RoomManager>();
        if (_roomManager != null)
            _roomManager.OnRoomBeforeSave += BeforeSave;
    }

    protected override void Started()
    {
        if (characterSocket == null)
            return;
        characterSocket.onReceivedHandlerBase += Received;
        characterSocket.onRemovedHandlerBase += Removed;
    }

    protected override void Destroyed()
    {
        if (_roomManager != null)
            _roomManager.OnRoomBeforeSave -= BeforeSave;
        if (characterSocket == null)
            return;
        characterSocket.onReceivedHandlerBase -= Received;
        characterSocket.onRemovedHandlerBase -= Removed;
    }

    /// <summary>A saved room never has anybody in the middle of a dance.</summary>
    void BeforeSave(Room room)
    {
        if (characterSocket.Count > 0)
            characterSocket.TryToRemoveAll(drop: true, supressErrors: false);
    }

    // ---- coming and going ----

    void Received(SocketBase floor, SocketHandlerBase arrived)
    {
        if (arrived.sceneObject.Below<CharacterController>() is not { } dancer)
            return;
        Add(dancer);
        dancer.Get<Draggable>().onPointerUp += LetGo;
    }

    void Removed(SocketBase floor, SocketHandlerBase left)
    {
        if (left.Get<CharacterController>() is not { } dancer)
            return;
        Stop(dancer);
        characters.Remove(dancer);
        dancer.Get<Draggable>().onPointerUp -= LetGo;
    }

    void Add(CharacterController dancer)
    {
        if (!characters.Contains(dancer))
            characters.Add(dancer);
        if (dancingIsOn)
            SetupCharacterForDance(dancer);
        Place(dancer);
        dancer.Get<Draggable>().onPointerDown -= Touched;
        dancer.Get<Draggable>().onPointerDown += Touched;
    }

    /// <summary>Who is touched stands still until the finger is gone.</summary>
    void Touched(DownInputData touch)
    {
        if (((Component)touch.target).Get<CharacterController>() is not { } dancer)
            return;
        Stop(dancer);
        characters.Remove(dancer);
    }

    void LetGo(UpInputData release)
    {
        if (((Component)release.target).sceneObject.Below<CharacterController>() is { IsInSocket: true } dancer)
            Add(dancer);
    }

    public void SetupCharacterForDance(CharacterController dancer) => dancer.FreezeLimbs();

    void Stop(CharacterController dancer)
    {
        dancer.UnfreezeLimbs();
        dancer.SetHandsToDefault();
        dancer.Get<Draggable>().onPointerDown -= Touched;
        dancer.transform.StopTweens();
        dancer.transform.localRotation = 0; // a step may have been cut short
    }

    void Place(CharacterController dancer)
    {
        var (draggable, ground) = (dancer.Get<Draggable>(), limiterCollider.Bounds);
        float lowest = draggable.GetLowestPoint;
        dancer.transform.Place += new Vector2(0, Math.Clamp(lowest, ground.Bottom, ground.Top) - lowest);
        draggable.sortingGroup.order = SortingGroupExtensions.GetOrderByY(draggable.GetLowestPoint);
    }

    // ---- dancing ----

    public void StartDancing()
    {
        const int Shortest = 10,
            Longest = 20;

        dancingIsOn = true;
        CancelCalls(nameof(SetRandomHappyReaction));
        CallEvery(nameof(SetRandomHappyReaction), World.Random.Next(Shortest, Longest), World.Random.Next(Shortest, Longest));
        foreach (var dancer in characters)
            SetupCharacterForDance(dancer);
    }

    public void StopDancing()
    {
        dancingIsOn = false;
        CancelCalls(nameof(SetRandomHappyReaction));
        foreach (var dancer in characters)
            Stop(dancer);
    }

    /// <summary>The next step of everybody; nothing happens so soon after the last one.</summary>
    public void PlayMoveByIndex(int moveIndex)
    {
        if (Time.Now < lastMoveTime + moveCoolDown)
            return;
        lastMoveTime = Time.Now;
        for (int i = 0; i < characters.Count; i++)
        {
            var (dancer, hands) = (characters[i], characters[i].socketData);
            danceMovesArray[(moveIndex + (animateInSynchrony ? 0 : i)) % danceMovesArray.Length]
                .PlayDanceMove(hands.handRight.transform.parent, hands.handLeft.transform.parent, dancer, maxDistanceToDanceOnX);
        }
    }

    public void SetRandomHappyReaction()
    {
        const int Faces = 3;

        int first = World.Random.Next(Faces);
        for (int i = 0; i < characters.Count; i++)
            characters[i]
                .sceneObject.Below<CharacterFace>()
                ?.ChangeEmotion(
                    ((first + (animateInSynchrony ? 0 : i)) % Faces) switch
                    {
                        0 => CharacterEmotionType.Laugh,
                        1 => CharacterEmotionType.Smile,
                        _ => CharacterEmotionType.Normal,
                    },
                    silent: false
                );
    }
}
