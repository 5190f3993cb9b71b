/*
 * Plays the looping music of the main menu, one sound at game start, and gives the room manager
 * its loading screen. HandleAwake fetches the managers and listens for loaded rooms; HandleStart
 * then makes the loading screen, which needs the room manager found before. RoomLoaded drives the
 * music: another room fades it out, the main menu ends what is left and begins anew. The methods
 * share the current track through the music field.
 */
namespace Game;

/// <summary>Looks after what lies over the rooms, and plays the music of the main menu.</summary>
public sealed class MenuManager : ManagerBase
{
    /// <summary>What the loading screen is made from.</summary>
    public SceneObject loadingScreen;

    [NotStored]
    public MenuReset menuReset;

    [NotStored]
    public MenuCharacterBase menuCharacter;

    RoomManager roomManager;
    SoundManager soundManager;
    AudioController music;
    bool isGameStart = true;

    public override int Order => ManagerOrder.MENU_MANAGER;

    public override void HandleAwake(ManagerRunner runner)
    {
        base.HandleAwake(runner);
        runner.FillManager(ref soundManager);
        if (runner.FillManager(ref roomManager))
            roomManager.OnRoomLoaded += RoomLoaded;
    }

    public override void HandleStart(ManagerRunner runner) => CreateLoadingScreen();

    void RoomLoaded(Room room)
    {
        if (room.RoomType is not Room.RoomTypes.MainMenu)
        {
            if (music == null || !music.IsPlaying)
                return;
            // PlayMainMusic had turned this off for the loop. The field keeps the fading track, so
            // a quick return to the menu can still stop it.
            music.DestroyWhenFinished = true;
            music.FadeOut();
            return;
        }
        if (music != null)
            StopMainMusic();
        // PlayGameStart clears the flag once a sound has begun; without one, the next main menu
        // tries again.
        if (isGameStart)
            PlayGameStart();
        PlayMainMusic(0);
    }

    void PlayGameStart()
    {
        if (soundManager == null || soundManager.Play(soundManager.soundManagerData.gameStartSound) is not { } sound)
        {
            Debug.LogWarning($"{GetType().Name} no game start sound defined!");
            return;
        }
        sound.DestroyWhenFinished = true;
        isGameStart = false;
    }

    /// <param name="delay">Seconds.</param>
    public void PlayMainMusic(float delay)
    {
        // Checked at the call, not again when the delay is over.
        if (roomManager.CurrentRoom.OrNull() is not { RoomType: Room.RoomTypes.MainMenu } || soundManager == null)
            return;
        music = soundManager.Play(soundManager.soundManagerData.gameMainMusic, delay: delay, loop: true);
        if (music == null)
            return;
        music.DestroyWhenFinished = false;
        music.Volume = 1;
    }

    public void StopMainMusic()
    {
        if (music == null)
            return;
        music.Stop();
        music.sceneObject.Destroy();
        music = null;
    }

    public void CreateLoadingScreen()
    {
        if (loadingScreen == null)
            Debug.LogError("No loading screen found in the MenuManagerData!");
        else
            roomManager.SetLoadingScreenInstance(loadingScreen.Copy(managerRunner.GetUIParent().parent, active: false));
    }
}
