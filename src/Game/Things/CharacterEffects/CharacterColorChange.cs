using System.Collections;

namespace Game;

/// <summary>
/// A booth that tans people for a while. It offers whoever stands in it colours that are as dark as their own skin or darker. A save finds everybody
/// as they were.
/// </summary>
public sealed class CharacterColorChange : Component
{
    /// <summary>For light skins, and for dark ones.</summary>
    public Color[] lightSkinColors,
        darkSkinColors;

    /// <summary>Skins no brighter than this count as dark.</summary>
    public Color blackCheck;

    /// <summary>Shows the colour that is chosen.</summary>
    public SpriteRenderer colorSprite;

    [Needed]
    public Socket socket;

    /// <summary>Seconds until the skin changes, and until it is as before.</summary>
    public float colorChangeTime,
        colorResetTime = 30;
    public FrameworkEvent onColorChangeStart,
        onColorChangeEnd,
        onColorChangeCanceled;

    /// <summary>Who is being tanned or is still tanned, each with the routine that sees to it.</summary>
    readonly List<CharacterController> characters = [];
    readonly List<Routine> resetSkinTimer = [];
    List<Color> tempColors = [];
    int currentIndex;
    RoomManager roomManager;

    protected override void Started()
    {
        roomManager = ManagerRunner.Find<RoomManager>();
        socket.onReceivedHandlerBase += Received;
        roomManager.OrNull()?.OnRoomBeforeSave += BeforeSave;
        if (socket.Count > 0)
            Received(socket, socket.ElementAt(0));
    }

    protected override void Destroyed()
    {
        if (socket != null)
            socket.onReceivedHandlerBase -= Received;
        roomManager.OrNull()?.OnRoomBeforeSave -= BeforeSave;
    }

    void Received(SocketBase by, SocketHandlerBase handler)
    {
        if (handler.Get<CharacterController>() is { } person)
            SetupColors(person.skinColor);
    }

    public static float GetColorBrigthness(Color color) => SunTan.Brightness(color);

    public static float GetColorDifference(Color c1, Color c2) => SunTan.Difference(c1, c2);

    void SetupColors(Color skin)
    {
        tempColors = SunTan.Suiting(skin, SunTan.Difference(skin, blackCheck) <= 0 ? darkSkinColors : lightSkinColors);
        Choose(0);
    }

    void Choose(int index)
    {
        currentIndex = index;
        if (colorSprite != null)
            colorSprite.ownColor = tempColors[index];
    }

    public void IncrementColorIndex() => Step(1);

    public void DecrementColorIndex() => Step(-1);

    void Step(int by)
    {
        if (socket.Count > 0 && tempColors.Count > 0)
            Choose((currentIndex + by + tempColors.Count) % tempColors.Count);
    }

    /// <summary>Starts it; once more, and its time begins anew.</summary>
    public void SetupCharacter()
    {
        if (socket.sceneObject.Below<CharacterController>() is not { } person)
            return;
        int slot = characters.IndexOf(person);
        if (slot < 0)
        {
            slot = characters.Count;
            characters.Add(person);
            resetSkinTimer.Add(null);
        }
        resetSkinTimer[slot]?.Stop();
        resetSkinTimer[slot] = StartRoutine(ChangeColor(person));
    }

    IEnumerator ChangeColor(CharacterController person)
    {
        onColorChangeStart.Invoke();
        yield return Wait.Seconds(colorChangeTime);
        onColorChangeEnd.Invoke();
        if (person != null)
            person.SetSkinColor(tempColors[currentIndex], save: false);
        yield return Wait.Seconds(colorResetTime);
        if (person != null)
            person.ResetSkinColor();
        int slot = characters.IndexOf(person);
        characters.RemoveAt(slot);
        resetSkinTimer.RemoveAt(slot);
    }

    void BeforeSave(Room room)
    {
        StopRoutines();
        foreach (var person in characters)
            if (person != null)
                person.ResetSkinColor();
        characters.Clear();
        resetSkinTimer.Clear();
        onColorChangeCanceled.Invoke();
    }
}
