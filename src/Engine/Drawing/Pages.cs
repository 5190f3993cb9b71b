namespace Engine;

/// <summary>Where a drawing lies: its page, the corners there (0 to 1, from the top left), and the box around the pivot that it fills, in world units.</summary>
public readonly record struct Cell(Texture Page, Rect Box, Vector2 From, Vector2 To);

/// <summary>The packed drawings: one set that every room shares, and one for each room. They lie beside the program.</summary>
public static class Pages
{
    public const string Common = "Common";

    static readonly string folder = Path.Combine(AppContext.BaseDirectory, "Pages");

    /// <summary>A set that somebody needs.</summary>
    sealed class Open(string name)
    {
        public int users;
        public readonly Task<PageFile> reading = Task.Run(() => PageFile.Read(Path.Combine(folder, name + PageFile.Ending)));

        /// <summary>Those that know their cell on its pages.</summary>
        public readonly List<Sprite> found = [];
    }

    /// <summary>What the running game has open.</summary>
    sealed class Shelf : IDisposable
    {
        public readonly Dictionary<string, Open> sets = [];
        public readonly HashSet<Sprite> missed = [];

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
            sets[name] = set = new(name);
        set.users++;
        return set.reading;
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
        foreach (var sprite in set.found)
            sprite.cell = default;
        if (set.reading.IsCompletedSuccessfully)
            foreach (var page in set.reading.Result.pages)
                page.Dispose();
    }

    /// <summary>Where to find its pixels; false while they are not loaded.</summary>
    internal static bool Find(Sprite sprite, out Cell cell)
    {
        if (sprite.cell.Page is null)
            Look(sprite);
        cell = sprite.cell;
        return cell.Page is not null;
    }

    static void Look(Sprite sprite)
    {
        var shelf = World.Own<Shelf>();
        bool isComplete = shelf.sets.Count > 0;
        foreach (var set in shelf.sets.Values)
            if (!set.reading.IsCompletedSuccessfully)
                isComplete = false;
            else if (set.reading.Result.cells.TryGetValue(sprite.source, out sprite.cell))
            {
                set.found.Add(sprite);
                return;
            }
        if (isComplete && shelf.missed.Add(sprite))
            Log.Error($"No page holds \"{sprite.source}\"", sprite);
    }
}
