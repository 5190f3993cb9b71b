namespace Game;

/// <summary>The fish tails that there are.</summary>
public sealed class OndrelManagerData : DataAsset
{
    /// <summary>How fast somebody with a tail sinks; 1 is as on land.</summary>
    public float underwaterGravity;

    /// <summary>Templates, known by their names: for everybody, and for babies.</summary>
    public CharacterFishTail[] normalFishTails = [],
        babyFishTails = [];
}

/// <summary>
/// Under water everybody has a fish tail in place of legs. Gives it to them in every room that opens, and remembers by name who has which.
/// </summary>
public sealed class OndrelManager : ManagerBase
{
    public const string SAVE_KEY = "UsedTails";

    /// <summary>From the name of a character to that of their tail.</summary>
    public sealed class TailDictionary : SerializableDictionary<string, string>;

    [Needed]
    public OndrelManagerData ondrelManagerData;

    /// <summary>Without them everybody floats about without legs or tail.</summary>
    public bool enableFishTails = true;

    [NotStored]
    public TailDictionary usedFishTails = [];

    SaveManager _saveManager;
    RoomManager _roomManager;
    bool _autoSave;

    /// <summary>Who has a tail now.</summary>
    CharacterController[] _characters = [];

    public override int Order => ManagerOrder.ONDREL_MANAGER;

    public override void HandleAwake(ManagerRunner runner)
    {
        base.HandleAwake(runner);
        runner.OnFocus += HideLegs;
        if (runner.FillManager(ref _saveManager) && runner.FillManager(ref _roomManager))
        {
            _roomManager.OnRoomLoaded += RoomLoaded;
            _roomManager.OnRoomBeforeSave += ShowLegs;
        }
        if (ondrelManagerData == null)
            Debug.LogError("No OndrelManagerData found in the OndrelManager!");
    }

    public override void HandleStart(ManagerRunner runner)
    {
        base.HandleStart(runner);
        Load();
        Save();
        _autoSave = true;
        if (runner.GetManager<MenuManager>()?.menuCharacter.OrNull() is { } drawer)
            drawer.OnCharacterLoaded += EquipTail;
    }

    // ---- the file ----

    public void Save() => _saveManager.SaveCustomJson(SAVE_KEY, usedFishTails);

    public void Load() => _saveManager.LoadCustomJson(SAVE_KEY, ref usedFishTails);

    // ---- who gets which tail ----

    void RoomLoaded(Room room)
    {
        _characters = [];
        if (room.RoomType == Room.RoomTypes.MainMenu)
            return;
        EquipTails(room.CurrentSaveHierarchy.GetSceneName());
        Save();
    }

    public void EquipTails(string sceneName)
    {
        if (Scenes.Open.FirstOrDefault(scene => scene.name == sceneName) is not { IsLoaded: true } scene)
            return;
        foreach (var character in scene.All<CharacterController>(inactive: true).ToArray())
            EquipTail(character);
        foreach (var holder in Scenes.Open.SelectMany(static open => open.All<CharacterHolder>()))
        {
            holder.OnCharacterLoaded -= EquipLoaded;
            holder.OnCharacterLoaded += EquipLoaded;
        }
    }

    void EquipLoaded(SceneObject character) => EquipTail(character.Get<CharacterController>());

    /// <summary>The one they had last, or any.</summary>
    public void EquipTail(CharacterController character) =>
        EquipTail(character, usedFishTails.GetValueOrDefault(character.sceneObject.name, ""));

    /// <summary>Any, when there is none of this name for their age.</summary>
    public void EquipTail(CharacterController character, string tailName)
    {
        var tails = TailsFor(character.age);
        EquipTail(character, tailName == "" ? null : Array.Find(tails, tail => tail.sceneObject.name == tailName), tails);
    }

    /// <summary>Any, when there is none of this number for their age.</summary>
    public void EquipTail(CharacterController character, int tailIndex)
    {
        var tails = TailsFor(character.age);
        EquipTail(character, tails.ElementAtOrDefault(tailIndex), tails);
    }

    void EquipTail(CharacterController character, CharacterFishTail wanted, CharacterFishTail[] others) =>
        EquipTail(character, wanted ?? (others.Length == 0 ? null : others[World.Random.Next(others.Length)]));

    CharacterFishTail[] TailsFor(CharacterAge age) =>
        ondrelManagerData == null ? []
        : age == CharacterAge.Baby ? ondrelManagerData.babyFishTails
        : ondrelManagerData.normalFishTails;

    /// <summary>Those that nobody has.</summary>
    public List<CharacterFishTail> GetUnusedTails(CharacterAge age) =>
        [.. TailsFor(age).Where(tail => !usedFishTails.ContainsValue(tail.sceneObject.name))];

    /// <summary>Puts a copy of this template on them, in place of their legs and of the tail that they had.</summary>
    public void EquipTail(CharacterController character, CharacterFishTail fishTail)
    {
        var name = character.sceneObject.name;
        if (fishTail == null)
        {
            Debug.LogWarning($"{GetType().FullName} Could not equip null fish tale on {name}");
            return;
        }
        usedFishTails.Remove(name);
        if (character.sceneObject.Below<CharacterFishTail>(inactive: true) is { } last) // a sleeper's is hidden
            last.UnequipAndDestroy();
        var tail = fishTail.sceneObject.Copy(character.transform.Child(0)).Get<CharacterFishTail>();
        tail.sceneObject.name = fishTail.sceneObject.name;
        usedFishTails.Add(name, tail.sceneObject.name);

        ShowLegs(character, false);
        if (!_characters.Contains(character))
            _characters = [.. _characters.Where(static one => one != null), character];
        tail.Init(this, _roomManager, character);
        if (!tail.Equiped)
            tail.EquipAndSetup(forced: false);
        if (!enableFishTails)
            tail.UnequipAndDestroy();
        if (_autoSave)
            Save();
        if (character.age != CharacterAge.Baby)
            return;
        tail.SetOutfitDisablePantsArea(true, null);
        if (character.sceneObject.Below<Outfit>() is BabyOutfit outfit)
            outfit.DisableBabyPantsAreaClone();
    }

    // ---- saves find them with legs ----

    void ShowLegs(Room room) => ShowLegs(true);

    void HideLegs() => ShowLegs(false);

    void ShowLegs(bool show)
    {
        foreach (var character in _characters)
        {
            if (character == null)
                continue;
            ShowLegs(character, show);
            if (character.sceneObject.Below<CharacterFishTail>(inactive: true) is { } tail)
                tail.SetOutfitDisablePantsArea(!show, null);
        }
    }

    static void ShowLegs(CharacterController character, bool show)
    {
        foreach (var leg in (ReadOnlySpan<SpriteRenderer>)[character.LegLeft, character.LegRight])
            if (leg != null)
                leg.sceneObject.SetActive(show);
    }
}
