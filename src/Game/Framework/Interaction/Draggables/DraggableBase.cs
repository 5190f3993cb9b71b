namespace Game;

/// <summary>
/// What a finger can pick up, carry and let go. Its events are the game's nerves: sockets, machines and people all listen to them.
/// </summary>
public abstract class DraggableBase : SaveableBehaviour, IInput, IBlocker
{
    /// <summary>Seconds within which a release is a tap.</summary>
    public const float TapBias = 0.15f;
    public const float cameraSpeed = 0.4f, minDropSoundVolume = 0.15f, respawnScaleDuration = 0.5f;

    public FrameworkEvent pointerDown, pointerUp, pointerTap;

    [NotStored] public Interogation<Vector2, int> shouldIgnoreBackground = new(), shouldFollowPointer = new();
    [NotStored] public Interogation<Vector2, int, bool> shouldTryToDoPlacement = new();
    [NotStored] public Interogation<IBlocker> shouldBlockInputBehind = new();
    [NotStored] public Interogation<List<IBlocker>> canBeBlocked = new();
    [NotStored] public Interogation shouldUpdateSortingOrderInHand = new();

    /// <summary>The trigger that fingers touch and zones notice.</summary>
    [Needed] public Collider draggableCollider;

    /// <summary>The small solid box at its bottom that lands on surfaces.</summary>
    public Collider supportCollider;
    public Body draggableRigidbody2D;
    public SortingGroup sortingGroup;

    /// <summary>How far it keeps away from the finger that holds it.</summary>
    public float xOffsetInHand, yOffsetInHand;

    public SoundManager.DefaultDropSounds dropSound;
    public float dropSoundPitch = 1;
    public AudioClip customDropSound;

    /// <summary>Seconds until it comes home after it was eaten or used up.</summary>
    public float respawnInterval = 30;

    /// <summary>It stays wherever it is let go.</summary>
    public bool ignoreGravity;

    /// <summary>Seconds after a tap in which it reports no other.</summary>
    public float inputCoolDown = 0.2f;
    public bool destroyForever, destroyOnlyIfActive;
    public float gravityScale = 2;

    /// <summary>It lies still once it has landed; a ball rolls on.</summary>
    public bool kinematicWhenDown = true;
    public bool resetScaleAndRotationOnDrag = true;
    public float resetScaleAndRotationDuration = 0.1f;
    public KeyTag keyTag;

    /// <summary>Its home under its first parent, where it comes back to.</summary>
    public Vector3 initialLocalPosition, initialLocalRotation;
    public SaveableParent[] alternateParentsEditor;

    /// <summary>Whatever it meets next makes the sound.</summary>
    public bool muteNextDropsound = true;

    /// <summary>The next release is a drop, however quick.</summary>
    public bool skipNextTap;

    public event Action<ZoneEventData, DraggableEventData> onZoneEnter, onZoneExit, onZoneDrag, onZoneStay, onZoneDrop;
    public event Action<DownInputData> onPointerDown;
    public event Action<UpInputData> onPointerUp, onPointerTap;
    public event Action<HoldInputData> onPointerHold;

    /// <summary>Moved is told once, when it is picked up.</summary>
    public event Action<DragInputData> onPointerDrag, onPointerMoved;
    public event Action<Draggable> onDestroyed, onBeforeRespawned, onRespawned;
    public event Func<int> bonusOrderWhenHeld;
    public event Action<PlacementCollider> OnPlacedOnGround;
    public event Action<Contact, DraggableBase> OnFellDown;
    public event Action<DraggableBase> OnDroppedInAir, OnBeginFall, OnEndFall;

    /// <summary>Finds what lies under a carried thing in place of its own collider.</summary>
    public delegate void ZoneCastDelegate(Vector2 worldPosition, int pointerID, int pointerIndex, bool isDrag, Vector2 delta, int layerMask,
        List<IBlocker> blockers, List<Collider> colliders);
    public event ZoneCastDelegate zoneCastOverride;

    protected bool isInHand, wasDragged, isRespawning;

    public bool IsInHand => isInHand;
    public bool WasDragged => wasDragged;
    public bool IsRespawning => isRespawning;
    public bool DestroyOnlyIfActive { get => destroyOnlyIfActive; set => destroyOnlyIfActive = value; }
    public float CameraMovementTriggerOffset { get; protected set; }
    public float OffsetAnimationProgress { get; set; }
    public Vector2 PointerDownOffset { get; set; }
    public Vector2 PointerHoldOffset { get; set; }
    public Vector2 SmoothedDelta { get; set; }
    public List<Collider> IgnoredColliders { get; } = [];

    /// <summary>The bottom of its support.</summary>
    public float GetLowestPoint => transform.Position.Y;
    public float GetHighestPoint => transform.Position.Y;

    public abstract void PointerDown(Vector2 worldPosition, int pointerID, int pointerIndex);
    public abstract void PointerUp(Vector2 worldPosition, int pointerID, int pointerIndex, bool discarded);
    public abstract void PointerHold(Vector2 worldPosition, int pointerID, int pointerIndex);
    public abstract void BeginFall(List<Collider> collidersToIgnore);

    public bool ShouldIgnoreBackground(Vector2 worldPosition, int pointerID, int pointerIndex) => shouldIgnoreBackground.AllTrue(worldPosition, pointerIndex);

    public SortingGroup GetSortingGroup() => sortingGroup;
    public Collider GetCollider() => draggableCollider;
    public bool CanBlock(IBlocker toBlock) => shouldBlockInputBehind.AllTrue(toBlock);
    public bool CanBeBlockedBy(List<IBlocker> blockedBy) => canBeBlocked.AllTrue(blockedBy);
    public bool IsValidBlocker() => enabled;

    protected virtual void OnPointerDown(Vector2 worldPosition, int pointerIndex) => onPointerDown.Raise(new(worldPosition, pointerIndex, this));
    protected virtual void OnPointerUp(Vector2 worldPosition, int pointerIndex, bool isTap, bool discarded) => onPointerUp.Raise(new(worldPosition, pointerIndex, isTap, discarded, this));
    protected virtual void OnPointerHold(Vector2 worldPosition, int pointerIndex) => onPointerHold.Raise(new(worldPosition, pointerIndex, this));
    protected virtual void OnPointerMoved(Vector2 worldPosition, int pointerIndex, Vector2 delta) => onPointerMoved.Raise(new(worldPosition, delta, pointerIndex, this));
    protected virtual void OnPointerDrag(Vector2 worldPosition, int pointerIndex, Vector2 delta) => onPointerDrag.Raise(new(worldPosition, delta, pointerIndex, this));
    protected virtual void OnPointerTap(Vector2 worldPosition, int pointerIndex) => onPointerTap.Raise(new(worldPosition, pointerIndex, true, false, this));

    public virtual void DispatchPlacedOnGround(PlacementCollider placementCollider) => OnPlacedOnGround.Raise(placementCollider);
    public virtual void DispatchBeginFall() => OnBeginFall.Raise(this);
    public virtual void DispatchOnEndFall() => OnEndFall.Raise(this);
    public virtual void DispatchOnDroppedInAir() => OnDroppedInAir.Raise(this);
    public virtual void DispatchFellDown(Contact collision) => OnFellDown.Raise(collision, this);
    public virtual void DispatchOnDestroyed(Draggable draggable) => onDestroyed.Raise(draggable);
    public virtual void DispatchOnBeforeRespawned(Draggable draggable) => onBeforeRespawned.Raise(draggable);
    public virtual void DispatchOnRespawned(Draggable draggable) => onRespawned.Raise(draggable);

    /// <summary>Added to its drawing order while it is carried.</summary>
    public virtual int BonusOrderWhenHeld() => bonusOrderWhenHeld?.Invoke() ?? 0;

    public void OnZoneEnter(ZoneEventData zoneEventData, DraggableEventData draggableEventData) => onZoneEnter.Raise(zoneEventData, draggableEventData);
    public void OnZoneExit(ZoneEventData zoneEventData, DraggableEventData draggableEventData) => onZoneExit.Raise(zoneEventData, draggableEventData);
    public void OnZoneStay(ZoneEventData zoneEventData, DraggableEventData draggableEventData) => onZoneStay.Raise(zoneEventData, draggableEventData);
    public void OnZoneDrag(ZoneEventData zoneEventData, DraggableEventData draggableEventData) => onZoneDrag.Raise(zoneEventData, draggableEventData);
    public void OnZoneDrop(ZoneEventData zoneEventData, DraggableEventData draggableEventData) => onZoneDrop.Raise(zoneEventData, draggableEventData);

    /// <summary>What lies under it now, blockers and the colliders through which they were found.</summary>
    public void GetBlockersUnderMe(Vector2 worldPosition, int pointerID, int pointerIndex, bool isDrag, Vector2 delta, List<IBlocker> blockers, List<Collider> colliders)
        => zoneCastOverride?.Invoke(worldPosition, pointerID, pointerIndex, isDrag, delta, Layers.Usual, blockers, colliders);

    public Collider GetSupportCollider() => supportCollider;
    public Body GetRigidbody() => draggableRigidbody2D;
    public void SetCollider(Collider collider) => draggableCollider = collider;
    public void SwapCollider(Collider collider) { }
    public void ShowSprites() { }
    public void HideSprites() { }
}
