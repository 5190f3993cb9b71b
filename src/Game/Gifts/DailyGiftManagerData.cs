namespace Game;

/// <summary>One set of seven gifts, and when and where they are offered.</summary>
public sealed class DailyGiftManagerData : DataAsset
{
    /// <summary>What the window is made from.</summary>
    public DailyGiftMenu menuPrefab;
    public Gift day1,
        day2,
        day3,
        day4,
        day5,
        day6,
        day7;

    /// <summary>Seconds until the window opens: for the first time since the game began, and from then on.</summary>
    public float primalDelay = 120,
        secondaryDelay = 3;

    /// <summary>The window may open anywhere, and who collects is taken to the gift. Otherwise only in the rooms with gifts.</summary>
    public bool triggerInAllRooms;
    public Room[] roomsWithGifts = [];

    public sealed class Gift
    {
        public Sprite icon;

        /// <summary>The thing in its room.</summary>
        public GuidReference reference;

        /// <summary>The saved half of that room.</summary>
        public RuntimeSceneReference scene;

        /// <summary>The thing's name, for when the reference finds nothing.</summary>
        public string failSafeName = "";
    }

    public Gift[] dailyGifts => [day1, day2, day3, day4, day5, day6, day7];

    /// <summary>Days run from 0 to 6; others lead to the nearest.</summary>
    public Gift GetDailyGift(int dayIndex)
    {
        var gift = dailyGifts[Math.Clamp(dayIndex, 0, DailyGiftManager.MAX_GIFTS_INDEX)];
        if (gift is { reference: null })
            Debug.LogError($"{GetType().Name} didn't have a Gift reference associated to a day.");
        return gift;
    }

    public Gift GetDailyGift(int dayIndex, out Sprite icon)
    {
        var gift = GetDailyGift(dayIndex);
        icon = gift?.icon;
        return gift;
    }

    /// <summary>Null, with an error in the log, unless its room is open.</summary>
    public DailyGiftBase GetDailyGiftBase(int dayIndex)
    {
        if (GetDailyGift(dayIndex) is not { } gift)
            return Missing("Gift", "!");
        if (gift.reference is null)
            return Missing("Gift reference", "!");
        return gift.reference.gameObject.OrNull()?.Get<DailyGiftBase>()
            ?? FindByName(gift.failSafeName)
            ?? Missing("Gift reference", " in this scene!");

        DailyGiftBase Missing(string what, string ending)
        {
            Debug.LogError($"{GetType().Name} did not find a {what} for day {dayIndex}{ending}");
            return null;
        }
    }

    static DailyGiftBase FindByName(string name)
    {
        using var all = SceneExtensions.FindComponentsIterator<DailyGiftBase>(includeInactive: true);
        DailyGiftBase found = null;
        foreach (var gift in all)
            if (name != "" && gift.sceneObject.name == name)
                found = gift;
        return found;
    }

    /// <summary>-1 when it is none of this set.</summary>
    public int GetDailyGiftIndex(DailyGiftBase gift) =>
        Array.FindIndex(dailyGifts, one => ReferenceEquals(one?.reference?.gameObject, gift.sceneObject));
}
