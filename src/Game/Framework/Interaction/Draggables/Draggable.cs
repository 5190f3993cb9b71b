/*
 * Carries a thing through being pressed, dragged, let go, dropped, hidden and brought home.
 * PointerDown, PointerHold and PointerUp share the finger and the flags isInHand and wasDragged;
 * the first real movement calls PickUp, and a release that is no tap may end in Settle, which
 * places it, sends it back or lets it hover. BeginFall looks for something to land on, and
 * ContactBegan finishes the fall. DestroyMe hides it and starts the way home, which
 * EndRespawnProcess concludes. Placement, falling, cursor lock, camera and respawn are left to
 * modules made at first use.
 */
namespace Game;

/// <summary>
/// Everything in a room that a child can pick up has one.
/// It rests, follows a finger, falls or sits in a socket; eaten or used up it hides until it comes home.
/// </summary>
public sealed class Draggable : DraggableBase
{
    static readonly Curve gently = new((0, 0), (1, 1));

    /// <summary>
    /// Moves on with a counted drag step, not with each hold, so slow movement adds up until it
    /// counts.
    /// </summary>
    Vector2 lastPointerPosition;
    int finger;
    float pointerDownTime,
        tapsAgain,
        startFallPosition;
    Tween offsetTweener,
        rotateTweener,
        scaleTweener;

    /// <summary>Where it was picked up.</summary>
    (Transform Parent, Vector3 Place, float Turn, Vector3 Size, int Order) seat;

    /// <summary>
    /// These two have fields of their own so that EndFall and Destroyed can see whether the module
    /// exists without making it.
    /// </summary>
    DraggableFallCollidersModule fallColliders;
    DraggableRespawnModule respawn;

    DraggablePlacementFallModule Placement => field ??= new(this);
    DraggableFallCollidersModule FallColliders => fallColliders ??= new(this);
    DraggableLockToCursorModule LockToCursor => field ??= new(this);
    DraggableCameraMovementModule CameraMovement => field ??= new(this);
    DraggableRespawnModule RespawnModule => respawn ??= new(this);

    protected override void Started()
    {
        base.Started();
        // What comes from another room still stands where it was there, until its door takes it.
        if (Get<UnlinkedObjectBehaviour>() is not { CameFromRoom: not "" })
            Placement.SetInitialPlacement();
    }

    protected override void Disabled() => EndFall();

    protected override void Destroyed()
    {
        base.Destroyed();
        respawn?.StopRespawnProcess();
    }

    // ---- in the hand ----

    public override void PointerDown(Vector2 worldPosition, int pointerID, int pointerIndex)
    {
        if (!enabled || IsLeaving || isInHand && IsDown(finger))
            return; // whoever has it keeps it
        finger = pointerID;
        lastPointerPosition = worldPosition;
        // Must be set before SendZoneEvents, whose search for zones stops as soon as the thing is
        // not in a hand.
        isInHand = true;
        wasDragged = false;
        pointerDownTime = Time.Now;
        SendZoneEvents(worldPosition, isDrag: false);
        OnPointerDown(worldPosition, pointerIndex);
        CameraMovement.Measure();
    }

    /// <summary>
    /// A finger that is missing from the current touches counts as lifted, so a press whose release
    /// was not heard doesn't keep other fingers away.
    /// </summary>
    static bool IsDown(int finger)
    {
        foreach (var touch in Touches.Now)
            if (touch.Id == finger)
                return !touch.IsOver;
        return false;
    }

    public override void PointerHold(Vector2 worldPosition, int pointerID, int pointerIndex)
    {
        const float Slightest = 0.02f;

        if (!enabled || IsLeaving || pointerID != finger)
            return;
        LockToCursor.HandlePositionLockPointerHold(worldPosition, pointerIndex);
        var delta = worldPosition - lastPointerPosition;
        // Goes four tenths of the way to the newest step: from rest, steps of 1 give 0.4, 0.64,
        // 0.784.
        SmoothedDelta = Vector2.Lerp(SmoothedDelta, delta, 0.4f);
        // Measured from the last counted position: at 0.015 a tick the first hold is no drag, the
        // second has 0.03 and is one.
        bool isDrag = delta.Length() > Slightest;
        SendZoneEvents(worldPosition, isDrag);
        if (isDrag && isInHand)
        {
            PointerDrag(worldPosition, pointerID, pointerIndex, delta);
            lastPointerPosition = worldPosition;
        }
        if (!isInHand)
            return; // somebody who heard of this took it out of the hand
        // Pointers 0 and 1 give 32000 and 32001, so two carried things don't share an order.
        if (wasDragged && shouldUpdateSortingOrderInHand.AllTrue())
            sortingGroup.order = 32000 + pointerIndex;
        OnPointerHold(worldPosition, pointerIndex);
        if (wasDragged)
            CameraMovement.MoveCamera();
    }

    /// <summary>The first one of a press picks it up.</summary>
    public void PointerDrag(Vector2 worldPosition, int pointerID, int pointerIndex, Vector2 delta)
    {
        // A zero delta picks nothing up. On the first real one the moved event comes before the
        // drag event.
        if (!wasDragged && delta != Vector2.Zero)
            PickUp(worldPosition, pointerIndex, delta);
        OnPointerDrag(worldPosition, pointerIndex, delta);
    }

    void PickUp(Vector2 worldPosition, int pointerIndex, Vector2 delta)
    {
        // By the point that was touched, however fast the finger set off.
        LockToCursor.HandlePositionLockPointerDown(worldPosition - delta);
        Rest(simulated: false);
        muteNextDropsound = false;
        // Must be read before the parent is cleared, since place, turn and size are local to it. A
        // thing that had no parent leaves seat.Parent null, and then there is no seat to return
        // to.
        seat = (transform.parent, transform.localPosition, transform.localRotation, transform.localScale, sortingGroup.order);
        transform.SetParent(null);
        if (shouldUpdateSortingOrderInHand.AllTrue())
            sortingGroup.sortingLayer = SortingLayer.Draggable;
        if (resetScaleAndRotationOnDrag)
        {
            this.TurnToWorld(0, resetScaleAndRotationDuration);
            this.ScaleTo(Vector3.One, resetScaleAndRotationDuration);
        }
        wasDragged = true;
        OnPointerMoved(worldPosition, pointerIndex, delta);
    }

    /// <inheritdoc cref="DraggableLockToCursorModule.GripMiddle"/>
    public void GripMiddle() => LockToCursor.GripMiddle();

    /// <summary>
    /// Kinematic and without speed, it stays where it is put. Simulated is true where it comes to
    /// lie and can be touched, false while it is carried or hidden.
    /// </summary>
    void Rest(bool simulated)
    {
        draggableRigidbody2D.type = BodyType.Kinematic;
        draggableRigidbody2D.Stop();
        draggableRigidbody2D.simulated = simulated;
    }

    public override void PointerUp(Vector2 worldPosition, int pointerID, int pointerIndex, bool discarded)
    {
        if (!enabled || IsLeaving || !isInHand || pointerID != finger)
            return;
        // Released unmoved after 0.1 s it is a tap. After 0.2 s it is neither tap nor drag, so
        // LetGo is left out but Settle may still run.
        bool isTap = !skipNextTap && !wasDragged && Time.Now - pointerDownTime < TapBias;
        // A skipped tap counts as a drag even if the finger stood still, so that LetGo tells the
        // zones of the drop.
        wasDragged |= skipNextTap;
        skipNextTap = false;
        if (isTap)
            Tap(worldPosition, pointerIndex);
        else if (wasDragged)
            LetGo(worldPosition, discarded);

        // Listeners still find it in the hand here. They or a zone may have used it up by now,
        // which is why the flags are asked again before it settles.
        OnPointerUp(worldPosition, pointerIndex, isTap, discarded);
        isInHand = false;
        if (!isTap && !isRespawning && !IsLeaving)
            Settle(worldPosition, pointerIndex, discarded);
    }

    void Tap(Vector2 worldPosition, int pointerIndex)
    {
        // With a cooldown of 0.2 s, a tap at 1.0 silences the tap events until 1.2; PointerUp
        // still reports the release as a tap.
        if (Time.Now < tapsAgain)
            return;
        tapsAgain = Time.Now + inputCoolDown;
        pointerTap.Invoke();
        OnPointerTap(worldPosition, pointerIndex);
    }

    void LetGo(Vector2 worldPosition, bool discarded)
    {
        // Body, layer and scale are reset before the zones hear of the release: a socket that
        // takes it there may start its own scaling, which replaces this one and would otherwise be
        // overwritten.
        draggableRigidbody2D.simulated = !isRespawning;
        sortingGroup.sortingLayer = SortingLayer.Interactive;
        TransformScale(Vector3.One, 0.1f);
        LeaveZones(worldPosition, isDropped: !discarded);
    }

    void Settle(Vector2 worldPosition, int pointerIndex, bool discarded)
    {
        // When placing is refused or gravity ignored, a parent means that somebody has taken it,
        // and it is left alone. Without one it goes back to the socket that still counts it as its
        // own, or hovers.
        bool mayFall = shouldTryToDoPlacement.AllTrue(worldPosition, pointerIndex, discarded);
        if (mayFall && !ignoreGravity)
            Placement.TryToPlace(worldPosition);
        else if (transform.parent != null)
            return;
        else if (Get<SocketHandlerBase>() is { InSocket: true } && seat.Parent != null)
            ReturnToSeat(); // its socket didn't let it go
        else
            FallColliders.Hover();
    }

    /// <summary>To where the finger took it from.</summary>
    void ReturnToSeat()
    {
        Rest(simulated: true);
        // Comes before the movements, because the remembered place, turn and size are local to
        // this parent.
        transform.SetParent(seat.Parent);
        sortingGroup.order = seat.Order;
        TransformOffset(new(seat.Place.X, seat.Place.Y), 0.1f);
        TransformRotate(seat.Turn, 0.1f);
        TransformScale(seat.Size, 0.1f);
    }

    // ---- falling ----

    public void BeginFall() => BeginFall(null);

    /// <summary>Passes through these and whatever else can't hold it, down to the next surface.</summary>
    public override void BeginFall(List<Collider> collidersToIgnore)
    {
        // PlayDropSound measures the height of the fall from here.
        startFallPosition = transform.Position.Y;
        if (!IsRunning)
            return;
        // A thing without gravity hovers if it hangs free and stays put if it has a parent;
        // OnBeginFall is not raised for it.
        if (ignoreGravity)
        {
            if (transform.parent == null)
                FallColliders.Hover();
            return;
        }
        if (FallColliders.DetermineFallCollider(collidersToIgnore))
            DispatchBeginFall();
        else
            GoBack();
    }

    /// <summary>There is nothing that it could land on.</summary>
    void GoBack()
    {
        Debug.LogWarning($"{name} finds nothing to land on and goes back", this);
        EndFall();
        // Without a seat, the home position serves, taken under whatever parent it has now.
        if (seat.Parent != null)
        {
            ReturnToSeat();
            return;
        }
        Rest(simulated: true);
        transform.localPosition = initialLocalPosition;
        transform.localRotation = initialLocalRotation.Z;
    }

    protected override void ContactBegan(Contact contact)
    {
        if (!enabled || !ReferenceEquals(contact.Own, supportCollider) || contact.Other == null || !FallColliders.CanLandOn(contact.Other))
            return;
        // Sound, end of fall, rest and event follow in this order: the sound measures the fall
        // down to the present position, and listeners of OnFellDown find it already at rest, after
        // OnEndFall.
        FallColliders.SetYPositionOnCollider(contact);
        // What falls onto the floor may lie on a rug there.
        PlayDropSound(Placement.RaycastForPlacementCollider(supportCollider) is { } area ? area.transform : contact.Other.transform, -1);
        EndFall();
        if (kinematicWhenDown)
            Rest(simulated: true);
        DispatchFellDown(contact);
    }

    protected override void ContactEnded(Contact contact)
    {
        // Lets a thing that rolls on, such as a ball, drop by itself when it leaves its surface.
        // In a hand or a socket it must stay kinematic.
        if (!kinematicWhenDown && !isInHand && sceneObject.Above<Socket>() is null)
            draggableRigidbody2D.type = BodyType.Dynamic;
    }

    public void EndFall()
    {
        // Without the module there was no fall to undo. Once it exists, every call raises
        // OnEndFall, even if nothing was falling.
        if (fallColliders is null)
            return;
        fallColliders.MeetAllAgain();
        DispatchOnEndFall();
    }

    /// <summary>The floors under it within a zone's height, all but the lowest.</summary>
    public List<Collider> GetCollidersToIgnore(Zone zone, float distance)
    {
        // The zone's collider decides, then its pictures, then its bare position.
        float bottom =
            zone.zoneCollider != null ? zone.GetPhysicsBounds().Bottom
            : zone.sceneObject.CalculateBoundsFromRenderers(out var seen) ? seen.Bottom
            : zone.transform.Position.Y;
        var floors = new List<Collider>();
        var hits = new Hits();
        foreach (var hit in Physics.CastBox(supportCollider.Bounds.Middle, new(0.5f), 0, -Vector2.UnitY, distance, hits, 1 << Layers.Floor))
            if (hit.Point.Y >= bottom)
                floors.Add(hit.Collider);
        // Counts on hits that come from top to bottom. With the zone's bottom at 0 and floors at
        // 3, 2, 1 and -1, the first three are found and 1 is taken out, so it passes 3 and 2 and
        // can land on 1. A single floor leaves the list empty.
        if (floors.Count > 0)
            floors.RemoveAt(floors.Count - 1);
        return floors;
    }

    // ---- its sound ----

    public void EnableDropSound() => muteNextDropsound = false;

    /// <summary>A volume below 0 follows from how far it fell.</summary>
    /// <param name="clip">In place of its own, and heard whatever was to be heard instead.</param>
    public void PlayDropSound(Transform droppedOn, float volume, AudioClip clip = null)
    {
        if (clip is not null || !muteNextDropsound)
        {
            if (volume < 0)
            {
                // A fall of 1 gives 0.5, squared 0.25; from 2 on it is full volume. A fall of 0.5
                // gives 0.0625, which is raised to minDropSoundVolume.
                float height = Math.Clamp((startFallPosition - transform.Position.Y) / 2, 0, 1);
                volume = height * height;
            }
            volume = MathF.Max(volume, minDropSoundVolume);
            if (droppedOn.Get<ColliderMaterialEntity>() is { } surface)
                surface.TriggerDropped(this, volume);
            // The surface may have made the sound for both.
            if (clip is not null || !muteNextDropsound)
                PlaySound(clip, volume);
        }
        // Muting lasts for one landing, whether or not a sound was held back.
        muteNextDropsound = false;
    }

    void PlaySound(AudioClip clip, float volume)
    {
        bool isUsual = clip is null && dropSound is not (SoundManager.DefaultDropSounds.None or SoundManager.DefaultDropSounds.Custom);
        var own = dropSound is SoundManager.DefaultDropSounds.Custom ? customDropSound : null;
        if (
            SoundManager.GetSoundManager() is not { } sounds
            || (
                isUsual
                    ? sounds.Play(dropSound, volume, is3D: true, target: transform)
                    : sounds.Play(clip ?? own, volume, is3D: true, target: transform)
            )
                is not { } player
        )
            return;
        // The chosen pitch belongs to its own sound; a clip handed in keeps the player's pitch.
        if (clip is null)
            player.Pitch = dropSoundPitch;
        player.DestroyWhenFinished = true;
    }

    // ---- its shape ----

    /// <summary>Fits its touch area to its pictures, and its support under that.</summary>
    public void CalculateColliders(bool draggable, bool support)
    {
        // Comes first, because the support is measured from this area.
        if (draggable)
            draggableCollider.FitTo(sceneObject);
        if (!support)
            return;
        if (supportCollider is not BoxCollider foot)
        {
            Debug.LogError("Only Boxcollider2D is supported as SupportCollider for Draggables.", this);
            return;
        }
        float half = draggableCollider switch
        {
            BoxCollider box => box.size.Y / 2,
            CircleCollider circle => circle.radius,
            _ => -1,
        };
        foot.size = new(0.05f, 0.1f);
        // Makes both bottoms meet: for a box 2 high, half is 1 and the foot's middle lies 0.95
        // below the area's middle, reaching from 0.9 to 1 below.
        foot.offset = draggableCollider.offset + new Vector2(0, 0.05f - half);
    }

    /// <summary>Whatever touches it hears of it again.</summary>
    public void RefreshColliders()
    {
        Refresh(draggableCollider);
        Refresh(supportCollider);

        static void Refresh(Collider collider)
        {
            // Switched twice, it ends as it was, on or off.
            collider.enabled = !collider.enabled;
            collider.enabled = !collider.enabled;
        }
    }

    // ---- movements, as sockets use them to seat it ----

    public void TransformOffset(Vector2 offset, float duration, Curve curve = null, Action onComplete = null) =>
        Replace(ref offsetTweener, this.MoveTo(new Vector3(offset, 0), duration), curve).Do(onComplete);

    public void TransformRotate(float angle, float duration, Curve curve = null) =>
        Replace(ref rotateTweener, this.TurnTo(angle, duration), curve);

    public void TransformScale(Vector3 scale, float duration, Curve curve = null) =>
        Replace(ref scaleTweener, this.ScaleTo(scale with { Z = 1 }, duration), curve);

    /// <summary>
    /// Stops the earlier movement of the same kind, so that two don't pull at one value, and keeps
    /// the new one in the caller's field.
    /// </summary>
    static Tween Replace(ref Tween running, Tween next, Curve curve)
    {
        running.Stop();
        return running = next.Eased(curve ?? gently);
    }

    /// <summary>Nothing is saved half-way.</summary>
    protected override void RoomManager_OnRoomBeforeSave(Room room)
    {
        // Finished before the base method runs, since that may begin a fall from the place reached
        // here.
        offsetTweener.Finish();
        rotateTweener.Finish();
        scaleTweener.Finish();
        base.RoomManager_OnRoomBeforeSave(room);
    }

    /// <summary>
    /// Unlike before a save, it stays where the movements have brought it so far.
    /// </summary>
    public void CancelReceivingTransforms()
    {
        offsetTweener.Stop();
        rotateTweener.Stop();
        scaleTweener.Stop();
    }

    // ---- going and coming home ----

    /// <summary>Eaten, used up or thrown away: it comes home after a while, unless forever.</summary>
    public void DestroyMe(bool forever, bool scaleDown, bool deactivate)
    {
        if (destroyOnlyIfActive && !sceneObject.IsActive)
            return;
        if (forever || destroyForever)
            sceneObject.Destroy();
        else if (!Hide(scaleDown, deactivate))
            return;
        // Told after it is hidden or destroyed. If it was inactive and spared, or Hide failed,
        // nobody hears anything.
        DispatchOnDestroyed(this);
    }

    /// <summary>False when it can't be taken out of the fingers.</summary>
    bool Hide(bool scaleDown, bool deactivate)
    {
        if (ManagerRunner.Find<InputManager>() is not { } input)
        {
            Debug.LogError($"{GetType()} could not find input manager. Find a framework dev! Obj: {name}", this);
            return false;
        }
        input.DropInput(this);
        EndFall();
        if (Get<SaveableObject>() is not { ParentInstanceId.IsValid: true } saved)
        {
            Debug.LogWarning($"{GetType()} can not respawn: no original parent for {sceneObject}", this);
            return true;
        }

        // The first child must be its picture; EnableAfterRespawn scales the same child up again.
        if (scaleDown)
            transform.Child(0).localScale = Vector3.Zero;
        if (deactivate)
            sceneObject.SetActive(false);
        Rest(simulated: false);
        RespawnModule.StopRespawnProcess();
        isRespawning = true;
        // It comes back here if this is its home room or one of its possible parents is here.
        // Otherwise it is handed to the room saver for its home room.
        if (saved.ParentRoom == RoomManager.CurrentRoom.RoomIdentifier || RespawnModule.GetSaveableParents().Any())
            RespawnModule.StartRespawnProcess();
        else
            RoomManager.RoomSaver.AddRoomAppend(saved, saved.ParentRoom);
        return true;
    }

    public void TryToRespawn(bool force)
    {
        // Force also sends home what was not hidden.
        if (!isRespawning && !force)
            return;
        isRespawning = true;
        RespawnModule.StartRespawnProcess(force);
    }

    /// <summary>Somebody holds it again. In another socket than its own it keeps the seat that it got there.</summary>
    internal void EndRespawnProcess()
    {
        if (
            Get<SocketHandlerBase>() is not { InSocket: true } seated
            || seated.CurrentSocket.InstanceId == Get<SaveableObject>().ParentInstanceId
        )
        {
            transform.localPosition = initialLocalPosition;
            transform.localRotation = initialLocalRotation.Z;
        }
        Placement.SetInitialPlacement();
        EnableAfterRespawn();
    }

    void EnableAfterRespawn()
    {
        // Cleared before any listener is told. onBeforeRespawned comes when it is active but not
        // yet grown; body, colliders and onRespawned wait for the scaling to end.
        isRespawning = false;
        RespawnModule.StopRespawnProcess();
        enabled = true;
        sceneObject.SetActive(true);
        DispatchOnBeforeRespawned(this);
        var look = transform.Child(0);
        look.sceneObject.SetActive(true);
        look.ScaleTo(Vector3.One, respawnScaleDuration);
        this.ScaleTo(Vector3.One, respawnScaleDuration).Do(DispatchRespawnedEventAndRefreshColliders);
    }

    void DispatchRespawnedEventAndRefreshColliders()
    {
        // The body must be simulated before the colliders are refreshed, or the refresh would
        // bring no contacts.
        draggableRigidbody2D.simulated = true;
        RefreshColliders();
        DispatchOnRespawned(this);
    }
}
