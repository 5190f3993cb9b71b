/*
 * Decides whether a draggable may enter a socket, previews its seat, seats it and takes it out
 * again. Socket drives the steps: CanReceive asks ShouldBeReceivedBySocket, the OnOverSocket calls
 * start, advance and end the lean through the shared snapper, and Receive calls ReceivedBySocket.
 * That reshapes the colliders, works out the seat and ends in Arrive, at once or after a glide.
 * Removal comes back through RemovedFromSocket, which cancels the movement and restores the
 * colliders kept in outside. The effects of the tag data found for the socket alter most of these
 * steps.
 */
using static Game.SocketBase;
using Effect = Game.SocketHandlerReceiveEffectModule.Type;

namespace Game;

/// <summary>
/// Lets sockets take a draggable: it leans towards them while a finger carries it over them, glides in when it is let go, and comes out again with the next finger.
/// </summary>
public sealed class DraggableSocketHandler : SocketHandlerBase
{
    /// <summary>A part of the thing that leans towards the socket before it is let go.</summary>
    public sealed class SnapModule
    {
        public Transform transform;

        /// <summary>How much of the way, 0 to 1.</summary>
        public float rate = 1;
    }

    /// <summary>Where in the socket it goes, in place of what the socket worked out.</summary>
    public delegate Vector2 OverrideSnappingOffset(SocketBase socket, Vector2 offset);

    /// <summary>What saves know of it: which of its tags are switched on.</summary>
    [Serializable]
    public sealed class State
    {
        /// <summary>
        /// Matched to tagData by position alone, so reordering the tags changes what an older save
        /// switches on.
        /// </summary>
        public bool[] socketTagsStates = [];
    }

    /// <summary>
    /// The socket's own flag must be on too; a SnapOverride effect leans without asking either.
    /// </summary>
    public bool allowSnapPreview = true;

    /// <summary>Its first part always leans.</summary>
    public SnapModule[] snapModules;

    /// <summary>Both tell the snap point.</summary>
    public event Action<Transform> onSnappedToSocket,
        onUnsnappedFromSocket;
    /// <summary>
    /// Invoked just before the two events above, and without the snap point.
    /// </summary>
    public FrameworkEvent snappedToSocket,
        unsnappedFromSocket;

    /// <summary>
    /// Seat hands it on, so it bears on the final place and on the preview alike, except where
    /// SnapOverride gives the preview its seat.
    /// </summary>
    [NotStored]
    public OverrideSnappingOffset overrideSnappingOffset;

    /// <summary>
    /// For a circle, Size.X is the radius; for a box, Size is the full size. Middle is the offset
    /// of the draggable collider and Foot that of the support collider. The default value means
    /// that nothing is put aside.
    /// </summary>
    public readonly record struct Shape(Vector2 Size, Vector2 Middle, Vector2 Foot);

    /// <summary>Its own shape, while a socket gives it another.</summary>
    [Stored]
    Shape outside;

    readonly DraggableSnap snapper = new();
    /// <summary>
    /// Scratch list that Reaches fills anew through SocketPositionHandler; its content means
    /// nothing between calls.
    /// </summary>
    readonly List<Collider> eligible = [];

    /// <summary>It doesn't lean back to where a finger has just taken it from.</summary>
    Socket justLeft;

    /// <summary>
    /// Looked up on first use and then kept; while none is found, each read looks again.
    /// </summary>
    public Draggable draggable => field != null ? field : field = Get<Draggable>();

    protected override void Created()
    {
        if (draggable != null)
        {
            // Runs on every drag event, but ComeOut acts only while the thing is in a socket, so
            // the first drag that the socket allows does the work.
            draggable.onPointerDrag += _ => ComeOut();
            draggable.onPointerUp += _ => snapper.Unlock();
            draggable.onDestroyed += _ => DiscardFromCurrentSocket(drop: false);
            draggable.shouldTryToDoPlacement += (_, _, _) => !InSocket;
        }
        snapper.OnLockEnd += Snapped;
        snapper.OnUnlock += Unsnapped;
        // The first child joins with the default rate of 1 unless it is listed already. With a
        // child present, snapModules must be an array by now, even if an empty one, as
        // Array.Exists throws on null.
        if (
            transform.childCount > 0
            && transform.Child(0) is var first
            && !Array.Exists(snapModules, module => ReferenceEquals(module.transform, first))
        )
            snapModules = [.. snapModules, new() { transform = first }];
    }

    protected override void Started()
    {
        // A parent that is a SaveableParent of another kind than a socket keeps its child, even
        // with a socket further up. TakeIn checks InSocket again, so it does no harm that the
        // socket's own first step also offers its children.
        if (
            !InSocket
            && transform.parent.OrNull()?.Get<SaveableParent>() is null or SocketBase
            && sceneObject.Above<Socket>() is { } socket
        )
            socket.TakeIn(this);
    }

    protected override void Destroyed()
    {
        // The socket is held in a local because leaving changes what CurrentSocket tells. If it
        // refuses the removal or is disabled, the entry is struck from its list anyway, so that it
        // doesn't keep an element that is gone.
        if (InSocket && CurrentSocket is var socket && !DiscardFromCurrentSocket(drop: false))
            socket.ForceRemoveFromElements(this);
    }

    public override void Save(USerializer serializer, SerializerOutput output) =>
        serializer.Serialize(output, new State { socketTagsStates = Array.ConvertAll(tagData, static data => data.enabled) });

    /// <summary>An update may have given it more tags, or fewer.</summary>
    public override void Load(USerializer serializer, SerializerInput input)
    {
        base.Load(serializer, input);
        // Starts with an empty array, so if nothing is read into it, no tag changes.
        var state = new State();
        serializer.TryDeserialize(input, ref state);
        // Zip stops at the shorter side: with three tags and two saved states, the third tag keeps
        // the setting it has.
        foreach (var (data, isOn) in tagData.Zip(state.socketTagsStates))
            data.enabled = isOn;
    }

    // ---- may it go there? ----

    /// <summary>The first tag of the socket that it knows decides.</summary>
    public override bool OnlyHoverAndDontReceive(Socket socket)
    {
        // Disabled tags count here, though not in IsWelcome. A true answer blocks only
        // TryToReceive; CanReceive may still hold, so the thing can lean without being taken.
        foreach (var tag in socket.tags)
            if (HasTag(tag, includeDisabled: true) is { } data)
                return data.hoverOnly;
        return false;
    }

    public override bool ShouldBeReceivedBySocket(Socket socket, ZoneEventData zoneData, DraggableEventData draggableData)
    {
        if (GetTagData(socket) is not { } effects || !IsWelcome(socket))
            return false;
        // Starts in the middle, where fullness doesn't matter. An effect value of 0 refuses a full
        // socket, and 1 refuses a socket that still has room.
        float wanted = 0.5f;
        effects.GetEffectValue(ref wanted, Effect.IgnoreDetection);
        if (wanted < 0.5f && socket.IsFull || wanted > 0.5f && !socket.IsFull)
            return false;
        // Without zone data, as in a silent receive or CanHold, there are no colliders to test and
        // only tags, fullness and the base class decide.
        return (zoneData is null || Reaches(socket, zoneData, effects)) && base.ShouldBeReceivedBySocket(socket, zoneData, draggableData);
    }

    /// <summary>
    /// One tag that is both enabled here and known to the socket is enough.
    /// </summary>
    bool IsWelcome(Socket socket)
    {
        foreach (var data in tagData)
            if (data.enabled && socket.HasTag(data.tag))
                return true;
        return false;
    }

    /// <summary>One of the colliders through which it is dropped must agree with all restrictions, and lie close enough.</summary>
    bool Reaches(Socket socket, ZoneEventData zoneData, SocketHandlerTagData effects)
    {
        SocketPositionHandler.GetEligibleColliders(socket, zoneData.OverlapingColliders, eligible);
        bool fits = false;
        foreach (var collider in eligible)
            fits = fits || Agrees(collider, socket.receivingRestrictions);
        // The radius test only narrows the answer: it is skipped when nothing fits, when the
        // effect is missing or when the socket has no snap point.
        float width = 0;
        if (!fits || !effects.GetEffectValue(ref width, Effect.DetectionRadius) || socket.receiveData.snapTransform == null)
            return fits;
        Vector2 shift = default;
        effects.GetEffectValue(ref shift, Effect.DetectionOffset);
        var hits = new Hits();
        // The effect's value is used as a diameter: 1 searches 0.5 around the shifted pivot. Any
        // eligible collider in the circle will do, not just the one that agreed.
        foreach (var hit in Physics.InCircle(transform.Place + shift, width / 2, hits))
            if (eligible.Contains(hit.Collider))
                return true;
        return false;
    }

    bool Agrees(Collider collider, ReceivingRestrictions restrictions)
    {
        const float Tolerance = 0.001f;

        if (
            Asks(ReceivingRestrictions.PivotIsInside) && !collider.Contains(transform.Place)
            || Asks(ReceivingRestrictions.ItemIsInside) && !draggable.draggableCollider.IsInsideCollider(collider)
        )
            return false;
        if (!Asks(ReceivingRestrictions.FitsInside | ReceivingRestrictions.FitsInsideOnX | ReceivingRestrictions.FitsInsideOnY))
            return true;
        // Compares sizes only, not positions. The tolerance forgives rounding: in a collider 1
        // wide, an item of 1.0005 leaves 0.0005 and fits, while one of 1.002 leaves -0.001 and
        // doesn't.
        var spare =
            collider.Bounds.Size - draggable.draggableCollider.GetPhysicsBounds(leftOut: 1 << Layers.Zone).Size + new Vector2(Tolerance);
        return (spare.X >= 0 || !Asks(ReceivingRestrictions.FitsInside | ReceivingRestrictions.FitsInsideOnX))
            && (spare.Y >= 0 || !Asks(ReceivingRestrictions.FitsInside | ReceivingRestrictions.FitsInsideOnY));

        // True if any one of the given flags is set, so a combined argument reads as "or".
        bool Asks(ReceivingRestrictions what) => (restrictions & what) != 0;
    }

    // ---- carried over it ----

    /// <summary>It goes where it is seen to lean: no other socket takes it when it is let go.</summary>
    internal bool LeansElsewhere(Socket than) =>
        snapper.Anchor.OrNull() is { } anchor && !ReferenceEquals(anchor, than.receiveData.snapTransform);

    public override void OnOverSocketEnter(Socket socket, ZoneEventData zone, DraggableEventData by)
    {
        Lean(socket, zone);
        base.OnOverSocketEnter(socket, zone, by);
    }

    public override void OnOverSocketStay(Socket socket, ZoneEventData zone, DraggableEventData by)
    {
        // Tried again on each stay, because an earlier try may have failed while the snapper was
        // still anchored to another socket.
        Lean(socket, zone);
        // With overlapping sockets, one that it doesn't lean to must not advance the movement as
        // well.
        if (ReferenceEquals(snapper.Anchor, socket.receiveData.snapTransform))
            snapper.Update();
        base.OnOverSocketStay(socket, zone, by);
    }

    public override void OnOverSocketExit(Socket socket, ZoneEventData zone, DraggableEventData by)
    {
        // Once carried out of the socket it just left, it may lean there again on its return.
        if (ReferenceEquals(justLeft, socket))
            justLeft = null;
        if (ReferenceEquals(snapper.Anchor, socket.receiveData.snapTransform))
            snapper.Unlock();
        base.OnOverSocketExit(socket, zone, by);
    }

    /// <summary>Begins to show where it would sit, if the place has a fixed seat.</summary>
    void Lean(SocketBase socket, ZoneEventData zone)
    {
        var data = socket.receiveData;
        // The first anchor holds until it is unlocked, so a second socket under the finger can't
        // pull the thing over.
        if (
            snapper.Anchor != null
            || ReferenceEquals(justLeft, socket)
            || data.snapTransform == null
            || GetTagData(socket) is not { } effects
            || socket.zone is ZoneSocketDistributor
        )
            return;
        Vector2 seat = default;
        bool isSet = effects.GetEffectValue(ref seat, Effect.SnapOverride);
        snapper.snapX = IsFixed(data.snapAxisX);
        snapper.snapY = IsFixed(data.snapAxisY);
        // SnapOverride gets past both preview flags, but not past the need for at least one fixed
        // axis: without one there is no seat to show.
        if (!isSet && !(allowSnapPreview && socket.allowSnapPreview) || !snapper.snapX && !snapper.snapY)
            return;
        if (!isSet)
            seat = Seat(socket, zone, data);
        snapper.nextSnapIsInstant = effects.HasEffect(Effect.InstantSnap);
        snapper.offset = -seat;
        snapper.Lock(snapModules, data.snapTransform);
    }

    void Snapped(Transform anchor)
    {
        snappedToSocket.Invoke();
        onSnappedToSocket.Raise(anchor);
        // The snap point may be another object than the socket; then nobody is sent the preview
        // target.
        anchor.Get<Socket>()?.SendSnapPreviewTarget.Invoke(transform);
    }

    void Unsnapped(Transform anchor)
    {
        unsnappedFromSocket.Invoke();
        onUnsnappedFromSocket.Raise(anchor);
    }

    // ---- in it ----

    public override void ReceivedBySocket(Socket socket, ZoneEventData zoneEventData, ReceiveData animationData)
    {
        // A kinematic body isn't pulled by gravity, and stopping it takes away the speed it was
        // let go with.
        draggable.draggableRigidbody2D.type = BodyType.Kinematic;
        draggable.draggableRigidbody2D.Stop();
        var effects = GetTagData(socket);
        // Comes before Seat, which works from the draggable and so must meet the colliders it will
        // have in the socket.
        Reshape(effects);

        Vector2 seat = default,
            size = Vector2.One;
        effects.GetEffectValue(ref seat, Effect.Offset);
        effects.GetEffectValue(ref size, Effect.Scale);
        float turn = 0;
        bool turns = effects.GetEffectValue(ref turn, Effect.Rotation);
        // The Offset effect is added to the worked-out seat: (0, 0.2) and (0.1, 0.5) give (0.1,
        // 0.7). Without a snap point the offset alone is the seat.
        if (animationData.snapTransform != null)
            seat += Seat(socket, zoneEventData, animationData);
        // What hangs here already keeps its place, unless the seat is a fixed one: all that moves it was done when it came.
        if (ReferenceEquals(transform.parent, socket.transform))
            seat = new(
                IsFixed(animationData.snapAxisX) ? seat.X : transform.localPosition.X,
                IsFixed(animationData.snapAxisY) ? seat.Y : transform.localPosition.Y
            );

        float seconds = animationData.snapDuration;
        // Tested before ReceiveDuration is read, so that effect can stretch or shorten a glide but
        // can't start one where DisableTweens has set 0.
        if (seconds > 0 && animationData.snapTransform != null)
        {
            effects.GetEffectValue(ref seconds, Effect.ReceiveDuration);
            snapper.Follow();
            // Arrive waits for the end of the glide, so the socket already lists the thing while
            // its received events are still to come.
            draggable.TransformOffset(seat, seconds, curve: animationData.easeCurve, onComplete: () => Arrive(socket, animationData));
            draggable.TransformScale(new Vector3(size, 1), seconds, curve: animationData.easeCurve);
            if (turns)
                draggable.TransformRotate(turn, seconds, curve: animationData.easeCurve);
            transform.SetParent(socket.transform);
        }
        else
        {
            // The parent comes first, since the place, scale and turn set below are counted from
            // it.
            transform.SetParent(socket.transform);
            transform.localPosition = new(seat, 0);
            transform.localScale = new(size, 1);
            if (turns)
                transform.localRotation = turn;
            Arrive(socket, animationData);
        }
        socket.Get<ColliderMaterialEntity>()?.TriggerPlaced(draggable, 0.3f);
    }

    /// <summary>
    /// On the instant path this runs inside ReceivedBySocket, before the socket tells its other
    /// elements of the arrival.
    /// </summary>
    void Arrive(Socket socket, ReceiveData data)
    {
        // A silent receive has set the volume to 0 and so plays nothing.
        if (data.receiveVolume > 0.001f)
            draggable.PlayDropSound(socket.transform, data.receiveVolume, data.receiveSound);
        if (data.snapRotation)
            draggable.TransformRotate(0, 0.2f);
        TellReceived(socket);
        socket.DispatchReceivedEvent(this);
    }

    Vector2 Seat(SocketBase socket, ZoneEventData zone, ReceiveData data)
    {
        // Without zone data the socket's first collider stands in, then the collider of its zone;
        // with neither, null is passed on.
        var through = zone is not null
            ? SocketPositionHandler.GetReceivingCollider(socket, zone)
            : socket.colliders.FirstOrDefault() ?? socket.zone.OrNull()?.zoneCollider;
        return SocketPositionHandler.CalculateDraggablePositionInSocket(draggable, data, overrideSnappingOffset, through, socket);
    }

    /// <summary>
    /// The modes listed depend on where the thing was let go, so they give no seat to preview and
    /// leave what already hangs in the socket where it is. Any other mode counts as fixed.
    /// </summary>
    static bool IsFixed(ReceiveData.SnapAxisMode mode) =>
        mode
            is not (
                ReceiveData.SnapAxisMode.None
                or ReceiveData.SnapAxisMode.InsideCollider
                or ReceiveData.SnapAxisMode.BaseInsideCollider
            );

    /// <summary>What it can be touched by, and where it stands.</summary>
    Shape ItsShape
    {
        get =>
            new(
                draggable.draggableCollider switch
                {
                    CircleCollider circle => new(circle.radius),
                    BoxCollider box => box.size,
                    _ => default,
                },
                draggable.draggableCollider.offset,
                draggable.supportCollider.offset
            );
        // Other collider kinds are read as size zero, and their size is left alone here; only the
        // offsets are written.
        set
        {
            if (draggable.draggableCollider is CircleCollider circle)
                circle.radius = value.Size.X;
            else if (draggable.draggableCollider is BoxCollider box)
                box.size = value.Size;
            draggable.draggableCollider.offset = value.Middle;
            draggable.supportCollider.offset = value.Foot;
        }
    }

    void Reshape(SocketHandlerTagData effects)
    {
        if (effects.effects.Length == 0)
            return;
        // Keeps the whole present shape in outside before changing anything. If ColliderSize gives
        // (0.5, 0.5) to a box of (1, 1), outside holds (1, 1) until RemovedFromSocket puts it
        // back.
        var (size, middle, foot) = outside = ItsShape;
        effects.GetEffectValue(ref size, Effect.ColliderSize);
        effects.GetEffectValue(ref middle, Effect.ColliderOffset);
        effects.GetEffectValue(ref foot, Effect.SupportOffset);
        ItsShape = new(size, middle, foot);
    }

    // ---- out of it ----

    /// <summary>Whatever a finger drags comes out, if its socket agrees.</summary>
    void ComeOut()
    {
        // With drop false it keeps its parent and doesn't fall, as the finger is holding it. If
        // the socket refuses, it stays seated and the next drag asks again.
        if (InSocket && CurrentSocket.TryToRemove(this, drop: false))
            draggable.TransformRotate(0, 0.1f);
    }

    public override void RemovedFromSocket(Socket socket, bool setNullParent)
    {
        // Stops a glide still under way, which would go on pulling it to the seat it has left.
        draggable.CancelReceivingTransforms();
        if (setNullParent)
            transform.SetParent(null);
        if (draggable.IsInHand)
            justLeft = socket;
        // The right side is read first, so the old shape goes back to the colliders before outside
        // is cleared. Clearing it keeps a later removal from restoring a stale shape.
        if (outside != default)
            (ItsShape, outside) = (outside, default);
        base.RemovedFromSocket(socket, setNullParent);
    }

    /// <summary>
    /// True means that it is in no socket afterwards, also when it was in none before; false means
    /// that the socket kept it.
    /// </summary>
    public override bool DiscardFromCurrentSocket(bool drop = true)
    {
        if (!InSocket)
            return true;
        var zone = CurrentSocket.zone;
        // The socket is told not to drop it because that is done below, here only after the
        // removed events have gone out.
        if (!CurrentSocket.TryToRemove(this, drop: false, supressWarnings: true))
            return false;
        if (drop)
            DropInFront(zone);
        return true;
    }

    /// <summary>Past whatever stands around the socket.</summary>
    public override void DropInFront(Zone zone)
    {
        draggable.CancelReceivingTransforms();
        // Cancelling may leave it half turned or half scaled, and the Rotation and Scale effects
        // outlast the stay, so both are reset before the fall.
        transform.Rotation = 0;
        transform.localScale = Vector3.One;
        draggable.BeginFall(zone == null ? null : draggable.GetCollidersToIgnore(zone, 5));
    }
}
