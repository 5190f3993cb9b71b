/*
 * Turns folders of JSON text tables into the source of a C# class with one string constant per
 * key. Members finds the folders and the table names, and has ReadFolder check each folder before
 * its English entries become code. ReadFolder parses tables with Read and holds each against the
 * English one with Compare. Problems surface as a BrokenPicture whose message gives file and,
 * where known, line. One set of known keys passes from folder to folder, so a key may stand in
 * only one of them.
 */
using System.Text;
using System.Text.Json;

/// <summary>What the game says, one table for each language: every key stands once in each of them.</summary>
static class Tables
{
    readonly record struct Entry(string Key, string Value, int Line);

    /// <summary>The English entries of one folder of tables, once all languages in it agree.</summary>
    /// <param name="languages">The names of the tables that it must have.</param>
    /// <param name="known">The keys of the folders before it; its own are added.</param>
    static List<Entry> ReadFolder(string folder, IEnumerable<string> languages, HashSet<string> known)
    {
        var files = languages.Select(language => Path.Combine(folder, language)).ToArray();
        if (Array.Find(files, file => !File.Exists(file)) is { } missing)
            throw new BrokenPicture($"{missing}: error : this table is missing: every folder of texts has one for each language.");
        var tables = files.ToDictionary(file => file, Read);
        var (file, english) = tables.Single(table => Path.GetFileName(table.Key) == "English.json");
        // English is compared with itself too, which finds its own repeated and empty entries. All
        // problems of the folder are gathered before throwing, and known must not yet hold this
        // folder's keys, or each would count as a clash.
        var wrong = tables
            .SelectMany(table => Compare(table.Key, table.Value, english))
            .Concat(
                from entry in english
                where known.Contains(entry.Key)
                select $"{file}({entry.Line}): error : another folder has \"{entry.Key}\" too."
            )
            .ToArray();
        if (wrong.Length > 0)
            throw new BrokenPicture(string.Join('\n', wrong));
        known.UnionWith(english.Select(entry => entry.Key));
        return english;
    }

    /// <summary>A member for each key in all folders whose name ends with "Texts", described by the English words.</summary>
    public static string Members(string town)
    {
        var folders = Directory.GetDirectories(town, "*Texts", SearchOption.AllDirectories).Order(StringComparer.Ordinal).ToArray();
        // A table name found in any one folder becomes required in all of them.
        var languages = folders
            .SelectMany(folder => Directory.GetFiles(folder, "*.json"))
            .Select(Path.GetFileName)
            .Distinct()
            .Order(StringComparer.Ordinal)
            .ToArray();
        var known = new HashSet<string>();
        // This stays lazy and must be walked only once: a second walk would read the folders again
        // and find every key already in known.
        var english = folders.SelectMany(folder => ReadFolder(folder, languages, known));
        var code = new StringBuilder("/// <summary>The keys of all texts.</summary>\npublic static partial class Texts\n{\n");
        // The key "shop_open" becomes ShopOpen. "&" is escaped before "<", otherwise the "&" of a
        // fresh "&lt;" would be escaped again.
        foreach (var (key, value, _) in english)
            code.Append(
                $"    /// <summary>{value.Replace("\n", " / ").Replace("&", "&amp;").Replace("<", "&lt;")}</summary>\n"
                    + $"    public const string {string.Concat(key.Split('_').Select(word => char.ToUpperInvariant(word[0]) + word[1..]))} = \"{key}\";\n\n"
            );
        return code.Append("}\n").ToString();
    }

    static IEnumerable<string> Compare(string file, List<Entry> table, List<Entry> english)
    {
        var keys = english.Select(entry => entry.Key).ToHashSet();
        var seen = new HashSet<string>();
        // The first matching test wins, so an entry yields at most one error.
        foreach (var (key, value, line) in table)
            if (!seen.Add(key))
                yield return $"{file}({line}): error : \"{key}\" stands here for the second time.";
            else if (!keys.Contains(key))
                yield return $"{file}({line}): error : English.json has no \"{key}\".";
            else if (string.IsNullOrWhiteSpace(value))
                yield return $"{file}({line}): error : \"{key}\" says nothing.";
        foreach (var key in keys.Except(seen))
            yield return $"{file}(1): error : \"{key}\" is missing.";
    }

    static List<Entry> Read(string file)
    {
        var text = File.ReadAllBytes(file);
        var reader = new Utf8JsonReader(text);
        var entries = new List<Entry>();
        try
        {
            string key = null,
                property = null;
            while (reader.Read())
                if (reader.TokenType == JsonTokenType.PropertyName)
                    property = reader.GetString();
                else if (property == "key")
                    key = reader.GetString();
                else if (property == "value")
                {
                    entries.Add(new(key, reader.GetString(), Line(reader)));
                    // Without this reset the closing brace after a value would reach GetString,
                    // which throws for anything but a string or null.
                    property = null;
                }
        }
        catch (JsonException broken)
        {
            // LineNumber counts from zero.
            throw new BrokenPicture($"{file}({broken.LineNumber + 1}): error : {broken.Message}");
        }
        catch (InvalidOperationException)
        {
            throw new BrokenPicture($"{file}({Line(reader)}): error : keys and values are texts in quotes.");
        }
        return entries;

        int Line(in Utf8JsonReader at) => text.AsSpan(0, (int)at.TokenStartIndex).Count((byte)'\n') + 1;
    }
}
