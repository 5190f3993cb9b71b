namespace Game;

/// <summary>
/// Every room has a tune, the one of its name. It ends softly at the door, and the next one begins when its room is seen. Two at once are noise:
/// while a radio plays another, the room's waits and then goes on.
/// </summary>
public sealed class RoomTunes : RoomHandlerBase
{
    /// <summary>Seconds in which the last one fades away.</summary>
    const float Pause = 0.8f;

    AudioSource player;
    bool isInside;
    float begins;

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
        isInside = false;
        begins = Time.Now + Pause;
        player.Stop();
        // The menu manager plays the main menu's, with the jingle at the start of the game.
        player.clip = next.RoomType is Room.RoomTypes.MainMenu ? null : AudioClip.Find(next.AuthorsName);
        if (player.clip != null)
            Sounds.Prepare(player.clip);
    }

    protected override void HandleRoomLoaded(Room room) => isInside = player.clip != null;

    protected override void Update()
    {
        if (!isInside || Time.Now < begins)
            return;
        bool waits = Sounds.HasTune(except: player);
        if (waits && player.isPlaying)
            player.Pause();
        else if (!waits && !player.isPlaying)
            player.Play();
    }
}
