/// <summary>Lets a part of this program play in each room of all games, in a process of its own.</summary>
static class EveryRoom
{
    /// <summary>As many at once as the machine has hands for. Tells what each room found: the lines that begin with "error".</summary>
    /// <param name="amount">How much it plays there, as that part understands it.</param>
    /// <param name="names">All rooms when there are none.</param>
    /// <returns>In how many rooms something was found.</returns>
    public static int Play(string part, string amount, string[] names)
    {
        string[] rooms = names.Length > 0 ? names : [.. Town.Apps.AllRooms.Select(static room => room.AuthorsName)];
        int failed = 0;
        Parallel.ForEach(
            rooms,
            new() { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount - 1) },
            name =>
            {
                using var game = Killer.Begin(part, name, amount);
                var errors = new List<string>();
                while (game.StandardOutput.ReadLine() is { } line)
                    if (line.StartsWith("error "))
                        errors.Add(line[6..].Replace("; ", "\n    "));
                game.WaitForExit();
                if (game.ExitCode != 0)
                    errors.Add($"ended with {game.ExitCode}");
                if (errors.Count > 0)
                    Interlocked.Increment(ref failed);
                Console.WriteLine(
                    $"{name}: {errors.Count} errors{string.Concat(errors.CountBy(static text => text).Select(static one => $"\n  {one.Value} x {one.Key}"))}"
                );
            }
        );
        Console.WriteLine($"{rooms.Length} rooms, errors in {failed}");
        return failed;
    }
}
