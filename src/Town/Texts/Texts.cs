namespace Town;

public static partial class Texts
{
    /// <summary>The tables beside this file and in every other folder whose name ends with "Texts"; each folder has one for every language.</summary>
    public static Localization Settings() => new() { name = nameof(Localization), InputFiles = [.. Folders().SelectMany(Tables)] };

    static IEnumerable<string> Folders() =>
        from name in typeof(Texts).Assembly.GetManifestResourceNames()
        where name.StartsWith("Texts/") && name.EndsWith(nameof(Language.English))
        select name[..^nameof(Language.English).Length];

    static IEnumerable<FileAsset> Tables(string folder) => Enum.GetNames<Language>().Select(language => Table(folder, language));

    static FileAsset Table(string folder, string language)
    {
        using var file =
            typeof(Texts).Assembly.GetManifestResourceStream(folder + language)
            ?? throw new ContentException($"{folder} has no table for {language}");
        var bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return new(language, bytes);
    }
}
