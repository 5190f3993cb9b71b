namespace Game;

public static class CrossPromoUtils
{
    const string ABIdentifierKey = "CrossPromoABIdentifier";

    /// <summary>From 0 to 1, drawn once for this installation: it decides every A/B option.</summary>
    public static double ABIdentifier
    {
        get
        {
            if (!Preferences.Has(ABIdentifierKey))
                Preferences.Set(ABIdentifierKey, Random.Shared.Next());
            return Preferences.Int(ABIdentifierKey) / (double)int.MaxValue;
        }
    }

    /// <summary>Which alternative the sender showed as its main choice; -1 when it had none to make.</summary>
    public static int GetABIndex(IEnumerable<FullABCustomization> customizations, string sender) =>
        customizations.FirstOrDefault(choice => choice is { IsMainAB: true } && choice.Path == sender)?.ValueIndex ?? -1;

    public static InstallTrackEntry CreateTrackEntry(string targetApplication, Customizer customizer) =>
        new()
        {
            SenderApplication = Device.Current.appIdentifier,
            TargetApplication = targetApplication,
            Time = Device.Current.UtcNow,
            Sender = customizer.FullPath(),
            Customizations = [.. customizer.GetFullCustomizations()],
        };
}
