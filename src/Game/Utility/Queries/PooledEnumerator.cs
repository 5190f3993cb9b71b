using System.Runtime.CompilerServices;

namespace Game;

/// <summary>Walks a list rented from the <see cref="ListPool"/> and returns it when disposed, as <c>foreach</c> does.</summary>
public struct PooledEnumerator<T>(List<object> rented) : IDisposable
    where T : class
{
    int index = -1;

    public readonly T Current => Unsafe.As<T>(rented[index]);

    public bool MoveNext() => ++index < rented.Count;

    public void Dispose() => ListPool.Release(ref rented);
}
