using System.Text;

namespace Game;

/// <summary>Listens to the log for errors while the smoke test runs.</summary>
public sealed class ConsolesHandler
{
    readonly StringBuilder _consolesString = new();

    /// <summary>The game's own thread; others may log errors too.</summary>
    SynchronizationContext home;

    public event Action OnErrorLogged;

    public void StartMonitoring()
    {
        StopMonitoring();
        home = SynchronizationContext.Current;
        Engine.Log.Written += LogCallback;
    }

    public void StopMonitoring() => Engine.Log.Written -= LogCallback;

    void LogCallback(LogLevel type, string condition, EngineObject about)
    {
        if (type != LogLevel.Error)
            return;
        lock (_consolesString)
            _consolesString.Append(Environment.StackTrace).Append("\n \n");
        if (SynchronizationContext.Current == home)
            OnErrorLogged.Raise();
        else
            home.Post(_ => OnErrorLogged.Raise(), null);
    }

    /// <summary>From where each error was logged, since the game began.</summary>
    public string GetConsolesString()
    {
        lock (_consolesString)
            return _consolesString.ToString();
    }
}
