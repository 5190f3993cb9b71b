using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The memory of the libraries below the game.</summary>
static class NativeHeap
{
    /// <summary>
    /// Has freed blocks of a texture's size given back to the system. Once a large block has been freed, Linux's C library otherwise
    /// keeps such blocks in its heap, and the textures of rooms that were left would stay with the process.
    /// </summary>
    public static void ReturnLargeBlocks()
    {
        const int MmapThreshold = -3;
        if (OperatingSystem.IsLinux() && !RuntimeInformation.RuntimeIdentifier.Contains("musl"))
            _ = mallopt(MmapThreshold, 256 * 1024);
    }

    [DllImport("libc")]
    static extern int mallopt(int option, int value);
}
