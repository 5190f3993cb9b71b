namespace Play;

/// <summary>Runs the testers' smoke test, which visits every room, and closes the game after it.</summary>
public sealed class SmokeTest
{
    const float GiftSeconds = 3;

    int errors;

    /// <summary>Every room was reached, and no error was logged from the first picture to the last save.</summary>
    public bool WentWell
    {
        get => field && errors == 0;
        private set;
    }

    /// <summary>Counts errors from now on.</summary>
    public SmokeTest() => Log.Written += Count;

    public void Begin()
    {
        var test = new SceneObject("Smoke test").Add(
            new AutoTestUI { dailyGiftDelay = GiftSeconds, navigationType = NavigationType.RoomManager }
        );
        test.OnFinished += End;
        Scenes.Active.Add(test.sceneObject);
        test.CallLater(nameof(AutoTestUI.StartTestSuite), 1);
    }

    void Count(LogLevel level, string text, EngineObject about)
    {
        if (level == LogLevel.Error)
            errors++;
    }

    void End(bool wentWell)
    {
        WentWell = wentWell;
        App.Close();
    }
}
