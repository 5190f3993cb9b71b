/*
 * Relays a socket handler's five events, and a character's pose and hand changes, to subscribers
 * in code and to wired events. Created hooks the handler found beside or above this; from then on
 * Tell picks a module for a socket event and raises that module's pair of events. Received also
 * calls Follow, which keeps the character in characterBase and listens to them until Removed or
 * Destroyed calls StopFollowing. Module events can thus come from a socket the item merely passes
 * over, while body and hand events need an item that sits in one.
 */
namespace Game;

/// <summary>
/// Tells an item about the character whose socket it meets: through the first module that suits that character, and, while the item sits
/// there, whenever they stand, sit, fall asleep, or raise or lower a hand. Authors wire what the item does about it.
/// </summary>
public sealed class CharacterContextualObject : Component
{
    public sealed class FrameworkEventCharacter : FrameworkEvent<CharacterBase>;

    /// <summary>
    /// Modules are tried in array order and the first that suits wins, so a narrow one has to stand
    /// before a broad one. For an adult woman, a module for adults at index 0 hides one for adult
    /// women at index 1.
    /// </summary>
    public sealed class Module
    {
        public bool useAge;
        public CharacterAge age;
        public bool useGender;
        public CharacterGender gender;

        /// <summary>Asked with the character as the target.</summary>
        public RawConditions.Block conditions = new();

        /// <summary>
        /// Tell raises these just before the wired event of the same name; they carry the socket,
        /// which the wired ones don't.
        /// </summary>
        public Action<Socket> OnEnter,
            OnExit,
            OnReceiving,
            OnReceived,
            OnRemoved;
        public FrameworkEvent SocketEnter = new(),
            SocketExit = new(),
            SocketReceiving = new(),
            SocketReceived = new(),
            SocketRemoved = new();

        /// <summary>Both are raised whenever the module is picked.</summary>
        public FrameworkEventTransform sendTargetTransform = new();
        public FrameworkEventCharacter sendTargetCharacter = new();

        /// <summary>
        /// A filter that is switched off lets everyone through. The conditions come last and are
        /// checked just for a character who has passed both filters.
        /// </summary>
        internal bool Suits(CharacterBase character) =>
            (!useAge || age == character.age)
            && (!useGender || gender == character.gender)
            && conditions.Check(null, character.sceneObject);
    }

    public event Action OnBodyStateStanding,
        OnBodyStateSitting,
        OnBodyStateSleeping;
    public event Action OnHandLeftRise,
        OnHandLeftLower,
        OnHandLeftChange,
        OnHandRightRise,
        OnHandRightLower,
        OnHandRightChange,
        OnHandAnyRise,
        OnHandAnyLower,
        OnHandAnyChange;

    // All of these pass the character's transform.
    public FrameworkEventTransform Subscribed,
        Unsubscribed;
    public FrameworkEventTransform BodyStateStanding,
        BodyStateSitting,
        BodyStateSleeping;
    public FrameworkEventTransform HandLeftRise,
        HandLeftLower,
        HandLeftChange,
        HandRightRise,
        HandRightLower,
        HandRightChange,
        HandAnyRise,
        HandAnyLower,
        HandAnyChange;

    public Module[] modules;

    /// <summary>Whether the followed character's hands were full when last heard of.</summary>
    [NotStored]
    public bool handLeft,
        handRight;

    /// <summary>
    /// Stays null when Created finds nothing; inited is false then and keeps Started and Destroyed
    /// from touching it.
    /// </summary>
    SocketHandlerBase handler;
    CharacterBase characterBase;
    bool inited;

    protected override void Created()
    {
        handler = sceneObject.Above<SocketHandlerBase>();
        if (handler == null)
        {
            Debug.LogError($"CharacterContextualObject {sceneObject.name} didn't find a SocketHandlerBase next to it or in parent.", this);
            enabled = false;
            return;
        }
        handler.onOverSocketEnter += Enter;
        handler.onOverSocketExit += Exit;
        handler.onReceivingBySocket += Receiving;
        handler.onReceivedBySocket += Received;
        handler.onRemovedFromSocket += Removed;
        inited = true;
    }

    /// <summary>A restored item may have been received before this could hear of it.</summary>
    protected override void Started()
    {
        // Follow is called without Tell, so a restored item raises Subscribed and the body state
        // but no SocketReceived. The test for characterBase keeps an item that was received in the
        // meantime from announcing its character twice.
        if (inited && handler.InSocket && characterBase == null)
            Follow();
    }

    protected override void Destroyed()
    {
        if (!inited)
            return;
        handler.onOverSocketEnter -= Enter;
        handler.onOverSocketExit -= Exit;
        handler.onReceivingBySocket -= Receiving;
        handler.onReceivedBySocket -= Received;
        handler.onRemovedFromSocket -= Removed;
        // Raises Unsubscribed also when the item is destroyed while worn, so that listeners can
        // let go of the character.
        StopFollowing();
    }

    // ---- sockets ----

    void Enter(SocketBase socket, ZoneEventData zone, DraggableEventData by) => Tell(socket, static it => (it.OnEnter, it.SocketEnter));

    void Exit(SocketBase socket, ZoneEventData zone, DraggableEventData by) => Tell(socket, static it => (it.OnExit, it.SocketExit));

    void Receiving(Socket socket) => Tell(socket, static it => (it.OnReceiving, it.SocketReceiving));

    void Received(Socket socket)
    {
        // Comes before Tell, so Subscribed and the body state have been raised by the time a
        // module hears of the receipt.
        Follow();
        Tell(socket, static it => (it.OnReceived, it.SocketReceived));
    }

    void Removed(Socket socket)
    {
        // The character can be let go first, because Tell looks them up from the socket and not
        // from characterBase.
        StopFollowing();
        Tell(socket, static it => (it.OnRemoved, it.SocketRemoved));
    }

    void Tell(SocketBase met, Func<Module, (Action<Socket>, FrameworkEvent)> eventsOf)
    {
        if (
            !IsRunning
            || met is not Socket socket
            || socket.sceneObject.Above<CharacterBase>() is not { } character
            || Array.Find(modules, module => module.Suits(character)) is not { } picked
        )
            return;
        // Both targets go out before the event itself, so what is wired to it knows the character
        // by the time it is raised.
        picked.sendTargetTransform.Invoke(character.transform);
        picked.sendTargetCharacter.Invoke(character);
        var (callback, wired) = eventsOf(picked);
        callback.Raise(socket);
        wired.Invoke();
    }

    // ---- the character ----

    void Follow()
    {
        // Drops the hooks on an earlier character before characterBase is overwritten; they would
        // go on reporting here otherwise.
        StopListening();
        characterBase = sceneObject.Above<CharacterBase>();
        if (characterBase == null)
            return;
        characterBase.onBodyStateChanged += BodyStateChanged;
        characterBase.onHandsStateChanged += HandsChanged;
        (handLeft, handRight) = (characterBase.handLeftFull, characterBase.handRightFull);
        Subscribed.Invoke(characterBase.transform);
        // Announces the present state at once, so listeners needn't wait for the next change. The
        // hands are merely noted above and raise nothing yet.
        BodyStateChanged(characterBase, characterBase.state);
    }

    void StopFollowing()
    {
        if (characterBase == null)
            return;
        StopListening();
        Unsubscribed.Invoke(characterBase.transform);
        // Cleared after Unsubscribed, which still needs the transform.
        characterBase = null;
    }

    void StopListening()
    {
        if (characterBase == null)
            return;
        characterBase.onBodyStateChanged -= BodyStateChanged;
        characterBase.onHandsStateChanged -= HandsChanged;
    }

    void BodyStateChanged(CharacterBase character, CharacterState state)
    {
        // Any other state gives a pair of nulls, so no wired event is invoked for it.
        var (wired, callback) = state switch
        {
            CharacterState.Sleeping => (BodyStateSleeping, OnBodyStateSleeping),
            CharacterState.Sitting => (BodyStateSitting, OnBodyStateSitting),
            CharacterState.Standing => (BodyStateStanding, OnBodyStateStanding),
            _ => default,
        };
        wired?.Invoke(character.transform);
        callback.Raise();
    }

    /// <summary>The events of either hand come once at most; when both change, they follow the left one.</summary>
    void HandsChanged(CharacterBase character, bool right, bool left)
    {
        var who = character.transform;
        // Compared with the values last noted, which are replaced after all events have gone out:
        // a listener that reads handLeft or handRight meanwhile sees the old ones. If the left
        // hand fills while the right one empties, HandLeftRise, HandAnyRise, HandRightLower and a
        // single HandAnyChange are raised, but no HandAnyLower.
        bool leftChanged = left != handLeft;
        if (leftChanged)
        {
            (left ? OnHandLeftRise : OnHandLeftLower).Raise();
            (left ? OnHandAnyRise : OnHandAnyLower).Raise();
            (left ? HandLeftRise : HandLeftLower).Invoke(who);
            (left ? HandAnyRise : HandAnyLower).Invoke(who);
            OnHandLeftChange.Raise();
            OnHandAnyChange.Raise();
            HandLeftChange.Invoke(who);
            HandAnyChange.Invoke(who);
        }
        if (right != handRight)
        {
            (right ? OnHandRightRise : OnHandRightLower).Raise();
            (right ? HandRightRise : HandRightLower).Invoke(who);
            if (!leftChanged)
            {
                (right ? OnHandAnyRise : OnHandAnyLower).Raise();
                (right ? HandAnyRise : HandAnyLower).Invoke(who);
            }
            OnHandRightChange.Raise();
            HandRightChange.Invoke(who);
            if (!leftChanged)
            {
                OnHandAnyChange.Raise();
                HandAnyChange.Invoke(who);
            }
        }
        (handLeft, handRight) = (left, right);
    }
}
