using System.Text;

namespace Game;

/// <summary>
/// Reads and changes the JSON game state. Most changes are on the disk when the call returns. Those marked "in memory only" are written
/// with the next change that is, and are lost if the files are read before, as they are at every room change. What has come into the open room
/// is written with that room.
/// </summary>
public sealed class SaveManager : SaveManagerBase
{
    // ---- where the player was and goes ----

    /// <summary>By name, never the main menu; empty when nobody has played yet.</summary>
    public string LastLoadedRoom
    {
        get
        {
            LoadUnique();
            return uniqueJson.LastRoomName;
        }
        set
        {
            uniqueJson.LastRoomName = value;
            SaveUnique();
        }
    }

    /// <summary>The room that the main menu opens next.</summary>
    public string GoToRoomNameJSON
    {
        get => commonJson.GoToRoomInfo.roomName;
        set => SetGoToRoomInfo(value, GoToRoomStartLocationJSON);
    }

    /// <summary>Where in that room, from its left end (0) to its right one (1).</summary>
    public float GoToRoomStartLocationJSON
    {
        get => commonJson.GoToRoomInfo.startLocation;
        set => SetGoToRoomInfo(GoToRoomNameJSON, value);
    }

    public void SetGoToRoomInfo(string roomName, float startLocation)
    {
        commonJson.GoToRoomInfo.roomName = roomName;
        commonJson.GoToRoomInfo.startLocation = startLocation;
        SaveCommon();
    }

    /// <summary>The sibling game that the metro is on its way to.</summary>
    public string MetroDestinationBundleId
    {
        get => ReloadedCommon.metroDestinationBundleId;
        set
        {
            commonJson.metroDestinationBundleId = value;
            SaveCommon();
        }
    }

    /// <summary>The train has come, with whoever sits in it.</summary>
    public void EndMetroRide()
    {
        var here = commonJson.metroDestinationBundleId;
        NoteArrival(() => Change(here, ""), () => Change("", here));

        void Change(string from, string to)
        {
            if (commonJson.metroDestinationBundleId == from) // or the next ride has begun
                commonJson.metroDestinationBundleId = to;
        }
    }

    /// <summary>The common record, read again: a sibling game may have written it.</summary>
    CommonData ReloadedCommon
    {
        get
        {
            LoadCommon();
            return commonJson;
        }
    }

    // ---- day, weather, light ----

    public bool IsDaytime
    {
        get => commonJson.IsDayTime;
        set
        {
            commonJson.IsDayTime = value;
            SaveCommon();
        }
    }

    public int WeatherStateIndex
    {
        get => commonJson.weatherStateIndex;
        set
        {
            commonJson.weatherStateIndex = value;
            SaveCommon();
        }
    }

    FlatLightRoomAmbientInfo AmbientOf(string room) => Array.Find(commonJson.roomAmbients, one => one.roomName == room);

    public FlatLightRoomAmbientInfo[] RoomAmbients => commonJson.roomAmbients;

    public bool IsRoomAmbientInJson(FlatLightRoomAmbientInfo ambient) => IsRoomAmbientInJson(ambient.roomName);

    public bool IsRoomAmbientInJson(string room) => AmbientOf(room) is not null;

    public float GetJsonRoomAmbient(string room) => AmbientOf(room)?.roomAmbient ?? 0;

    /// <summary>In memory only.</summary>
    public void SetJsonRoomAmbient(FlatLightRoomAmbientInfo ambient)
    {
        if (AmbientOf(ambient.roomName) is { } known)
            known.roomAmbient = ambient.roomAmbient;
        else
            commonJson.roomAmbients = [.. commonJson.roomAmbients, ambient];
    }

    /// <summary>In memory only.</summary>
    public void DeleteJsonRoomAmbient(FlatLightRoomAmbientInfo ambient) =>
        commonJson.roomAmbients = Array.FindAll(commonJson.roomAmbients, one => one.roomName != ambient.roomName);

    // ---- the daily gift ----

    DailyGiftInfo OwnGift => commonJson.dailyGiftIndexes.Find(static gift => gift.bundleId == ThisApp);

    /// <summary>-1 before the first.</summary>
    public int DailyGiftIndex
    {
        get
        {
            LoadCommon();
            if (OwnGift is null)
                commonJson.dailyGiftIndexes.Add(new() { bundleId = ThisApp, currentIndex = -1 });
            return OwnGift.currentIndex;
        }
        set
        {
            if (OwnGift is null)
                commonJson.dailyGiftIndexes.Add(new() { bundleId = ThisApp });
            foreach (var gift in commonJson.dailyGiftIndexes)
                if (gift.bundleId == ThisApp)
                    gift.currentIndex = value;
            SaveCommon();
        }
    }

    public int DailyGiftGameIndex
    {
        get => ReloadedCommon.dailyGiftGameIndex;
        set
        {
            commonJson.dailyGiftGameIndex = value;
            SaveCommon();
        }
    }

    /// <summary>The set of this game's gifts is through: the next one begins with its first.</summary>
    public void BeginNextDailyGifts()
    {
        LoadCommon();
        commonJson.dailyGiftGameIndex++;
        DailyGiftIndex = -1; // written together: a set that was only half begun would skip gifts
    }

    /// <summary>The day of the last gift; empty before the first, and then it can't be set.</summary>
    public string DailyGiftTimer
    {
        get => OwnGift?.giftTimer ?? "";
        set
        {
            if (OwnGift is not { } own)
                return;
            own.giftTimer = value;
            SaveCommon();
        }
    }

    public void AutoSetDailyGiftTimer() => DailyGiftTimer = CalendarDay.Write(Device.Current.Now);

    // ---- skins ----

    public SkinBoughtInfo[] BoughtSkins
    {
        get => commonJson.boughtSkins;
        private set
        {
            commonJson.boughtSkins = value;
            SaveCommon();
        }
    }

    public SkinStateInfo[] SkinStateInfos
    {
        get => ReloadedCommon.skinStateInfos;
        set
        {
            commonJson.skinStateInfos = value;
            SaveCommon();
        }
    }

    public void BuySkin(SkinBoughtInfo skin)
    {
        if (!IsSkinBought(skin))
            BoughtSkins = [.. BoughtSkins, skin];
    }

    public bool IsSkinBought(SkinBoughtInfo skin) => IsSkinBought(skin.skinTag);

    public bool IsSkinBought(string skinTag) => BoughtSkins.Any(skin => skin.skinTag == skinTag) || IsSkinOwned(skinTag);

    public bool IsSkinDelivered(string skinTag) => IsSkinOwned(skinTag);

    bool IsSkinOwned(string skinTag) => commonJson.skinStateInfos.Any(state => state.HasTag(skinTag));

    public void DeleteJsonSkin(SkinBoughtInfo skin) => DeleteJsonSkin(skin.skinTag);

    public void DeleteJsonSkin(string skinTag) => BoughtSkins = Array.FindAll(BoughtSkins, skin => skin.skinTag != skinTag);

    public void ResetBoughtSkins()
    {
        BoughtSkins = [];
        commonJson.gotSkinsFromGames.Clear();
    }

    public bool ReceivedSkinsFromGame(string bundleId) => commonJson.gotSkinsFromGames.Contains(bundleId);

    public void AddBundleIdForReceivedGifts(string bundleId)
    {
        AddOnce(commonJson.gotSkinsFromGames, bundleId);
        SaveCommon();
    }

    /// <summary>In memory only.</summary>
    public bool RemoveBundleIdForReceivedGifts(string bundleId) => commonJson.gotSkinsFromGames.Remove(bundleId);

    public bool ReceivedSkinsInRoom(string room) => commonJson.roomsWithSkins.Contains(room);

    public void AddRoomNameForReceivedSkins(string room)
    {
        AddOnce(commonJson.roomsWithSkins, room);
        SaveCommon();
    }

    static void AddOnce(List<string> all, string one)
    {
        if (!all.Contains(one))
            all.Add(one);
    }

    // ---- what was taken from the pretend shop ----

    public List<UnlockedDraggableStatus> DraggableGifts => commonJson.unlockedDraggablesStatus;

    public void UnlockDraggable(KeyTag tag)
    {
        DraggableGifts.Add(new() { bundleId = ThisApp, keyTag = tag });
        SaveCommon();
    }

    /// <summary>Written with the room: it has the thing then, or has lost it.</summary>
    public void SetDeliveredStatus(KeyTag tag, bool delivered)
    {
        string name = tag;
        NoteArrival(() => Mark(delivered), () => Mark(!delivered));

        void Mark(bool isDelivered)
        {
            foreach (var gift in DraggableGifts)
                if (gift.keyTag == name)
                    gift.delivered = isDelivered;
        }
    }

    UnlockedDraggableStatus GiftOf(string tag) => DraggableGifts.Find(gift => gift.keyTag == tag);

    public bool IsDraggableBought(KeyTag tag) => GiftOf(tag) is not null;

    public bool IsDraggableDelivered(KeyTag tag) => GiftOf(tag) is { delivered: true };

    public void ResetUnlockedDraggables()
    {
        DraggableGifts.Clear();
        SaveCommon();
    }

    // ---- the phone ----

    /// <summary>The main menu marks the phone.</summary>
    public bool ShowMainMenuPhoneNotification
    {
        get => uniqueJson.showMainMenuPhoneNotification;
        set
        {
            uniqueJson.showMainMenuPhoneNotification = value;
            SaveUnique();
        }
    }

    /// <summary>The phone task that starts when the entrance is next loaded; empty for none.</summary>
    public string GetQueuedTaskId() => uniqueJson.queuedTaskId;

    public void SetQueuedTaskId(string taskId)
    {
        uniqueJson.queuedTaskId = taskId;
        SaveUnique();
    }

    public void RemoveQueuedTaskId() => SetQueuedTaskId("");

    /// <summary>Queues a vehicle task for a sibling game.</summary>
    public void SaveVehicleTaskInfo(string taskId, string bundleId)
    {
        commonJson.shareableVehicleTasksInfos.Add(new() { taskId = taskId, bundleId = bundleId });
        AddOnce(commonJson.phoneTaskVehiclesCalled, taskId);
        SaveCommon();
    }

    /// <summary>Removes the task, whatever game it was bound for.</summary>
    public void RemoveVehicleTaskInfo(string taskId, string bundleId) => NoteVehicle(task => task.taskId == taskId);

    public void EndShareableTask(string taskId, string bundleId) => NoteVehicle(task => task.taskId == taskId && task.bundleId == bundleId);

    /// <summary>It has come, with whoever sits in it.</summary>
    void NoteVehicle(Predicate<ShareableVehicleTaskInfo> isIt)
    {
        var come = commonJson.shareableVehicleTasksInfos.FindAll(isIt);
        if (come.Count > 0)
            NoteArrival(
                () => commonJson.shareableVehicleTasksInfos.RemoveAll(come.Contains),
                () => commonJson.shareableVehicleTasksInfos.AddRange(come)
            );
    }

    /// <summary>The vehicle tasks bound for the open room, whose name is the identifier of their game.</summary>
    public List<ShareableVehicleTaskInfo> GetShareableVehicleTasksInfos()
    {
        var room = managerRunner.GetManager<RoomManager>().CurrentRoom;
        return commonJson.shareableVehicleTasksInfos.FindAll(task => room != null && task.bundleId == room.name);
    }

    /// <summary>Null when none arrives.</summary>
    public ShareableVehicleTaskInfo GetNextTaskForCurrentGame() => GetShareableVehicleTasksInfos().FirstOrDefault();

    public bool PhoneTaskIsActive(string taskId) => commonJson.shareableVehicleTasksInfos.Exists(task => task.taskId == taskId);

    public void AddTaskToCalledList(string taskId)
    {
        AddOnce(commonJson.phoneTaskVehiclesCalled, taskId);
        SaveCommon();
    }

    /// <summary>In memory only.</summary>
    public void RemoveTaskToCalledList(string taskId) => commonJson.phoneTaskVehiclesCalled.Remove(taskId);

    public bool PhoneTaskWasCalledAtLeastOnce(string taskId) => commonJson.phoneTaskVehiclesCalled.Contains(taskId);

    public List<ShareableVehicleTaskInfoJSON> GetPhoneTasks() => commonJson.savedPhoneTaskInfos;

    public bool PhoneTaskExistsInJson(string taskId) => GetPhoneTasks().Exists(task => task.taskId == taskId);

    public void SavePhoneTask(string taskId, string bundleId, ScreenType gotoScreenType, bool showIntermediaryScreen)
    {
        if (PhoneTaskExistsInJson(taskId))
            return;
        GetPhoneTasks()
            .Add(
                new()
                {
                    taskId = taskId,
                    bundleId = bundleId,
                    gotoScreenType = gotoScreenType,
                    showIntermediaryScreen = showIntermediaryScreen,
                }
            );
        SaveCommon();
    }

    /// <summary>In memory only.</summary>
    public void RemovePhoneTask(PhoneTaskInfo info) => GetPhoneTasks().RemoveAll(task => task.taskId == info.taskId);

    public void DeletePhoneTasks()
    {
        GetPhoneTasks().Clear();
        commonJson.shareableVehicleTasksInfos.Clear();
        SaveCommon();
    }

    public bool PhoneTaskExistsOnDisk(string taskId) => SaveFiles.Exists(GetPhoneTaskPath(taskId));

    /// <summary>Null for an id that can't be the name of a file.</summary>
    public string GetPhoneTaskPath(string taskId) => SafePath(GetSharablesPath(), taskId, ShareableTasksExtension);

    /// <summary>0 before the first.</summary>
    public int GetMiniGameHighScore(string taskId) => HighScoreOf(taskId)?.highscore ?? 0;

    public void SetMiniGameHighScore(string taskId, int highscore)
    {
        if (HighScoreOf(taskId) is { } known)
            known.highscore = highscore;
        else
            commonJson.phoneMiniGameHighscoresInfo.Add(new() { taskId = taskId, highscore = highscore });
        SaveCommon();
    }

    PhoneMiniGameHighscoresInfo HighScoreOf(string taskId) => commonJson.phoneMiniGameHighscoresInfo.Find(score => score.taskId == taskId);

    // ---- the list of shareables ----

    /// <summary>Replaces the table of shareables with the saved list; empties it when there is none that can be read.</summary>
    public void LoadShareableData() => RuntimeShareables.Load(SaveFiles.Read(GetShareablesDataPath(), ParseShareables) ?? new());

    static ShareablesData ParseShareables(byte[] text)
    {
        var data = Json.Read<ShareablesData>(Encoding.UTF8.GetString(text));
        return data.Informations.Exists(static record => record.RootShareableTag == "")
            ? throw new InvalidDataException("a shareable has no tag")
            : data;
    }

    public void SaveShareableData(FileSandbox files) =>
        PatientFile.Write(files.GetFileToReplace(GetShareablesDataPath()), Json.Write(RuntimeShareables.Save(), indented: true));

    /// <summary>Whether the shareable with this file belongs in the room.</summary>
    public bool ShouldLoadShareableToRoom(string path, RoomIdentifier room) =>
        RuntimeShareables.ShouldLoadShareableToRoomByTag(Path.GetFileNameWithoutExtension(path), room);

    // ---- files of other managers ----

    /// <summary>False, with an error in the log, when it could not be written.</summary>
    public bool SaveCustomJson(string key, object record) => CustomPath(key) is { } path && Write(path, record, indented: true);

    /// <summary>Reads into the given record, or makes one. False when there is no file for this key that can be read.</summary>
    public bool LoadCustomJson<T>(string key, ref T record)
        where T : class, new()
    {
        var read = record ?? new T();
        if (CustomPath(key) is not { } path || !TryRead(path, read))
            return false;
        record = read;
        return true;
    }

    static string CustomPath(string key)
    {
        var path = SafePath(SaveFolder, key, ".json");
        if (path is null)
            Debug.LogError($"\"{key}\" can't be the name of a file");
        return path;
    }
}
