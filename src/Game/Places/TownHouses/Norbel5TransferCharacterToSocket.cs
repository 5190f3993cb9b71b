namespace Game;

/// <summary>Fetches somebody of certain kinds into a socket: anybody in the room, or a baby from wherever in the town it is.</summary>
public sealed class Norbel5TransferCharacterToSocket : CharacterTransfer
{
    [Flags]
    public enum CharacterType
    {
        adultMale = 1,
        adultFemale = 2,
        teenMale = 4,
        teenFemale = 8,
        kidMale = 16,
        kidFemale = 32,
        babyMale = 64,
        babyFemale = 128,
    }

    const CharacterType Babies = CharacterType.babyMale | CharacterType.babyFemale;

    /// <summary>Who may be fetched.</summary>
    public CharacterType selectedCharacterType;

    /// <summary>Those of them who are in the room.</summary>
    readonly List<CharacterController> _characterList = [];

    /// <summary>The tags of the babies who are elsewhere. Only who is chosen is loaded: all others stay where a child left them.</summary>
    readonly List<string> elsewhere = [];

    /// <returns>Whether somebody came.</returns>
    public bool GetRandomCharacterAndAddItToSocket()
    {
        if (socket.Count > 0)
            return false;
        HideDrawer();
        FilterAndFillCharacterSelectList();
        return Choose() is { } chosen && Fetch(chosen);
    }

    public void FilterAndFillCharacterSelectList()
    {
        _characterList.Clear();
        elsewhere.Clear();
        foreach (var one in roomManager.CurrentRoom.SaveScene.All<CharacterController>())
            if (IsSelected(one))
                _characterList.Add(one);
        if ((selectedCharacterType & Babies) == 0)
            return;
        elsewhere.AddRange(GetBabyTags());
        elsewhere.RemoveAll(GetSceneCharacterTags().Contains);
    }

    bool IsSelected(CharacterController one) => ((int)selectedCharacterType & GetFlagFromAgeAndGender(one.age, one.gender)) != 0;

    CharacterController Choose()
    {
        while (_characterList.Count + elsewhere.Count > 0)
        {
            int index = World.Random.Next(_characterList.Count + elsewhere.Count);
            if (index < _characterList.Count)
                return _characterList[index];
            index -= _characterList.Count;
            var loaded = Load(elsewhere[index]);
            elsewhere.RemoveAt(index);
            if (loaded.OrNull()?.Get<CharacterController>() is { } one && IsSelected(one))
                return one;
            loaded.OrNull()?.DestroyNow(); // what is saved of them stays as it is
        }
        return null;
    }
}
