namespace Engine;

/// <summary>One note of a tune: semitones above C5, seconds, loudness of the left and the right side.</summary>
readonly record struct Note(string Instrument, int Pitch, float Start, float Held, float Left, float Right);

/// <summary>A tune as it is written, and the notes that come of it.</summary>
sealed class Score
{
    public readonly string name;

    /// <summary>True for a tune that doesn't loop.</summary>
    public readonly bool isPlayedOnce;
    public readonly float seconds,
        reverb,
        loudness;
    public readonly List<Note> notes = [];

    readonly float beats,
        barSeconds,
        swing;
    readonly int bars;

    /// <summary>Chords of each bar; null = the tune has none.</summary>
    readonly string[][] chords;

    /// <summary>The lines of one tune: its head, then its tracks. <paramref name="line"/> is the one being read: if it can't be, the broken one.</summary>
    public Score(List<string> lines, ref int line)
    {
        var head = new Words(lines[0]["tune ".Length..]);
        name = head.name;
        beats = head.Number("beats", 4);
        barSeconds = 60 / head.Number("bpm", 110) * beats;
        swing = head.Number("swing", 0);
        reverb = head.Number("rev", 0.25f);
        loudness = head.Number("lv", -28);
        isPlayedOnce = head.Has("once");

        for (line = 1; line < lines.Count; line++)
        {
            int colon = lines[line].IndexOf(':');
            if (colon < 0)
                throw new FormatException("a track is written \"instrument: bar | bar\"");
            var track = new Words(lines[line][..colon]);
            var written = Bars(lines[line][(colon + 1)..]);
            if (line == 1)
                bars = (int)head.Number("bars", written.Length);
            if (track.name == "chords")
                chords = written;
            else
                Play(track, written);
            track.End();
        }
        line = 0;
        head.End();
        seconds = barSeconds * bars;
    }

    static string[][] Bars(string track)
    {
        var bars = Array.ConvertAll(track.Split('|'), bar => bar.Split([' '], StringSplitOptions.RemoveEmptyEntries));
        for (int i = 0; i < bars.Length; i++)
            if (bars[i] is ["%"] && i > 0)
                bars[i] = bars[i - 1];
            else if (bars[i].Length == 0)
                throw new FormatException($"bar {i + 1} is empty");
        return bars;
    }

    void Play(Words track, string[][] written)
    {
        float loudness = track.Number("g", 0.5f),
            pan = track.Number("pan", 0),
            part = track.Number("len", 1);
        float left = loudness * (float)Math.Sqrt(0.5f - pan / 2),
            right = loudness * (float)Math.Sqrt(0.5f + pan / 2);
        var sections = track.Numbers("dyn", ',', 1);
        int up = (int)track.Number("oct", 0) * 12,
            low = Pitch(track.Text("low", "E4"));
        bool leads = track.Has("lead");

        for (int bar = 0; bar < bars; bar++)
        {
            var steps = written[bar % written.Length];
            float section = sections[bar * sections.Length / bars];
            for (int step = 0; step < steps.Length; step++)
            {
                var word = steps[step];
                if (word is "." or "-")
                    continue;

                float at = bar + step / (float)steps.Length;
                var chord = ChordAt(at);
                if (leads && char.IsDigit(word[0]) && chord != ChordAt(at - 1f / steps.Length))
                    word = "1";

                float delay = step % 2 == 1 && steps.Length == 2 * beats ? swing * barSeconds / steps.Length : 0;
                float accent =
                    section
                    * (
                        step == 0 ? 1
                        : step % 2 == 0 ? 0.85f
                        : 0.7f
                    );
                float held = Held(written, bar, step) * barSeconds * part;
                foreach (var one in word.Split('+'))
                foreach (int pitch in Pitches(one, chord, low))
                    if (section > 0)
                        notes.Add(new(track.name, pitch + up, at * barSeconds + delay, held, left * accent, right * accent));
            }
        }
    }

    /// <summary>The length of a note in bars, with the "-" that tie it, over at most three more bars.</summary>
    static float Held(string[][] written, int bar, int step)
    {
        float held = 1f / written[bar % written.Length].Length;
        int next = step + 1;
        for (int at = bar; at < bar + 4; at++, next = 0)
        {
            var steps = written[at % written.Length];
            for (; next < steps.Length; next++)
            {
                if (steps[next] != "-")
                    return held;
                held += 1f / steps.Length;
            }
        }
        return held;
    }

    string ChordAt(float bar)
    {
        if (chords is null)
            return "C";
        float at = bar + chords.Length + 0.001f; // the last chord comes before the first
        var inBar = chords[(int)at % chords.Length];
        return inBar[(int)(at % 1 * inBar.Length)];
    }

    static readonly Dictionary<string, int[]> kinds = new()
    {
        [""] = [0, 4, 7],
        ["m"] = [0, 3, 7],
        ["7"] = [0, 4, 7, 10],
        ["m7"] = [0, 3, 7, 10],
        ["M7"] = [0, 4, 7, 11],
        ["6"] = [0, 4, 7, 9],
        ["m6"] = [0, 3, 7, 9],
        ["s"] = [0, 5, 7],
        ["o"] = [0, 3, 6],
        ["o7"] = [0, 3, 6, 9],
        ["+"] = [0, 4, 8],
        ["9"] = [0, 4, 10, 14],
    };

    /// <summary>What one word means under a chord such as Am7 or C/E, in semitones above C5.</summary>
    static int[] Pitches(string word, string chord, int low)
    {
        if (word == "x")
            return [0];
        if (word.Length > 1)
            return [Pitch(word)];

        var parts = chord.Split('/');
        int letters = parts[0].Length > 1 && parts[0][1] is '#' or 'b' ? 2 : 1;
        int root = Pitch(parts[0][..letters] + "5");
        if (!kinds.TryGetValue(parts[0][letters..], out var tones))
            throw new FormatException($"there is no chord \"{chord}\"");

        if (word is "1" && parts.Length > 1)
            return [FromLow(Pitch(parts[1] + "5"))];
        if (word is "8")
            return [FromLow(root) + 12];
        if (word is "1" or "3" or "5" or "7")
            return [FromLow(root + tones[Math.Min((word[0] - '1') / 2, tones.Length - 1)])];

        var rising = Array.ConvertAll(tones, tone => FromLow(root + tone));
        Array.Sort(rising);
        if (word is "*")
            return rising;
        int nth = word[0] - 'a';
        if (nth is < 0 or > 7)
            throw new FormatException($"\"{word}\" is no note");
        return [rising[nth % rising.Length] + nth / rising.Length * 12];

        int FromLow(int pitch) => low + ((pitch - low) % 12 + 12) % 12;
    }

    /// <summary>"F#4" in semitones above C5.</summary>
    static int Pitch(string note)
    {
        int pitch = "C D EF G A B".IndexOf(note[0]),
            octave = 1;
        if (note.Length > 2 && note[1] is '#' or 'b')
            pitch += note[octave++] == '#' ? 1 : -1;
        if (pitch < -1 || note[0] == ' ' || !int.TryParse(note[octave..], out int number))
            throw new FormatException($"\"{note}\" is no note");
        return pitch + (number - 5) * 12;
    }
}
