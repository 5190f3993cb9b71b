namespace Game;

/// <summary>Holds the file interface that the app uses, if it has chosen one.</summary>
public static class AppFileInterface
{
    sealed class State
    {
        public IFileInterface _interface;
        public Action<IFileInterface> changed;
    }

    static State Own => World.Own<State>();

    /// <summary>In this tick or the next, with the interface that is current then.</summary>
    public static event Action<IFileInterface> FileInterfaceChanged
    {
        add => Own.changed += value;
        remove => Own.changed -= value;
    }

    public static IFileInterface FileInterface
    {
        get => Own._interface;
        set
        {
            if (ReferenceEquals(Own._interface, value))
                return;
            Own._interface = value;
            Log.Info("Someone set the interface to: " + (value is null ? "null" : $"{value} {value.GetType().Name}"));
            ActionQueueRunner.Add(static () => Own.changed.Raise(FileInterface));
        }
    }

    public static IFileInterface GetDefaultInterface(string appGroup) => new SimpleFileInterface(GetSharingPathInternal(appGroup));

    public static void SetDefaultInterface(string appGroup) => FileInterface = GetDefaultInterface(appGroup);

    /// <summary>The same for every group.</summary>
    public static string GetSharingPathInternal(string appGroup) => Storage.Persistent;
}
