/*
 * Taps through the categories of the context menu in a routine, adding up the entries shown for
 * each, then counts the people in the open room and raises OnEnded. The private counts serve the
 * printed lines and are cleared by Reset. TotalCharactersLoaded outlives Reset, because AutoTest
 * reads it at the end of the run: pages of 5 and 7 with 4 people in the room make 16.
 */
using System.Collections;

namespace Game;

/// <summary>Opens every page of the drawer of people, and counts who is in it and who is in the room.</summary>
public sealed class CharacterAutoTestModule(AutoTestUI autoTestUI) : AutoTestModule(autoTestUI)
{
    public const float WAIT_BEFORE_CHANGNING_CATEGORY = 2;

    readonly ManagerRunner _managerRunner = ManagerRunner.FindManagerRunner();
    readonly MenuManager _menuManager = ManagerRunner.Find<MenuManager>();
    readonly RoomManager _roomManager = ManagerRunner.Find<RoomManager>();
    int _menuCharactersCount,
        _onSceneCharactersCount;
    Routine _countCharactersCoroutine;

    public int TotalCharactersLoaded { get; private set; }

    public override void Start()
    {
        autoTestUI.Print(">>>>> Starting characters auto testing...");
        TotalCharactersLoaded = 0;
        _countCharactersCoroutine = _managerRunner.StartRoutine(LoadCharactersForEachCategory());
    }

    IEnumerator LoadCharactersForEachCategory()
    {
        // Some rooms hide the menu.
        if (_roomManager.CurrentRoom.menuPreset != MenuPreset.GamePlay)
            yield return ChangeRoom(_roomManager, _roomManager.SaveUnloadAndGoToEntrance);

        // The category buttons must come first in this list, at least one for each key; a shorter
        // list would throw.
        var modules = _menuManager.menuMain.Get<ContextMenu>().modules;
        // Nothing is printed inside the loop, so the whole tour has to fit into the patience of
        // AutoTest: at 2 seconds each, 30 categories would use up its 60.
        for (int i = 0; i < MenuCharacterBase.keys.Count; i++)
        {
            modules[i].interactionBase.Tap();
            int waiting = _menuManager.menuCharacter.characterHolder.childCount;
            _menuCharactersCount += waiting;
            TotalCharactersLoaded += waiting;
            yield return Wait.Seconds(WAIT_BEFORE_CHANGNING_CATEGORY);
        }
        autoTestUI.Print($"Menu characters loaded: {_menuCharactersCount}");

        using (var here = _roomManager.CurrentRoom.SaveScene.FindComponentsIterator<CharacterController>(includeInactive: true))
            _onSceneCharactersCount = here.GetCount();
        TotalCharactersLoaded += _onSceneCharactersCount;
        autoTestUI.Print($"On scene characters loaded: {_onSceneCharactersCount}");
        autoTestUI.Print($"Total characters loaded: {_menuCharactersCount + _onSceneCharactersCount}");
        RaiseEnded();
        Reset();
    }

    public override void Stop()
    {
        // AutoTestUI also stops the tests while it is being destroyed, when the runner may be gone
        // already.
        if (_managerRunner != null)
            _countCharactersCoroutine?.Stop();
        autoTestUI.Print("Character auto test stopped!");
    }

    public override void Reset() => _menuCharactersCount = _onSceneCharactersCount = 0;
}
