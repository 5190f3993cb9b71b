using System.Text.Json.Nodes;

/// <summary>Known ways in which a disk or a curious hand spoils the saves. After each, everything must be where it was left, and once.</summary>
static class DiskMishaps
{
    const string Pieces = "PuzzlePiece PuzzlePiece PuzzlePiece PuzzlePiece PuzzlePiece PuzzlePiece",
        Dinosaurs = "Dinosaur Dinosaur Dinosaur Dinosaur",
        AsNew = $"Attic: Ann Apple {Pieces} Teddy Tray; Cellar: {Dinosaurs} RacingCar; Yard: Kite",
        AsLeft = $"Attic: {Pieces}; Cellar: Apple {Dinosaurs} RacingCar Tray; Yard: Ann Kite Taxi Teddy";

    static readonly string[] kinds = [".room", ".roomState", ".meta", ".append", ".appendLink", ".share", ".shareables", ".task"];

    static readonly (string Name, Action Happens, string Expected)[] all =
    [
        .. kinds.Select(kind => ($"{kind} files can't be replaced or deleted", (Action)(() => PlayWhileHeld(kind)), AsLeft)),
        .. kinds.Select(kind => ($"all {kind} files are missing", (Action)(() => Array.ForEach(Files(kind), File.Delete)), AsLeft)),
        ("the common file can't be replaced with a room", GetDeliveryWhileHeld, AsLeft.Replace("Kite", "Kite Panda")),
        ("the folder of rooms is missing", () => Directory.Delete(Saved("SaveData/Rooms"), recursive: true), AsLeft),
        ("all saves were deleted on purpose", DeleteAllSaves, AsNew),
        ("the list of shareables holds a null", () => Write(".shareables", """{"Informations":[null]}"""), AsLeft),
        ("all values of a shareable are null", () => Edit(".shareables", json => SetAllToNull(json["Informations"][0])), AsLeft),
        ("the list of builds holds a null", () => Write("CommonSave.json", """{"buildVersionInfos":[null]}"""), AsLeft),
        ("all common values are null", () => Edit("CommonSave.json", SetAllToNull), AsLeft),
        ("all of the game's own values are null", () => Edit("GameData.json", SetAllToNull), AsLeft),
        ("a number is too large", () => Write("CommonSave.json", """{"GoToRoomInfo":{"startLocation":1e300}}"""), AsLeft),
        ("the build number is negative", () => Edit("CommonSave.json", json => json["buildVersionInfos"][0]["buildNumber"] = "-1"), AsLeft),
        ("a folder stands in place of the lock", () => Directory.CreateDirectory(Path.Combine(Storage.Temporary, "Open")), AsLeft),
        ("a folder stands in place of every room", () => Array.ForEach(Files(".room"), Swap), AsLeft),
        ("a folder stands in place of the common file", () => Swap(Saved("SaveData/CommonSave.json")), AsLeft),
        ("a file stands in place of the staging folder", () => Swap(Saved("Unfinished")), AsLeft),
        ("a file stands in place of the save folder", () => Swap(Saved("SaveData")), AsLeft),
        ("a file stands in place of the copies", () => Swap(Saved("Copies")), AsLeft),
    ];

    public static int Count => all.Length;

    /// <summary>A line for each mishap that did harm.</summary>
    public static IEnumerable<string> Run() =>
        from mishap in all
        let harm = HarmOf(mishap.Happens, mishap.Expected)
        where harm is not null
        select $"{mishap.Name}: {harm}";

    static string HarmOf(Action mishap, string expected)
    {
        string firstError = null;
        void Note(LogLevel level, string text, EngineObject about) => firstError ??= level == LogLevel.Error ? text : null;

        using var silence = new Silence();
        Log.Written += Note;
        try
        {
            Storage.StartEmpty();
            PlayAndLeave();
            mishap();

            // The second start shows what the first one has made permanent.
            for (int start = 1; start <= 2; start++)
            {
                using var claim = Storage.Claim() ?? throw new InvalidOperationException("the saves can't be claimed");
                var visit = new Visit(House.Rooms);
                if (visit.Census() is var found && found != expected)
                    return $"start {start} found {found}";
                visit.Close();
            }
            return firstError;
        }
        catch (Exception error)
        {
            return error.ToString();
        }
        finally
        {
            Log.Written -= Note;
        }
    }

    /// <summary>Leaves a file of every kind behind.</summary>
    static void PlayAndLeave()
    {
        var visit = new Visit(House.Rooms);
        visit.Carry("Tray", "Cellar");
        visit.CallTaxi("Yard");
        visit.GoTo("Attic");
        visit.Send("Ann", "Yard");
        visit.Send("Teddy", "Yard");
        visit.Close();
    }

    /// <summary>Carries things out, in and out again, and restarts, while another program holds every file of a kind.</summary>
    static void PlayWhileHeld(string kind)
    {
        for (int start = 0; start < 2; start++)
        {
            var visit = new Visit(House.Rooms, new HoldingDisk(kind));
            visit.GoTo("Yard");
            foreach (var room in (string[])["Attic", "Yard", "Attic", "Yard"])
            {
                visit.Send("Ann", room);
                visit.Carry("Teddy", room);
            }
            if (visit.Census() is not AsLeft and var found)
                throw new InvalidOperationException($"while they were held: {found}");
            visit.Close();
        }
    }

    /// <summary>What is written afterwards must not be undone when the file can be replaced at last.</summary>
    static void GetDeliveryWhileHeld()
    {
        var visit = new Visit(House.Rooms, new HoldingDisk("CommonSave.json"));
        visit.GoTo("Yard");
        Visit.Deliver(Visit.Goods[0]);
        visit.Run(1);
        visit.GoTo("Attic");
        Visit.Saves.IsDaytime = false;
        visit.GoTo("Cellar");
        Check();
        _ = new Visit(House.Rooms); // as if it had been killed
        Check();

        static void Check()
        {
            if (Visit.Saves.IsDaytime || !Visit.Saves.IsDraggableDelivered(Visit.Goods[0].keyTag))
                throw new InvalidOperationException("night or delivery is forgotten");
        }
    }

    sealed class HoldingDisk(string kind) : Disk
    {
        string UnlessHeld(string file) => file.EndsWith(kind, StringComparison.Ordinal) ? throw new IOException("held") : file;

        public override void Move(string from, string to) => base.Move(from, UnlessHeld(to));

        public override void Delete(string file) => base.Delete(UnlessHeld(file));
    }

    /// <summary>Also those of which only the copy is left.</summary>
    static void DeleteAllSaves()
    {
        var visit = new Visit(House.Rooms);
        Array.ForEach(Files(".append"), File.Delete);
        visit.Wait(Visit.Manager.ResetAllRooms());
    }

    static string Saved(string path) => Path.Combine(Storage.Persistent, path);

    static string[] Files(string ending) =>
        Directory.GetFiles(Saved("SaveData"), "*" + ending, SearchOption.AllDirectories) is { Length: > 0 } found
            ? found
            : throw new InvalidOperationException($"there is no {ending} file");

    static void Write(string ending, string text) => File.WriteAllText(Files(ending)[0], text);

    static void Edit(string ending, Action<JsonNode> change)
    {
        var json = JsonNode.Parse(File.ReadAllText(Files(ending)[0]));
        change(json);
        Write(ending, json.ToJsonString());
    }

    static void SetAllToNull(JsonNode record)
    {
        foreach (var (key, _) in record.AsObject().ToArray())
            record[key] = null;
    }

    /// <summary>Replaces a file with a folder, or a folder with a file.</summary>
    static void Swap(string path)
    {
        if (File.Exists(path))
        {
            File.Delete(path);
            Directory.CreateDirectory(path);
            return;
        }
        Directory.Delete(path, recursive: true);
        File.WriteAllText(path, "");
    }
}
