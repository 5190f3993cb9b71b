namespace Game;

/// <summary>
/// Hangs the face that was chosen into the frame that was chosen for it, each time the room opens. Until somebody has chosen, the
/// second frame shows the last of the faces.
/// </summary>
public sealed class Norbel4EmployeeOfTheMonth : Component
{
    const string Chosen = "buttonPressed",
        Face = "characterForBoard",
        Frame = "celebrationInt",
        Choice = "celebrationType";

    [Needed]
    public Sprite[] faces;

    /// <summary>The frames: at least three.</summary>
    [Needed]
    public SpriteRenderer[] spriteRenderers;

    [NotStored]
    public List<Sprite> spritesOnWall = [];

    [NotStored]
    public bool firstStart = true;
    public RoomManager roomManager;

    bool NobodyHasChosen => firstStart && Preferences.Int(Chosen) == 0;

    protected override void Created()
    {
        roomManager = roomManager.OrNull() ?? ManagerRunner.Find<RoomManager>();
        if (roomManager != null)
            roomManager.OnRoomLoaded += RoomLoaded;
    }

    protected override void Started()
    {
        if (NobodyHasChosen)
            SetFace(8, 1);
    }

    protected override void Destroyed()
    {
        if (roomManager != null)
            roomManager.OnRoomLoaded -= RoomLoaded;
    }

    static void SetFace(int face, int frame)
    {
        Preferences.Set(Face, face);
        Preferences.Set(Frame, frame);
    }

    void RoomLoaded(Room room)
    {
        HangFace();
        if (NobodyHasChosen)
        {
            SetFace(0, 0);
            firstStart = false;
        }
    }

    /// <summary>As was chosen last. Buttons call it too, so that a choice is seen at once.</summary>
    public void HangFace()
    {
        const int Compared = 3;

        for (int i = 0; i < Compared; i++)
            if (spriteRenderers[i].sprite != null)
                spritesOnWall.Add(spriteRenderers[i].sprite);
        int frame = Preferences.Int(Frame),
            face = Preferences.Int(Face);
        if (Preferences.Text(Choice) == "deny")
            foreach (var one in spriteRenderers)
                one.sprite = null;
        else if (frame < 0 || frame >= spriteRenderers.Length || face < 0 || face >= faces.Length)
            Debug.LogWarning($"There is no face {face}, or no frame {frame} for it", this);
        else if (!spritesOnWall.Contains(faces[face]))
            spriteRenderers[frame].sprite = faces[face];
        spritesOnWall.Clear();
    }
}
