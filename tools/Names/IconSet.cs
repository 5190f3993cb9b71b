using System.Text.Json;
using System.Text.RegularExpressions;

/// <summary>The icons that come as a package.</summary>
public sealed partial class IconSet
{
    readonly Dictionary<string, string> bodies = [];

    public IconSet(string file)
    {
        using var set = JsonDocument.Parse(File.ReadAllBytes(file));
        foreach (var icon in set.RootElement.GetProperty("icons").EnumerateObject())
            bodies[icon.Name] = icon.Value.GetProperty("body").GetString();
    }

    /// <summary>Hands and faces come in six skin colours; the game uses the first.</summary>
    public IEnumerable<string> Names =>
        bodies
            .Keys.Where(name => !SkinTone().IsMatch(name) || !bodies.ContainsKey(SkinTone().Replace(name, "")))
            .Order(StringComparer.Ordinal);

    /// <summary>What an icon is made of, without the svg element around it.</summary>
    public string Body(string name) => bodies.TryGetValue(name, out var body) ? body : throw new BrokenPicture("is not in the icon set");

    [GeneratedRegex("-(light|medium-light|medium|medium-dark|dark)$")]
    private static partial Regex SkinTone();
}
