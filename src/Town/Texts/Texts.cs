namespace Town;

public static partial class Texts
{
    /// <summary>The game speaks every language that has a table beside this file.</summary>
    public static Localization Settings() =>
        new() { name = nameof(Localization), InputFiles = [.. Enum.GetNames<Language>().Select(Table)] };

    static FileAsset Table(string language)
    {
        using var file = typeof(Texts).Assembly.GetManifestResourceStream(language)!;
        var bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return new(language, bytes);
    }
}
