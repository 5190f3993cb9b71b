using System.Globalization;

namespace Play;

/// <summary>A text that plays the game, one command a line.</summary>
public sealed class Script
{
    /// <summary>Ends a run: 1 when the game isn't as expected, 2 when the script can't be understood.</summary>
    public sealed class EndException(int exitCode, string message) : Exception(message)
    {
        public readonly int exitCode = exitCode;
    }

    /// <summary>One line, and for a repeated block what stands in it.</summary>
    public sealed record Line(int Number, string Word, string Rest, List<Line> Block);

    public readonly List<Line> lines = [];

    public Script(string text, IReadOnlyCollection<string> words)
    {
        var blocks = new Stack<List<Line>>([lines]);
        int number = 0;
        foreach (var written in text.Split('\n'))
        {
            number++;
            var parts = written.Split('#')[0].Trim().Split(' ', 2, StringSplitOptions.TrimEntries);
            var (word, rest) = (parts[0], parts.Length > 1 ? parts[1] : "");
            if (word == "")
                continue;
            if (word == "end" && blocks.Count > 1)
            {
                blocks.Pop();
                continue;
            }
            if (!words.Contains(word))
                throw new EndException(2, $"{number}: {new UnknownNameException("command", word, words).Message}");
            var line = new Line(number, word, rest, []);
            blocks.Peek().Add(line);
            if (word == "repeat")
                blocks.Push(line.Block);
        }
        if (blocks.Count > 1)
            throw new EndException(2, $"{number}: a repeated block has no end");
    }

    /// <summary>Some line begins with this word.</summary>
    public bool Has(string word) => Has(lines, word);

    static bool Has(List<Line> lines, string word) => lines.Exists(line => line.Word == word || Has(line.Block, word));

    public static bool IsNumber(string text, out float number) => float.TryParse(text, CultureInfo.InvariantCulture, out number);
}
