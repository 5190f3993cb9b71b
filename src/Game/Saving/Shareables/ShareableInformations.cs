namespace Game;

/// <summary>What the game knows of a shareable without opening its file.</summary>
public sealed class ShareableInformations
{
    /// <summary>The game of a shareable that names none.</summary>
    public const int DefaultGameId = 2001;

    public const int NoCategory = -1;

    /// <summary>The one room whose reference to it counts.</summary>
    public RoomIdentifier CurrentRoomIdentifier;

    /// <summary>Its page of the character menu.</summary>
    public int ShareableCategory = NoCategory;
    public bool IsFavorite;

    /// <summary>The sibling game that it belongs to.</summary>
    public int GameId = DefaultGameId;

    /// <summary>The place on the map that it belongs to; empty for none.</summary>
    public string ScriptableProductIdentifier = "";

    /// <summary>The shareables that it carries, which are saved inside its file.</summary>
    public string[] ChildTags = [];

    [Stored]
    readonly string _rootShareableTag = "";

    public ShareableInformations() { }

    public ShareableInformations(string rootShareableTag) => _rootShareableTag = rootShareableTag;

    public string RootShareableTag => _rootShareableTag;
}

/// <summary>The saved list of shareables.</summary>
public sealed class ShareablesData
{
    public List<ShareableInformations> Informations = [];
}
