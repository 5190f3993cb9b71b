namespace Game;

/// <summary>Holds the hosted configuration of the sibling apps, and tells each subscriber when its group has a new value.</summary>
public sealed class AppConfigTracker(IFileClient fileClient) : CrossPromoConfigTracker(fileClient)
{
    protected override string FailureMessage => "Failed to get app config ";
}
