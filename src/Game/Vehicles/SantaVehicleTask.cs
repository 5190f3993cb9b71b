using System.Collections;

namespace Game;

/// <summary>
/// Santa's sleigh: it crosses the sky a few times, comes down into the street, waits there with Santa and his sack, and flies off again. While it
/// is in the air the picture follows it, and fingers and menus are off.
/// </summary>
public sealed class SantaVehicleTask : ShareableVehicleTask
{
    public enum SantaVehicleStates
    {
        /// <summary>Far away, to and fro across the sky.</summary>
        LeftRightAnimation,
        GoingDown,
        Landed,
        GoingUp,

        /// <summary>It is gone; the picture glides back down to the street.</summary>
        CameraGoingDown,
        Finished,
    }

    const string Run = "Run",
        Float = "Float";

    [InNames]
    const string Toy = "toy";

    /// <summary>The one that shakes its bells.</summary>
    const string ShakesBells = "Idle3";
    const int BellsReindeer = 1,
        SortingOrder = 27234;

    /// <summary>Units by which the sleigh itself is off its place while it waits for its passes.</summary>
    const float Ahead = 10,
        Gone = 20;
    const float HeightCheckSeconds = 0.2f,
        LastStretch = 13,
        LastStretchSeconds = 0.75f,
        BeyondEnd = 3;

    static readonly string[] _idleAnimationTriggers = ["Idle1", "Idle2", ShakesBells];

    public SantaVehicleStates currentSantaVehicleState = SantaVehicleStates.Finished;

    [Needed]
    public Socket characterSocket;

    /// <summary>What lies in the sack is held during the flight, but for what is called a toy.</summary>
    [Needed]
    public Socket bagSocket;

    /// <summary>World units a second; and seconds in which the picture glides back down.</summary>
    public float moveSpeed = 5;
    public CharacterTag characterTag;
    public ParticleSystemEntity[] trailPSEntities = [];

    [Needed]
    public SortingGroup vehicleSortingGroup;
    public Animator[] reindeerAnimators = [];

    /// <summary>Seconds between two of their tricks.</summary>
    public float randomIdleAnimationInterval = 4;

    /// <summary>Above this local y they float, below it they run.</summary>
    public float changeRunAnimationHeight;

    /// <summary>Out of view, and the street.</summary>
    public float topYPosition,
        bottomYPosition;

    /// <summary>From where the picture glides down, counted from the middle of the street.</summary>
    public Vector2 middleOfSceneForCameraReset;
    public AudioClip idle3AnimationSound,
        santaComesIn,
        santaGoesOut,
        santaBells;

    /// <summary>The visible sleigh, which crosses the sky.</summary>
    [Needed]
    public Transform baseTransform;

    /// <summary>Its local position before the first pass.</summary>
    public Vector2 startPosition;
    public float waitBetweenAnimations = 0.2f;

    /// <summary>One entry for each pass across the sky in all four.</summary>
    public ActionTransform[] movementActionTransforms = [];
    public int[] movementSortingOrders = [];
    public Vector2[] movementScales = [];
    public float[] santaBellsVolumes = [];

    AudioController santaBellsController;
    Between[] particleSystemsDefaultStartSizes;
    InputManager inputManager;
    string currentAnimation = "";
    Tween _taskTween,
        _cameraTween,
        _cameraResetTween;
    Routine leftRightAnimation,
        santaGoingOutAnimation;

    /// <summary>The middle of the street.</summary>
    float LandingX => (Room.LeftLimit + Room.RightLimit) / 2;

    MainCameraController Eye => roomManager.GameCameraController;

    protected override void Created()
    {
        base.Created();
        inputManager = ManagerRunner.Find<InputManager>();
        if (roomManager == null)
            return;
        if (vehicleState == State.Wait)
            currentSantaVehicleState = SantaVehicleStates.Landed;
        roomManager.OnRoomBeforeSave += OnBeforeRoomChange;
        roomManager.OnRoomLoaded += OnRoomLoaded;
        roomManager.OnSimpleUnfocusFocus += OnSimpleUnfocusFocus;
        ManageInputs(true);
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        if (roomManager == null)
            return;
        roomManager.OnRoomBeforeSave -= OnBeforeRoomChange;
        roomManager.OnRoomLoaded -= OnRoomLoaded;
        roomManager.OnSimpleUnfocusFocus -= OnSimpleUnfocusFocus;
    }

    protected override void Started()
    {
        vehicleSortingGroup.order = SortingOrder;
        DestroyDuplicateCharacters();
        ForgetOtherGame();
        if (vehicleState != State.Wait)
            return;
        Get<Body>().simulated = true;
        StartIdleAnimation();
    }

    void OnRoomLoaded(Room room) => SeatSantaAgain();

    void OnSimpleUnfocusFocus() => SeatSantaAgain();

    void SeatSantaAgain()
    {
        if (currentSantaVehicleState == SantaVehicleStates.Landed)
            AddCharacterToSocket(disableAllElements: false);
    }

    // ---- what it switches ----

    static void HideUnhideMenu(bool hide)
    {
        if (ManagerRunner.Find<MenuManager>() is not { } menus)
            return;
        if (menus.menuCharacter.OrNull() is { isOpen: true } characters)
            characters.HideInstant(force: true);
        if (hide)
            menus.ChangeToDisabled();
        else
            menus.ChangeToGamePlay();
    }

    void ManageInputs(bool enable) => inputManager.OrNull()?.ToggleInputs(enable);

    void SantaBagSocketChildrenRigidbodySimulated(bool simulated)
    {
        foreach (var thing in bagSocket.sceneObject.AllBelow<Body>(inactive: true))
            if (!thing.name.Contains(Toy))
                thing.simulated = simulated;
    }

    /// <summary>The street is silent while it flies.</summary>
    static void StreetSoundsManager(bool turnOff)
    {
        ManagerRunner.FindManagerRunner()?.Get<RoomTunes>()?.isMuted = turnOff;
        SceneObject day = Find("Background sound"),
            night = Find("NightSprites Events");
        if (ManagerRunner.Find<EnvironmentManager>() is { isDaytime: false })
            Switch(night);
        else
        {
            Switch(day);
            if (day?.Get<EventDelayer>() is not { } birds)
                return;
            if (turnOff)
                birds.StopDelay(0);
            else
                birds.StartDelay(0);
        }

        void Switch(SceneObject sounds)
        {
            if (sounds?.Get<AudioSource>() is not { } source)
                return;
            if (turnOff)
                source.Stop();
            else
                source.Play();
        }

        static SceneObject Find(string name) => SceneExtensions.FindComponent<AudioSource>(sound => sound.name == name)?.sceneObject;
    }

    void ManageTrailEntities(bool play, bool clear)
    {
        foreach (var trail in trailPSEntities)
            if (play)
                trail.Play();
            else if (clear)
                trail.StopAndClear();
            else
                trail.Stop();
    }

    void ChangeSantaEmotion(int index)
    {
        for (int i = 0; i < characterSocket.Count; i++)
            if (characterSocket.ElementAt(i) is var who && who.Get<Shareable>()?.shareableTag == characterTag)
                who.sceneObject.Below<CharacterFace>()?.ChangeEmotion(index, silent: false);
    }

    static void PlaySound(AudioClip clip, float volume) => SoundManager.GetSoundManager()?.Play(clip, volume);

    AudioController PlayBells()
    {
        var bells = SoundManager.GetSoundManager()?.Allocate(santaBells, lockController: true, is3D: true, target: transform);
        bells?.Play();
        return bells;
    }

    void StopBells()
    {
        if (santaBellsController == null)
            return;
        santaBellsController.Stop();
        santaBellsController.sceneObject.Destroy(); // a locked one is nobody else's
        santaBellsController = null;
    }

    /// <summary>The sparkles are as near as the sleigh.</summary>
    void ModifySizeOfParticleSystem(Vector2 newSize)
    {
        if (trailPSEntities is [])
            return;
        var glitter = trailPSEntities[0].GeneratedParticleSystem.transform.sceneObject.AllBelow<ParticleSystem>(inactive: true).ToArray();
        particleSystemsDefaultStartSizes ??= Array.ConvertAll(glitter, static one => one.size);
        for (int i = 0; i < glitter.Length; i++)
        {
            var size = particleSystemsDefaultStartSizes[i];
            glitter[i].size = (newSize.X * size.Least, newSize.Y * size.Most);
        }
    }

    // ---- reindeer ----

    void AnimationController(string trigger, bool randomReindeer)
    {
        currentAnimation = trigger;
        if (!_idleAnimationTriggers.Contains(trigger))
            CancelCalls(nameof(RandomIdleAnimation));
        if (trigger == ShakesBells)
            PlaySound(idle3AnimationSound, 0.5f);
        if (!randomReindeer)
            foreach (var reindeer in reindeerAnimators)
                reindeer.SetTrigger(trigger);
        else if (reindeerAnimators.Length > 0)
            reindeerAnimators[
                trigger == ShakesBells ? Math.Min(BellsReindeer, reindeerAnimators.Length - 1) : World.Random.Next(reindeerAnimators.Length)
            ]
                .SetTrigger(trigger);
    }

    void StartIdleAnimation()
    {
        AnimationController(_idleAnimationTriggers[0], randomReindeer: false);
        CancelCalls(nameof(RandomIdleAnimation));
        CallEvery(nameof(RandomIdleAnimation), randomIdleAnimationInterval, randomIdleAnimationInterval);
    }

    void RandomIdleAnimation() =>
        AnimationController(_idleAnimationTriggers[World.Random.Next(1, _idleAnimationTriggers.Length)], randomReindeer: true);

    void WatchHeight()
    {
        CancelCalls(nameof(CheckHeightProgress));
        CallEvery(nameof(CheckHeightProgress), 0, HeightCheckSeconds);
    }

    void CheckHeightProgress()
    {
        var trigger = transform.localPosition.Y > changeRunAnimationHeight ? Float : Run;
        if (trigger != currentAnimation)
            AnimationController(trigger, randomReindeer: false);
    }

    // ---- Santa ----

    void AddCharacterToSocket(bool disableAllElements)
    {
        if (!HasCharacter(characterSocket) && Fetch(characterTag) is { } santa)
        {
            SeatFirmly(santa, characterSocket);
            if (!disableAllElements)
                characterSocket.EnableAllElements();
        }
        else
            Debug.LogWarning($"Simple vehicle can not load character {characterTag.OrNull()?.name}");
    }

    public override void DiscardSockets()
    {
        if (characterSocket != null)
            Empty(characterSocket);
    }

    // ---- coming ----

    public override void Execute(int gameId)
    {
        gotoPositionX = Eye.Camera.transform.Place.X;
        AddCharacterToSocket(disableAllElements: true);
        base.Execute(gameId);
    }

    protected override void TransitionFromStartToExecute()
    {
        StreetSoundsManager(turnOff: true);
        HideUnhideMenu(hide: true);
        SantaBagSocketChildrenRigidbodySimulated(false);
        ManageInputs(false);
        leftRightAnimation = StartRoutine(SantaBeforeComingInAnimation());
    }

    IEnumerator SantaBeforeComingInAnimation()
    {
        currentSantaVehicleState = SantaVehicleStates.LeftRightAnimation;
        santaBellsController = PlayBells();
        yield return Next.EndOfFrame;
        ManageTrailEntities(play: false, clear: true);
        MoveToInitialPosition();
        AnimationController(Float, randomReindeer: false);
        yield return Next.EndOfFrame;
        baseTransform.localPosition = new(startPosition, 0);
        ManageTrailEntities(play: true, clear: false);
        for (int i = 0; i < movementActionTransforms.Length; i++)
        {
            var (pass, scale) = (movementActionTransforms[i], movementScales[i]);
            santaBellsController.OrNull()?.Volume = santaBellsVolumes[i];
            santaBellsController.OrNull()?.Play();
            ModifySizeOfParticleSystem(Vector2.Abs(scale));
            yield return Wait.Seconds(waitBetweenAnimations);
            baseTransform.localScale = new(scale, 1);
            vehicleSortingGroup.order = movementSortingOrders[i];
            pass.Execute();
            yield return Wait.Seconds(pass.property.duration);
        }
        StopBells();
        vehicleSortingGroup.order = SortingOrder;
        StartTransitionFromStartToExecuteAfterTheComingInAnimation();
    }

    /// <summary>The picture looks up to where it is.</summary>
    public override void MoveToInitialPosition()
    {
        base.MoveToInitialPosition();
        var place = transform.Place;
        Eye.FreeMoveCamera(place.X, place.Y);
        baseTransform.Place = place - new Vector2(Ahead, 0);
    }

    void StartTransitionFromStartToExecuteAfterTheComingInAnimation()
    {
        currentSantaVehicleState = SantaVehicleStates.GoingDown;
        PlaySound(santaComesIn, 1);
        PlayEngineSound();
        PlayHornSound();
        Get<Body>().simulated = true;
        WatchHeight();
        ChangeSantaEmotion(1);
        MoveSleighAndCamera(LandingX, bottomYPosition);
        vehicleState = State.Execute;
    }

    void MoveSleighAndCamera(float x, float y)
    {
        HideUnhideMenu(hide: true);
        SantaBagSocketChildrenRigidbodySimulated(false);
        ManageInputs(false);
        characterSocket.DisableAllElements();
        bagSocket.DisableAllElements();
        Eye.FreeMoveCamera(transform.Place.X, transform.Place.Y);
        _taskTween.Stop();
        _taskTween = this.MoveTo(new Vector2(x, y)).AtSpeed(moveSpeed).Do(Tweener_ExecuteTaskComplete);
        _cameraTween = Eye.FreeTweenCamera(x, y, moveSpeed).AtSpeed(moveSpeed);
        if (y == topYPosition)
        {
            _taskTween.Eased(Ease.InSine).Do(VehicleWentOutOfTheScene);
            _cameraTween.Eased(Ease.InSine);
        }
        else if (y == bottomYPosition)
        {
            _taskTween.Eased(Ease.OutSine).Do(VehicleLanded);
            _cameraTween.Eased(Ease.OutSine);
        }
    }

    void VehicleLanded()
    {
        currentSantaVehicleState = SantaVehicleStates.Landed;
        StreetSoundsManager(turnOff: false);
        ManageTrailEntities(play: false, clear: false);
        ChangeSantaEmotion(1);
        StartIdleAnimation();
        HideUnhideMenu(hide: false);
        SantaBagSocketChildrenRigidbodySimulated(true);
        ManageInputs(true);
        Phone.ShowOnSceneNavigationUI(false);
        _taskTween.Forget(VehicleLanded);
        vehicleState = State.Wait;
        DispatchExecuteEnded();
        characterSocket.EnableAllElements();
        bagSocket.EnableAllElements();
        Stop(true);
        base.Tweener_ExecuteTaskComplete();
        CancelCalls(nameof(CheckHeightProgress));
    }

    // ---- going ----

    public override void StartLeaveTheSceneProcess() => LeaveBehindMenu();

    public override void LeaveScene()
    {
        Get<Body>().simulated = false;
        SetupForLeavingScene();
        GoToEndPosition(true);
    }

    /// <summary>It doesn't fly for that.</summary>
    public override void GoToEndPosition(int gameId)
    {
        Phone.HideOnSceneNavigationUI();
        if (vehicleState != State.Cancel)
            vehicleState = IsTaskForCurrentGame() ? State.Left : State.LeaveForAnotherGame;
        PlayEngineSound();
    }

    /// <param name="tweenCamera">The picture follows it in any case.</param>
    public override void GoToEndPosition(bool tweenCamera)
    {
        currentSantaVehicleState = SantaVehicleStates.GoingUp;
        PlaySound(santaGoesOut, 1);
        ManageTrailEntities(play: true, clear: false);
        StreetSoundsManager(turnOff: true);
        Phone.HideOnSceneNavigationUI();
        vehicleState = State.Left;
        MoveSleighAndCamera(FinalPosition - Ahead, topYPosition);
        AnimationController(Run, randomReindeer: false);
        WatchHeight();
    }

    void VehicleWentOutOfTheScene()
    {
        santaGoingOutAnimation = StartRoutine(SantaIsLeavingAnimation());
        _taskTween.Forget(VehicleWentOutOfTheScene);
        Tweener_GoToEndPositionComplete();
        CancelCalls(nameof(CheckHeightProgress));
    }

    IEnumerator SantaIsLeavingAnimation()
    {
        _taskTween = this.MoveTo(transform.Place + new Vector2(LastStretch, 0), LastStretchSeconds).Eased(Ease.Linear);
        yield return Wait.Seconds(LastStretchSeconds);
        currentSantaVehicleState = SantaVehicleStates.CameraGoingDown;
        float x = LandingX + middleOfSceneForCameraReset.X;
        Eye.FreeMoveCamera(x, middleOfSceneForCameraReset.Y);
        _cameraResetTween = Eye.FreeTweenCamera(x, bottomYPosition, moveSpeed).Do(VehicleDoneReset);
    }

    void VehicleDoneReset()
    {
        var santa = characterSocket.sceneObject.Below<CharacterController>();
        DiscardSockets();
        if (santa != null && santa.Get<Shareable>()?.shareableTag == characterTag)
            MenuCharacter.Park(santa); // he is gone with it; the character menu still knows him
        base.MoveToInitialPosition();
        baseTransform.Place = transform.Place - new Vector2(Gone, 0);
        StreetSoundsManager(turnOff: false);
        currentSantaVehicleState = SantaVehicleStates.Finished;
        HideUnhideMenu(hide: false);
        ManageInputs(true);
        DispatchTaskEnded(); // now, not when it is out of view: what comes next stops where the picture is
    }

    protected override void Tweener_GoToEndPositionComplete()
    {
        Stop(false);
        _taskTween.Forget(Tweener_GoToEndPositionComplete);
        var final = State.Start;
        if (IsTaskForCurrentGame())
            final = State.Left;
        else if (vehicleState == State.LeaveForAnotherGame)
        {
            vehicleState = State.Start;
            return;
        }
        EndJsonTask();
        phoneSystemManager.EndActiveTask();
        Phone.EnableButton(TaskId.name);
        vehicleState = final;
        gameId = 0;
    }

    public override void Revert()
    {
        DispatchRevertStarted();
        PlayEngineSound();
        _taskTween.Stop();
        _taskTween = this.MoveToX(Room.LeftLimit).AtSpeed(moveSpeed).Eased(Ease.Linear).Do(Tweener_RevertTaskComplete);
    }

    protected override void Tweener_ExecuteTaskComplete() { }

    public override void StartMovingAnimation() { }

    public override void StopMovingAnimation() { }

    protected override void TweenCamera(float gotoX) { }

    // ---- a save finds it in the street or gone, never in the air ----

    void OnBeforeRoomChange(Room room) => ResetAll();

    void ResetAll()
    {
        if (currentSantaVehicleState is SantaVehicleStates.Finished)
            return;
        Eye.StopTweenCamera(sendEvents: true);
        _taskTween.Stop();
        _cameraTween.Stop();
        _cameraResetTween.Stop();
        StopBells();
        foreach (var pass in movementActionTransforms)
        {
            pass.Revert();
            pass.Halt(finish: false);
        }
        if (currentSantaVehicleState is SantaVehicleStates.LeftRightAnimation or SantaVehicleStates.GoingDown)
        {
            DiscardSockets();
            LandAtOnce();
        }
        else if (currentSantaVehicleState is SantaVehicleStates.GoingUp or SantaVehicleStates.CameraGoingDown)
            VanishAtOnce();
    }

    void LandAtOnce()
    {
        vehicleState = State.Wait;
        leftRightAnimation?.Stop();
        Eye.FreeMoveCamera(LandingX, bottomYPosition);
        baseTransform.localPosition = Vector3.Zero;
        baseTransform.localScale = Vector3.One;
        vehicleSortingGroup.order = SortingOrder;
        transform.Place = new(LandingX, bottomYPosition);
        Get<Body>().simulated = true;
        VehicleLanded();
    }

    void VanishAtOnce()
    {
        vehicleState = State.Left;
        santaGoingOutAnimation?.Stop();
        Eye.FreeMoveCamera(LandingX, bottomYPosition);
        ManageTrailEntities(play: false, clear: true);
        transform.Place = new(FinalPosition + BeyondEnd, topYPosition);
        VehicleDoneReset();
        phoneSystemManager.EndActiveTask();
        Tweener_GoToEndPositionComplete();
    }
}
