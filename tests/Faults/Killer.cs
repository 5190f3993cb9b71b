using System.Diagnostics;

/// <summary>One folder of saves, on which the game is started and killed again and again.</summary>
/// <param name="district">As the <see cref="Child"/>'s.</param>
sealed class Killer(int number, int? district)
{
    const double RarelyLongerThan = 1.3;

    public readonly string saves = Storage.PassingFolder();
    public int savesUndone,
        savesFinished,
        damagedFiles,
        brokenDisks;

    readonly Random chance = new(number);
    Dictionary<string, Place> before,
        after;
    double saveMilliseconds = 20;

    public string Where => district is { } one ? $"district {one}" : "the house";

    /// <summary>The first one; null while all is well.</summary>
    public string Mistake { get; private set; }

    public void PlayAndKill(int times)
    {
        for (int death = 0; death < times && Mistake is null; death++)
            PlayAndKill();
        CheckLastDeath();
    }

    void PlayAndKill()
    {
        bool diskFails = chance.Next(5) == 0;
        if (Start(diskFails) is not { } game)
            return;
        using (game)
            if (diskFails)
                KillWhenStuck(game);
            else
                KillDuringSave(game);
        if (diskFails)
            brokenDisks++;
        else if (chance.Next(2) == 0 && !File.Exists(Path.Combine(saves, "Saved", "Unfinished", "Journal.json")))
            Damage();
    }

    /// <summary>Starts the game once more, to see what the last kill left.</summary>
    void CheckLastDeath()
    {
        if (Mistake is null && Start(diskFails: false) is { } game)
            using (game)
                game.Kill();
        if (Mistake is null)
            Directory.Delete(saves, recursive: true);
    }

    /// <summary>Starts this program once more, on one of its parts that play alone.</summary>
    public static Process Begin(params string[] part)
    {
        var game = Process.Start(
            new ProcessStartInfo(Environment.ProcessPath!, part)
            {
                RedirectStandardInput = true,
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            }
        )!;
        game.ErrorDataReceived += static (_, _) => { };
        game.BeginErrorReadLine();
        return game;
    }

    /// <summary>Begins a game and compares what it finds. Null when that is wrong.</summary>
    Process Start(bool diskFails)
    {
        var game = Begin("--play", saves, $"{chance.Next()}", diskFails ? "fails" : "works", $"{district}");

        var found = new Dictionary<string, Place>();
        var twice = new List<string>();
        var saved = new List<string>();
        string line;
        while ((line = game.StandardOutput.ReadLine()) is not null and not "ready")
            switch (line.Split(' ', 2))
            {
                case ["found", var places]:
                    foreach (var place in Parse(places))
                        if (!found.TryAdd(place.Thing, place))
                            twice.Add($"{place} and {found[place.Thing]}");
                    break;
                case ["saving", var places]:
                    saved.Add(places);
                    break;
                case ["error", var what]:
                    Mistake ??= what;
                    break;
            }

        if (line is null)
            Mistake ??= "the game ended by itself";
        else if (twice.Count > 0)
            Mistake ??= $"twice: {string.Join("\n", twice)}";
        else if (before is not null && Difference(found, before) is { } one && Difference(found, after) is { } other)
            Mistake ??= $"neither what was before the last save:\n{one}\nnor what was after it:\n{other}";
        if (Mistake is not null)
        {
            game.Kill();
            return null;
        }
        if (!ReferenceEquals(before, after))
            _ = Difference(found, before) is null ? savesUndone++ : savesFinished++;

        before = after = found;
        saved.ForEach(places => before = after = With(places));
        return game;
    }

    static IEnumerable<Place> Parse(string places) => places.Split(';', StringSplitOptions.RemoveEmptyEntries).Select(Place.Parse);

    Dictionary<string, Place> With(string places)
    {
        var all = new Dictionary<string, Place>(before);
        foreach (var place in Parse(places))
            all[place.Thing] = place;
        return all;
    }

    string Difference(Dictionary<string, Place> found, Dictionary<string, Place> expected)
    {
        // What falls when a room opens may land on others; and in the town things float, drive and are put away by themselves.
        var stirred = expected
            .Values.Where(place => district is not null || place.Slot == Place.Loose)
            .Select(static place => place.Room)
            .ToHashSet();
        string[] lines =
        [
            .. from place in expected.Values
            let now = found.GetValueOrDefault(place.Thing)
            where stirred.Contains(place.Room) ? now.Room != place.Room : !now.IsAt(place)
            select $"  {place}, but now {now}",
            .. found.Keys.Except(expected.Keys).Select(static thing => $"  {thing} is new"),
        ];
        return lines.Length == 0 ? null : string.Join("\n", lines);
    }

    void KillWhenStuck(Process game)
    {
        while (game.StandardOutput.ReadLine() is { } line && line != "stuck")
            Follow(line, isBroken: true);
        game.Kill();
        game.WaitForExit();
    }

    void KillDuringSave(Process game)
    {
        for (int saves = chance.Next(1, 5); saves > 0 && game.StandardOutput.ReadLine() is { } line; )
        {
            long start = Stopwatch.GetTimestamp();
            Follow(line);
            if (!line.StartsWith("saving"))
                continue;
            if (--saves > 0)
            {
                Follow(game.StandardOutput.ReadLine());
                saveMilliseconds += (Stopwatch.GetElapsedTime(start).TotalMilliseconds - saveMilliseconds) / 4;
                continue;
            }
            double life = chance.NextDouble() * saveMilliseconds * RarelyLongerThan;
            while (Stopwatch.GetElapsedTime(start).TotalMilliseconds < life)
                Thread.Yield();
        }
        game.Kill();
        game.WaitForExit();
        // Without the last piece: it died before it had told all that it was going to save.
        foreach (var line in game.StandardOutput.ReadToEnd().ReplaceLineEndings("\n").Split('\n')[..^1])
            Follow(line);
    }

    void Follow(string line, bool isBroken = false)
    {
        if (line.StartsWith("saving "))
            after = With(line[7..]);
        else if (line == "saved")
            before = after;
        else if (line.StartsWith("error ") && !isBroken)
            Mistake ??= line;
    }

    /// <summary>A disk loses a file, its end, or some bytes in it.</summary>
    void Damage()
    {
        var files = Directory
            .GetFiles(Path.Combine(saves, "Saved", "SaveData"), "*", SearchOption.AllDirectories)
            .Where(static file => new FileInfo(file).Length > 0)
            .ToArray();
        var file = files[chance.Next(files.Length)];
        damagedFiles++;
        if (chance.Next(3) == 0)
        {
            File.Delete(file);
            return;
        }
        var bytes = File.ReadAllBytes(file);
        int start = chance.Next(bytes.Length);
        if (chance.Next(2) == 0)
            bytes = bytes[..start];
        else
            chance.NextBytes(bytes.AsSpan(start, chance.Next(1, bytes.Length - start + 1)));
        File.WriteAllBytes(file, bytes);
    }
}
