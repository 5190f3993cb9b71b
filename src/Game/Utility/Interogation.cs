/*
 * Keeps yes/no callbacks in ascending order in a shared base class and, in variants for zero to
 * three arguments, puts a question to them. Registration through the operators or AddListener ends
 * in the one list of the base. A query ends in the private Any of its variant, which walks that
 * list by index through Count and At and stops at the first answer it looks for. The "All" queries
 * are negated searches for the opposite answer, so without callbacks they give true and the "Any"
 * queries false.
 */
namespace Game;

/// <summary>
/// An ordered list of yes/no callbacks through which others permit or veto what a component is about to do.
/// Add with <c>+=</c>, remove with <c>-=</c>; no callback is in it twice.
/// </summary>
public abstract class InterogationBase<TDelegate>
    where TDelegate : Delegate
{
    readonly List<(TDelegate ask, int order)> interogations = [];

    protected int Count => interogations.Count;

    // A callback may remove entries while the list is being asked.
    protected TDelegate At(int index) => index < interogations.Count ? interogations[index].ask : null;

    /// <summary>Lower orders are asked first.</summary>
    public void AddListener(TDelegate func, int order)
    {
        // Delegates are equal when method and target are, so adding one again changes nothing, not
        // even its order.
        foreach (var entry in interogations)
            if (entry.ask.Equals(func))
                return;
        int at = interogations.Count;
        // Steps back past higher orders only, so equal orders stay in the sequence they were
        // added: a new 5 among 0, 5, 9 lands between 5 and 9.
        while (at > 0 && interogations[at - 1].order > order)
            at--;
        interogations.Insert(at, (func, order));
    }

    /// <summary>
    /// The current count serves as the order, so the newcomer isn't necessarily last: beside a
    /// single entry of order 10 it gets order 1 and is asked first.
    /// </summary>
    protected void Add(TDelegate func) => AddListener(func, interogations.Count);

    protected void Remove(TDelegate func)
    {
        // A callback that isn't in the list is ignored. To remove a lambda, keep the delegate that
        // was added; the same lambda written out elsewhere isn't equal to it.
        int at = interogations.FindIndex(entry => entry.ask.Equals(func));
        if (at >= 0)
            interogations.RemoveAt(at);
    }
}

public sealed class Interogation : InterogationBase<Interogation.InterogationDelegate>
{
    public delegate bool InterogationDelegate();

    /// <summary>
    /// Changes the list in place and returns the same instance. Unlike with a plain delegate, the
    /// left side must already exist: null throws.
    /// </summary>
    public static Interogation operator +(Interogation list, InterogationDelegate func)
    {
        list.Add(func);
        return list;
    }

    public static Interogation operator -(Interogation list, InterogationDelegate func)
    {
        list.Remove(func);
        return list;
    }

    public bool AnyTrue() => Any(true);

    public bool AnyFalse() => Any(false);

    public bool AllTrue() => !Any(false);

    public bool AllFalse() => !Any(true);

    /// <summary>
    /// Callbacks behind the deciding one aren't called: when AllTrue meets true, false, true, the
    /// third never runs.
    /// </summary>
    bool Any(bool wanted)
    {
        // The count is read once, so callbacks added meanwhile don't lengthen the pass; after
        // removals, At gives null for indexes past the end and they are skipped.
        for (int i = 0, count = Count; i < count; i++)
            if (At(i) is { } ask && ask() == wanted)
                return true;
        return false;
    }
}

public sealed class Interogation<T> : InterogationBase<Interogation<T>.InterogationDelegate>
{
    public delegate bool InterogationDelegate(T value);

    public static Interogation<T> operator +(Interogation<T> list, InterogationDelegate func)
    {
        list.Add(func);
        return list;
    }

    public static Interogation<T> operator -(Interogation<T> list, InterogationDelegate func)
    {
        list.Remove(func);
        return list;
    }

    public bool AnyTrue(T value) => Any(true, value);

    public bool AnyFalse(T value) => Any(false, value);

    public bool AllTrue(T value) => !Any(false, value);

    public bool AllFalse(T value) => !Any(true, value);

    bool Any(bool wanted, T value)
    {
        for (int i = 0, count = Count; i < count; i++)
            if (At(i) is { } ask && ask(value) == wanted)
                return true;
        return false;
    }
}

public sealed class Interogation<T, T1> : InterogationBase<Interogation<T, T1>.InterogationDelegate>
{
    public delegate bool InterogationDelegate(T value, T1 value1);

    public static Interogation<T, T1> operator +(Interogation<T, T1> list, InterogationDelegate func)
    {
        list.Add(func);
        return list;
    }

    public static Interogation<T, T1> operator -(Interogation<T, T1> list, InterogationDelegate func)
    {
        list.Remove(func);
        return list;
    }

    public bool AnyTrue(T value, T1 value1) => Any(true, value, value1);

    /// <summary>
    /// Not the opposite of AnyTrue: with mixed answers both are true, with an empty list both are
    /// false.
    /// </summary>
    public bool AnyFalse(T value, T1 value1) => Any(false, value, value1);

    public bool AllTrue(T value, T1 value1) => !Any(false, value, value1);

    public bool AllFalse(T value, T1 value1) => !Any(true, value, value1);

    bool Any(bool wanted, T value, T1 value1)
    {
        for (int i = 0, count = Count; i < count; i++)
            if (At(i) is { } ask && ask(value, value1) == wanted)
                return true;
        return false;
    }
}

public sealed class Interogation<T, T1, T2> : InterogationBase<Interogation<T, T1, T2>.InterogationDelegate>
{
    public delegate bool InterogationDelegate(T value, T1 value1, T2 value2);

    public static Interogation<T, T1, T2> operator +(Interogation<T, T1, T2> list, InterogationDelegate func)
    {
        list.Add(func);
        return list;
    }

    public static Interogation<T, T1, T2> operator -(Interogation<T, T1, T2> list, InterogationDelegate func)
    {
        list.Remove(func);
        return list;
    }

    public bool AnyTrue(T value, T1 value1, T2 value2) => Any(true, value, value1, value2);

    public bool AnyFalse(T value, T1 value1, T2 value2) => Any(false, value, value1, value2);

    public bool AllTrue(T value, T1 value1, T2 value2) => !Any(false, value, value1, value2);

    public bool AllFalse(T value, T1 value1, T2 value2) => !Any(true, value, value1, value2);

    /// <summary>
    /// An exception from a callback isn't caught here: it ends the pass and reaches whoever asked.
    /// </summary>
    bool Any(bool wanted, T value, T1 value1, T2 value2)
    {
        for (int i = 0, count = Count; i < count; i++)
            if (At(i) is { } ask && ask(value, value1, value2) == wanted)
                return true;
        return false;
    }
}
