using System.Diagnostics;

namespace Game;

/// <summary>A connection to the file service of an app. The service calls back on a worker thread; the events come on the game's own.</summary>
public sealed class AndroidCoreAppFileInterfaceConnection(string packageName) : IConnectionCallbacks, IDisposable
{
    public enum ConnectionState
    {
        None,
        Connected,
        NotConnected,
    }

    const int PatienceMilliseconds = 20000;

    public readonly string PackageName = packageName;

    [NotStored]
    public volatile ConnectionState connectionState;

    FileServiceConnection _nativeObject;

    /// <summary>Null unless it is connected.</summary>
    public AndroidCoreAppFileInterface FileInterface { get; private set; }

    public event Action<AndroidCoreAppFileInterface> OnConnected;

    /// <summary>On the service's thread.</summary>
    public event Action<AndroidCoreAppFileInterface> OnConnectedThreaded;

    public event Action OnDisconnected,
        OnDied,
        OnNullBinding;

    /// <summary>Blocks its thread until the service answers, for 20 seconds at most.</summary>
    public static bool TryCreate(string packageName, out AndroidCoreAppFileInterfaceConnection connection)
    {
        var watch = Stopwatch.StartNew();
        connection = Bind(packageName);
        if (connection is null)
            return false;
        Log.Info("Began the wait for connection");
        while (connection.connectionState == ConnectionState.None && watch.ElapsedMilliseconds <= PatienceMilliseconds)
            Thread.Sleep(5);
        if (connection.connectionState == ConnectionState.None)
        {
            Log.Error($"Waited for connection for {PatienceMilliseconds} ms but did not connect!");
            connection = null;
            return false;
        }
        bool isConnected = connection.connectionState == ConnectionState.Connected;
        Log.Info($"Connected to {packageName}  = {isConnected} and it took{watch.ElapsedMilliseconds} ms");
        return isConnected;
    }

    /// <summary>Null when the service refuses. Waits as long as the service takes: callers set their own limit.</summary>
    public static async Task<AndroidCoreAppFileInterfaceConnection> TryCreateAsync(string packageName, CancellationToken cancellationToken)
    {
        if (Bind(packageName) is not { } connection)
            return null;
        await Wait.Until(() => connection.connectionState != ConnectionState.None);
        if (connection.connectionState == ConnectionState.Connected && !cancellationToken.IsCancellationRequested)
            return connection;
        connection.Dispose();
        cancellationToken.ThrowIfCancellationRequested();
        return null;
    }

    public static void Unbind(AndroidCoreAppFileInterfaceConnection connection)
    {
        Log.Info("Unbind from " + connection.PackageName);
        connection._nativeObject.Unbind();
    }

    /// <summary>Every app that has the service, this one too.</summary>
    public static string[] GetOthersNames() => FileServiceConnection.GetOthers();

    /// <summary>Connects to every other app, and blocks meanwhile.</summary>
    public static List<AndroidCoreAppFileInterfaceConnection> GetOthers()
    {
        List<AndroidCoreAppFileInterfaceConnection> others = [];
        foreach (var name in GetOthersNames().Except([Device.Current.appIdentifier]))
            if (TryCreate(name, out var connection))
                others.Add(connection);
            else
                Log.Error("Failed to connect to:" + name);
        return others;
    }

    public void Dispose()
    {
        DropFileInterface();
        if (_nativeObject is null)
            return;
        Unbind(this);
        _nativeObject = null;
    }

    public void SetNativeObject(FileServiceConnection connection) => _nativeObject = connection;

    public void Connected(FileService service)
    {
        FileInterface = new(PackageName, service);
        OnConnectedThreaded.Raise(FileInterface);
        connectionState = ConnectionState.Connected;
        Log.Info("Connected from AndroidInterface");
        ActionQueueRunner.Add(() => OnConnected.Raise(FileInterface));
    }

    public void NullBinding() => Lose(nameof(NullBinding), () => OnNullBinding.Raise());

    public void Died() => Lose(nameof(Died), () => OnDied.Raise());

    public void Disconnected() => Lose(nameof(Disconnected), () => OnDisconnected.Raise());

    static AndroidCoreAppFileInterfaceConnection Bind(string packageName)
    {
        var connection = new AndroidCoreAppFileInterfaceConnection(packageName);
        return FileServiceConnection.GetBound(connection, packageName) is null ? null : connection;
    }

    void Lose(string how, Action tell)
    {
        connectionState = ConnectionState.NotConnected;
        Log.Info(how);
        DropFileInterface();
        ActionQueueRunner.Add(tell);
    }

    void DropFileInterface()
    {
        FileInterface?.Dispose();
        FileInterface = null;
    }
}
