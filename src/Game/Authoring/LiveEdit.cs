[assembly: System.Reflection.Metadata.MetadataUpdateHandler(typeof(Game.LiveEdit))]

namespace Game;

/// <summary>Under <c>dotnet watch</c>, a saved source file shows in the open room at once.</summary>
public static class LiveEdit
{
    static volatile bool hasChanged;

    /// <summary>Called by .NET, on a thread of its own, when the running code has been changed.</summary>
    public static void UpdateApplication(Type[] types) => hasChanged = true;

    /// <summary>Whether code has changed since this was last asked.</summary>
    internal static bool TakeChange()
    {
        if (!hasChanged)
            return false;
        hasChanged = false;
        return true;
    }
}
