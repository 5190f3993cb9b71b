using System.Collections;

namespace Game;

/// <summary>A tanning bed: who lies in it is offered the shades that suit them, turns to the chosen one, and looks as before half a minute later.</summary>
public sealed class Norbel3SolariumV2 : Component
{
    const float SecondsToTan = 2.5f,
        SecondsTanned = 30;

    /// <summary>Shades for light and for dark skin, in the order in which they are offered.</summary>
    [Needed]
    public Color[] colorsWhite,
        colorsBlack;

    /// <summary>Skin that is no brighter counts as dark.</summary>
    public Color blackCheck;

    /// <summary>Shows the chosen shade.</summary>
    [Needed]
    public SpriteRenderer colorSprite;

    [Needed]
    public Socket socket_;

    /// <summary>Who is getting a tan or has one, and the routine of each.</summary>
    [NotStored]
    public List<CharacterController> characters = [];

    [NotStored]
    public List<Routine> resetSkinTimer = [];

    int currentIndex;
    RoomManager roomManager;

    /// <summary>Offered to whoever was laid in the bed last.</summary>
    List<Color> tempColors = [];

    protected override void Started()
    {
        socket_.onReceivedHandlerBase += Received;
        roomManager = ManagerRunner.Find<RoomManager>();
        if (roomManager != null)
            roomManager.OnRoomBeforeSave += EndTans;
        Offer(socket_.sceneObject.Below<CharacterController>());
    }

    protected override void Destroyed()
    {
        socket_.onReceivedHandlerBase -= Received;
        if (roomManager != null)
            roomManager.OnRoomBeforeSave -= EndTans;
    }

    void Received(SocketBase bed, SocketHandlerBase arrived) => Offer(arrived.Get<CharacterController>());

    void Offer(CharacterController character)
    {
        if (character != null)
            SetupColors(GetColorDifference(character.skinColor, blackCheck) <= 0, character.skinColor);
    }

    public float GetColorBrigthness(Color c) => SunTan.Brightness(c);

    public float GetColorDifference(Color c1, Color c2) => SunTan.Difference(c1, c2);

    void SetupColors(bool isBlack, Color skin)
    {
        tempColors = SunTan.Suiting(skin, isBlack ? colorsBlack : colorsWhite);
        Choose(0);
    }

    void Choose(int index)
    {
        currentIndex = index;
        colorSprite.ownColor = tempColors[index];
    }

    public void IncrementColorIndex() => Step(1);

    public void DecrementColorIndex() => Step(-1);

    void Step(int by)
    {
        if (socket_.Count > 0 && tempColors.Count > 0)
            Choose((currentIndex + by + tempColors.Count) % tempColors.Count);
    }

    /// <summary>Starts the bed. For somebody who has a tan already, the time begins anew.</summary>
    public void SetupCharacter()
    {
        var character = socket_.sceneObject.Below<CharacterController>();
        if (character == null)
            return;
        int index = characters.IndexOf(character);
        if (index < 0)
        {
            characters.Add(character);
            resetSkinTimer.Add(null);
            index = characters.Count - 1;
        }
        else
            resetSkinTimer[index]?.Stop();
        resetSkinTimer[index] = StartRoutine(ChangeColor(character));
    }

    IEnumerator ChangeColor(CharacterController character)
    {
        yield return Wait.Seconds(SecondsToTan);
        if (character != null)
            character.SetSkinColor(tempColors[currentIndex], save: false);
        yield return Wait.Seconds(SecondsTanned);
        if (character != null)
            character.ResetSkinColor();
        int index = characters.IndexOf(character);
        resetSkinTimer.RemoveAt(index);
        characters.RemoveAt(index);
    }

    /// <summary>Nobody is saved with a tan.</summary>
    void EndTans(Room room)
    {
        StopRoutines();
        foreach (var character in characters)
            if (character != null)
                character.ResetSkinColor();
        characters.Clear();
        resetSkinTimer.Clear();
    }
}
