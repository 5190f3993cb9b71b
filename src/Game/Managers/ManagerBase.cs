namespace Game;

/// <summary>Looks after one concern of the whole game (rooms, sound, saves). Only the runner calls it, lowest order first.</summary>
public abstract class ManagerBase : DataAsset
{
    protected ManagerRunner managerRunner;

    public abstract int Order { get; }

    public ManagerRunner GetManagerRunner() => managerRunner;

    public virtual void HandleAwake(ManagerRunner runner) => managerRunner = runner;

    public virtual void HandleStart(ManagerRunner runner) => managerRunner = runner;

    public virtual void HandleUpdate(ManagerRunner runner) => managerRunner = runner;

    public virtual void HandleLateUpdate(ManagerRunner runner) => managerRunner = runner;
}

/// <summary>Every manager's place in the passes of a tick.</summary>
public static class ManagerOrder
{
    public const int APP_MANAGER = -40,
        INPUT_MANAGER = -30,
        SLIDE_MANAGER = -20,
        MENU_MANAGER = -10,
        SAVE_MANAGER = 0,
        ROOM_MANAGER = 10,
        SOUND_MANAGER = 20,
        QUALITY_MANAGER = 30,
        WORLD_MANAGER = 40,
        DAILYGIFT_MANAGER = 60,
        ENVIRONMENT_MANAGER = 70,
        PHONE_SYSTEM_MANAGER = 80,
        STREET_TRUCKS_MANAGER = 90,
        SKINS_MANAGER = 100,
        STREET_MANAGER = 110,
        WORLD_SKINS_MANAGER = 120,
        ONDREL_MANAGER = 246;
}
