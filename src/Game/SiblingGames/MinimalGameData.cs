namespace Game;

/// <summary>One app of the built-in list.</summary>
public sealed class MinimalGameData
{
    public int id;
    public string name = "",
        identifier = "";
    public bool is_published;
    public string url_scheme = "";
    public AppIdHolder app_ids = new();
}

/// <summary>What the stores call an app.</summary>
public sealed class AppIdHolder
{
    public string appstore = "",
        amazon = "";
}
