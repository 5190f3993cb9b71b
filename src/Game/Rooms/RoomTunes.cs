namespace Game;

/// <summary>
/// Plays the tune that bears the current room's name. It fades out at the door, and pauses while something in the room, such as a radio,
/// plays another tune.
/// </summary>
public sealed class RoomTunes : RoomHandlerBase
{
    /// <summary>Seconds in which the last one fades away.</summary>
    const float Pause = 0.8f;

    AudioSource player;
    bool hasTune;
    float startTime;

    /// <summary>Something in the room wants silence, until the next door.</summary>
    public bool isMuted;

    protected override void Created()
    {
        base.Created();
        player = sceneObject.Add(new AudioSource { loop = true });
        roomManager.OnBeforeRoomLoaded += Leave;
    }

    protected override void Destroyed()
    {
        roomManager.OnBeforeRoomLoaded -= Leave;
        base.Destroyed();
    }

    void Leave(Room next)
    {
        hasTune = isMuted = false;
        startTime = Time.Now + Pause;
        player.Stop();
        // The menu manager plays the main menu's, with the jingle at the start of the game.
        player.clip = next.RoomType is Room.RoomTypes.MainMenu ? null : AudioClip.Find(next.AuthorsName);
        if (player.clip != null)
            Sounds.Prepare(player.clip);
    }

    protected override void HandleRoomLoaded(Room room) => hasTune = player.clip != null;

    protected override void Update()
    {
        if (!hasTune || Time.Now < startTime)
            return;
        bool waits = isMuted || Sounds.HasTune(except: player);
        if (waits && player.isPlaying)
            player.Pause();
        else if (!waits && !player.isPlaying)
            player.Play();
    }
}
