namespace Game;

/// <summary>
/// What a finger can pick up, carry and let go. Sockets, machines and people all listen to its events, so their order is part of the game:
/// designers' events before code's, zones before <see cref="onPointerDown"/> and before <see cref="onPointerUp"/>.
/// </summary>
public abstract class DraggableBase : SaveableBehaviour, IInput, IBlocker
{
    /// <summary>Seconds within which a release is a tap.</summary>
    public const float TapBias = 0.15f;
    public const float cameraSpeed = 0.4f,
        minDropSoundVolume = 0.15f,
        respawnScaleDuration = 0.5f;

    // ---- what its author chose ----

    public FrameworkEvent pointerDown,
        pointerUp,
        pointerTap;

    [NotStored]
    public Interogation<Vector2, int> shouldIgnoreBackground = new(),
        shouldFollowPointer = new();

    [NotStored]
    public Interogation<Vector2, int, bool> shouldTryToDoPlacement = new();

    [NotStored]
    public Interogation<IBlocker> shouldBlockInputBehind = new();

    [NotStored]
    public Interogation<List<IBlocker>> canBeBlocked = new();

    [NotStored]
    public Interogation shouldUpdateSortingOrderInHand = new();

    /// <summary>The trigger that fingers touch and zones notice.</summary>
    [Needed]
    public Collider draggableCollider;

    /// <summary>The small solid box at its bottom that lands on surfaces.</summary>
    [Needed]
    public Collider supportCollider;

    [Needed]
    public Body draggableRigidbody2D;

    [Needed]
    public SortingGroup sortingGroup;

    /// <summary>How far it keeps away from the finger that holds it.</summary>
    public float xOffsetInHand,
        yOffsetInHand;

    public SoundManager.DefaultDropSounds dropSound;
    public float dropSoundPitch = 1;
    public AudioClip customDropSound;

    /// <summary>Seconds until it comes home after it was eaten or used up.</summary>
    public float respawnInterval = 30;

    /// <summary>It stays wherever it is let go.</summary>
    public bool ignoreGravity;

    /// <summary>Seconds after a tap in which it reports no other.</summary>
    public float inputCoolDown = 0.2f;
    public bool destroyForever,
        destroyOnlyIfActive;
    public float gravityScale = 2;

    /// <summary>It lies still once it has landed; a ball rolls on.</summary>
    public bool kinematicWhenDown = true;
    public bool resetScaleAndRotationOnDrag = true;
    public float resetScaleAndRotationDuration = 0.1f;
    public KeyTag keyTag;

    /// <summary>Its home under its first parent, where it comes back to.</summary>
    public Vector3 initialLocalPosition,
        initialLocalRotation;

    /// <summary>Whatever it meets next makes the sound.</summary>
    public bool muteNextDropsound = true;

    /// <summary>The next release is a drop, however quick.</summary>
    public bool skipNextTap;

    // ---- what happens to it ----

    public event Action<ZoneEventData, DraggableEventData> onZoneEnter,
        onZoneExit,
        onZoneDrag,
        onZoneStay,
        onZoneDrop;
    public event Action<DownInputData> onPointerDown;
    public event Action<UpInputData> onPointerUp,
        onPointerTap;
    public event Action<HoldInputData> onPointerHold;

    /// <summary>Moved is told once, when it is picked up.</summary>
    public event Action<DragInputData> onPointerDrag,
        onPointerMoved;
    public event Action<Draggable> onDestroyed,
        onBeforeRespawned,
        onRespawned;

    public event Action<PlacementCollider> OnPlacedOnGround;
    public event Action<Contact, DraggableBase> OnFellDown;
    public event Action<DraggableBase> OnDroppedInAir,
        OnBeginFall,
        OnEndFall;

    /// <summary>Finds what lies under a carried thing in place of its own collider.</summary>
    public delegate void ZoneCastDelegate(Vector2 worldPosition, int layerMask, List<IBlocker> blockers, List<Collider> colliders);
    public event ZoneCastDelegate zoneCastOverride;

    /// <summary>What saves know of it, in this order.</summary>
    [Serializable]
    public sealed class State
    {
        public Vector3 initialLocalPosition,
            initialLocalRotation;
        public bool isRespawning,
            isEnabled,
            isFirstLoad = true;
    }

    protected bool isInHand,
        wasDragged,
        isRespawning;

    /// <summary>The zones it is over, the front-most first.</summary>
    readonly List<ZoneEventData> zones = [];

    /// <summary>All zones that it ever was over: back there, the same record serves again.</summary>
    readonly List<ZoneEventData> met = [];

    /// <summary>It has not found out yet where its home is.</summary>
    bool isFirstLoad = true;

    DraggableEventData now;
    readonly List<IBlocker> under = [];
    readonly List<Collider> touched = [];
    RoomManager roomManager;

    /// <summary>The running game's.</summary>
    public static RoomManager RoomManager => ManagerRunner.Find<RoomManager>();

    public bool IsInHand => isInHand;
    public bool WasDragged => wasDragged;
    public bool IsRespawning => isRespawning;

    /// <summary>The finger's way in a tick, evened out: a throw goes there.</summary>
    public Vector2 SmoothedDelta { get; set; }

    /// <summary>The bottom of its support.</summary>
    public float GetLowestPoint => transform.Position.Y + supportCollider.offset.Y - supportCollider.Bounds.Height / 2;

    /// <summary>Lower than its name says; rooms that slide up and down count on it.</summary>
    public float GetHighestPoint => transform.Position.Y - draggableCollider.Bounds.Height / 2;

    protected override void Created()
    {
        roomManager = RoomManager;
        if (roomManager != null)
            roomManager.OnRoomBeforeSave += RoomManager_OnRoomBeforeSave;
    }

    protected override void Started()
    {
        if (isFirstLoad)
            (initialLocalPosition, initialLocalRotation) = (transform.localPosition, new(0, 0, transform.localRotation));
        isFirstLoad = false;
        draggableRigidbody2D.freezeRotation = true;
        draggableRigidbody2D.gravityScale = gravityScale;
    }

    protected override void Destroyed()
    {
        if (roomManager != null)
            roomManager.OnRoomBeforeSave -= RoomManager_OnRoomBeforeSave;
    }

    public override void Save(USerializer serializer, SerializerOutput output) =>
        serializer.Serialize(
            output,
            new State
            {
                initialLocalPosition = initialLocalPosition,
                initialLocalRotation = initialLocalRotation,
                isRespawning = isRespawning,
                isEnabled = enabled,
                isFirstLoad = isFirstLoad,
            }
        );

    public override void Load(USerializer serializer, SerializerInput input)
    {
        base.Load(serializer, input);
        var state = new State();
        serializer.TryDeserialize(input, ref state);
        (initialLocalPosition, initialLocalRotation) = (state.initialLocalPosition, state.initialLocalRotation);
        (isRespawning, enabled, isFirstLoad) = (state.isRespawning, state.isEnabled, state.isFirstLoad);
    }

    /// <summary>Nothing is saved while it hangs in the air without anybody who holds it.</summary>
    protected virtual void RoomManager_OnRoomBeforeSave(Room room)
    {
        if (
            isRespawning
            || draggableRigidbody2D.simulated
            || transform.parent.OrNull() is not { } parent
            || parent.sceneObject.Has<SocketBase>()
        )
            return;
        draggableRigidbody2D.simulated = true;
        BeginFall(null);
    }

    // ---- fingers ----

    public abstract void PointerDown(Vector2 worldPosition, int pointerID, int pointerIndex);
    public abstract void PointerUp(Vector2 worldPosition, int pointerID, int pointerIndex, bool discarded);
    public abstract void PointerHold(Vector2 worldPosition, int pointerID, int pointerIndex);
    public abstract void BeginFall(List<Collider> collidersToIgnore);

    public bool ShouldIgnoreBackground(Vector2 worldPosition, int pointerID, int pointerIndex) =>
        shouldIgnoreBackground.AllTrue(worldPosition, pointerIndex);

    public SortingGroup GetSortingGroup() => sortingGroup;

    public Collider GetCollider() => draggableCollider;

    public bool CanBlock(IBlocker toBlock) => shouldBlockInputBehind.AllTrue(toBlock);

    public bool CanBeBlockedBy(List<IBlocker> blockedBy) => canBeBlocked.AllTrue(blockedBy);

    public bool IsValidBlocker() => enabled;

    protected void OnPointerDown(Vector2 worldPosition, int pointerIndex)
    {
        pointerDown.Invoke();
        onPointerDown.Raise(new(worldPosition, pointerIndex, this));
    }

    protected void OnPointerUp(Vector2 worldPosition, int pointerIndex, bool isTap, bool discarded)
    {
        pointerUp.Invoke();
        onPointerUp.Raise(new(worldPosition, pointerIndex, isTap, discarded, this));
    }

    protected void OnPointerHold(Vector2 worldPosition, int pointerIndex) => onPointerHold.Raise(new(worldPosition, pointerIndex, this));

    protected void OnPointerMoved(Vector2 worldPosition, int pointerIndex, Vector2 delta) =>
        onPointerMoved.Raise(new(worldPosition, delta, pointerIndex, this));

    protected void OnPointerDrag(Vector2 worldPosition, int pointerIndex, Vector2 delta) =>
        onPointerDrag.Raise(new(worldPosition, delta, pointerIndex, this));

    protected void OnPointerTap(Vector2 worldPosition, int pointerIndex) =>
        onPointerTap.Raise(new(worldPosition, pointerIndex, true, false, this));

    // ---- telling ----

    public void DispatchPlacedOnGround(PlacementCollider placementCollider) => OnPlacedOnGround.Raise(placementCollider);

    public void DispatchBeginFall() => OnBeginFall.Raise(this);

    public void DispatchOnEndFall() => OnEndFall.Raise(this);

    public void DispatchOnDroppedInAir() => OnDroppedInAir.Raise(this);

    public void DispatchFellDown(Contact collision) => OnFellDown.Raise(collision, this);

    public void DispatchOnDestroyed(Draggable draggable) => onDestroyed.Raise(draggable);

    public void DispatchOnBeforeRespawned(Draggable draggable) => onBeforeRespawned.Raise(draggable);

    public void DispatchOnRespawned(Draggable draggable) => onRespawned.Raise(draggable);

    // ---- zones ----

    /// <summary>
    /// Looks which zones it is over, and tells them and itself: first what it enters, then what it leaves, then zone by zone where it stays and moves.
    /// </summary>
    // Anybody who is told may let go of it, which empties the list: no loop here trusts its length.
    protected void SendZoneEvents(Vector2 worldPosition, bool isDrag)
    {
        var update = Now(worldPosition);
        under.Clear();
        touched.Clear();
        GetBlockersUnderMe(worldPosition, under, touched);
        IBlockerExtensions.GetSortedBlockers(under);

        foreach (var record in zones)
            record.isFound = false;
        for (int i = 0; i < under.Count && isInHand; i++)
            if (under[i] is Zone zone)
                Find(zone, update);

        for (int i = zones.Count - 1; i >= 0; i--)
            if (i < zones.Count && zones[i] is { isFound: false } record)
            {
                Leave(record, update);
                zones.Remove(record);
            }

        SortZonesBySortingOrder();
        for (int i = 0; i < zones.Count; i++)
        {
            var record = zones[i];
            record.Zone.OnDraggableStay(record, update);
            onZoneStay.Raise(record, update);
            if (!isDrag)
                continue;
            record.Zone.OnDraggableDrag(record, update);
            onZoneDrag.Raise(record, update);
        }
    }

    void Find(Zone zone, DraggableEventData update)
    {
        ZoneEventData found = null;
        foreach (var record in met)
            if (ReferenceEquals(record.Zone, zone))
                found = record;
        if (found is null)
            met.Add(found = new() { Zone = zone });
        found.isFound = true;
        found.OverlapingColliders.Clear();
        found.OverlapingColliders.AddRange(touched);
        if (zones.Contains(found))
            return;
        zones.Add(found);
        zone.OnDraggableEnter(found, update);
        onZoneEnter.Raise(found, update);
    }

    void Leave(ZoneEventData record, DraggableEventData update)
    {
        if (record.Zone == null)
            return;
        record.Zone.OnDraggableExit(record, update);
        onZoneExit.Raise(record, update);
    }

    /// <summary>Every zone under it hears that it leaves, and takes it if it can, before the next one hears anything.</summary>
    protected void LeaveZones(Vector2 worldPosition, bool isDropped)
    {
        var release = Now(worldPosition);
        for (int i = 0; i < zones.Count; i++)
        {
            var record = zones[i];
            Leave(record, release);
            if (!isDropped || record.Zone == null)
                continue;
            onZoneDrop.Raise(record, release); // before a socket takes it
            record.Zone.OnDraggableDrop(record, release);
        }
        zones.Clear();
    }

    /// <summary>The same object for every event of an update.</summary>
    DraggableEventData Now(Vector2 worldPosition)
    {
        now ??= DraggableEventData.CreateDraggableEventData((Draggable)this);
        now.worldPointerPosition = worldPosition;
        return now;
    }

    /// <summary>One pass in every update: a few bring the front-most to the top.</summary>
    void SortZonesBySortingOrder()
    {
        for (int i = 1; i < zones.Count; i++)
            if (
                zones[i - 1].Zone.Get<SortingGroup>() is { } before
                && zones[i].Zone.Get<SortingGroup>() is { } after
                && before.order < after.order
            )
                (zones[i - 1], zones[i]) = (zones[i], zones[i - 1]);
    }

    /// <summary>What lies under it now, and the colliders through which that was found.</summary>
    public void GetBlockersUnderMe(Vector2 worldPosition, List<IBlocker> blockers, List<Collider> colliders = null)
    {
        int layers = ManagerRunner.Find<InputManager>()?.raycastLayerMask ?? 1 << Layers.Zone;
        if (zoneCastOverride is null)
            IBlockerExtensions.CastColliderForBlockers(draggableCollider, layers, blockers, colliders);
        else
            zoneCastOverride(worldPosition, layers, blockers, colliders);
    }
}
