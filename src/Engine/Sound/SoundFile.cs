namespace Engine;

/// <summary>One recipe or tune of a sound file, with the numbers of its lines.</summary>
readonly record struct SoundText(string Name, List<string> Lines, List<int> Numbers)
{
    public bool IsTune => Lines[0].StartsWith("tune ");
}

/// <summary>Takes the text of a sound file apart into its recipes and tunes.</summary>
static class SoundFile
{
    /// <summary>"#" begins a comment at the start of a line or after a space: F#4 is a note.</summary>
    public static List<SoundText> Read(string text)
    {
        var all = new List<SoundText>();
        var lines = text.Split('\n');
        for (int i = 0; i < lines.Length; i++)
        {
            var line = lines[i].TrimEnd();
            int comment = line.StartsWith("#") ? 0 : line.IndexOf(" #");
            if (comment >= 0)
                line = line[..comment].TrimEnd();
            if (line == "")
                continue;

            bool isTrack = line[0] == ' ' && all.Count > 0;
            if (!isTrack)
                all.Add(new(NameOf(line), [], []));
            all[all.Count - 1].Lines.Add(line);
            all[all.Count - 1].Numbers.Add(i);
        }
        return all;
    }

    static string NameOf(string line)
    {
        var words = line.Split(' ', ':');
        return words[0] == "tune" && words.Length > 1 ? words[1] : words[0];
    }
}
