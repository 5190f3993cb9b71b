namespace Game;

/// <summary>Calls everybody who listens to an event of code: one that fails is told and stops none of the others; what is gone isn't called.</summary>
public static class Raising
{
    public static void Raise(this Action listeners) => Each(listeners, 0, static (listener, _) => listener());
    public static void Raise<T>(this Action<T> listeners, T with) => Each(listeners, with, static (listener, with) => listener(with));

    static void Each<D, T>(D listeners, T with, Action<D, T> call) where D : Delegate
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            try
            {
                if (listener.Target is null || listener.Target.Exists())
                    call(listener, with);
            }
            catch (Exception error)
            {
                Debug.LogException(error, listener.Target as EngineObject);
            }
    }
}
