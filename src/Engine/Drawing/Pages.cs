namespace Engine;

/// <summary>Where a drawing lies: its page, the corners there (0 to 1, from the top left), and the box around the pivot that it fills, in world units.</summary>
public readonly record struct Cell(Texture Page, Rect Box, Vector2 From, Vector2 To);

/// <summary>
/// The packed drawings, in sets that are open only while they are needed. Rooms, things and sprites that are loaded by address hold
/// their sets and have them read ahead. A drawing whose set nobody holds is read when it is first drawn, so nothing is ever blank;
/// that set closes again some seconds after it was last shown.
/// </summary>
public static class Pages
{
    /// <summary>The set that is always open: people, and what is on screen in every room.</summary>
    public const string Common = "Common";

    /// <summary>Where the build leaves the sets.</summary>
    public static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "Pages");

    /// <summary>A set that nobody holds is closed once it hasn't been drawn for one to two times as many ticks.</summary>
    public const int SweepTicks = 180;

    /// <summary>The <see cref="Sprite.looked"/> of sprites that bring their own texture.</summary>
    internal const int Never = -1;

    /// <summary>Drawings are packed for screens with so many rows of pixels.</summary>
    const int PackedRows = 1600;

    /// <summary>Of four packed pixels in a row or column the graphics card gets so many: no screen here can show more.</summary>
    internal static int KeptOfFour { get; private set; } = 4;

    /// <param name="rows">Of pixels, on the finest screen. What is drawn already stays as fine as it is until the next room.</param>
    public static void FitScreens(int rows) => KeptOfFour = (int)Math.Clamp(Math.Ceiling(4.0 * rows / PackedRows), 2, 4);

    /// <summary>Sprites remember their cell until this changes.</summary>
    static int version = 1;

    sealed class Set(string path)
    {
        public int holders;

        /// <summary>Drawn or released since the last sweep.</summary>
        public bool isRecent = true;
        Task<PageFile> reading;

        public Task ReadAhead() => reading ??= Task.Run(Read);

        /// <summary>On this thread, unless a worker has been asked already: the workers may all be busy with a tune.</summary>
        public PageFile ReadNow()
        {
            if (reading is null)
                (reading = new(Read)).RunSynchronously();
            return reading.GetAwaiter().GetResult();
        }

        PageFile Read()
        {
            var file = PageFile.Read(path);
            foreach (var page in file.pages)
                Window.Expect(page);
            return file;
        }

        public bool FitsScreens => reading is not { IsCompletedSuccessfully: true } || reading.Result.pages.All(page => page.FitsScreens);

        /// <summary>Lets its pixels go. If it is drawn after all, it reads them again.</summary>
        public void Close()
        {
            version++;
            if (reading is null)
                return;
            Task.WaitAny(reading);
            if (reading.IsCompletedSuccessfully)
                foreach (var page in reading.Result.pages)
                    page.Dispose();
            reading = null;
        }
    }

    sealed class State : IDisposable
    {
        public readonly Dictionary<string, Set> open = [];
        public string folder;

        /// <summary>Null where there are no pictures: tests and tools run without.</summary>
        public Task<PageIndex> index;
        public long swept;

        public Set Open(string name) =>
            open.TryGetValue(name, out var set) ? set : open[name] = new(Path.Combine(folder, name + PageFile.Ending));

        public void Dispose()
        {
            foreach (var set in open.Values)
                set.Close();
        }
    }

    static State Own => World.Own<State>();

    /// <summary>The names of the sets that are open.</summary>
    public static IReadOnlyCollection<string> OpenSets => Own.open.Keys;

    /// <summary>Lets the running game draw from the sets in this folder, if there are any, and opens the common one for good.</summary>
    public static void Begin(string folder)
    {
        var index = Path.Combine(folder, PageIndex.FileName);
        if (!File.Exists(index))
            return;
        version++;
        Own.folder = folder;
        Own.index = Task.Run(() => PageIndex.Read(index));
        Hold(Common);
    }

    /// <summary>
    /// Holds the sets of a room, a thing or a drawing until <see cref="Release"/>. Done when worker threads have read them.
    /// A room takes the place of the one before, whose own set closes at once: both together are what would need most memory.
    /// </summary>
    public static Task Load(string address)
    {
        var needed = NeededBy(address);
        if (needed.Contains(address))
            MakeRoomFor(address);
        return Task.WhenAll(Array.ConvertAll(needed, Hold));
    }

    static void MakeRoomFor(string room)
    {
        var own = Own;
        foreach (var (name, set) in own.open)
            if (name != room && own.index.Result.needs.ContainsKey(name) && own.open.Remove(name))
                set.Close();
            else if (!set.FitsScreens) // the window may have come to a finer one
                set.Close();
    }

    /// <summary>A room's own set closes at once. The smaller ones stay for a while, since what was made from a template may still show them.</summary>
    public static void Release(string address)
    {
        foreach (var name in NeededBy(address))
        {
            if (!Own.open.TryGetValue(name, out var set))
                continue; // of a room that another has taken the place of
            set.isRecent = true;
            if (--set.holders == 0 && name == address && Own.open.Remove(name))
                set.Close();
        }
    }

    static string[] NeededBy(string address) =>
        Own.index?.Result is not { } index ? []
        : index.needs.TryGetValue(address, out var sets) ? sets
        : index.drawings.TryGetValue(address, out sets) ? sets[..1]
        : [];

    static Task Hold(string name)
    {
        var set = Own.Open(name);
        if (set.holders++ == 0)
            version++;
        // Without a window nothing is read, unless somebody takes a picture after all.
        return Window.IsOpen ? set.ReadAhead() : Task.CompletedTask;
    }

    /// <summary>Closes the sets that nobody holds or shows. Called between pictures.</summary>
    internal static void Sweep()
    {
        var own = Own;
        if (Time.Ticks - own.swept < SweepTicks)
            return;
        own.swept = Time.Ticks;
        version++; // what is still drawn looks for its cell again, which marks its set
        foreach (var (name, set) in own.open)
        {
            if (set.holders == 0 && !set.isRecent && own.open.Remove(name))
                set.Close();
            set.isRecent = false;
        }
    }

    /// <summary>Where to find its pixels, which are read now if they haven't been. False only for a drawing that the build didn't pack.</summary>
    public static bool Find(Sprite sprite, out Cell cell)
    {
        if (sprite.looked != version && sprite.looked != Never)
            Search(sprite);
        cell = sprite.cell;
        return cell.Page is not null;
    }

    static void Search(Sprite sprite)
    {
        var own = Own;
        bool wasMissing = sprite.looked != 0 && sprite.cell.Page is null;
        (sprite.looked, sprite.cell) = (version, default);
        if (own.index is null)
            return;
        if (!own.index.Result.drawings.TryGetValue(sprite.source, out var sets))
        {
            if (!wasMissing)
                Log.Error($"No page holds \"{sprite.source}\"", sprite);
            return;
        }

        var set = own.Open(Choose(sets));
        set.isRecent = true;
        try
        {
            sprite.cell = set.ReadNow().cells[sprite.source];
        }
        catch (Exception error)
        {
            if (!wasMissing)
                Log.Error(error, sprite);
        }
    }

    /// <summary>The open room's copy is as sharp as that room needs it; otherwise the drawing's home.</summary>
    static string Choose(string[] sets)
    {
        for (int i = 1; i < sets.Length; i++)
            if (Own.open.ContainsKey(sets[i]))
                return sets[i];
        return sets[0];
    }
}
