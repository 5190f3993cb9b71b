/*
 * Fits a character's physics, touch area and menu button to a tail, and animates both. Init hands
 * over the manager and the character and has to come before EquipAndSetup, which reads the
 * character and hooks their events; UnequipAndDestroy gives back gravity, drag, touch area and
 * button. In between, RefreshState picks sprites and sets _isHovering, a drag suspends Update
 * through skipUpdate, and landing or falling turns the hovering on again. Update moves
 * _targetSpriteRoot, the wearer's picture, and leaves their own transform alone.
 */
namespace Game;

/// <summary>
/// A fish tail in place of legs. Its wearer bobs up and down while they stand, and sinks slowly; its fins wave. <see cref="OndrelManager"/>
/// puts it on, and no save holds it.
/// </summary>
public sealed class CharacterFishTail : Component
{
    /// <summary>
    /// Following is the share of the remaining way covered in one Update, so the picture eases
    /// towards its height: after 22 updates about a tenth of the way is left, 0.9 to the power of
    /// 22.
    /// </summary>
    const float TAU = MathF.Tau,
        WaterDrag = 2,
        Height = 0.1f,
        Following = 0.1f;

    /// <summary>The button of a character's menu that takes their trousers off.</summary>
    const int CHARACTER_OUTFIT_HIDE = 9;

    /// <summary>One fin. The second values are those of somebody who sits.</summary>
    public sealed class SpriteLayer
    {
        public SpriteRenderer renderer;
        public Vector2 offsetZero,
            offsetOne;

        /// <summary>Degrees around which it swings.</summary>
        public float rotationZero,
            rotationOne;

        /// <summary>How it swings, from 0 to 1, and how far, in degrees.</summary>
        public Curve pattern;
        public float strength,
            strengthOne;

        [NotStored]
        public bool isOne;

        /// <summary>
        /// The pose is kept in isOne because Swing runs later and chooses strength and rotation by
        /// it.
        /// </summary>
        internal void Sit(bool sits)
        {
            isOne = sits;
            if (renderer != null)
                renderer.transform.localPosition = new(sits ? offsetOne : offsetZero, 0);
        }

        /// <summary>
        /// The phase runs from 0 to 1. With a rotation of 10, a strength of 20 and a pattern value
        /// of 0.5, the fin stands at 0.5 * 20 + 10 = 20 degrees.
        /// </summary>
        internal void Swing(float phase)
        {
            if (renderer != null)
                renderer.transform.localRotation =
                    pattern.At(phase) * (isOne ? strengthOne : strength) + (isOne ? rotationOne : rotationZero);
        }
    }

    /// <summary>How much higher somebody stands.</summary>
    public float baseOffset = 0.35f;

    /// <summary>Radians a second.</summary>
    public float hoverSpeed = 0.5f;
    public float hoverHeight = 0.25f;

    [Needed]
    public SpriteRenderer mainRenderer;

    [Needed]
    public Sprite mainSpriteZero,
        mainSpriteOne;
    public SpriteLayer[] layers = [];

    [NotStored]
    public bool inited;

    OndrelManager _ondrelManager;
    CharacterController _character;
    Body _rigidBody;
    Draggable _draggable;
    ContextMenu menu;
    bool _isHovering,
        skipUpdate,
        _equiped,
        isLifted;
    /// <summary>
    /// The collider's own offset, noted at the moment it is lifted.
    /// </summary>
    Vector2 areaOffset;

    /// <summary>All that is seen of the wearer.</summary>
    Transform _targetSpriteRoot;
    /// <summary>
    /// The button as LockTrousersButton found it; UnequipAndDestroy writes these three back.
    /// </summary>
    bool _savedMenuEnabledPants;
    Color _savedMenuDisableColor;
    ContextMenuModule.TintUsage _savedMenuDisableUsage;

    public bool Equiped => _equiped;

    protected override void Created()
    {
        foreach (var part in sceneObject.Tree())
            if (part.IsActive)
                part.dontSave = true;
    }

    protected override void Destroyed() => TakeOff();

    public void Init(OndrelManager manager, RoomManager roomManager, CharacterController character) =>
        (_ondrelManager, _character, inited) = (manager, character, true);

    // ---- putting it on and taking it off ----

    public void EquipAndSetup(bool forced)
    {
        // With forced it is put on even while this component is disabled.
        if (!enabled && !forced)
            return;
        _rigidBody = _character.Get<Body>();
        _draggable = _character.Get<Draggable>();
        _targetSpriteRoot = _draggable.Look.transform;

        _draggable.onPointerDrag += Dragged;
        _draggable.onPointerUp += Released;
        _draggable.OnPlacedOnGround += Landed;
        _draggable.OnFellDown += Fell;
        _character.onBodyStateChanged += BodyStateChanged;

        // Has to precede RefreshState, which hides the tail again for a sleeper; in the other
        // order it would be left visible.
        sceneObject.SetActive(true);
        transform.localScale = _targetSpriteRoot.Child(1).localScale with { Z = 1 };
        _targetSpriteRoot.localPosition = Vector3.Zero;
        // Sets _isHovering, on which the lift of the touch area at the end depends.
        RefreshState(_character.state);
        skipUpdate = _draggable.IsInHand; // it was changed while they hang from a finger
        bool isBaby = _character.age == CharacterAge.Baby;
        if (isBaby)
        {
            // Clothes that a baby puts on or takes off later need their trousers switched too.
            // Other ages aren't hooked.
            _character.socketData.outfit.onReceivingHandlerBase += Dressing;
            _character.socketData.outfit.onRemovedHandlerBase += Undressed;
        }
        if (inited)
            (_rigidBody.gravityScale, _rigidBody.drag) = (_ondrelManager.ondrelManagerData.underwaterGravity, WaterDrag);
        (transform.localPosition, transform.localRotation) = (isBaby ? Vector3.Zero : new(0, Height, 0), 0);
        LockTrousersButton();
        LiftTouchArea(_isHovering && !skipUpdate);
        _equiped = true;
    }

    void LockTrousersButton()
    {
        menu = _character.sceneObject.Below<ContextMenu>(inactive: true);
        // Index 9 needs at least ten modules. A shorter menu is left alone, and UnequipAndDestroy
        // makes the same test before it restores anything.
        if (menu == null || menu.modules.Length <= CHARACTER_OUTFIT_HIDE)
            return;
        var button = menu.modules[CHARACTER_OUTFIT_HIDE];
        (_savedMenuEnabledPants, _savedMenuDisableColor, _savedMenuDisableUsage) = (
            button.enabled,
            button.disabledTint,
            button.disabledTintUsage
        );
        menu.ChangeButtonDisableTint(CHARACTER_OUTFIT_HIDE, Color.Clear);
        menu.ChangeButtonState(CHARACTER_OUTFIT_HIDE, enabled: false, active: false);
    }

    /// <summary>The legs stay hidden.</summary>
    public void UnequipAndDestroy()
    {
        if (!enabled || _character == null)
            return;
        // Unhooks everything while the wearer's parts are still at hand. It clears _draggable, so
        // the later call from Destroyed finds nothing left to do.
        TakeOff();
        if (inited)
            (_rigidBody.gravityScale, _rigidBody.drag) = (1, 0);
        if (menu != null && menu.modules.Length > CHARACTER_OUTFIT_HIDE)
        {
            var button = menu.modules[CHARACTER_OUTFIT_HIDE];
            (button.enabled, button.disabledTint, button.disabledTintUsage) = (
                _savedMenuEnabledPants,
                _savedMenuDisableColor,
                _savedMenuDisableUsage
            );
            menu.ChangeButtonState(CHARACTER_OUTFIT_HIDE, enabled: true, active: false);
        }
        sceneObject.Destroy();
        _equiped = false;
    }

    void TakeOff()
    {
        // Tests the bare reference, past any overloaded ==. The field doubles as the mark that the
        // events are hooked.
        if (ReferenceEquals(_draggable, null))
            return; // it was never on, or is off already
        // Has to run while _draggable is set, since the collider is reached through it.
        LiftTouchArea(false);
        _draggable.onPointerDrag -= Dragged;
        _draggable.onPointerUp -= Released;
        _draggable.OnPlacedOnGround -= Landed;
        _draggable.OnFellDown -= Fell;
        _character.onBodyStateChanged -= BodyStateChanged;
        // Hooked for babies alone; removing a handler that was never added does nothing.
        _character.socketData.outfit.onReceivingHandlerBase -= Dressing;
        _character.socketData.outfit.onRemovedHandlerBase -= Undressed;
        _draggable = null;
    }

    // ---- what the wearer does ----

    void BodyStateChanged(CharacterBase character, CharacterState state)
    {
        if (enabled)
            RefreshState(state);
    }

    /// <summary>It curls up under somebody who sits, and lies under the blanket of a sleeper.</summary>
    public void RefreshState(CharacterState state)
    {
        bool sits = state == CharacterState.Sitting;
        // The hooks on the character outlive this, so waking up brings the tail back through
        // BodyStateChanged.
        sceneObject.SetActive(state != CharacterState.Sleeping);
        mainRenderer.sprite = sits ? mainSpriteOne : mainSpriteZero;
        foreach (var layer in layers)
            layer.Sit(sits);
        bool isHeld = _character != null && _character.transform.parent.OrNull()?.Get<Socket>() is not null; // or they would float off the hand
        _isHovering = state == CharacterState.Standing && !isHeld;
        // This method is public and may run before EquipAndSetup has found the picture; the
        // character's first child serves then.
        if (_targetSpriteRoot == null && _character != null)
            _targetSpriteRoot = _character.transform.Child(0);
        // Sitters and sleepers drop to their pivot at once instead of being eased down by Update.
        if (_targetSpriteRoot != null && (sits || state == CharacterState.Sleeping && _character != null))
            _targetSpriteRoot.localPosition = Vector3.Zero;
    }

    void Dragged(DragInputData drag)
    {
        if (!enabled || !inited)
            return;
        (_isHovering, skipUpdate) = (false, true);
        LiftTouchArea(false);
        // They come down to their pivot, but not away from the finger.
        _draggable.PointerDownOffset += new Vector2(0, _targetSpriteRoot.localPosition.Y);
        // Zeroing it makes the offset above count once: with the picture 0.6 up, the first drag
        // event adds 0.6 and the following ones add 0.
        _targetSpriteRoot.localPosition = Vector3.Zero;
    }

    void Released(UpInputData up)
    {
        // Update goes on from here, but hovering waits for Landed or Fell. Until then a standing
        // wearer is eased towards baseOffset.
        if (enabled)
            skipUpdate = false;
    }

    void Landed(PlacementCollider ground) => HoverAgain();

    void Fell(Contact contact, DraggableBase draggable) => HoverAgain();

    void HoverAgain()
    {
        if (enabled)
            _isHovering = _character.state == CharacterState.Standing;
    }

    /// <summary>A finger finds them where they are seen.</summary>
    void LiftTouchArea(bool up)
    {
        // Update calls this each time it runs. Without the test, a second lift would note the
        // lifted offset as the collider's own.
        if (isLifted == up)
            return;
        isLifted = up;
        var area = _draggable.draggableCollider;
        if (up)
            areaOffset = area.offset;
        // This is the middle of the bob: with the default values the picture moves between 0.35 +
        // 0.25 = 0.6 and 0.35 + 0.75 = 1.1, so the area rises by 0.85.
        area.offset = up ? areaOffset + new Vector2(0, baseOffset + 2 * hoverHeight) : areaOffset;
    }

    protected override void Update()
    {
        // Without Init there is no manager and nothing moves. During a drag the picture stays
        // where Dragged has put it.
        if (_ondrelManager == null || skipUpdate || _targetSpriteRoot == null || !Attention.Shows(_targetSpriteRoot.Place))
            return;
        float time = Time.Now * hoverSpeed,
            height = 0;
        // The cosine runs between 1 and -1, so the height lies between one and three times
        // hoverHeight.
        if (_isHovering && _ondrelManager.enableFishTails)
            height = (2 - MathF.Cos(time)) * hoverHeight;
        if (_character.state == CharacterState.Standing)
            height += baseOffset;
        LiftTouchArea(_isHovering);
        _targetSpriteRoot.localPosition = Vector3.Lerp(_targetSpriteRoot.localPosition, new(0, height, 0), Following);
        // The remainder is taken first, which gives a phase from 0 up to 1. A swing of the fins
        // lasts as long as a bob, by default TAU / 0.5 or about 12.6 seconds.
        foreach (var layer in layers)
            layer.Swing(time % TAU / TAU);
    }

    // ---- babies ----

    void Dressing(SocketBase socket, SocketHandlerBase item, ReceiveData receiving) => SetOutfitDisablePantsArea(true, item.Get<Outfit>());

    void Undressed(SocketBase socket, SocketHandlerBase item) => SetOutfitDisablePantsArea(false, item.Get<Outfit>());

    /// <summary>A baby's clothes have trousers, which would hide the tail.</summary>
    /// <param name="outfit">Null for the one that they wear.</param>
    public void SetOutfitDisablePantsArea(bool setTo, Outfit outfit)
    {
        // Falls back on the character above it when Init hasn't run yet.
        var wearer = _character != null ? _character : sceneObject.Above<CharacterController>();
        if (wearer is not { age: CharacterAge.Baby })
            return;
        // The search includes inactive clothes. An outfit of any other class is left alone by the
        // test below.
        outfit ??= wearer.sceneObject.Below<BabyOutfit>(inactive: true);
        if (outfit is BabyOutfit baby)
            baby.disableBabyPantsArea = setTo;
    }
}
