namespace Game;

/// <summary>Gives one present a day: the toy that is on display, or a sweet when there is none.</summary>
public sealed class ToyMachine : Component
{
    public const string KEY_TOYSPAWNER_TIMER = "toyspawnertimer";

    const float SecondsBetweenLooks = 60;

    static readonly Vector3 outOfSight = new(0, 100, 0);

    [Needed]
    public SocketCustomDisplay toySpawner;

    [Needed]
    public SimpleSpawner candySpawner;

    /// <summary>Turns like a handle.</summary>
    [Needed]
    public Clickable triggerButton;

    /// <summary>The lamps: there is a present, or it was taken.</summary>
    [Needed]
    public SpriteRenderer greenSr,
        redSr;

    /// <summary>The balls are below it.</summary>
    [Needed]
    public Transform balls;
    public AudioClip spawnSound,
        cantSpawnSound;

    Socket spawnerSocket;
    bool toySpawnerActive,
        canSpawn;

    /// <summary>The squash of a touched handle goes on meanwhile.</summary>
    Tween turning;

    /// <summary>Of the last present. Null before the first one, and when the date can't be read any more.</summary>
    DateTime? lastDay;

    protected override void Started()
    {
        triggerButton.onPointerTap += Turned;
        spawnerSocket = toySpawner.socket;
        spawnerSocket.shouldReceiveSocketHandler += MayBeGiven;
        ShowLamp();
        lastDay = CalendarDay.Read(Preferences.Text(KEY_TOYSPAWNER_TIMER));
        LookAtCalendar();
        CallEvery(nameof(LookAtCalendar), SecondsBetweenLooks, SecondsBetweenLooks);
    }

    protected override void Destroyed()
    {
        if (triggerButton != null)
            triggerButton.onPointerTap -= Turned;
        spawnerSocket.OrNull()?.shouldReceiveSocketHandler -= MayBeGiven;
    }

    /// <summary>Somebody may stay here overnight.</summary>
    void LookAtCalendar()
    {
        if (lastDay > Device.Current.Now.Date)
        {
            lastDay = Device.Current.Now.Date; // the clock was ahead then: the next one comes tomorrow, not when that day is reached
            RememberLastDay();
        }
        if (canSpawn || !CheckPassedDay())
            return;
        SetCanSpawn(true);
        ShowLamp();
        ChooseSpawner();
    }

    /// <summary>Only a turn of the handle brings a toy out again. So no finger can put one in while there is no present to come.</summary>
    bool MayBeGiven(SocketHandlerBase toy, ZoneEventData zone, DraggableEventData by) => zone is null || canSpawn;

    void RememberLastDay() => Preferences.Set(KEY_TOYSPAWNER_TIMER, CalendarDay.Write(lastDay!.Value));

    /// <summary>Whether the last present was on an earlier day.</summary>
    public bool CheckPassedDay() => lastDay is not { } last || last < Device.Current.Now.Date;

    public void SetCanSpawn(bool value) => canSpawn = value;

    void ShowLamp()
    {
        greenSr.sceneObject.SetActive(canSpawn);
        redSr.sceneObject.SetActive(!canSpawn);
    }

    void ChooseSpawner()
    {
        toySpawnerActive = spawnerSocket.Count > 0;
        toySpawner.transform.localPosition = toySpawnerActive ? Vector3.Zero : outOfSight;
        candySpawner.transform.localPosition = toySpawnerActive ? outOfSight : Vector3.Zero;
    }

    void Turned(UpInputData tap)
    {
        if (!canSpawn)
        {
            Play(cantSpawnSound);
            TurnHandle(-30, 0.2f);
            return;
        }
        ChooseSpawner();
        Play(spawnSound);
        TurnHandle(-90, 0.4f);
        if (toySpawnerActive)
            toySpawner.Spawn();
        else
            candySpawner.SpawnItem();
        foreach (var ball in balls.Children)
            ball.ShakeTurn(90, 0.5f, 10, 90, fades: true);
        lastDay = Device.Current.Now.Date;
        ManagerRunner.Find<RoomManager>().RoomSaver.AfterSave(RememberLastDay); // before, a crash would put the toy back behind the glass
        SetCanSpawn(false);
        ShowLamp();
    }

    static void Play(AudioClip sound)
    {
        if (sound != null)
            SoundManager.GetSoundManager().OrNull()?.Play(sound, 1);
    }

    void TurnHandle(float degrees, float seconds)
    {
        var handle = triggerButton.transform;
        turning.Stop();
        turning = handle.TurnTo(degrees, seconds).Do(() => turning = handle.TurnTo(0, seconds));
    }
}
