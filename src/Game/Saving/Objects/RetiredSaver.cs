namespace Game;

/// <summary>
/// Stands where a saver stood that an update has taken away. Older saves still hold its record, which is passed over, and no room begins
/// anew because its furniture lost its only saver.
/// </summary>
public sealed class RetiredSaver : SaveableBehaviour
{
    /// <summary>The type of the saver that stood here.</summary>
    public string was;
}
