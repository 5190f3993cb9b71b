/*
 * Splits a text at its spaces into a name and settings on construction, then answers lookups by
 * key, with a fallback for missing ones. The lookups go through Has, which records the key, so End
 * has to come after the last read: it compares the settings with those records.
 */
using System.Globalization;

namespace Engine;

/// <summary>One part of a sound recipe: a name, then settings such as <c>d=.2</c>.</summary>
sealed class Words
{
    readonly Dictionary<string, string> settings = [];
    readonly HashSet<string> asked = [];

    public readonly string name = "";

    public Words(string text)
    {
        foreach (var word in text.Split([' '], StringSplitOptions.RemoveEmptyEntries))
        {
            int equals = word.IndexOf('=');
            if (name == "")
                name = word;
            else if (settings.ContainsKey(equals < 0 ? word : word[..equals]))
                throw new FormatException($"\"{word}\" is given twice");
            else
                settings.Add(equals < 0 ? word : word[..equals], word[(equals + 1)..]);
        }
    }

    public bool Has(string key)
    {
        asked.Add(key);
        return settings.ContainsKey(key);
    }

    public string Text(string key, string otherwise = "") => Has(key) ? settings[key] : otherwise;

    public float Number(string key, float otherwise) => Has(key) ? Number(settings[key]) : otherwise;

    public float[] Numbers(string key, char between, params float[] otherwise) => Has(key) ? Numbers(settings[key], between) : otherwise;

    public static float[] Numbers(string list, char between) => Array.ConvertAll(list.Split(between), Number);

    /// <summary>
    /// The invariant culture keeps .2 readable where the system's decimal sign is a comma.
    /// </summary>
    public static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new FormatException($"\"{text}\" is no number");

    /// <summary>Throws for settings that nobody read, so that a misspelt one is noticed.</summary>
    public void End()
    {
        foreach (var key in settings.Keys)
            if (!asked.Contains(key))
                throw new FormatException($"{name} has no setting \"{key}\"");
    }
}
