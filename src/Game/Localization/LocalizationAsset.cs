namespace Game;

/// <summary>Every table is read as JSON, whatever its format says.</summary>
public enum LocalizationAssetFormat
{
    Json,
    Cvs,
}

/// <summary>One language's string table, as the settings list it.</summary>
public sealed record LocalizationAsset(FileAsset TextAsset, LocalizationAssetFormat Format = LocalizationAssetFormat.Json)
{
    public static implicit operator LocalizationAsset(FileAsset table) => new(table);
}
