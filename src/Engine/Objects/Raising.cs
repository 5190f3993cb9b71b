namespace Engine;

/// <summary>
/// Raises events safely: a listener's exception is logged and stops none of the others, and destroyed listeners are skipped. So only
/// listeners of something that outlives them, such as a manager, need to unsubscribe.
/// </summary>
public static class Raising
{
    /// <param name="about">Whom an error is about when the listener itself is no engine object.</param>
    public static void Raise(this Action listeners, EngineObject about = null) =>
        Each(listeners, 0, static (listener, _) => listener(), about);

    public static void Raise<T>(this Action<T> listeners, T with) => Each(listeners, with, static (listener, with) => listener(with));

    public static void Raise<T, T1>(this Action<T, T1> listeners, T a, T1 b) =>
        Each(listeners, (a, b), static (listener, with) => listener(with.a, with.b));

    public static void Raise<T, T1, T2>(this Action<T, T1, T2> listeners, T a, T1 b, T2 c) =>
        Each(listeners, (a, b, c), static (listener, with) => listener(with.a, with.b, with.c));

    public static void Raise<T, T1, T2, T3>(this Action<T, T1, T2, T3> listeners, T a, T1 b, T2 c, T3 d) =>
        Each(listeners, (a, b, c, d), static (listener, with) => listener(with.a, with.b, with.c, with.d));

    static void Each<D, T>(D listeners, T with, Action<D, T> call, EngineObject about = null)
        where D : Delegate
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            try
            {
                if (listener.Target is not EngineObject { IsGone: true })
                    call(listener, with);
            }
            catch (Exception error)
            {
                Log.Error(error, listener.Target as EngineObject ?? about);
            }
    }
}
