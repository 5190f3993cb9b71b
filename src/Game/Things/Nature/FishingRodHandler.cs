using System.Collections;

namespace Game;

/// <summary>
/// Lets people fish with any rod in the room: held at a fishing place, with bait on it, it lowers its line, and sooner or later a fish that likes
/// this bait swims to the hook.
/// </summary>
public sealed partial class FishingRodHandler : Component
{
    public List<FishingRods> fishingRods;
    public Norbel15FishHandler fishHandler;

    /// <summary>Whose fish bite.</summary>
    [Needed]
    public Norbel15FishMovement fishMovement;

    /// <summary>The first tag of the hook's socket, and of the one for the bait.</summary>
    public SocketTag fishSocketTag,
        baitSocketTag;
    public SocketTag[] handSocketTags;
    public KeyTag fishingRodKeyTag,
        kayakKeyTag,
        fishingPlaceKeyTag;

    RoomManager _roomManager;
    MenuCharacter _menuCharacter;

    /// <summary>Seconds between two looks whether somebody could fish: boats come back to the water, and games go on after a pause.</summary>
    const float LooksEvery = 1;

    protected override void Started()
    {
        AddListeners();
        CallEvery(nameof(TryToFish), LooksEvery, LooksEvery);
    }

    protected override void Destroyed()
    {
        RemoveListeners();
        foreach (var rod in fishingRods)
            rod.UnSubscribeToEvents();
    }

    public void AddListeners()
    {
        if (ManagerRunner.FindManagerRunner() is not { } runner)
            return;
        _roomManager = runner.GetManager<RoomManager>();
        _roomManager.OnRoomLoaded += OnRoomLoad;
        _roomManager.OnRoomBeforeSave += RoomManager_OnRoomBeforeSave;
        _menuCharacter = runner.GetManager<MenuManager>()?.menuCharacter.OrNull();
        _menuCharacter.OrNull()?.OnCharacterRemoved += OnCharacterRemoved;
    }

    public void RemoveListeners()
    {
        _roomManager.OrNull()?.OnRoomLoaded -= OnRoomLoad;
        _roomManager.OrNull()?.OnRoomBeforeSave -= RoomManager_OnRoomBeforeSave;
        _menuCharacter.OrNull()?.OnCharacterRemoved -= OnCharacterRemoved;
    }

    void OnRoomLoad(Room room) => StartRoutine(GetFishingRods(roomLoad: true));

    /// <summary>They may bring a rod along.</summary>
    void OnCharacterRemoved(CharacterController character) => StartRoutine(GetFishingRods(roomLoad: false));

    /// <summary>No line is out in a saved room.</summary>
    void RoomManager_OnRoomBeforeSave(Room room)
    {
        foreach (var rod in fishingRods)
            rod.RevertFishingRod();
    }

    public IEnumerator GetFishingRods(bool roomLoad)
    {
        if (roomLoad)
        {
            foreach (var rod in fishingRods)
                rod.UnSubscribeToEvents();
            fishingRods.Clear();
        }
        yield return Next.EndOfFrame;
        using var draggables = SceneExtensions.FindComponentsIterator<Draggable>();
        foreach (var draggable in draggables)
            if (
                draggable.Get<DataHolderKeyTag>() is { } kind
                && kind.ValueExists(fishingRodKeyTag)
                && !fishingRods.Exists(rod => rod.rodDraggable == draggable)
            )
                fishingRods.Add(new(draggable, this));
    }

    /// <summary>Whoever holds a baited rod at a fishing place begins to fish.</summary>
    public void TryToFish()
    {
        foreach (var rod in fishingRods)
            rod.TryExecuteRodActionTransform();
    }
}
