namespace Engine;

/// <summary>A name with a text or a whole number.</summary>
public readonly record struct AnalyticsParameter
{
    public readonly string Name;
    public readonly object Value;

    public AnalyticsParameter(string name, string text) => (Name, Value) = (name, text);

    public AnalyticsParameter(string name, long number) => (Name, Value) = (name, number);

    public override string ToString() => $"{Name}={Value}";
}

/// <summary>Writes analytics events to a file that begins anew at every start. Nothing ever leaves the machine.</summary>
public sealed class AnalyticsClient : IDisposable
{
    public const string ScreenView = "screen_view";

    public enum DependencyStatus
    {
        Available,
        Unavailable,
    }

    public static AnalyticsClient Current => World.Own<AnalyticsClient>();

    public static string LogPath => Path.Combine(Storage.Temporary, "Analytics.log");

    /// <summary>Events are dropped until this is set.</summary>
    public bool isCollecting;

    StreamWriter log;

    /// <summary>A link from outside was meant for the game: the sender and the link.</summary>
    public event Action<object, Uri> LinkReceived;

    /// <summary>All that it depends on is a file that can be written.</summary>
    public Task<DependencyStatus> CheckAndFixDependenciesAsync()
    {
        var path = LogPath; // Storage makes its folders on demand, and not for two threads at once
        return Workers.Run(() => Open(path));
    }

    /// <summary>One line: the name, then each parameter as name=value.</summary>
    public void LogEvent(string name, params AnalyticsParameter[] parameters)
    {
        if (!isCollecting)
            return;
        try
        {
            log?.WriteLine(string.Join(' ', [name, .. parameters.Select(parameter => parameter.ToString())]));
        }
        catch (IOException)
        {
            isCollecting = false; // a full disk is for the saves to report
        }
    }

    public void ReceiveLink(Uri link) => LinkReceived.Raise(this, link);

    public void Dispose() => log?.BaseStream.Dispose();

    DependencyStatus Open(string path)
    {
        try
        {
            log ??= new(PatientFile.Try(() => new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.ReadWrite, bufferSize: 0)))
            {
                AutoFlush = true,
            };
            return DependencyStatus.Available;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return DependencyStatus.Unavailable;
        }
    }
}
