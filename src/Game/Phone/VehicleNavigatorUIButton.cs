/*
 * Runs the bar that appears in the entrance room once a vehicle has arrived. When the phone starts
 * a vehicle task, the bar subscribes to the end of its drive; Arrived then shows the bar and
 * disables the phone button. Either button looks for the waiting vehicle in the scene, acts on it
 * and listens for the end of its task. TaskEnded finally enables the phone button again and hides
 * the bar.
 */
namespace Game;

/// <summary>The bar over the street while a vehicle waits there: one button sends it on to another game, the other sends it away.</summary>
public sealed class VehicleNavigatorUIButton : Component
{
    public Button goToPhoneInstalledAppsScreenButton,
        cancelVehicleTaskButton;
    public AudioClip navigateSound,
        cancelSound;

    PhoneSystemManager _phoneSystemManager;
    RoomManager _roomManager;
    AudioController _navigateAudioController,
        _cancelAudioController;

    /// <summary>The vehicle that it serves.</summary>
    ShareableVehicleTaskBase _currentTask;

    protected override void Started()
    {
        if (goToPhoneInstalledAppsScreenButton == null || cancelVehicleTaskButton == null)
        {
            Debug.LogWarning($"{GetType().Name} Must have references to go to phone & cancel vehicle buttons!", sceneObject);
            return;
        }
        FindManagers();
        if (_phoneSystemManager != null)
            _phoneSystemManager.phoneUI.OnTaskStarted += TaskStarted;
        goToPhoneInstalledAppsScreenButton.tapped += Navigate;
        cancelVehicleTaskButton.tapped += Cancel;
        _navigateAudioController = Allocate(navigateSound);
        _cancelAudioController = Allocate(cancelSound);
        // Comes last, after the subscriptions, which go on working while the bar is inactive; that
        // is how TaskStarted and Arrived can bring it back.
        Hide();
    }

    void FindManagers()
    {
        _phoneSystemManager = ManagerRunner.Find<PhoneSystemManager>();
        _roomManager = ManagerRunner.Find<RoomManager>();
    }

    static AudioController Allocate(AudioClip clip) => SoundManager.GetSoundManager()?.Allocate(clip, lockController: false, is3D: false);

    protected override void Destroyed()
    {
        // Setting null drops every handler of the button, not just the one added here.
        goToPhoneInstalledAppsScreenButton.OrNull()?.tapped = null;
        cancelVehicleTaskButton.OrNull()?.tapped = null;
        if (_phoneSystemManager != null && _phoneSystemManager.phoneUI != null)
            _phoneSystemManager.phoneUI.OnTaskStarted -= TaskStarted;
    }

    void TaskStarted(IShareableTask task)
    {
        // Any other kind of task gives null here, and the bar ignores it.
        _currentTask = task as ShareableVehicleTask;
        if (_currentTask != null)
            _currentTask.OnExecuteEnded += Arrived;
    }

    void Arrived(ShareableVehicleTaskBase vehicle)
    {
        // One subscription serves one drive; the next start subscribes again.
        vehicle.OnExecuteEnded -= Arrived;
        _currentTask = vehicle;
        Show(vehicle.navigateToOtherAppsMode != ShareableVehicleTaskBase.NavigateToOtherAppsMode.None);
    }

    // ---- showing ----

    /// <param name="showNavigation">Whether the vehicle can be sent on.</param>
    public void Show(bool showNavigation)
    {
        // The managers may not have been found yet, or may be gone, when somebody calls Show.
        if (_roomManager == null)
            FindManagers();
        _currentTask = _phoneSystemManager.CurrentlyStartedTask as ShareableVehicleTaskBase;
        // In any other room the bar stays as it was and the phone button isn't touched, though
        // _currentTask has been updated.
        if (_roomManager.CurrentRoom.RoomType != Room.RoomTypes.Entrance)
            return;
        sceneObject.SetActive(true);
        if (showNavigation)
            EnableNavigateButton();
        else
            DisableNavigateButton();
        _phoneSystemManager.DisablePhoneButton();
    }

    public void Hide() => sceneObject.SetActive(false);

    public void EnableNavigateButton() => SwitchNavigateButton(true);

    public void DisableNavigateButton() => SwitchNavigateButton(false);

    void SwitchNavigateButton(bool isOn)
    {
        goToPhoneInstalledAppsScreenButton.interactable = isOn;
        // Half faded when off, so a vehicle with mode None shows a dimmed button that can't be
        // tapped.
        goToPhoneInstalledAppsScreenButton.face.Fade(isOn ? 1 : 0.5f);
    }

    // ---- its two buttons ----

    public static ShareableVehicleTask FindWaitingVehicleOnScene()
    {
        using var vehicles = SceneExtensions.FindComponentsIterator<ShareableVehicleTask>(includeInactive: false);
        foreach (var vehicle in vehicles)
            if (vehicle.VehicleState == ShareableVehicleTaskBase.State.Wait)
                return vehicle;
        return null;
    }

    void Navigate()
    {
        // With no vehicle in the Wait state a tap does nothing, not even a sound.
        if (FindWaitingVehicleOnScene() is not { } vehicle)
            return;
        _currentTask = vehicle;
        switch (vehicle.navigateToOtherAppsMode)
        {
            case ShareableVehicleTaskBase.NavigateToOtherAppsMode.None:
                vehicle.StartLeaveTheSceneProcess();
                break;
            // The vehicle keeps waiting while the player picks a game on the phone; the bar stays
            // until its task ends.
            case ShareableVehicleTaskBase.NavigateToOtherAppsMode.AfterSceneUI:
                _phoneSystemManager.ShowPhoneUI();
                _phoneSystemManager.phoneUI.ShowCustomScreen(ScreenType.InstalledGames);
                break;
        }
        ListenToEndOf(vehicle);
        PlayNavigateSound();
    }

    void Cancel()
    {
        if (FindWaitingVehicleOnScene() is not { } vehicle)
            return;
        _currentTask = vehicle;
        vehicle.Cancel();
        vehicle.StartLeaveTheSceneProcess();
        ListenToEndOf(vehicle);
        if (_phoneSystemManager.phoneUI.sceneObject.IsActive)
            _phoneSystemManager.phoneUI.ShowDefaultScreen();
        _phoneSystemManager.CancelActiveTask();
        PlayCancelSound();
        // Hides at once instead of waiting for TaskEnded, which still has to enable the phone
        // button.
        Hide();
    }

    void ListenToEndOf(ShareableVehicleTaskBase vehicle)
    {
        // Removing first keeps it to one subscription when Navigate is tapped repeatedly for the
        // same vehicle, or Cancel follows it; removing an absent handler does nothing.
        vehicle.OnTaskEnded -= TaskEnded;
        vehicle.OnTaskEnded += TaskEnded;
    }

    void TaskEnded(ShareableVehicleTaskBase vehicle)
    {
        vehicle.OnTaskEnded -= TaskEnded;
        _phoneSystemManager.EnablePhoneButton();
        Hide();
    }

    public void PlayNavigateSound() => _navigateAudioController.OrNull()?.Play();

    public void PlayCancelSound() => _cancelAudioController.OrNull()?.Play();
}
