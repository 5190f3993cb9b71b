namespace Game;

/// <summary>The record of one app of the street, in the form that the stores' data has.</summary>
public sealed class StreetGameData
{
    public sealed class AppStoreData
    {
        public string amazon,
            android;
        public int ios_app_id;
    }

    public AppStoreData app_store_data;
    public string identifier;
    public int id;
    public bool is_published;
    public string name;

    public StreetGameData() { }

    public StreetGameData(AppStoreData appStoreData, string identifier, int id, bool isPublished, string name) =>
        (app_store_data, this.identifier, this.id, is_published, this.name) = (appStoreData, identifier, id, isPublished, name);

    public string Identifier => identifier;

    public static string ConvertToJson(StreetGameData data) => Json.Write(data);

    public static StreetGameData CreateFromJson(string json) => Json.Read<StreetGameData>(json);
}

/// <summary>The version and date of a list of the street's apps.</summary>
public sealed class StreetCommonData(double version, long date)
{
    public double version = version;
    public long date = date;
}

/// <summary>When a list of the street's apps was last changed.</summary>
public sealed class StreetDataHolder
{
    public string updated;
    public double version;
}
