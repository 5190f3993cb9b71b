using System.Runtime.InteropServices;

namespace Game;

/// <summary>A zeroed buffer outside the garbage-collected heap. Copies share it; its one owner frees it.</summary>
unsafe struct NativeArray<T>(int length)
    where T : unmanaged
{
    T* first = (T*)NativeMemory.AllocZeroed((nuint)length, (nuint)sizeof(T));

    public readonly bool IsCreated => first is not null;
    public readonly int Length => IsCreated ? length : 0;
    public readonly Span<T> Span => new(first, Length);
    public readonly ref T this[int index] => ref Span[index];

    public void Free()
    {
        NativeMemory.Free(first);
        first = null;
    }
}
