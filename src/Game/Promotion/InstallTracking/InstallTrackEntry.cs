namespace Game;

/// <summary>Keeps notes for promoted apps, so that one that is installed soon after a click can tell where it came from.</summary>
public interface IInstallTracker
{
    /// <summary>The note that was left for this app, which is then gone; null when there is none.</summary>
    Task<InstallTrackEntry> TryGetInstallTrackEntry();

    Task AddInstallTrackEntry(InstallTrackEntry entry);
}

/// <summary>The note that a click leaves for the promoted app. It counts for an hour.</summary>
public sealed class InstallTrackEntry
{
    public string SenderApplication,
        TargetApplication;

    /// <summary>The placement that was clicked.</summary>
    public string Sender;
    public List<FullABCustomization> Customizations = [];

    [Stored]
    long _generateTime;

    /// <summary>Local.</summary>
    public DateTime Time
    {
        get => DateTime.FromBinary(_generateTime);
        set => _generateTime = value.ToLocalTime().ToBinary();
    }

    public bool IsOld => Device.Current.UtcNow - Time.ToUniversalTime() >= TimeSpan.FromMinutes(60);
}

/// <summary>Several notes in one file.</summary>
public sealed class CrossPromoData
{
    public List<InstallTrackEntry> Entries = [];

    /// <summary>True when there were any.</summary>
    public bool RemoveOldEntries() => Entries.RemoveAll(entry => entry.IsOld) > 0;

    public bool TryGet(string target, out InstallTrackEntry entry) =>
        (entry = Entries.Find(one => one.TargetApplication == target)) is not null;

    public bool Remove(InstallTrackEntry entry) => Entries.Remove(entry);
}
