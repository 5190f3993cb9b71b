namespace Game;

/// <summary>Whoever touches it has hair on end until they are carried away, or the room is saved.</summary>
public class ElectricHair : Component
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
    public RoomManager roomManager;

    protected bool IsCharged => !isOnDHB.GetValue();

    /// <summary>Whether it notices who comes and goes.</summary>
    protected virtual bool Feels => IsCharged;

    protected override void Started()
    {
        roomManager = ManagerRunner.Find<RoomManager>();
        if (roomManager == null)
            return;
        roomManager.OnRoomBeforeSave += OnBeforeSave;
        roomManager.OnSimpleUnfocusFocus += Focused;
    }

    protected override void Destroyed()
    {
        if (roomManager == null)
            return;
        roomManager.OnRoomBeforeSave -= OnBeforeSave;
        roomManager.OnSimpleUnfocusFocus -= Focused;
    }

    void OnBeforeSave(Room room) => TurnOff();

    void Focused()
    {
        if (IsCharged)
            TurnOn();
    }

    // ---- who is part of it ----

    public virtual void TurnOn()
    {
        foreach (var character in sceneObject.AllBelow<CharacterController>())
            MakeHairStaticNew(character);
    }

    public virtual void TurnOff()
    {
        foreach (var character in sceneObject.AllBelow<CharacterController>())
            MakeHairNormalNew(character);
    }

    protected bool IsSeated(CharacterController character) => ReferenceEquals(character.transform.parent, transform);

    // ---- who touches it ----

    protected override void ContactBegan(Contact contact) => Touched(contact.Other);

    protected override void ContactEnded(Contact contact) => LetGo(contact.Other);

    protected override void TriggerEntered(Collider other) => Touched(other);

    protected override void TriggerLeft(Collider other) => LetGo(other);

    void Touched(Collider other)
    {
        if (Feels && other.OrNull()?.Get<CharacterController>() is { } character)
            MakeHairStaticNew(character);
    }

    void LetGo(Collider other)
    {
        if (Feels && other.OrNull()?.Get<CharacterController>() is { } character && !IsSeated(character))
            MakeHairNormalNew(character);
    }

    public void MakeHairStaticNew(CharacterController character)
    {
        if (character.Get<Draggable>() is { } draggable)
        {
            draggable.onPointerDrag -= Dragged;
            draggable.onPointerDrag += Dragged;
        }
        if (!StaticHair.IsOn(character))
            StaticHair.Raise(character, staticHairNew, character.age == CharacterAge.Baby ? babyStaticHairOffset : staticHairOffset);
    }

    public void MakeHairNormalNew(CharacterController character)
    {
        if (character.Get<Draggable>() is { } draggable)
            draggable.onPointerDrag -= Dragged;
        StaticHair.Lower(character, atOnce: true);
    }

    void Dragged(DragInputData finger)
    {
        if (finger.target is Draggable draggable && draggable.Get<CharacterController>() is { } character)
            MakeHairNormalNew(character);
    }
}
