/// <summary>Keeps what the game logs off the console until it is disposed.</summary>
sealed class Silence : IDisposable
{
    readonly TextWriter output = Console.Out,
        errors = Console.Error;

    public Silence()
    {
        Console.SetOut(TextWriter.Null);
        Console.SetError(TextWriter.Null);
    }

    public void Dispose()
    {
        Console.SetOut(output);
        Console.SetError(errors);
    }
}
