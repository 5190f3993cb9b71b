namespace Town;

/// <summary>The town and its sibling games, by the names that players know.</summary>
public static class Apps
{
    public static AppInfo All =>
        new()
        {
            appInfo =
            [
                new() { GameId = 2002, nameLocalizationKey = Texts.AppNameTown },
                new() { GameId = 2001, nameLocalizationKey = Texts.AppNameFarm },
                new() { GameId = 2012, nameLocalizationKey = Texts.AppNameSnow },
                new() { GameId = 2003, nameLocalizationKey = Texts.AppNameHarbour },
                new() { GameId = 2004, nameLocalizationKey = Texts.AppNameCircus },
                new() { GameId = 1001, nameLocalizationKey = Texts.AppNameOndrel },
                new() { GameId = 1002, nameLocalizationKey = Texts.AppNameSkylad },
                new() { GameId = 1003, nameLocalizationKey = Texts.AppNameRosehall },
                new() { GameId = 1004, nameLocalizationKey = Texts.AppNameSurprise },
            ],
        };
}
