using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;

namespace Game;

/// <summary>The disk operations of a commit. Tests replace it with one that fails or dies on the way.</summary>
public class Disk
{
    sealed class State
    {
        public Disk disk = new();
    }

    public static Disk Current
    {
        get => World.Own<State>().disk;
        set => World.Own<State>().disk = value;
    }

    /// <summary>Returns when the content would survive a power cut.</summary>
    public virtual void Flush(string file)
    {
        if (Storage.Vanishes)
            return;
        using var written = PatientFile.Open(file, FileMode.Open);
        written.Flush(flushToDisk: true);
    }

    /// <summary>The same for the entries of a folder. Windows does that itself.</summary>
    public virtual void FlushFolder(string folder)
    {
        if (OperatingSystem.IsWindows() || Storage.Vanishes)
            return;
        using var handle = new SafeFileHandle(open(folder, 0), ownsHandle: true);
        if (!handle.IsInvalid)
            RandomAccess.FlushToDisk(handle);
    }

    public virtual void Move(string from, string to) => PatientFile.Move(from, to);

    public virtual void Delete(string file) => PatientFile.Delete(file);

    /// <summary>Logs a step that the disk refuses and returns false: another program may hold a file, and that must not end the game.</summary>
    internal static bool Try(string failure, Action step)
    {
        try
        {
            step();
            return true;
        }
        catch (Exception error)
            when (error.GetBaseException() is IOException or UnauthorizedAccessException || error.InnerException is IOException)
        {
            Debug.LogWarning($"{failure} {error}");
            return false;
        }
    }

    [DllImport("libc")]
    static extern int open(string path, int flags);
}
