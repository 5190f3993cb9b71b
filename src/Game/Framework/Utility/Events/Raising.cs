/*
 * Walks an event's listeners in order and calls each inside its own try, so an exception is logged
 * and the next one still runs. The Raise overloads differ only in how many arguments they hand to
 * Each.
 */
namespace Game;

/// <summary>Calls everybody who listens to an event of code: one that fails is told and stops none of the others; what is gone isn't called.</summary>
public static class Raising
{
    public static void Raise(this Action listeners) => Each(listeners, 0, static (listener, _) => listener());
    public static void Raise<T>(this Action<T> listeners, T with) => Each(listeners, with, static (listener, with) => listener(with));

    /// <summary>
    /// The tuple carries the arguments, so the static lambda captures nothing.
    /// </summary>
    public static void Raise<T, T1>(this Action<T, T1> listeners, T a, T1 b) => Each(listeners, (a, b), static (listener, with) => listener(with.a, with.b));
    public static void Raise<T, T1, T2>(this Action<T, T1, T2> listeners, T a, T1 b, T2 c) => Each(listeners, (a, b, c), static (listener, with) => listener(with.a, with.b, with.c));
    public static void Raise<T, T1, T2, T3>(this Action<T, T1, T2, T3> listeners, T a, T1 b, T2 c, T3 d)
        => Each(listeners, (a, b, c, d), static (listener, with) => listener(with.a, with.b, with.c, with.d));

    static void Each<D, T>(D listeners, T with, Action<D, T> call) where D : Delegate
    {
        // A null delegate enumerates as empty, so an event without listeners can be raised
        // unchecked.
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            try
            {
                // Target is null for static methods. Checked right before each call, since an
                // earlier listener may have destroyed a later one's target.
                if (listener.Target is null || listener.Target.Exists())
                    call(listener, with);
            }
            catch (Exception error)
            {
                Debug.LogException(error, listener.Target as EngineObject);
            }
    }
}
