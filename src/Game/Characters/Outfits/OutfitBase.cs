namespace Game;

/// <summary>A piece of clothing that is put on when a character's outfit socket receives it, and follows its wearer's body and hands.</summary>
public abstract class OutfitBase : DraggableEventSubscriber
{
    public bool isShirt,
        isJacket,
        isPants;
    public bool jacketHasSleeves,
        shirtHasSleeves;

    /// <summary>The left layers take their placement, drawings and tint channels from the right ones.</summary>
    public bool mirrorArms,
        mirrorLegs;

    /// <summary>Offset and size of its own touch area while it is on a mannequin; zero otherwise.</summary>
    public Vector4 originalDraggableCollider;
    public float yOffsetInHand;

    /// <summary>It only shows how the real one would look.</summary>
    public bool isPreview;

    /// <summary>Its wearer.</summary>
    public CharacterBase character;

    protected override void Created()
    {
        base.Created();
        yOffsetInHand = Owner.yOffsetInHand;
        Handler.shouldBeReceivedBySocket += ShouldBeReceived;
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        if (Handler != null)
            Handler.shouldBeReceivedBySocket -= ShouldBeReceived;
    }

    protected override void OnSocketReceived(Socket socket)
    {
        isPreview = sceneObject.name.Contains("preview", StringComparison.OrdinalIgnoreCase);
        Equip(socket.sceneObject.Above<CharacterBase>(), socket);
    }

    protected override void OnSocketRemove(Socket socket) => Unequip();

    public abstract void Equip(CharacterBase characterBase, Socket socket);
    public abstract void Unequip();
    public abstract void OnBodyStateChanged(CharacterBase charBase, CharacterState state);
    public abstract void OnHandStateChanged(CharacterBase charBase, bool right, bool left);

    /// <summary>It is too large for babies.</summary>
    public virtual bool ShouldBeReceived(Socket socket, ZoneEventData zone, DraggableEventData draggable) =>
        WearerOf(socket) is not { age: CharacterAge.Baby };

    /// <summary>Whose outfit socket this is; null for any other socket.</summary>
    protected static CharacterBase WearerOf(Socket socket) =>
        socket.HasTag(SocketTagValues.CHARACTER_OUTFIT) ? socket.sceneObject.Above<CharacterBase>() : null;

    public void SubscribeToCharacterEvents()
    {
        UnsubscribeFromCharacterEvents();
        character.onBodyStateChanged += OnBodyStateChanged;
        character.onHandsStateChanged += OnHandStateChanged;
    }

    public void UnsubscribeFromCharacterEvents()
    {
        character.onBodyStateChanged -= OnBodyStateChanged;
        character.onHandsStateChanged -= OnHandStateChanged;
    }
}
