namespace Engine;

public static partial class Physics
{
    /// <summary>Length of one physics step: several may fit into a tick, or none.</summary>
    public const float Step = 0.02f;

    internal static void Tick() { }
}
