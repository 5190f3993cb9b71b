using System.Diagnostics;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Game;

/// <summary>A mistake in a room or a thing, told to its author.</summary>
/// <param name="at">The line to mend. Without it, it is the line in which the author's function failed.</param>
public sealed class ContentException(string message, Authored at = null, Exception cause = null) : Exception(message, cause)
{
    public Authored At => at;

    /// <summary>A line that builds and editors show as an error of that file. What nobody foresaw stands below it in full.</summary>
    public override string ToString() =>
        $"{at?.File ?? "Town"}{(at?.Line > 0 ? $"({at.Line})" : "")}: error : {Message}"
        + (InnerException is null or ContentException ? "" : $"\n{InnerException}");

    /// <summary>What went wrong in an author's function, as a mistake of the line in which it did.</summary>
    internal static ContentException Of(Exception error, MethodInfo author) =>
        error is ContentException { At: not null } told ? told : new(Plainly(error), LineOf(error, author), error);

    static string Plainly(Exception error) =>
        error switch
        {
            IndexOutOfRangeException or ArgumentOutOfRangeException => "there aren't so many: the first board, place or socket is number 0",
            NullReferenceException => "something that is used in this line isn't there yet",
            _ => error.Message,
        };

    /// <summary>The innermost of the author's lines, but none in words such as <c>Seat</c>: whoever used the word wrongly is to know.</summary>
    static Authored LineOf(Exception error, MethodInfo author)
    {
        var line = Array.Find(
            new StackTrace(error, fNeedFileInfo: true).GetFrames(),
            frame =>
                frame.GetFileName() is not null
                && frame.GetMethod() is { } method
                && method.Module == author.Module
                && !method.IsDefined(typeof(ExtensionAttribute))
        );
        return line is null ? new($"{author.DeclaringType!.Name}.cs", 0) : new(line.GetFileName(), line.GetFileLineNumber());
    }
}
