namespace Game;

/// <summary>Looks after what lies over the rooms, and plays the music of the main menu.</summary>
public sealed class MenuManager : ManagerBase
{
    /// <summary>What the loading screen is made from.</summary>
    public SceneObject loadingScreen;

    [NotStored] public MenuReset menuReset;
    [NotStored] public MenuCharacterBase menuCharacter;

    RoomManager _roomManager;
    SoundManager _soundManager;
    AudioController _mainMusicController;
    bool _isGameStart = true;

    public override int Order => ManagerOrder.MENU_MANAGER;

    public override void HandleAwake(ManagerRunner runner)
    {
        base.HandleAwake(runner);
        runner.FillManager(ref _soundManager);
        if (runner.FillManager(ref _roomManager))
            _roomManager.OnRoomLoaded += RoomLoaded;
    }

    public override void HandleStart(ManagerRunner runner)
    {
        CreateLoadingScreen();
    }

    void RoomLoaded(Room room)
    {
        if (room.RoomType is not Room.RoomTypes.MainMenu)
        {
            if (_mainMusicController == null || !_mainMusicController.IsPlaying)
                return;
            _mainMusicController.DestroyWhenFinished = true;
            _mainMusicController.FadeOut();
            return;
        }
        if (_mainMusicController != null)
            StopMainMusic();
        if (_isGameStart)
            PlayGameStart();
        PlayMainMusic(0);
    }

    void PlayGameStart()
    {
        if (_soundManager == null || _soundManager.Play(_soundManager.soundManagerData.gameStartSound) is not { } sound)
        {
            Debug.LogWarning($"{GetType().Name} no game start sound defined!");
            return;
        }
        sound.DestroyWhenFinished = true;
        _isGameStart = false;
    }

    /// <param name="delay">Seconds.</param>
    public void PlayMainMusic(float delay)
    {
        if (_roomManager.CurrentRoom is not { RoomType: Room.RoomTypes.MainMenu } || _soundManager == null)
            return;
        _mainMusicController = _soundManager.Play(_soundManager.soundManagerData.gameMainMusic, delay: delay, loop: true);
        if (_mainMusicController == null)
            return;
        _mainMusicController.DestroyWhenFinished = false;
        _mainMusicController.Volume = 1;
    }

    public void StopMainMusic()
    {
        if (_mainMusicController == null)
            return;
        _mainMusicController.Stop();
        _mainMusicController.sceneObject.Destroy();
        _mainMusicController = null;
    }

    public void CreateLoadingScreen()
    {
        if (loadingScreen == null)
            Debug.LogError("No loading screen found in the MenuManagerData!");
        else
            managerRunner.GetManager<RoomManager>().SetLoadingScreenInstance(loadingScreen.Copy(managerRunner.GetUIParent().parent, active: false));
    }
}
