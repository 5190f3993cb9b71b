namespace Game;

/// <summary>The saved state of this game alone.</summary>
public sealed class UniqueData
{
    public string LastRoomName = "";
    public bool showMainMenuPhoneNotification;
    public string queuedTaskId = "";
}

/// <summary>The saved state that all sibling games share. Entries of one game carry its bundle identifier.</summary>
public sealed class CommonData
{
    public AppNavGoToRoomInfo GoToRoomInfo = new();
    public List<BuildVersionInfo> buildVersionInfos = [];
    public List<DailyGiftInfo> dailyGiftIndexes = [];
    public int dailyGiftGameIndex;
    public bool IsDayTime = true;
    public int weatherStateIndex;
    public SkinBoughtInfo[] boughtSkins = [];
    public FlatLightRoomAmbientInfo[] roomAmbients = [];
    public SkinStateInfo[] skinStateInfos = [];
    public List<string> gotSkinsFromGames = [];
    public List<string> roomsWithSkins = [];
    public List<UnlockedDraggableStatus> unlockedDraggablesStatus = [];
    public List<ShareableVehicleTaskInfo> shareableVehicleTasksInfos = [];

    /// <summary>Always empty; older sibling games expect the key.</summary>
    public string[] phoneTasksInfo = [];

    public List<ShareableVehicleTaskInfoJSON> savedPhoneTaskInfos = [];
    public List<string> phoneTaskVehiclesCalled = [];
    public List<PhoneMiniGameHighscoresInfo> phoneMiniGameHighscoresInfo = [];
    public string metroDestinationBundleId = "";
}

/// <summary>The room that the main menu opens next, and where in it.</summary>
public sealed class AppNavGoToRoomInfo
{
    public string roomName = "";
    public float startLocation;
}

/// <summary>The build number that was last recorded for a game.</summary>
public sealed class BuildVersionInfo
{
    public const string DEFAULT_BUILD_VERSION = "0";

    public string bundleId = "";
    public string buildNumber = DEFAULT_BUILD_VERSION;

    public BuildVersionInfo() { }

    public BuildVersionInfo(string bundleId, string buildNumber) => (this.bundleId, this.buildNumber) = (bundleId, buildNumber);
}

public sealed class DailyGiftInfo
{
    public string bundleId = "";
    public int currentIndex;

    /// <summary>The day of the last gift, as the invariant culture writes it: 01/31/2030.</summary>
    public string giftTimer = "";
}

/// <summary>A skin that was taken from the pretend shop.</summary>
public sealed class SkinBoughtInfo
{
    public string skinTag = "",
        goToRoom = "",
        bundleId = "";

    public SkinBoughtInfo() { }

    public SkinBoughtInfo(string skinTag, string goToRoom, string bundleId) =>
        (this.skinTag, this.goToRoom, this.bundleId) = (skinTag, goToRoom, bundleId);
}

/// <summary>The last amount of ambient light in a room.</summary>
public sealed class FlatLightRoomAmbientInfo
{
    public string roomName = "";
    public float roomAmbient;

    public FlatLightRoomAmbientInfo() { }

    public FlatLightRoomAmbientInfo(string roomName, float roomAmbient) => (this.roomName, this.roomAmbient) = (roomName, roomAmbient);
}

/// <summary>The skins that a piece of furniture owns, by its name, and the one that it shows.</summary>
public sealed class SkinStateInfo
{
    public string key = "";
    public string[] skinTags = [];

    [Stored]
    int _selectedIndex;

    public int selectedIndex
    {
        get => _selectedIndex;
        set => _selectedIndex = value;
    }

    public SkinStateInfo() { }

    public SkinStateInfo(string key, string[] skinTags, int selectedIndex) =>
        (this.key, this.skinTags, _selectedIndex) = (key, skinTags, selectedIndex);

    public bool HasTag(string tag) => skinTags.Contains(tag);
}

/// <summary>An item that was taken from the pretend shop, and whether the truck has delivered it.</summary>
public sealed class UnlockedDraggableStatus
{
    public string bundleId = "",
        keyTag = "";
    public bool delivered;
}

/// <summary>A vehicle that was called and drives to a sibling game.</summary>
public sealed record ShareableVehicleTaskInfo
{
    public string taskId = "",
        bundleId = "";
}

public enum ScreenType
{
    None,
    Apps,
    Contacts,
    Mixed,
    Home,
    InstalledGames,
    Tooltips,
    Pizza,
    GoToStore,
}

/// <summary>A task that is listed on the phone's screens.</summary>
public sealed class ShareableVehicleTaskInfoJSON
{
    public string taskId = "",
        bundleId = "";
    public ScreenType gotoScreenType;
    public bool showIntermediaryScreen;
}

public sealed class PhoneMiniGameHighscoresInfo
{
    public string taskId = "";
    public int highscore;
}
