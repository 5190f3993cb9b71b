namespace Game;

/// <summary>Does things to the character whose socket its item meets, such as closing their eyes, and undoes them when it leaves.</summary>
public sealed class DraggableCharacterEffects : Component
{
    public enum TriggerType
    {
        /// <summary>While it is carried over the socket.</summary>
        OnEnter = 0,

        /// <summary>From when the socket begins to take it.</summary>
        OnReceiving = 1,

        /// <summary>From when it has settled there.</summary>
        OnReceived = 2,
    }

    /// <summary>What is discarded is not given back.</summary>
    public enum EffectType
    {
        SetSafeHair = 0,
        DeactivateEmotionMenu = 1,
        FreezeLimbs = 2,
        RaiseLeftHand = 3,
        RaiseRightHand = 4,
        DisableLeftHand = 5,
        DisableRightHand = 6,
        DiscardLeftHand = 7,
        DiscardRightHand = 8,
        DiscardWig = 9,
        DiscardHat = 10,
        DiscardFace = 11,
        DiscardMouth = 12,
        DiscardShirts = 13,
        DiscardJackets = 14,
        DiscardPants = 15,
        DiscardEveryOutfit = 16,
        DiscardGloves = 17,
        DiscardShoes = 18,
        CloseEyes = 19,
    }

    public sealed class EffectModule
    {
        public EffectType effectType;

        /// <summary>It also follows the component being switched on and off.</summary>
        public bool triggerAlsoOnEnable;

        public void DoEffect(CharacterController character)
        {
            if (character == null)
                return;
            Switch(character, true);
            Discard(character);
        }

        /// <summary>Undoes the effect.</summary>
        public void RedoEffect(CharacterController character)
        {
            if (character != null)
                Switch(character, false);
        }

        void Switch(CharacterController character, bool on)
        {
            var (parts, sockets) = (character.sceneObject, character.socketData);
            switch (effectType)
            {
                case EffectType.SetSafeHair:
                    parts.Below<CharacterHair>()?.SetSafeHair(on);
                    break;
                case EffectType.DeactivateEmotionMenu:
                    character.SetMenuActive(!on);
                    break;
                case EffectType.FreezeLimbs:
                    parts.Below<Limbs>()?.SetFreeze(on);
                    break;
                case EffectType.RaiseLeftHand when on || sockets.handLeft.Count == 0:
                    character.ChangeLeftHandState(on);
                    break;
                case EffectType.RaiseRightHand when on || sockets.handRight.Count == 0:
                    character.ChangeRightHandState(on);
                    break;
                case EffectType.DisableLeftHand:
                    sockets.handLeft.enabled = !on;
                    break;
                case EffectType.DisableRightHand:
                    sockets.handRight.enabled = !on;
                    break;
                // A sleeper's eyes stay shut when the mask comes off.
                case EffectType.CloseEyes when !character.isSleeping && parts.Below<CharacterFace>() is { } face:
                    if (on)
                    {
                        face.CloseEyes();
                        face.StopBlinking();
                    }
                    else
                    {
                        face.OpenEyes();
                        face.StartBlinking();
                    }
                    break;
            }
        }

        void Discard(CharacterController character)
        {
            var sockets = character.socketData;
            switch (effectType)
            {
                case EffectType.DiscardLeftHand:
                    EmptyHand(sockets.handLeft);
                    break;
                case EffectType.DiscardRightHand:
                    EmptyHand(sockets.handRight);
                    break;
                case EffectType.DiscardWig:
                    sockets.wig.TryToRemoveAll();
                    break;
                case EffectType.DiscardHat:
                    sockets.hat.TryToRemoveAll();
                    break;
                case EffectType.DiscardFace:
                    sockets.face.TryToRemoveAll();
                    break;
                case EffectType.DiscardMouth:
                    sockets.mouth.TryToRemoveAll();
                    break;
                case EffectType.DiscardShirts:
                    Drop<Outfit>(sockets.outfit, static outfit => outfit.isShirt);
                    break;
                case EffectType.DiscardJackets:
                    Drop<Outfit>(sockets.outfit, static outfit => outfit.isJacket);
                    break;
                case EffectType.DiscardPants:
                    Drop<Outfit>(sockets.outfit, static outfit => outfit.isPants);
                    break;
                case EffectType.DiscardEveryOutfit:
                    sockets.outfit.TryToRemoveAll();
                    break;
                case EffectType.DiscardGloves:
                    DropPair(sockets.gloveLeft, sockets.gloveRight);
                    break;
                case EffectType.DiscardShoes:
                    DropPair(sockets.shoeLeft, sockets.shoeRight);
                    break;
            }
        }

        static void EmptyHand(Socket hand)
        {
            if (hand.enabled)
                hand.TryToRemoveAll();
            else
                Debug.LogWarning("You are trying to discard something from a disabled socket. First try discarding, then disabling", hand);
        }

        /// <summary>The twin goes with its original.</summary>
        static void DropPair(Socket left, Socket right)
        {
            Drop<DraggableTwins>(left, static twin => twin.original == null);
            Drop<DraggableTwins>(right, static twin => twin.original == null);
        }

        static void Drop<T>(Socket socket, Predicate<T> matches)
            where T : Component
        {
            foreach (var item in Enumerable.Range(0, socket.Count).Select(socket.ElementAt).ToArray())
                if (item.Get<T>() is { } found && matches(found))
                    socket.TryToRemove(item);
        }
    }

    public TriggerType triggerType;

    /// <summary>The socket must carry one of them.</summary>
    [Needed]
    public SocketTag[] triggeringTags;
    public EffectModule[] effectModules;

    [NotStored]
    public DraggableSocketHandler draggableSocketHandler;

    /// <summary>To whom the effects were applied.</summary>
    [NotStored]
    public CharacterController character;

    protected override void Started()
    {
        draggableSocketHandler = Get<DraggableSocketHandler>();
        if (draggableSocketHandler == null)
        {
            Debug.LogError(
                $"DraggableCharacterEffects needs to be put next to a DraggableSocketHandler to function on {sceneObject.name}!",
                sceneObject
            );
            return;
        }
        draggableSocketHandler.onOverSocketEnter += (socket, _, _) => Apply(socket, TriggerType.OnEnter);
        draggableSocketHandler.onReceivingBySocket += socket => Apply(socket, TriggerType.OnReceiving);
        draggableSocketHandler.onReceivedBySocket += socket => Apply(socket, TriggerType.OnReceived);
        draggableSocketHandler.onOverSocketExit += (socket, _, _) => Exited(socket);
        draggableSocketHandler.onRemovedFromSocket += Removed;
    }

    protected override void Enabled()
    {
        foreach (var module in effectModules)
            if (module.triggerAlsoOnEnable)
                module.DoEffect(character);
    }

    protected override void Disabled()
    {
        foreach (var module in effectModules)
            if (module.triggerAlsoOnEnable)
                module.RedoEffect(character);
    }

    void Apply(SocketBase socket, TriggerType trigger)
    {
        if (trigger != triggerType || !socket.HasTag(triggeringTags))
            return;
        character = socket.sceneObject.Above<CharacterController>();
        foreach (var module in effectModules)
            module.DoEffect(character);
    }

    void Exited(SocketBase socket)
    {
        if (triggerType == TriggerType.OnEnter && socket.HasTag(triggeringTags))
            Undo();
    }

    void Removed(Socket socket)
    {
        if (triggerType == TriggerType.OnEnter || !socket.HasTag(triggeringTags))
            return;
        if (character == null) // it was restored in the socket
            character = socket.sceneObject.Above<CharacterController>();
        Undo();
    }

    void Undo()
    {
        foreach (var module in effectModules)
            module.RedoEffect(character);
        character = null;
    }
}
