using System.Runtime.InteropServices;

namespace Game;

/// <summary>Keeps an object alive from native memory. The default value is the empty handle.</summary>
public readonly struct ObjectHandle(object target)
{
    readonly nint value = target is null ? 0 : GCHandle.ToIntPtr(GCHandle.Alloc(target));

    public bool IsAllocated => value != 0;

    /// <summary>Throws for the empty handle.</summary>
    public object Target => GCHandle.FromIntPtr(value).Target;

    public void Free()
    {
        if (IsAllocated)
            GCHandle.FromIntPtr(value).Free();
    }
}
