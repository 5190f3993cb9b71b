using System.Collections.Concurrent;

/// <summary>
/// Lets a part of this program play in each room of all games. As many processes as the machine has hands for share the rooms: to start one
/// takes longer than a short play.
/// </summary>
static class EveryRoom
{
    const string Played = "played";

    /// <summary>Tells what each room found: the lines that begin with "error".</summary>
    /// <param name="amount">How much it plays there, as that part understands it.</param>
    /// <param name="names">All rooms when there are none.</param>
    /// <returns>In how many rooms something was found.</returns>
    public static int Play(string part, string amount, string[] names)
    {
        string[] rooms = names.Length > 0 ? names : [.. Town.Apps.AllRooms.Select(static room => room.AuthorsName)];
        var left = new ConcurrentQueue<string>(rooms);
        var failed = new ConcurrentBag<string>();
        Task.WaitAll(Enumerable.Range(0, Math.Max(1, Environment.ProcessorCount - 1)).Select(_ => Task.Run(PlayThoseLeft)));
        Console.WriteLine($"{rooms.Length} rooms, errors in {failed.Count}");
        if (!failed.IsEmpty)
            Console.WriteLine($"Once more: dotnet run --project tests/Faults -- {part[..^3]} {amount} {string.Join(' ', failed)}");
        return failed.Count;

        void PlayThoseLeft()
        {
            while (!left.IsEmpty)
            {
                using var game = Killer.Begin(part, amount);
                while (!game.HasExited && left.TryDequeue(out var room))
                {
                    game.StandardInput.WriteLine(room);
                    var errors = new List<string>();
                    string line;
                    while ((line = game.StandardOutput.ReadLine()) is not (null or Played))
                        if (line.StartsWith("error "))
                            errors.Add(line[6..].Replace("; ", "\n    "));
                    if (line is null)
                    {
                        game.WaitForExit();
                        errors.Add($"ended with {game.ExitCode}");
                    }
                    if (errors.Count > 0)
                        failed.Add(room);
                    Console.WriteLine(
                        $"{room}: {errors.Count} errors{string.Concat(errors.CountBy(static text => text).Select(static one => $"\n  {one.Value} x {one.Key}"))}"
                    );
                }
                game.StandardInput.Close();
                game.WaitForExit();
            }
        }
    }

    /// <summary>What such a process does: plays in each room that it is told, until there is none.</summary>
    public static int PlayWhereTold(Action<string> play)
    {
        while (Console.ReadLine() is { } room)
        {
            play(room);
            Console.WriteLine(Played);
        }
        return 0;
    }
}
