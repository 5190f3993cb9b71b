/*
 * Makes a character wobble, roll and jump on skates by moving the character's own transform.
 * Received, or Started for restored skates, leads to PutOn, which sets currentCharacter and hooks
 * the wearer's pointer and landing events. Placed and Fell note the ground and start the Slide
 * routine, perhaps with a Jump a second later; Slide moves X and follows slopes, while the tweens
 * of a jump move Y. A touch, a save and taking them off end it all through Halt, and wind ends the
 * roll through StopSlide. The movement needs currentCharacter, so Removed clears it last.
 */
using System.Collections;

namespace Game;

/// <summary>
/// Roller skates: they lift their wearer onto the wheels, who wobbles once, and from then on rolls away whenever they are put down, the way
/// they were last dragged, with a jump where there is room. Of two twins only the original acts.
/// </summary>
public sealed class CharacterSliderWearable : Component
{
    const float WheelDegreesPerUnit = 100;

    public float jumpHeight = 0.75f;

    /// <summary>The room that a jump needs ahead, free of wind.</summary>
    public float minSlideDistanceToJump = 7;

    /// <summary>Units in a tick.</summary>
    public float speed = 0.05f;

    /// <summary>It is worn in sockets with one of these tags.</summary>
    [Needed]
    public SocketTag[] characterSocketTags;
    public AudioClip slidingSound,
        jumpingSound,
        initialAnimationSound;
    public Transform[] wheels;

    [NotStored]
    public bool isSliding;

    public FrameworkEvent SlideStarted,
        SlideStopped,
        InitialAnimationStarted,
        InitialAnimationStopped,
        JumpStarted,
        JumpEnded;
    public event Action OnSlideStarted,
        OnSlideStopped,
        OnInitialAnimationStarted,
        OnInitialAnimationStopped,
        OnJumpStarted,
        OnJumpEnded;

    /// <summary>
    /// Null while nobody wears them; Wearer and Seat can be read just while it is set.
    /// </summary>
    CharacterController currentCharacter;
    Limbs currentCharacterLimbs;

    /// <summary>How much lower the wheels reach than bare feet.</summary>
    float supportColliderOffset;

    /// <summary>The seat in which they were put on; null for somebody who stood.</summary>
    Socket liftedIn;
    DraggableTwins draggableTwins;
    DraggableSocketHandler draggableSocketHandler;
    Vector2 previousPosition;
    AudioController slidingAudio,
        jumpingAudio,
        initialAudio;
    Routine sliding,
        spinning;
    bool hasToMove,
        isUnderEffector,
        goingLeft,
        isJumping,
        isWobbling;

    /// <summary>What it rolls on: an area where it was put, or a line onto which it fell.</summary>
    PlacementCollider currentPlacement;
    /// <summary>
    /// At most one of this and currentPlacement is set, and GroundReaches asks this one first.
    /// </summary>
    Collider currentCollision;
    RoomManager roomManager;
    /// <summary>
    /// The wearer's Y on the ground. Slide notes it at the start and changes it along with the
    /// slope; Jump and Land reckon from it.
    /// </summary>
    float startingCharacterYPosition;

    /// <summary>
    /// True also for an item that has no DraggableTwins at all.
    /// </summary>
    public bool IsOriginal => Get<DraggableTwins>() is not { } twins || twins.original == null;

    CharacterSliderWearable Original => IsOriginal ? this : Get<DraggableTwins>().original.Get<CharacterSliderWearable>();
    Draggable Wearer => currentCharacter.Get<Draggable>();
    /// <summary>
    /// What the wearer sits in, not the socket that holds the skates.
    /// </summary>
    Socket Seat => currentCharacter.Get<DraggableSocketHandler>().CurrentSocket;
    int Direction => goingLeft ? -1 : 1;

    protected override void Created()
    {
        roomManager = ManagerRunner.Find<RoomManager>();
        if (roomManager != null)
            roomManager.OnRoomBeforeSave += BeforeSave;
    }

    protected override void Started()
    {
        (draggableTwins, draggableSocketHandler) = (Get<DraggableTwins>(), Get<DraggableSocketHandler>());
        // A clone hooks nothing and gets no audio. It passes wind on to the original, which in
        // turn starts and stops the clone's wheels.
        if (!IsOriginal)
            return;
        draggableSocketHandler.onReceivedBySocket += Received;
        draggableSocketHandler.onRemovedFromSocket += Removed;
        slidingAudio = this.AllocateHere(slidingSound, loops: true);
        jumpingAudio = this.AllocateHere(jumpingSound);
        initialAudio = this.AllocateHere(initialAnimationSound);
        // Restored on a foot: the wearer was saved on the wheels already.
        if (draggableSocketHandler.InSocket)
            PutOn(draggableSocketHandler.CurrentSocket);
    }

    protected override void Destroyed()
    {
        if (roomManager != null)
            roomManager.OnRoomBeforeSave -= BeforeSave;
        if (draggableSocketHandler != null)
        {
            draggableSocketHandler.onReceivedBySocket -= Received;
            draggableSocketHandler.onRemovedFromSocket -= Removed;
        }
        if (currentCharacter != null)
            StopListening();
    }

    // ---- on and off ----

    void Received(Socket socket)
    {
        if (!PutOn(socket))
            return;
        // PutOn has lowered the support collider by the same amount, so at a scale of 1 its bottom
        // stays where it was while the body rises.
        currentCharacter.transform.Place += new Vector2(0, supportColliderOffset);
        liftedIn = Seat;
        if (!currentCharacter.IsInSocket)
            Wobble();
    }

    /// <summary>
    /// Returns false and changes nothing when somebody wears them already, the socket has none of
    /// the tags, or no character is above it. It neither moves the wearer nor makes them wobble;
    /// Received adds that, so a restored wearer isn't lifted twice.
    /// </summary>
    bool PutOn(Socket socket)
    {
        if (
            currentCharacter != null
            || !socket.HasTag(characterSocketTags)
            || socket.sceneObject.Above<CharacterController>() is not { } wearer
        )
            return false;
        (currentCharacter, currentCharacterLimbs) = (wearer, wearer.sceneObject.Below<Limbs>(inactive: true));
        Wearer.onPointerDown += PointerDown;
        Wearer.onPointerDrag += PointerDrag;
        Wearer.OnPlacedOnGround += Placed;
        Wearer.OnFellDown += Fell;
        // Measured before the collider is shifted, which would falsify the result. The number is
        // kept because Removed undoes the shift with it.
        supportColliderOffset = MeasureLift();
        Wearer.supportCollider.offset -= new Vector2(0, supportColliderOffset);
        return true;
    }

    /// <summary>Measured on standing legs, also for somebody who sits.</summary>
    float MeasureLift()
    {
        var (poses, parts) = (currentCharacter.characterData, currentCharacter.stateTargets);
        // Poses the body as standing, with the hands left out, just for the measurement. The
        // second load brings back the state they are really in; a sitter would be left standing
        // without it.
        poses.LoadWithBlacklist(parts, CharacterState.Standing, CharacterBase.bothHandsComponents);
        // A wearer whose collider ends at 1.0 and skates that end at 0.8 give a lift of 0.2.
        float lift = Wearer.supportCollider.Bounds.Bottom - draggableSocketHandler.draggable.supportCollider.Bounds.Bottom;
        poses.LoadWithBlacklist(parts, currentCharacter.state, CharacterBase.bothHandsComponents);
        return lift;
    }

    void Removed(Socket socket)
    {
        if (currentCharacter == null || currentCharacter.IsLeaving)
            return;
        Wearer.supportCollider.offset += new Vector2(0, supportColliderOffset);
        if (!currentCharacter.IsInSocket || Seat == liftedIn) // who has sat down since doesn't sink into the seat
            currentCharacter.transform.Place -= new Vector2(0, supportColliderOffset);
        // Has to be asked before Halt, which clears isJumping.
        if (isJumping)
            Wearer.BeginFall();
        StopListening();
        // Works on the wearer and their limbs, so the fields are cleared after it.
        Halt();
        (currentCharacter, currentCharacterLimbs, supportColliderOffset) = (null, null, 0);
    }

    void StopListening()
    {
        Wearer.onPointerDown -= PointerDown;
        Wearer.onPointerDrag -= PointerDrag;
        Wearer.OnPlacedOnGround -= Placed;
        Wearer.OnFellDown -= Fell;
    }

    /// <summary>To the right, to the left, and back to where they stood.</summary>
    void Wobble()
    {
        isWobbling = true;
        InitialAnimationStarted.InvokeThen(OnInitialAnimationStarted);
        Show(CharacterEmotionType.Wonder);
        initialAudio.OrNull()?.Play();
        // The steps 0.5, -1 and 0.5 add up to zero and take 1.8 seconds in all. Each step after
        // the first starts in the callback of the one before, since the moves are relative.
        Lean(toRight: true, 0.5f, 0.5f, Ease.OutSine)
            .Do(() =>
                Lean(toRight: false, -1, 0.8f, Ease.InOutSine).Do(() => Lean(toRight: true, 0.5f, 0.5f, Ease.InSine).Do(FindBalance))
            );
    }

    Tween Lean(bool toRight, float way, float seconds, Ease ease)
    {
        // Lowers the side that the step before has raised, so one arm and one leg stand out at a
        // time.
        ResetLimbsRotations();
        if (toRight)
        {
            RaiseRightHand();
            RaiseRightLeg();
        }
        else
        {
            RaiseLeftHand();
            RaiseLeftLeg();
        }
        return currentCharacter.MoveToWorldX(way, seconds, ease).Relative();
    }

    void FindBalance()
    {
        isWobbling = false;
        ResetLimbsRotations();
        // Lets the limbs swing back at their raised speed for half a second before it returns to
        // 1.
        CallLater(nameof(ResetLimbsRotationSpeed), 0.5f);
        Show(CharacterEmotionType.Smile);
        InitialAnimationStopped.InvokeThen(OnInitialAnimationStopped);
    }

    // ---- fingers and floors ----

    void PointerDown(DownInputData down)
    {
        if (isJumping) // a tap doesn't leave them in the air
            Land();
        // Comes after Land, because it clears isJumping and doesn't bring Y back to the ground
        // itself.
        Halt();
    }

    void PointerDrag(DragInputData drag)
    {
        // Compared with the place at the previous drag event, so the last one before the release
        // decides the direction. An unchanged X counts as right.
        goingLeft = transform.Place.X < previousPosition.X;
        previousPosition = transform.Place;
    }

    void Placed(PlacementCollider area)
    {
        (currentPlacement, currentCollision) = (area, null);
        StartSlideOn(area.sceneObject);
    }

    void Fell(Contact collision, DraggableBase wearer)
    {
        (currentPlacement, currentCollision) = (null, collision.Other);
        StartSlideOn(collision.Other.sceneObject);
    }

    /// <summary>Only a skater on the move is put back: whoever sits or sleeps is saved as they are.</summary>
    void BeforeSave(Room room)
    {
        if (currentCharacter == null || !isSliding && !isJumping && !isWobbling)
            return;
        if (isJumping)
            Land();
        Halt();
    }

    void Land() => currentCharacter.transform.Place = currentCharacter.transform.Place with { Y = startingCharacterYPosition };

    /// <summary>Ends all that it does to its wearer.</summary>
    void Halt()
    {
        // The flags are read here and reset below. A wearer who merely sits is touched without
        // being made to stand, as the pose is changed just after a jump.
        if (isJumping || isWobbling)
            currentCharacter.transform.StopTweens();
        if (isJumping)
            currentCharacter.ChangeBodyState(CharacterState.Standing);
        (isJumping, isWobbling, isUnderEffector) = (false, false, false);
        jumpingAudio.OrNull()?.Stop();
        initialAudio.OrNull()?.Stop();
        ResetLimbsRotations();
        ResetLimbsRotationSpeed();
        // Drops a pending Jump as well as a pending ResetLimbsRotationSpeed, whose work has been
        // done on the line above.
        CancelCalls();
        StopSlide();
    }

    // ---- rolling ----

    void StartSlideOn(SceneObject ground)
    {
        // A landing during a roll doesn't start a second routine, and under wind they stay put.
        if (ground.Layer == Layers.NonFloor || isSliding || isUnderEffector || Wearer.IsInHand)
            return;
        // Decided once at the start, although the jump comes a second later; StopSlide cancels it
        // if the roll ends before that.
        if (HasRoomToJump())
            CallLater(nameof(Jump), 1);
        isSliding = true;
        SlideStarted.InvokeThen(OnSlideStarted);
        sliding = StartRoutine(Slide());
    }

    bool HasRoomToJump()
    {
        var hits = new Hits();
        // With the default of 7, somebody rolling left from X 3 looks along the stretch down to
        // -4. One windy collider in it rules the jump out, and so does ground that ends sooner.
        foreach (var hit in Physics.Ray(transform.Place, new(Direction, 0), minSlideDistanceToJump, hits))
            if (IsWind(hit.Collider))
                return false;
        return GroundReaches(transform.Place.X + Direction * minSlideDistanceToJump, transform.Place.Y);
    }

    bool GroundReaches(float x, float height)
    {
        // A line is judged by its end in the rolling direction; the height matters just for an
        // area.
        if (currentCollision != null)
            return goingLeft ? x >= currentCollision.Bounds.Left : x <= currentCollision.Bounds.Right;
        if (currentPlacement == null)
            return false;
        // Wheels at the very edge of an area still stand on it.
        var area = currentPlacement.EventCollider;
        return area.Contains(new(x, height)) || area.Contains(new(x, height + Handling.SupportHeight));
    }

    IEnumerator Slide()
    {
        ToggleSound(true);
        StartWheelRotation();
        hasToMove = true;
        startingCharacterYPosition = currentCharacter.transform.Place.Y;
        // Kept for the whole roll, so that a jump doesn't carry the tested point up and out of the
        // area.
        float height = transform.Place.Y;
        while (hasToMove)
        {
            // Past the end of the ground hasToMove turns false, but this pass still moves them one
            // step further before the loop ends.
            if (!GroundReaches(LeadingEdge(), height))
            {
                (currentPlacement, currentCollision, hasToMove) = (null, null, false);
                ToggleSound(false);
            }
            var from = currentCharacter.transform.Place;
            float x = from.X + Direction * speed;
            // A hill whose top goes from 2.0 to 2.1 between the two X lifts them by 0.1. Adding
            // the difference, instead of setting a height, leaves room for the tween that moves Y
            // during a jump.
            float rise = currentCollision is PolygonCollider hill && hill != null ? hill.TopAt(x) - hill.TopAt(from.X) : 0;
            currentCharacter.transform.Place = new(x, from.Y + rise);
            startingCharacterYPosition += rise;
            yield return Next.Tick;
        }
        StopSlide();
    }

    /// <summary>The front of whichever skate is ahead.</summary>
    float LeadingEdge()
    {
        var other = draggableTwins != null && draggableTwins.clones.Count > 0 ? draggableTwins.clones[0] : null;
        // Multiplying by Direction turns the comparison round for the left: with this skate at 3
        // and the other at 2, -2 > -3 says that the other is ahead.
        var ahead = other != null && other.transform.Place.X * Direction > transform.Place.X * Direction ? other.transform : transform;
        var bounds = ahead.Get<Draggable>().draggableCollider.Bounds;
        return goingLeft ? bounds.Left : bounds.Right;
    }

    void StopSlide()
    {
        // Wind and Halt call this whether or not there is a roll, so SlideStopped is raised once
        // for each.
        if (!isSliding)
            return;
        isSliding = false;
        // The jump is still waiting if the roll ends within its first second.
        CancelCalls(nameof(Jump));
        sliding?.Stop();
        StopWheelRotatation();
        ToggleSound(false);
        SlideStopped.InvokeThen(OnSlideStopped);
    }

    void ToggleSound(bool turnOn)
    {
        if (slidingAudio == null)
            return;
        if (turnOn && !slidingAudio.IsPlaying)
            slidingAudio.Play();
        else
            slidingAudio.Stop();
    }

    /// <summary>The wheels of its twins turn too.</summary>
    public void StartWheelRotation()
    {
        // Without this, a second Spin would run beside the first and turn the wheels twice as far.
        StopWheelRotatation();
        spinning = StartRoutine(Spin());
        foreach (var twin in Twins)
            twin.StartWheelRotation();
    }

    public void StopWheelRotatation()
    {
        spinning?.Stop();
        foreach (var twin in Twins)
            twin.StopWheelRotatation();
    }

    /// <summary>
    /// Empty for an item without DraggableTwins; clones that are null are passed over.
    /// </summary>
    IEnumerable<CharacterSliderWearable> Twins =>
        from twin in Get<DraggableTwins>()?.clones ?? []
        where twin != null
        select twin.Get<CharacterSliderWearable>();

    IEnumerator Spin()
    {
        var last = transform.Place;
        while (true)
        {
            // Waits until the frame's movement is done, then turns the wheels by the way covered:
            // 0.05 units give 5 degrees. The loop has no end of its own and runs until
            // StopWheelRotatation stops it.
            yield return Next.EndOfFrame;
            foreach (var wheel in wheels)
                wheel.localRotation += WheelDegreesPerUnit * Vector2.Distance(last, transform.Place);
            last = transform.Place;
        }
    }

    // ---- jumping ----

    void Jump()
    {
        isJumping = true;
        ToggleSound(false);
        jumpingAudio.OrNull()?.Play();
        // Slide goes on moving X meanwhile, which makes the arc. The way up takes 0.5 seconds and
        // ComeDown 0.3.
        currentCharacter.MoveToWorldY(startingCharacterYPosition + jumpHeight, 0.5f, Ease.OutSine).Do(ComeDown);
        currentCharacter.ChangeBodyState(CharacterState.Sitting);
        RaiseLeftHand();
        RaiseRightHand();
        Show(CharacterEmotionType.Laugh);
        JumpStarted.InvokeThen(OnJumpStarted);
    }

    void ComeDown()
    {
        ResetLimbsRotations();
        currentCharacter.MoveToWorldY(startingCharacterYPosition, 0.3f, Ease.InSine).Do(EndJump);
    }

    void EndJump()
    {
        // The tween aimed at the ground as it was when ComeDown ran. On a slope that height has
        // changed since, so Y is set once more.
        Land();
        currentCharacter.ChangeBodyState(CharacterState.Standing);
        // The ground may have ended during the flight, and then there is no roll to be heard.
        ToggleSound(isSliding);
        JumpEnded.InvokeThen(OnJumpEnded);
        isJumping = false;
    }

    // ---- wind ----

    static bool IsWind(Collider other) => other != null && other.sceneObject.Has<AreaEffector>();

    protected override void TriggerEntered(Collider other) => TriggerStays(other);

    /// <summary>
    /// Reporting again while the wind lasts is needed, since Halt clears isUnderEffector and one
    /// skate may leave the wind while the other is still in it.
    /// </summary>
    protected override void TriggerStays(Collider other)
    {
        if (IsWind(other))
            Original.EffectorEntered();
    }

    protected override void TriggerLeft(Collider other)
    {
        if (IsWind(other))
            Original.EffectorLeft();
    }

    /// <summary>
    /// Keeps StartSlideOn from rolling until EffectorLeft or Halt clears the flag.
    /// </summary>
    public void EffectorEntered()
    {
        isUnderEffector = true;
        StopSlide();
    }

    public void StayingUnderEffector() => EffectorEntered();

    public void EffectorLeft() => isUnderEffector = false;

    // ---- the wearer's limbs and face ----

    void RaiseRightHand() => Spread(Limbs.RightArm, rest: 90, limit: 90).rotationSpeed = 3;

    void RaiseLeftHand() => Spread(Limbs.LeftArm, rest: 90, limit: 90).rotationSpeed = 3;

    void RaiseRightLeg() => Spread(Limbs.RightLeg, rest: 30, limit: 30).rotationSpeed = 10;

    void RaiseLeftLeg() => Spread(Limbs.LeftLeg, rest: 30, limit: 30).rotationSpeed = 10;

    void LowerRightHand() => Spread(Limbs.RightArm, rest: 15, limit: 45);

    void LowerLeftHand() => Spread(Limbs.LeftArm, rest: 15, limit: 45);

    void LowerRightLeg() => Spread(Limbs.RightLeg, rest: 5, limit: 10);

    void LowerLeftLeg() => Spread(Limbs.LeftLeg, rest: 5, limit: 10);

    /// <summary>
    /// Lowering changes rest and limits but not rotationSpeed, so the limbs come back at the speed
    /// that raising gave them until ResetLimbsRotationSpeed runs.
    /// </summary>
    void ResetLimbsRotations()
    {
        LowerLeftHand();
        LowerLeftLeg();
        LowerRightHand();
        LowerRightLeg();
    }

    /// <summary>Degrees away from the body.</summary>
    Limbs.Module Spread(int limb, float rest, float limit)
    {
        var module = currentCharacterLimbs.limbs[limb];
        // Right limbs turn to the negative side: a raised right arm gets -90 as rest and lower
        // limit, a raised left one 90 as rest and upper limit. The opposite limit stays as it was.
        if (limb is Limbs.RightArm or Limbs.RightLeg)
            (module.defaultRotation, module.lowerLimit) = (-rest, -limit);
        else
            (module.defaultRotation, module.upperLimit) = (rest, limit);
        return module;
    }

    void ResetLimbsRotationSpeed()
    {
        foreach (var module in currentCharacterLimbs.limbs)
            module.rotationSpeed = 1;
    }

    /// <summary>
    /// Somebody without a CharacterFace simply shows nothing.
    /// </summary>
    void Show(CharacterEmotionType emotion) =>
        currentCharacter.sceneObject.Below<CharacterFace>()?.ChangeEmotion((int)emotion, silent: false);
}
