namespace Game;

/// <summary>Raises an event when the street opens: a different one in each sibling game.</summary>
public sealed class StreetFirstStart : Component
{
    public sealed class CheckElement
    {
        public int GameID;

        /// <summary>Cleared when its turn has come; with the next visit it is set again.</summary>
        public bool IsFirstUse = true;
        public FrameworkEvent OnStart = new();
    }

    [Needed]
    public CheckElement[] elements = [];

    AppManager appManager;

    protected override void Started()
    {
        appManager = ManagerRunner.Find<AppManager>();
        StartCheck();
    }

    public void StartCheck()
    {
        foreach (var element in elements)
        {
            if (!element.IsFirstUse || !appManager.IsActiveGame(element.GameID))
                continue;
            element.IsFirstUse = false;
            element.OnStart.Invoke();
        }
    }
}
