namespace Game;

/// <summary>The garage's way in and out: it lets in the car that was called for <see cref="CarService"/>, and sends it to the street at a tap.</summary>
public sealed class CarServiceSendToStreet : Component
{
    const float LoweringSeconds = 1;

    public ActionBaseAnimator garageDoorAnimator;

    /// <summary>Shows the button, and hides it.</summary>
    public ActionTransform sendToStreetButtonAnimator;
    public Clickable sendVehicleToStreetClickable;

    [NotStored]
    public CarService CarService;

    /// <summary>Null while there is no car.</summary>
    GarageVehicleTask _garageVehicleTask;
    bool _vehicleIsLeavingGarage,
        wasHeldUp;
    RoomManager _roomManager;
    AppManager _appManager;
    PhoneSystemManager _phoneSystemManager;

    static string ThisApp => Device.Current.appIdentifier;

    protected override void Created()
    {
        if (ManagerRunner.FindManagerRunner() is { } runner)
        {
            runner.FillManager(ref _appManager);
            runner.FillManager(ref _phoneSystemManager);
            if (runner.FillManager(ref _roomManager))
            {
                _roomManager.OnRoomBeforeSave += RoomBeforeSave;
                _roomManager.OnSimpleUnfocusFocus += DriveOn;
            }
        }
        if (sendVehicleToStreetClickable != null)
            sendVehicleToStreetClickable.onPointerTap += GoToStreetTapped;
    }

    protected override void Destroyed()
    {
        if (_roomManager != null)
        {
            _roomManager.OnRoomBeforeSave -= RoomBeforeSave;
            _roomManager.OnSimpleUnfocusFocus -= DriveOn;
        }
        if (sendVehicleToStreetClickable != null)
            sendVehicleToStreetClickable.onPointerTap -= GoToStreetTapped;
        if (_garageVehicleTask != null)
            _garageVehicleTask.OnTaskEnded -= TaskEnded;
    }

    public void OpenGarageDoor() => garageDoorAnimator.OrNull()?.Execute();

    public void ShowGoToStreetButton() => sendToStreetButtonAnimator.Execute();

    public void HideGoToStreetButton() => sendToStreetButtonAnimator.Revert();

    /// <summary>Lets a car drive in. Null while there is another one, or the phone is busy.</summary>
    public SceneObject StartPhoneSystemManagerTask(string taskId, CarService carService)
    {
        CarService = carService;
        OpenGarageDoor();
        if (
            _garageVehicleTask == null
            && !_phoneSystemManager.HasActiveTask
            && _phoneSystemManager.StartTask(taskId, ThisApp) is GarageVehicleTask task
        )
        {
            _garageVehicleTask = task;
            task.transform.SetParent(null);
            task.transform.Position = new(task.transform.Place.X, CarService.Y_POSITION_IN_GARAGE, 0);
            task.LookLeft();
            return task.sceneObject;
        }
        Debug.LogWarning($"Could not start task with id {taskId}");
        return null;
    }

    void GoToStreetTapped(UpInputData tap)
    {
        if (CarService == null)
        {
            HideGoToStreetButton();
            return;
        }
        CarService.LowerPlatform();
        if (!_vehicleIsLeavingGarage)
        {
            CancelCalls(nameof(SendVehicleToStreet)); // a second tap
            CallLater(nameof(SendVehicleToStreet), LoweringSeconds);
        }
    }

    public void SendVehicleToStreet()
    {
        if (_garageVehicleTask == null)
            _garageVehicleTask = SceneExtensions.FindComponent<GarageVehicleTask>(static car => !car.sceneObject.dontSave);
        if (_garageVehicleTask != null)
        {
            _vehicleIsLeavingGarage = true;
            _garageVehicleTask.OnTaskEnded -= TaskEnded;
            _garageVehicleTask.OnTaskEnded += TaskEnded;
            int game = _appManager.GetGameIdFromIdentifier(ThisApp);
            _garageVehicleTask.GoToEndPosition(game);
            if (_appManager.IsActiveGame(game))
                _garageVehicleTask.OverrideVehicleState(ShareableVehicleTaskBase.State.Start);
        }
        if (CarService == null)
            return;
        CarService.ResetService();
        HideGoToStreetButton();
    }

    void TaskEnded(ShareableVehicleTaskBase task)
    {
        if (task != null)
            task.MoveY(CarService.Y_POSITION_ON_STREET);
        task.OnTaskEnded -= TaskEnded;
        _garageVehicleTask = null;
        _vehicleIsLeavingGarage = false;
    }

    /// <summary>No save finds it halfway out: it comes into the street when that is opened.</summary>
    void RoomBeforeSave(Room room)
    {
        if (_garageVehicleTask != null && _vehicleIsLeavingGarage)
        {
            _garageVehicleTask.transform.Position = new(_garageVehicleTask.garageXStartPosition, CarService.Y_POSITION_IN_GARAGE, 0);
            _garageVehicleTask.OverrideVehicleState(ShareableVehicleTaskBase.State.Cancel);
            wasHeldUp = true;
        }
        _vehicleIsLeavingGarage = false;
    }

    /// <summary>The game was only paused, and would leave the car standing in the gate.</summary>
    void DriveOn()
    {
        if (wasHeldUp && _garageVehicleTask != null)
            SendVehicleToStreet();
        wasHeldUp = false;
    }
}
