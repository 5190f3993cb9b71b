/*
 * Raises static hair on characters by two paths. TurnOn goes through the seated ones, the direct
 * children of this transform, on coming into view or on OnSimpleUnfocusFocus; Touched takes
 * whoever makes contact or enters the trigger while isVisible is true. TurnOff, LetGo and Dragged
 * lower it. Both paths end in MakeHairStaticNew and MakeHairNormalNew, which add and remove the
 * drag subscription along with the hair.
 */
namespace Game;

/// <summary>Whoever touches it, or sits on it, has hair on end until they are carried away, it is out of sight or the room is saved.</summary>
public sealed class Norbel5ElectricHair : Component
{
    /// <summary>The hair on end.</summary>
    [Needed]
    public SceneObject staticHairNew;

    /// <summary>Where it goes, seen from the chin.</summary>
    public Vector2 staticHairOffset = new(0, 0.56f),
        babyStaticHairOffset = new(0, 0.45f);

    /// <summary>While this is true, nothing happens.</summary>
    [Needed]
    public DataHolderBool isOnDHB;

    [NotStored]
    public List<CharacterController> characters;

    [NotStored]
    public bool isVisible;

    [NotStored]
    public RoomManager roomManager;

    protected override void Started()
    {
        characters = [];
        roomManager = ManagerRunner.Find<RoomManager>();
        if (roomManager == null)
            return;
        roomManager.OnRoomBeforeSave += OnBeforeSave;
        roomManager.OnSimpleUnfocusFocus += RoomManager_OnSimpleUnfocusFocus;
    }

    protected override void Destroyed()
    {
        if (roomManager == null)
            return;
        roomManager.OnRoomBeforeSave -= OnBeforeSave;
        roomManager.OnSimpleUnfocusFocus -= RoomManager_OnSimpleUnfocusFocus;
    }

    /// <summary>
    /// Seated characters lose the hair before the save; OnSimpleUnfocusFocus runs TurnOn, which
    /// gives it back.
    /// </summary>
    void OnBeforeSave(Room room) => TurnOff();

    void RoomManager_OnSimpleUnfocusFocus() => TurnOn();

    protected override void CameIntoView()
    {
        isVisible = true;
        TurnOn();
    }

    protected override void LeftView()
    {
        isVisible = false;
        TurnOff();
    }

    // ---- who sits on it ----

    bool IsSeated(CharacterController character) => ReferenceEquals(character.transform.parent, transform);

    void TurnOn()
    {
        if (isOnDHB.GetValue())
            return;
        // The parent check passes only direct children, so a character held by a seated one is
        // left alone.
        foreach (var character in sceneObject.AllBelow<CharacterController>())
            if (IsSeated(character))
                MakeHairStaticNew(character);
    }

    /// <summary>
    /// Doesn't ask isOnDHB, so hair raised before that value turned true still comes down.
    /// </summary>
    void TurnOff()
    {
        foreach (var character in sceneObject.AllBelow<CharacterController>())
            if (IsSeated(character))
                MakeHairNormalNew(character);
    }

    // ---- who touches it ----

    protected override void ContactBegan(Contact contact) => Touched(contact.Other);

    protected override void ContactEnded(Contact contact) => LetGo(contact.Other);

    protected override void TriggerEntered(Collider other) => Touched(other);

    protected override void TriggerLeft(Collider other) => LetGo(other);

    void Touched(Collider other)
    {
        if (isVisible && other.OrNull()?.Get<CharacterController>() is { } character && !isOnDHB.GetValue())
            MakeHairStaticNew(character);
    }

    void LetGo(Collider other)
    {
        // A seated character keeps the hair when a contact ends; Dragged or TurnOff lowers it.
        if (isVisible && other.OrNull()?.Get<CharacterController>() is { } character && !isOnDHB.GetValue() && !IsSeated(character))
            MakeHairNormalNew(character);
    }

    void MakeHairStaticNew(CharacterController character)
    {
        if (character.Get<Draggable>() is { } draggable)
        {
            // Removing first keeps a single subscription: someone who touches and is then found
            // seated would otherwise be subscribed twice, and the one removal in MakeHairNormalNew
            // would leave a handler behind.
            draggable.onPointerDrag -= Dragged;
            draggable.onPointerDrag += Dragged;
        }
        if (!StaticHair.IsOn(character))
            StaticHair.Raise(character, staticHairNew, character.age == CharacterAge.Baby ? babyStaticHairOffset : staticHairOffset);
    }

    void MakeHairNormalNew(CharacterController character)
    {
        if (character.Get<Draggable>() is { } draggable)
            draggable.onPointerDrag -= Dragged;
        StaticHair.Lower(character, atOnce: true);
    }

    /// <summary>
    /// One handler serves all characters, so the finger's target tells whose hair to lower.
    /// </summary>
    void Dragged(DragInputData finger)
    {
        if (finger.target is Draggable draggable && draggable.Get<CharacterController>() is { } character)
            MakeHairNormalNew(character);
    }
}
