namespace Game;

/// <summary>A caterpillar that teaches a song: one of its pieces after the other lights up, and waits until it is played.</summary>
public sealed class Norbel6MusicSequenceTrain : Component
{
    public enum PlayStyle
    {
        playSpecific = 0,
        playRandom = 1,
        playInOrder = 2,
    }

    /// <summary>Each is a row of digits: 1 is the first piece.</summary>
    public string[] songs = [];

    /// <summary>The one for <see cref="PlayStyle.playSpecific"/>.</summary>
    public int songIndex;
    public PlayStyle playStyle = PlayStyle.playInOrder;

    /// <summary>A song begins when it has been executed.</summary>
    [Needed]
    public ActionTransform CaterpillarActionTransform;

    /// <summary>The pieces. Each is lit by its execution, and played by its revert.</summary>
    public ActionTransform[] NoteActionTransformsArray = [];

    /// <summary>The pieces of the song that is played, and how many of them have been lit.</summary>
    [NotStored]
    public List<int> currentSongNotes = [];

    [NotStored]
    public int currentSongCount,
        orderCount;

    protected override void Started()
    {
        CaterpillarActionTransform.m_transform.OnExecuteEnd += ActionTransform_StartSong;
        foreach (var note in NoteActionTransformsArray)
            note.m_transform.OnRevertEnd += PlayCurrentNoteAnimation;
    }

    protected override void Destroyed()
    {
        CaterpillarActionTransform.m_transform.OnExecuteEnd -= ActionTransform_StartSong;
        foreach (var note in NoteActionTransformsArray)
            note.m_transform.OnRevertEnd -= PlayCurrentNoteAnimation;
    }

    void ActionTransform_StartSong() => StartSong();

    void StartSong()
    {
        PlaySongBasedOnPlayStyle();
        LightNextNote();
    }

    // ---- choosing a song ----

    void PlaySongBasedOnPlayStyle()
    {
        switch (playStyle)
        {
            case PlayStyle.playSpecific:
                PlaySpecificSound();
                break;
            case PlayStyle.playRandom:
                PlayRandomSong();
                break;
            default:
                PlayNextSong();
                break;
        }
    }

    void PlaySpecificSound() => Read(songs[songIndex]);

    void PlayRandomSong() => Read(songs[World.Random.Next(songs.Length)]);

    void PlayNextSong()
    {
        Read(songs[orderCount]);
        orderCount = (orderCount + 1) % songs.Length;
    }

    void Read(string song)
    {
        foreach (char note in song)
            currentSongNotes.Add(note - '1');
    }

    // ---- playing it ----

    void LightNextNote()
    {
        int note = currentSongNotes[currentSongCount];
        EnableSpecificCollider(note);
        NoteActionTransformsArray[note].Execute();
        currentSongCount++;
    }

    /// <summary>A piece has been played.</summary>
    void PlayCurrentNoteAnimation()
    {
        if (currentSongCount >= currentSongNotes.Count)
            Action_EndSong();
        else
            LightNextNote();
    }

    public void Action_EndSong()
    {
        CaterpillarActionTransform.Revert();
        EnableAllColliders();
        currentSongCount = 0;
        currentSongNotes.Clear();
    }

    void EnableSpecificCollider(int index)
    {
        CaterpillarActionTransform.Get<Collider>().enabled = false;
        for (int i = 0; i < NoteActionTransformsArray.Length; i++)
            NoteActionTransformsArray[i].Get<Collider>().enabled = i == index;
    }

    void EnableAllColliders()
    {
        CaterpillarActionTransform.Get<Collider>().enabled = true;
        foreach (var note in NoteActionTransformsArray)
            note.Get<Collider>().enabled = true;
    }
}
