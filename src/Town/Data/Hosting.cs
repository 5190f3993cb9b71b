namespace Town;

/// <summary>Where hosted files come from: the folder that ships with the game, unless a host was named on the command line.</summary>
public static class Hosting
{
    /// <summary>Lists the folder's files with their versions; the build writes it.</summary>
    public const string ConfigFile = "Hosting.json";

    sealed class Held
    {
        public readonly ScriptableFileClient client = Host is null
            ? new DirectoryFileClient { _basePath = Folder }
            : new ScriptableWebFileClient { _configFileUrl = $"{Host.TrimEnd('/')}/{ConfigFile}" };
    }

    /// <summary>The address at which a web server serves a copy of <see cref="Folder"/>. While it is null, no connection is ever opened.</summary>
    public static string Host { get; set; }

    public static string Folder => Path.Combine(AppContext.BaseDirectory, "Hosted");

    /// <summary>One for all, so that they share one cache.</summary>
    public static ScriptableFileClient Client => World.Own<Held>().client;
}
