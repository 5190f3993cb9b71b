namespace Game;

/// <summary>Finds and starts the other apps on the device.</summary>
public static class ApplicationHandler
{
    public static bool IsAppInstalled(string identifier) =>
        identifier == Device.Current.appIdentifier || Device.Current.installedApps.Contains(identifier);

    /// <summary>Does nothing for one that isn't installed.</summary>
    public static void OpenApp(string identifier)
    {
        if (IsAppInstalled(identifier))
            Device.Current.openApp(identifier);
    }
}
