namespace Game;

public static class Utilities
{
    /// <summary>The same at every start. The game makes it up: it says nothing about the machine or its owner.</summary>
    public static string GetDeviceUniqueIdentifier() => Device.Current.UniqueId;
}
