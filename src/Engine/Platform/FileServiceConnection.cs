namespace Engine;

/// <summary>What a client of an app's file service is told. All but the first come on a worker thread.</summary>
public interface IConnectionCallbacks
{
    void SetNativeObject(FileServiceConnection connection);
    void Connected(FileService service);
    void NullBinding();
    void Died();
    void Disconnected();
}

/// <summary>A binding to the file service of this app or of an installed sibling.</summary>
public sealed class FileServiceConnection
{
    FileService service;

    /// <summary>Null when there is no such app. Otherwise the callbacks hear how it went, unless the app hangs.</summary>
    public static FileServiceConnection GetBound(IConnectionCallbacks callbacks, string app)
    {
        if (!Folders.IsPlainName(app) || !GetOthers().Contains(app))
            return null;
        var connection = new FileServiceConnection { service = new(Path.Combine(Storage.Persistent, "SharedFiles", app)) };
        callbacks.SetNativeObject(connection);
        if (!Device.Current.hangingApps.Contains(app))
            Workers.Run(() => connection.Answer(callbacks)).Forget();
        return connection;
    }

    /// <summary>Every app that has the service, this one too.</summary>
    public static string[] GetOthers() => [.. Device.Current.installedApps.Append(Device.Current.appIdentifier).Distinct()];

    public void Unbind() => service.Dispose();

    void Answer(IConnectionCallbacks callbacks)
    {
        if (service.TryStart())
            callbacks.Connected(service);
        else
            callbacks.NullBinding();
    }
}
