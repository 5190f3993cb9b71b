using System.Collections;

namespace Game;

/// <summary>An explosion colours whoever stands too near and makes their hair stand on end. After a while they look as before.</summary>
public sealed class Norbel5ExplodeCharacters : Component
{
    public Color newSkinColor = Color.Black;

    /// <summary>The hair on end.</summary>
    [Needed]
    public SceneObject staticHair;

    /// <summary>Too near.</summary>
    [Needed]
    public Socket standingSocket;

    /// <summary>Until they look as before, in seconds.</summary>
    public float waitTimeToRevertCharacters;

    /// <summary>Where the hair goes, seen from the chin.</summary>
    public Vector2 staticHairOffset = new(0, 0.56f),
        babyStaticHairOffset = new(0, 0.45f);

    [NotStored]
    public List<CharacterController> allExplodedCharacters = [];

    [NotStored]
    public RoomManager roomManager;

    /// <summary>What was hidden last.</summary>
    [NotStored]
    public SceneObject originalHair;

    protected override void Started()
    {
        roomManager = ManagerRunner.Find<RoomManager>();
        if (roomManager != null)
            roomManager.OnRoomBeforeSave += OnBeforeRoomSave;
    }

    protected override void Destroyed()
    {
        if (roomManager != null)
            roomManager.OnRoomBeforeSave -= OnBeforeRoomSave;
    }

    /// <summary>Nobody is saved with hair on end; their skin's own colour is saved anyway.</summary>
    void OnBeforeRoomSave(Room room)
    {
        foreach (var character in allExplodedCharacters)
            MakeHairNormal(character);
    }

    public void Explode()
    {
        for (int i = 0; i < standingSocket.Count; i++)
            if (standingSocket.ElementAt(i).sceneObject.Below<CharacterController>() is { } character)
            {
                character.SetSkinColor(newSkinColor, save: false);
                allExplodedCharacters.Add(character);
                MakeHairStatic(character);
            }
        StartRoutine(ChangeCharactersToNormal());
    }

    void MakeHairStatic(CharacterController character) =>
        originalHair =
            StaticHair.Raise(character, staticHair, character.age == CharacterAge.Baby ? babyStaticHairOffset : staticHairOffset)
            ?? originalHair;

    IEnumerator ChangeCharactersToNormal()
    {
        yield return Wait.Seconds(waitTimeToRevertCharacters);
        foreach (var character in allExplodedCharacters)
        {
            character.OrNull()?.ResetSkinColor();
            MakeHairNormal(character);
        }
        allExplodedCharacters.Clear();
    }

    static void MakeHairNormal(CharacterController character)
    {
        if (character != null)
            StaticHair.Lower(character, atOnce: false);
    }
}
