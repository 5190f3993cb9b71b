using System.Runtime.CompilerServices;

namespace Tests;

static class SameDice
{
    /// <summary>Lets every test run as it did the last time, or one would fail by chance some day.</summary>
    [ModuleInitializer]
    internal static void Begin() => World.Seed = 1;
}
