using System.Diagnostics;
using System.Globalization;

namespace Play;

/// <summary>Plays a script through, as fast as the machine can, and says how it went.</summary>
public sealed class ScriptRun
{
    readonly Dictionary<string, Action<Script.Line>> commands;
    readonly Player player = new();
    readonly Action begin;
    readonly string pictures;
    readonly bool isShown;
    readonly TextWriter output;
    Random chance;
    int errors;
    bool areErrorsAllowed,
        isOnline = true;

    /// <summary>How far the game's calendar is ahead.</summary>
    TimeSpan ahead;

    /// <summary>What ticks cost since it was last told.</summary>
    int ticks;
    long spent,
        allocated;

    /// <param name="begin">Starts the game, on whatever was saved before.</param>
    /// <param name="pictures">The folder that they go to.</param>
    /// <param name="isShown">In the open window, while it runs.</param>
    public ScriptRun(Action begin, TextWriter output, string pictures = ".", bool isShown = false)
    {
        (this.begin, this.output, this.pictures, this.isShown) = (begin, output, pictures, isShown);
        player.tick = Tick;
        commands = new()
        {
            ["room"] = line => player.GoTo(RoomCalled(line.Rest)),
            ["rooms"] = _ => ListRooms(),
            ["app"] = line => player.OpenApp(AppCalled(line.Rest)),
            ["install"] = line => Device.Current.installedApps.Add(AppCalled(line.Rest)),
            ["uninstall"] = line => Device.Current.installedApps.Remove(AppCalled(line.Rest)),
            ["wait"] = line => player.Run(new Words(line).Number()),
            ["press"] = Press,
            ["move"] = Move,
            ["release"] = line => player.Release(new Words(line).NextOr("1")),
            ["tap"] = line => player.Tap(Thing(line.Rest)),
            ["drag"] = Drag,
            ["swipe"] = Swipe,
            ["look"] = Look,
            ["shot"] = line => Shoot(line.Rest),
            ["tree"] = line => ShowTree(line.Rest),
            ["expect"] = Expect,
            ["pause"] = _ =>
            {
                App.Pause();
                player.tick();
            },
            ["resume"] = _ =>
            {
                App.Resume();
                player.tick();
            },
            ["restart"] = _ => Restart(),
            ["network"] = line =>
                Device.Current.isOnline = isOnline =
                    line.Rest switch
                    {
                        "on" => true,
                        "off" => false,
                        _ => throw new FormatException("it takes \"on\" or \"off\""),
                    },
            ["date"] = MoveDate,
            ["time"] = line =>
                ManagerRunner
                    .Find<EnvironmentManager>()
                    .SetDayTime(
                        line.Rest is "day" or "night" ? line.Rest == "day" : throw new FormatException("it takes \"day\" or \"night\"")
                    ),
            ["weather"] = line =>
                ManagerRunner
                    .Find<EnvironmentManager>()
                    .ChangeWeather(
                        Enum.TryParse<EnvironmentManager.WeatherState>(line.Rest, out var weather)
                            ? (int)weather
                            : throw new FormatException("it takes \"sunny\", \"rain\" or \"snow\"")
                    ),
            ["link"] = line => AnalyticsClient.Current.ReceiveLink(new(line.Rest)),
            ["key"] = line =>
            {
                Keys.Press(KeyCalled(line.Rest));
                player.tick();
            },
            ["repeat"] = Repeat,
            ["seed"] = line => Seed((int)new Words(line).Number()),
            ["stats"] = _ => ShowStats(),
            ["errors"] = line => areErrorsAllowed = line.Rest == "allowed",
        };
    }

    /// <summary>The exit code: 0 when all went well, 1 when something isn't as expected, 2 when the script can't be understood.</summary>
    public int Play(string text, string name)
    {
        Log.Written += Count;
        try
        {
            var script = new Script(text, commands.Keys);
            // From the start, or photos that are taken in the game before the first shot would stay empty.
            if (script.Has("shot") || script.Has("stats"))
                NeedWindow();
            Seed(1);
            Begin();
            Play(script.lines);
        }
        catch (Script.EndException end)
        {
            output.WriteLine($"{name}:{end.Message}");
            return end.exitCode;
        }
        finally
        {
            Log.Written -= Count;
        }
        if (errors == 0 || areErrorsAllowed)
            return 0;
        output.WriteLine($"{name}: the game logged {errors} {(errors == 1 ? "error" : "errors")}");
        return 1;
    }

    void Seed(int number)
    {
        chance = new(number);
        World.Seed(number);
    }

    void Count(LogLevel level, string text, EngineObject about)
    {
        if (level == LogLevel.Error)
            errors++;
    }

    void Play(List<Script.Line> lines)
    {
        foreach (var line in lines)
            try
            {
                commands[line.Word](line);
            }
            catch (OutOfReachException) when (line.Rest.Contains("any thing"))
            {
                // It was gone when the finger came: a child turns to something else.
            }
            catch (Exception error) when (error is UnknownNameException or FormatException or InvalidOperationException)
            {
                throw new Script.EndException(
                    error is InvalidOperationException ? 1 : 2,
                    $"{line.Number}: {line.Word} {line.Rest}: {error.Message}"
                );
            }
    }

    void Repeat(Script.Line line)
    {
        for (int left = (int)new Words(line).Number(); left > 0; left--)
            Play(line.Block);
    }

    void Restart()
    {
        player.CloseGame();
        string[] installed = [.. Device.Current.installedApps];
        Begin();
        Device.Current.installedApps.Clear();
        Device.Current.installedApps.UnionWith(installed);
    }

    void Begin()
    {
        begin();
        Device.Current.isOnline = isOnline;
        SetClock();
        player.WaitForRoom();
    }

    void MoveDate(Script.Line line)
    {
        if (line.Rest is ['+' or '-', ..] && int.TryParse(line.Rest, CultureInfo.InvariantCulture, out int days))
            ahead += TimeSpan.FromDays(days);
        else if (DateTime.TryParse(line.Rest, CultureInfo.InvariantCulture, out var date))
            ahead = date - DateTime.Now;
        else
            throw new FormatException("it takes \"+1\", \"-1\" or \"2030-01-31 23:59\"");
        SetClock();
    }

    void SetClock()
    {
        var ahead = this.ahead;
        if (ahead != TimeSpan.Zero)
            Device.Current.clock = () => DateTimeOffset.Now + ahead;
    }

    // ---- fingers and eyes ----

    void Press(Script.Line line)
    {
        var words = new Words(line);
        player.Press(Place(words), words.NextOr("1"));
    }

    void Move(Script.Line line)
    {
        var words = new Words(line);
        player.Move(Place(words), words.NumberOr(0), words.NextOr("1"));
    }

    void Drag(Script.Line line)
    {
        int to = line.Rest.LastIndexOf(" to ", StringComparison.Ordinal);
        if (to < 0)
            throw new FormatException("it takes \"THING to THING\" or \"THING to X Y\"");
        var (thing, goal) = (Thing(line.Rest[..to]), line.Rest[(to + 4)..]);
        var words = new Words(line with { Rest = goal });
        if (words.IsPlace)
            player.Drag(thing, Place(words));
        else
            player.Drag(thing, Thing(goal));
    }

    void Swipe(Script.Line line)
    {
        if (line.Rest.Split(" by ") is not [var thing, var way])
            throw new FormatException("it takes \"THING by X Y\"");
        var words = new Words(line with { Rest = way });
        player.Swipe(Thing(thing), new(words.Number(), words.Number()));
    }

    void Look(Script.Line line)
    {
        if (Script.IsNumber(line.Rest, out float x))
            player.Look(x);
        else
            player.Look(Thing(line.Rest));
    }

    Vector2 Place(Words words)
    {
        if (!words.Skip("anywhere"))
            return new(words.Number(), words.Number());
        var seen = Camera.Main.Seen;
        return new Vector2(seen.Left, seen.Bottom) + seen.Size * new Vector2(chance.NextSingle(), chance.NextSingle());
    }

    SceneObject Thing(string path)
    {
        player.WaitForRoom(); // somebody may have gone through a door
        if (path != "any thing")
            return Things.Find(path);
        for (int tries = 0; tries < 3; tries++, player.WaitForRoom())
            if (AnyThing() is { } found)
                return found;
        throw new InvalidOperationException("nothing can be touched");
    }

    /// <summary>Null when all is covered, or when a ride has ended elsewhere while the picture slid.</summary>
    SceneObject AnyThing()
    {
        var touchable = Things
            .All.Where(thing => thing.IsActive && (thing.Has<IInput>() || thing.Has<ITouchable>()) && Player.CanReach(thing, out _, out _))
            .ToList();
        while (touchable.Count > 0)
        {
            var thing = touchable[chance.Next(touchable.Count)];
            if (thing.Above<Canvas>() == null) // a canvas doesn't slide with the room
                player.Look(thing);
            if (Player.CanReach(thing, out _, out _))
                return thing;
            touchable.Remove(thing); // from here a button lies over it
        }
        return null;
    }

    void ListRooms()
    {
        foreach (var name in Player.AllRooms.Select(static room => room.AuthorsName).Order(StringComparer.Ordinal))
            output.WriteLine(name);
    }

    Room RoomCalled(string name)
    {
        if (Player.AllRooms is not { Length: > 0 } rooms)
            throw new InvalidOperationException("there are no rooms");
        return name == "any room"
            ? rooms[chance.Next(rooms.Length)]
            : Array.Find(
                rooms,
                room =>
                    room.AuthorsName.Equals(name, StringComparison.OrdinalIgnoreCase)
                    || room.name.Equals(name, StringComparison.OrdinalIgnoreCase)
            ) ?? throw new UnknownNameException("room", name, rooms.Select(room => room.AuthorsName));
    }

    static string AppCalled(string identifier) =>
        Town.Apps.IdOf(identifier) is null ? throw new UnknownNameException("app", identifier, Town.Apps.Installed) : identifier;

    static Key KeyCalled(string name) =>
        Enum.TryParse<Key>(name, ignoreCase: true, out var key) ? key : throw new UnknownNameException("key", name, Enum.GetNames<Key>());

    // ---- looking inside ----

    void Expect(Script.Line line)
    {
        var text = line.Rest;
        if (text.Split(" = ", 2) is [var member, var value])
        {
            var now = Values.Text(Member(member));
            if (!Values.AreSame(now, value))
                throw new InvalidOperationException($"it is {(now == "" ? "nothing" : now)}");
        }
        else if (text.Split(" in ", 2) is [var thing, var holder])
        {
            var (inner, outer) = (Things.Find(thing), Things.Find(holder));
            for (var at = inner.transform.parent; !ReferenceEquals(at, outer.transform); at = at.parent)
                if (at is null)
                    throw new InvalidOperationException(
                        $"it is in {(inner.transform.parent.OrNull() is { } above ? Things.PathOf(above.sceneObject) : "nothing")}"
                    );
        }
        else
            throw new FormatException("it takes \"THING in THING\" or \"THING.Component.member = VALUE\"");
    }

    static object Member(string path)
    {
        int last = path.LastIndexOf('.'),
            middle = last < 0 ? -1 : path.LastIndexOf('.', last - 1);
        if (middle < 0)
            throw new FormatException("a value is called THING.Component.member");
        var (thing, kind, name) = (Things.Find(path[..middle]), path[(middle + 1)..last], path[(last + 1)..]);
        var part =
            thing.Components.FirstOrDefault(part => part.GetType().Name.Equals(kind, StringComparison.OrdinalIgnoreCase))
            ?? throw new UnknownNameException(
                $"component on {Things.NameOf(thing)} called",
                kind,
                thing.Components.Select(part => part.GetType().Name)
            );
        var members = Values.Members(part.GetType()).ToArray();
        var member =
            Array.Find(members, member => member.Name.Equals(name, StringComparison.OrdinalIgnoreCase))
            ?? throw new UnknownNameException($"member of {kind} called", name, members.Select(member => member.Name));
        return Values.Read(member, part);
    }

    void ShowTree(string top)
    {
        if (top != "")
            ShowTree(Things.Find(top), "");
        else
            foreach (var scene in Scenes.Open)
            {
                output.WriteLine($"{scene.name}:");
                foreach (var root in scene.Roots)
                    ShowTree(root, "  ");
            }
    }

    void ShowTree(SceneObject thing, string indent)
    {
        output.WriteLine(
            $"{indent}{Things.NameOf(thing)}{(thing.ActiveSelf ? "" : " (off)")} {Values.Text(thing.transform.Place)} {thing.author}".TrimEnd()
        );
        foreach (var part in thing.Components.Skip(1))
            output.WriteLine(
                $"{indent}  . {part.GetType().Name}{(part.enabled ? "" : " (off)")} {string.Join(" ", Values.Changed(part))}".TrimEnd()
            );
        foreach (var child in thing.transform.Children)
            ShowTree(child.sceneObject, indent + "  ");
    }

    void Tick()
    {
        long bytes = GC.GetAllocatedBytesForCurrentThread(),
            start = Stopwatch.GetTimestamp();
        World.Current.Tick();
        spent += Stopwatch.GetTimestamp() - start;
        allocated += GC.GetAllocatedBytesForCurrentThread() - bytes;
        ticks++;
        if (isShown)
            Window.Show();
    }

    void ShowStats()
    {
        NeedWindow();
        double count = Math.Max(ticks, 1);
        var (drawing, calls) = Window.MeasureDrawing();
        output.WriteLine(
            $"update {Stopwatch.GetElapsedTime(0, spent).TotalMilliseconds / count:0.000} ms, {allocated / count:0} bytes allocated (average of {ticks} ticks); "
                + $"drawing {drawing:0.0} ms, {calls} calls; {Things.All.Count()} things"
        );
        (ticks, spent, allocated) = (0, 0, 0);
    }

    void Shoot(string name)
    {
        NeedWindow();
        Directory.CreateDirectory(pictures);
        var path = Path.Combine(pictures, name + ".png");
        Window.Screenshot(path);
        output.WriteLine(path);
    }

    static void NeedWindow()
    {
        if (!Window.IsOpen && !Window.Open(Start.Title, isSeen: false))
            throw new InvalidOperationException("there is nothing to draw with");
    }

    /// <summary>What follows a command, word by word.</summary>
    sealed class Words(Script.Line line)
    {
        readonly Queue<string> words = new(line.Rest.Split(' ', StringSplitOptions.RemoveEmptyEntries));

        public bool IsPlace => words.TryPeek(out var word) && (word == "anywhere" || Script.IsNumber(word, out _));

        public bool Skip(string word) => words.TryPeek(out var next) && next == word && words.TryDequeue(out _);

        public string NextOr(string otherwise) => words.TryDequeue(out var word) ? word : otherwise;

        public float NumberOr(float otherwise) => words.Count > 0 ? Number() : otherwise;

        public float Number() =>
            !words.TryDequeue(out var word) ? throw new FormatException("a number is missing")
            : Script.IsNumber(word, out float number) ? number
            : throw new FormatException($"\"{word}\" is no number");
    }
}
