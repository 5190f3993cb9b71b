namespace Game;

/// <summary>
/// A vehicle that the phone calls into the street: its sounds, how it trembles while it drives, where it comes from and goes to, and how it
/// is handed over to a sibling game.
/// </summary>
public abstract class ShareableVehicleTaskBase : Component, IShareableTask
{
    public enum State
    {
        /// <summary>Parked out of view, ready to drive in.</summary>
        Start,

        /// <summary>Driving in.</summary>
        Execute,

        /// <summary>Standing in the street with open doors.</summary>
        Wait,

        /// <summary>Driving out, to go on in a sibling game.</summary>
        LeaveForAnotherGame,
        Left,

        /// <summary>The player sent it away; it drives out and goes nowhere.</summary>
        Cancel,
    }

    public enum NavigateToOtherAppsMode
    {
        /// <summary>The phone asks where to.</summary>
        AfterSceneUI,
        AfterSelected,

        /// <summary>It stays in this game.</summary>
        None,
    }

    /// <summary>World units a second, for every drive.</summary>
    public const float VEHICLE_TWEEN_SPEED = 20;

    /// <summary>Seconds until the character menu has made way.</summary>
    public const float WAIT_IF_CHAR_MENU_OPENED = 0.5f;
    public const float SHAKE_DURATION = 0.5f,
        SHAKE_STRENGTH = 0.025f,
        ROTATION_DURATION = 0.5f;
    public const int STREET_SORTING_ORDER = 30000;

    /// <summary>The six moments of a trip. Each is told to code first, then to these, with the vehicle's place.</summary>
    public FrameworkEventTransform ExecuteStarted,
        ExecuteEnded,
        Stopped,
        RevertStarted,
        RevertEnded,
        TaskEnded;

    /// <summary>Local x of the place where it stops.</summary>
    public float gotoPositionX;
    public NavigateToOtherAppsMode navigateToOtherAppsMode;
    public Transform body,
        frontWheel,
        rearWheel;
    public AudioClip engineSound,
        hornSound,
        brakesSound;

    [Stored]
    protected State vehicleState;

    [Stored]
    protected int gameId;

    protected AudioController engineAudioController;
    protected RoomManager roomManager;
    protected PhoneSystemManager phoneSystemManager;
    protected AppManager appManager;
    protected Tween moveAnimationTween,
        frontWheelRotationTween,
        rearWheelRotationTween;

    /// <summary>The present drive: in, out or back.</summary>
    protected Tween taskTween;
    protected Tween cameraTween;

    public event Action<ShareableVehicleTaskBase> OnExecuteStarted,
        OnExecuteEnded,
        OnStopped,
        OnRevertStarted,
        OnRevertEnded,
        OnTaskEnded;

    public ShareableTag TaskId => Get<Shareable>()?.shareableTag;
    public State VehicleState => vehicleState;

    /// <summary>The sibling game that it drives to; 0 for the one that runs.</summary>
    public int GameId
    {
        get => gameId;
        set => gameId = value;
    }

    /// <summary>Out of view, beyond the room's left end.</summary>
    public float InitialPosition => Room.LeftLimit - Length;

    /// <summary>Out of view, beyond the room's right end.</summary>
    public float FinalPosition => Room.RightLimit + Length;

    /// <summary>0 for one that can't be measured.</summary>
    protected float Length => sceneObject.CalculateBoundsFromRenderers(out var bounds) ? bounds.Width : 0;

    protected Room Room => roomManager.CurrentRoom;
    protected bool IsInStreet => roomManager != null && Room.OrNull() is { RoomType: Room.RoomTypes.Entrance };
    protected PhoneUI Phone => phoneSystemManager.phoneUI;

    protected bool IsTaskForCurrentGame() => gameId == 0 || appManager.IsActiveGame(gameId);

    protected override void Created()
    {
        if (ManagerRunner.FindManagerRunner() is not { } runner)
            return;
        runner.FillManager(ref phoneSystemManager);
        runner.FillManager(ref roomManager);
        runner.FillManager(ref appManager);
    }

    // ---- what every vehicle does in its own way ----

    public abstract void End();
    public abstract void Execute(int gameId);

    /// <summary>Drives back to where it came from.</summary>
    public abstract void Revert();
    public abstract void Stop(bool playSound);

    /// <summary>The player asked a waiting vehicle to go.</summary>
    public abstract void StartLeaveTheSceneProcess();

    /// <summary>Closes up and drives out.</summary>
    public abstract void LeaveScene();

    /// <summary>Puts everybody out of its seats.</summary>
    public abstract void DiscardSockets();

    // ---- the phone ----

    /// <summary>Makes it what the phone is busy with.</summary>
    protected virtual void SetupPhoneAfterLoad()
    {
        phoneSystemManager.SetActiveTask(this);
        ShowNavigation();
        Phone.SetCurrentTaskId(TaskId.name);
    }

    protected void ShowNavigation() => Phone.ShowOnSceneNavigationUI(navigateToOtherAppsMode != NavigateToOtherAppsMode.None);

    /// <summary>Begins that game in its street, where the vehicle then arrives.</summary>
    protected virtual void NavigateToApp(int gameId)
    {
        if (gameId == 0)
            return;
        ManagerRunner.Find<SaveManager>().SetGoToRoomInfo(appManager.GetIdentifierFromGameId(gameId), startLocation: -1);
        appManager.OpenApp(gameId);
    }

    /// <summary>Leaves word for the game that it drives to, where it then arrives.</summary>
    protected virtual void AddTaskToJson() =>
        phoneSystemManager.AddTaskInfoToJsonQueue(TaskId.name, appManager.GetIdentifierFromGameId(gameId));

    protected void EndJsonTask() => phoneSystemManager.EndJsonTask(TaskId.name, appManager.GetIdentifierFromGameId(gameId));

    // ---- places ----

    /// <summary>In front of everything in the street, and touched by nothing.</summary>
    public virtual void SetupForLeavingScene()
    {
        Get<SortingGroup>().order = STREET_SORTING_ORDER;
        Get<Body>().simulated = false;
    }

    /// <summary>Only in a street.</summary>
    public virtual void MoveToInitialPosition()
    {
        if (!IsInStreet)
            return;
        PlaceAt(InitialPosition);
        vehicleState = State.Start;
    }

    /// <inheritdoc cref="MoveToInitialPosition"/>
    public void MoveToEndPosition()
    {
        if (!IsInStreet)
            return;
        PlaceAt(FinalPosition);
        DispatchTaskEnded();
    }

    protected void PlaceAt(float x) => transform.localPosition = new(x, transform.localPosition.Y, 0);

    // ---- how it moves and sounds ----

    public virtual void StartMovingAnimation()
    {
        StopMovingAnimation();
        moveAnimationTween = body.ShakePlace(new(0, SHAKE_STRENGTH), SHAKE_DURATION).Eased(Ease.Linear).Repeat();
        frontWheelRotationTween = Turn(frontWheel);
        rearWheelRotationTween = Turn(rearWheel);

        static Tween Turn(Transform wheel) => wheel.SpinTo(-360, ROTATION_DURATION, Ease.Linear).Relative().Repeat();
    }

    public virtual void StopMovingAnimation()
    {
        moveAnimationTween.Undo(); // or it would sink a little deeper at every stop
        frontWheelRotationTween.Stop();
        rearWheelRotationTween.Stop();
    }

    /// <summary>Keeps up with the vehicle until it is out of view.</summary>
    protected virtual void TweenCamera(float gotoX)
    {
        var camera = roomManager.GameCameraController;
        float way = gotoX - transform.Place.X;
        if (way <= 0)
            return; // it is out of view already
        float speed = (Room.RightLimit - camera.Camera.transform.Place.X) / way * VEHICLE_TWEEN_SPEED;
        cameraTween = camera.TweenCamera(gotoX, sendEvents: true, duration: speed).AtSpeed(speed).Eased(Ease.InSine);
    }

    protected void StopCameraTween()
    {
        if (cameraTween.Running)
            roomManager.GameCameraController.StopTweenCamera(sendEvents: true); // the menus come back with its end
    }

    public void PlayEngineSound()
    {
        StopEngineSound();
        engineAudioController = Play(engineSound, loop: true);
    }

    public void StopEngineSound()
    {
        if (engineAudioController != null)
            engineAudioController.FadeOut(1);
        engineAudioController = null; // by the next drive somebody else may play with it
    }

    public void PlayHornSound() => Play(hornSound);

    public void PlayBrakeskSound() => Play(brakesSound);

    /// <summary>Null without a clip.</summary>
    protected AudioController Play(AudioClip clip, float volume = 1, bool loop = false) =>
        SoundManager.GetSoundManager()?.Play(clip, volume, loop: loop, target: transform);

    // ---- the moments of a trip ----

    protected void DispatchExecuteStarted() => Tell(OnExecuteStarted, ExecuteStarted);

    protected void DispatchExecuteEnded() => Tell(OnExecuteEnded, ExecuteEnded);

    protected void DispatchStopped() => Tell(OnStopped, Stopped);

    protected void DispatchRevertStarted() => Tell(OnRevertStarted, RevertStarted);

    protected void DispatchRevertEnded() => Tell(OnRevertEnded, RevertEnded);

    protected void DispatchTaskEnded() => Tell(OnTaskEnded, TaskEnded);

    void Tell(Action<ShareableVehicleTaskBase> code, FrameworkEventTransform wired)
    {
        code.Raise(this);
        wired.Invoke(transform);
    }

    /// <summary>What a save says.</summary>
    internal void Restore(State state) => vehicleState = state;
}

/// <summary>Saves whether a vehicle waits in the street, so that it still does when the player comes back.</summary>
public sealed class VehicleStateSaver : SaveableBehaviour
{
    public override void Save(USerializer serializer, SerializerOutput output) =>
        output.WriteInt((int)Get<ShareableVehicleTaskBase>().VehicleState);

    public override void Load(USerializer serializer, SerializerInput input)
    {
        base.Load(serializer, input);
        Get<ShareableVehicleTaskBase>().Restore((ShareableVehicleTaskBase.State)input.ReadInt());
    }
}
