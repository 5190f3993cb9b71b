/*
 * Hands out idle objects from a locked stack and makes a new one only when the stack is empty, so
 * the pool has no upper limit. Get wraps the object in a handle whose disposal cleans it and puts
 * it back.
 */
namespace Game;

/// <summary>A thread-safe pool of reusable objects.</summary>
public sealed class ObjectPool<T>(Func<T> objectGenerator, Action<T> clean = null)
    where T : class
{
    readonly Stack<T> idle = new(32);
    readonly Func<T> make = objectGenerator ?? throw new ArgumentNullException(nameof(objectGenerator));

    public T GetObject()
    {
        lock (idle)
            if (idle.TryPop(out var it))
                return it;
        return make();
    }

    public void PutObject(T it)
    {
        // Cleaned before it is pushed, so no other thread can get it half cleaned; if cleaning
        // throws, the object stays out of the pool.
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
        // Makes a second Dispose of this handle do nothing. A copy has its own field, so only one
        // copy may be disposed.
        pool = null;
    }
}
