namespace Engine;

/// <summary>Where a drawing lies: its page, the corners there (0 to 1, from the top left), and the box around the pivot that it fills, in world units.</summary>
public readonly record struct Cell(Texture Page, Rect Box, Vector2 From, Vector2 To);

/// <summary>The packed drawings: one set that every room shares, and one for each room. They lie beside the program.</summary>
public static class Pages
{
    public const string Common = "Common";

    static readonly string folder = Path.Combine(AppContext.BaseDirectory, "Pages");

    /// <summary>Counts what came and went: after each change, sprites look for their pixels anew.</summary>
    static int changes = 1;

    /// <summary>Looked for so long ago are the pixels of sprites that lie on no page.</summary>
    internal const int Never = -1;

    /// <summary>A set that somebody needs.</summary>
    sealed class Open(string path)
    {
        public int users;
        public Task reading;

        /// <summary>Null while it is being read.</summary>
        public volatile PageFile file;

        public void Read()
        {
            var read = PageFile.Read(path);
            foreach (var page in read.pages)
                Window.Expect(page);
            file = read;
            Interlocked.Increment(ref changes);
        }
    }

    /// <summary>What the running game has open.</summary>
    sealed class Shelf : IDisposable
    {
        public readonly Dictionary<string, Open> sets = [];

        public void Dispose()
        {
            foreach (var set in sets.Values)
                Close(set);
        }
    }

    /// <summary>Reads a set on worker threads, once for all who need it. Each of them releases it later.</summary>
    public static Task Load(string name)
    {
        // Tests and tools run without pictures.
        if (!Directory.Exists(folder))
            return Task.CompletedTask;

        var sets = World.Own<Shelf>().sets;
        if (!sets.TryGetValue(name, out var set))
            set = sets[name] = new(Path.Combine(folder, name + PageFile.Ending));
        set.users++;
        // Without a window nothing is read, unless somebody takes a picture after all.
        return Window.IsOpen ? set.reading ??= Task.Run(set.Read) : Task.CompletedTask;
    }

    public static void Release(string name)
    {
        var sets = World.Own<Shelf>().sets;
        if (!sets.TryGetValue(name, out var set) || --set.users > 0)
            return;
        sets.Remove(name);
        Close(set);
    }

    static void Close(Open set)
    {
        Interlocked.Increment(ref changes);
        foreach (var page in set.file?.pages ?? [])
            page.Dispose();
    }

    /// <summary>Where to find its pixels; false while they are not loaded.</summary>
    public static bool Find(Sprite sprite, out Cell cell)
    {
        if (sprite.looked != changes && sprite.looked != Never)
            Search(sprite);
        cell = sprite.cell;
        return cell.Page is not null;
    }

    static void Search(Sprite sprite)
    {
        sprite.looked = changes;
        sprite.cell = default;
        var sets = World.Own<Shelf>().sets;
        foreach (var (name, set) in sets)
        {
            if (set.reading is null)
            {
                set.reading = Task.CompletedTask;
                set.Read();
            }
            // A room that shows something larger than others do has its own, sharper copy.
            if (set.file is { } file && file.cells.TryGetValue(sprite.source, out var cell) && (sprite.cell.Page is null || name != Common))
                sprite.cell = cell;
        }
        if (sprite.cell.Page is null && sets.Count > 0 && sets.Values.All(set => set.file is not null))
            Log.Error($"No page holds \"{sprite.source}\"", sprite);
    }
}
