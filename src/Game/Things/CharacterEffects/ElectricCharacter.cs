using System.Collections;

namespace Game;

/// <summary>
/// Shocks whoever touches it: they drop what they hold, and a shocked figure stands there in their place until it is touched. Before a room is
/// saved everybody is themselves again.
/// </summary>
public class ElectricCharacter : Component
{
    const float ParkingHeight = 20;

    /// <summary>The switch: it is charged while this is false.</summary>
    [Needed]
    public DataHolderBool isOnDHB;

    /// <summary>The figures: women and men, teenagers, children, babies.</summary>
    public SceneObject[] electricCharacters = [];

    /// <summary>Marks the figures.</summary>
    [Needed]
    public KeyTag kTag;
    public ActionAudioControl zapSound;

    [NotStored]
    public Dictionary<SceneObject, CharacterController> charactersDictionary = [];

    /// <summary>It is on the screen.</summary>
    [NotStored]
    public bool isVisible;

    [NotStored]
    public RoomManager roomManager;

    bool IsCharged => !isOnDHB.GetValue();

    /// <summary>Whoever is touched is free at once; otherwise once dragged off.</summary>
    protected virtual bool LetsGoWhenTouched => true;

    /// <summary>From somebody to their figure.</summary>
    protected virtual Vector2 FigureOffset => new(-0.1f, 0.1f);

    /// <summary>How far above their figure somebody comes back into the finger.</summary>
    protected virtual float InFinger => 0.5f;

    protected override void Started()
    {
        roomManager = ManagerRunner.Find<RoomManager>();
        if (roomManager == null)
            return;
        roomManager.OnRoomBeforeSave += BeforeSave;
        roomManager.OnSimpleUnfocusFocus += TurnOnFeature;
    }

    protected override void Destroyed()
    {
        if (roomManager == null)
            return;
        roomManager.OnRoomBeforeSave -= BeforeSave;
        roomManager.OnSimpleUnfocusFocus -= TurnOnFeature;
    }

    void BeforeSave(Room room) => TurnOffFeature(switchInput: false);

    protected override void CameIntoView()
    {
        isVisible = true;
        TurnOnFeature();
    }

    protected override void LeftView()
    {
        isVisible = false;
        TurnOffFeature(switchInput: false);
    }

    // ---- contacts ----

    protected override void ContactBegan(Contact contact) => Touched(contact.Other);

    protected override void ContactEnded(Contact contact) => LetGo(contact.Other);

    protected override void TriggerEntered(Collider other) => Touched(other);

    protected override void TriggerLeft(Collider other) => LetGo(other);

    void Touched(Collider other)
    {
        if (isVisible && other.OrNull()?.Get<CharacterController>() is { } character)
            StartRoutine(Shock(character));
    }

    IEnumerator Shock(CharacterController character)
    {
        yield return Next.EndOfFrame;
        if (character == null || character.IsLeaving || character.Get<Draggable>().IsInHand)
            yield break; // who is fetched from there is not shocked again
        character.DiscardElementsFromHands(true, true);
        if (IsCharged)
            ChangeToElectricCharacter(character);
    }

    void LetGo(Collider other)
    {
        if (isVisible && IsCharged && other.OrNull()?.Get<DataHolderKeyTag>() is { } tag && tag.GetValue() == kTag)
            ChangeBackToNormalCharacter(other.sceneObject, switchInput: true);
    }

    // ---- there and back ----

    /// <summary>The index of somebody's figure.</summary>
    public static int GetCharacterType(CharacterController character) =>
        2 * (character.age is >= CharacterAge.Adult and <= CharacterAge.Baby ? (int)character.age : 0)
        + (character.gender == CharacterGender.Male ? 1 : 0);

    public void ChangeToElectricCharacter(CharacterController character)
    {
        if (charactersDictionary.ContainsValue(character))
            return;
        if (character.sceneObject.name.Contains("Yeti") && character.age != CharacterAge.Baby)
            character.transform.localPosition += new Vector3(0, 0.5f, 0);
        zapSound.OrNull()?.Execute();
        var figure = electricCharacters[GetCharacterType(character)].Copy(transform);
        figure.dontSave = true;
        figure.transform.SetParent(null);
        figure.transform.Place = character.transform.Place + FigureOffset;
        if (LetsGoWhenTouched)
            figure.Get<Draggable>().onPointerDown += FigureTouched;
        charactersDictionary[figure] = character;
        character.transform.SetParent(null);
        character.transform.Place = new(transform.Place.X, ParkingHeight);
        var draggable = character.Get<Draggable>();
        draggable.HoldStill(); // or they would fall from up there
        draggable.onPointerDown += Fetched;
        character.DisableEmotionsMenu();
    }

    /// <summary>The drawer of people has given them to a finger.</summary>
    void Fetched(DownInputData down) =>
        Free(charactersDictionary.First(shocked => ReferenceEquals(shocked.Value.Get<Draggable>(), down.target)).Key, out _);

    void FigureTouched(DownInputData down) => ChangeBackToNormalCharacter(((Component)down.target).sceneObject, switchInput: true);

    public virtual void ChangeBackToNormalCharacter(SceneObject figure, bool switchInput)
    {
        if (!Free(figure, out var character))
            return;
        var place = figure.transform.Place;
        var draggable = character.Get<Draggable>();
        if (switchInput)
        {
            character.transform.Place = place + new Vector2(0, InFinger);
            ManagerRunner.Find<InputManager>().SwitchInput(figure.Get<Draggable>(), draggable, new(place, 0));
            draggable.BeginFall();
        }
        else
        {
            // They wait where they stood: if they fell, they would belong to the floor, and not be shocked again.
            character.transform.SetParent(transform);
            character.transform.Place = place - FigureOffset;
        }
    }

    bool Free(SceneObject figure, out CharacterController character)
    {
        if (!charactersDictionary.Remove(figure, out character))
            return false;
        character.Get<Draggable>().onPointerDown -= Fetched;
        character.EnableEmotionsMenu();
        figure.Destroy();
        return true;
    }

    /// <param name="switchInput">A finger that holds a figure holds the real one then.</param>
    public void TurnOffFeature(bool switchInput)
    {
        foreach (var figure in charactersDictionary.Keys.ToArray())
            ChangeBackToNormalCharacter(figure, switchInput);
    }

    public void TurnOnFeature()
    {
        if (!IsCharged)
            return;
        foreach (var character in sceneObject.AllBelow<CharacterController>().ToArray())
            if (ReferenceEquals(character.transform.parent, transform))
                ChangeToElectricCharacter(character);
    }
}
