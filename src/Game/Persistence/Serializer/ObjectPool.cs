namespace Game;

/// <summary>Things that are costly to make and used for a moment, from any thread.</summary>
public sealed class ObjectPool<T>(Func<T> make, Action<T> clean = null)
    where T : class
{
    readonly Stack<T> idle = new();

    public T GetObject()
    {
        lock (idle)
            if (idle.TryPop(out var it))
                return it;
        return make();
    }

    public void PutObject(T it)
    {
        clean?.Invoke(it);
        lock (idle)
            idle.Push(it);
    }

    /// <summary>To be used with <c>using</c>, which gives it back.</summary>
    public PooledObjectHandle<T> Get(out T it) => new(this, it = GetObject());
}

public struct PooledObjectHandle<T>(ObjectPool<T> pool, T it) : IDisposable
    where T : class
{
    public void Dispose()
    {
        pool?.PutObject(it);
        pool = null;
    }
}
