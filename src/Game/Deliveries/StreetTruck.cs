namespace Game;

/// <summary>
/// A delivery truck: the picture moves to where it will stop, it drives in from the left end of the street, drops its boxes and drives off
/// to the right. What is in them is up to its kind. It takes nobody out of their play.
/// </summary>
public abstract class StreetTruck : Component
{
    /// <summary>At most so many skins are looked at when it unloads.</summary>
    protected const int maxBoxes = 3;

    /// <summary>World units a second.</summary>
    const float Speed = 5;

    /// <summary>World units. Whoever is further away would be lost in the town: the truck passes by them later.</summary>
    const float NearEnough = 30;

    /// <summary>World x.</summary>
    public float targetXPosition;

    [Needed]
    public Transform tWindow,
        tWheelFront,
        tWheelBack;

    /// <summary>Trembles while the engine runs.</summary>
    [Needed]
    public Transform tBody;

    /// <summary>Where the boxes stand.</summary>
    public Transform tBoxParent;
    public AudioClip truckHorn1,
        truckHorn2,
        truckBreak,
        truckEngine;

    /// <summary>Seconds before the picture sets off.</summary>
    [NotStored]
    public float delay;

    protected RoomManager roomManager;
    protected StreetTrucksManager streetTrucksManager;
    protected ManagerRunner runner;
    protected AudioController engineAudioController;
    Tween _truckTween,
        _frontWheelTween,
        _backWheelTween,
        _bodyTween,
        _mainCameraTweener;

    public abstract StreetTruckLoad[] TruckLoads { get; }

    public Transform LoadTransformParent
    {
        get
        {
            if (tBoxParent == null)
                Debug.LogWarning($"{GetType().Name} No default transform defined for trukc loads!");
            return tBoxParent;
        }
    }

    protected override void Started()
    {
        runner = ManagerRunner.FindManagerRunner();
        runner.FillManager(ref streetTrucksManager);
        if (!runner.FillManager(ref roomManager))
            return;
        roomManager.OnRoomBeforeSave += Vanish;
        CallLater(nameof(MoveCameraToArrivalPositionAndStartTruck), delay);
    }

    protected override void Destroyed()
    {
        if (roomManager == null)
            return;
        StopCamera();
        roomManager.OnRoomBeforeSave -= Vanish;
    }

    /// <summary>Puts the boxes on it. Those that it doesn't drop leave with it.</summary>
    public void IntstantiateTruckLoads()
    {
        foreach (var load in TruckLoads)
            if (load.IsUsable)
            {
                load.box = load.box.sceneObject.Copy(LoadTransformParent).Get<StreetTruckBox>();
                load.box.transform.localPosition = Vector3.Zero;
                load.box.sceneObject.dontSave = true;
            }
    }

    /// <summary>No truck is ever saved: what it didn't deliver comes again.</summary>
    void Vanish(Room room)
    {
        StopAllTweens();
        sceneObject.Destroy();
    }

    // ---- driving ----

    /// <summary>Waits until nobody plays.</summary>
    public void MoveCameraToArrivalPositionAndStartTruck()
    {
        var eye = roomManager.GameCameraController;
        float goal = targetXPosition - 4;
        if (streetTrucksManager.IsPlayerBusy)
            CallLater(nameof(MoveCameraToArrivalPositionAndStartTruck), 0.5f);
        else if (MathF.Abs(eye.Camera.transform.Place.X - goal) > NearEnough)
            StartMoving();
        else
            _mainCameraTweener = eye.TweenCamera(goal, sendEvents: false, duration: 1).Do(StartMoving);
    }

    /// <summary>Whoever touches something now wants to see that, and not the truck: it comes later.</summary>
    protected override void Update()
    {
        if (!_mainCameraTweener.Running || !streetTrucksManager.IsPlayerBusy)
            return;
        StopCamera();
        MoveCameraToArrivalPositionAndStartTruck();
    }

    public void StartMoving()
    {
        StopAllTweens();
        MoveToInitialPosition();
        tWindow.localPosition = new(0, -0.66f * World.Random.NextSingle(), 0);
        float seconds = SecondsTo(targetXPosition);
        _truckTween = this.MoveToWorldX(targetXPosition, seconds).Do(StopMovingAndUnload);
        PlayShakeAnimationRotateWheelsAndSound();
        PlayCustomSound(truckHorn1);
        CallLater(nameof(PlayBreakSound), seconds - 1);
    }

    public void MoveToInitialPosition() => transform.Place = new(roomManager.CurrentRoom.LeftLimit, transform.Place.Y);

    float SecondsTo(float x) => MathF.Abs(x - transform.Place.X) / Speed;

    public virtual void PlayShakeAnimationRotateWheelsAndSound()
    {
        _bodyTween = tBody.ShakePlace(new(0, 0.05f), 0.5f).Eased(Ease.Linear).Repeat();
        _frontWheelTween = tWheelFront.SpinTo(-360, 0.5f, Ease.Linear).Relative().Repeat();
        _backWheelTween = tWheelBack.SpinTo(-360, 0.5f, Ease.Linear).Relative().Repeat();
        PlayEngineSound();
    }

    public void StopAllTweens()
    {
        _truckTween.Stop();
        _bodyTween.Undo();
        _frontWheelTween.Stop();
        _backWheelTween.Stop();
        StopCamera();
    }

    void StopCamera()
    {
        if (_mainCameraTweener.Running)
            roomManager.GameCameraController.StopTweenCamera(sendEvents: false);
    }

    public void StopMovingAndUnload()
    {
        StopAllTweens();
        StopEngineSound();
        CallLater(nameof(Unload), 1);
    }

    /// <summary>Ends with a call of <see cref="MoveOutOfSceneAndDestroy"/>.</summary>
    public abstract void Unload();

    protected void LeaveSoon() => CallLater(nameof(MoveOutOfSceneAndDestroy), 1);

    public void MoveOutOfSceneAndDestroy()
    {
        float end = roomManager.CurrentRoom.RightLimit + 20;
        _truckTween = this.MoveToWorldX(end, SecondsTo(end)).Do(Tweener_MoveOutOfSceneComplete);
        PlayShakeAnimationRotateWheelsAndSound();
        PlayCustomSound(truckHorn2);
    }

    public void Tweener_MoveOutOfSceneComplete() => sceneObject.Destroy();

    // ---- sounds ----

    public void PlayCustomSound(AudioClip clip) => this.PlayHere(clip);

    public void PlayBreakSound() => PlayCustomSound(truckBreak);

    public void PlayEngineSound() =>
        engineAudioController = SoundManager.GetSoundManager()?.Play(truckEngine, loop: true, is3D: true, target: transform);

    public void StopEngineSound()
    {
        if (engineAudioController != null)
            engineAudioController.FadeOut(1);
    }
}
