namespace Game;

/// <summary>Lists the name, build number and save file of each sibling game that uses the same save folder.</summary>
public sealed class SharingInfo : DataAsset
{
    public sealed class SaveInfo
    {
        public string Identifier = "";

        /// <summary>A whole number. A greater one deletes the saves of all rooms: raise it only when old saves can't be read any more.</summary>
        public string BuildVersion = "1";
        public string UniqueSaveFileName = "GameData.json";
        public string GameName = "TempName";

        /// <summary>Games that name the same folder share their rooms and people. The JSON files of all games lie together.</summary>
        public string RoomsAndPeopleFolder = SaveManagerBase.SaveFolderName;
    }

    public List<SaveInfo> GamesData = [];

    /// <summary>Null when there is none.</summary>
    public SaveInfo GetSaveInfoWithIndex(int index) => GamesData.ElementAtOrDefault(index);
}
