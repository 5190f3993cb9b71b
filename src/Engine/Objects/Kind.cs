using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// Cached facts about a type that the engine creates and copies: its copier, and which steps it overrides if it is a component.
/// </summary>
public sealed class Kind
{
    static readonly ConcurrentDictionary<Type, Kind> all = [];
    static readonly ConcurrentDictionary<Type, (Func<object> make, Action<object, object> copy, Action<object> fill)> written = [];
    static readonly ConcurrentDictionary<Assembly, Action<string>> writers = [];

    internal readonly Func<object> make;

    /// <summary>Copies the stored fields of the first to the second.</summary>
    internal readonly Action<object, object> copy;

    /// <summary>Gives events, records and lists that are still null an empty value, so that wiring never meets null.</summary>
    internal readonly Action<object> fill;

    internal readonly bool runsFirst,
        hasPhysicsStep,
        hasUpdate,
        hasLateUpdate,
        seesChildren,
        hearsStays,
        hearsViews;

    Kind(Type type)
    {
        if (writers.TryGetValue(type.Assembly, out var register))
            register(type.FullName);
        (make, copy, fill) = written.TryGetValue(type, out var own) ? own : SlowCopier.For(type);
        runsFirst = type.IsDefined(typeof(RunsFirstAttribute));
        hasPhysicsStep = Overrides(nameof(Component.PhysicsStep));
        hasUpdate = Overrides(nameof(Component.Update));
        hasLateUpdate = Overrides(nameof(Component.LateUpdate));
        seesChildren = Overrides(nameof(Component.ChildrenChanged));
        hearsStays =
            Overrides(nameof(Component.ContactStays), typeof(Contact)) || Overrides(nameof(Component.TriggerStays), typeof(Collider));
        hearsViews = Overrides(nameof(Component.CameIntoView)) || Overrides(nameof(Component.LeftView));

        bool Overrides(string hook, params Type[] takes) =>
            typeof(Component).IsAssignableFrom(type)
            && type.GetMethod(hook, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public, takes)!.DeclaringType
                != typeof(Component);
    }

    internal static Kind Of(Type type) => all.TryGetValue(type, out var kind) ? kind : all.GetOrAdd(type, static type => new(type));

    /// <summary>The fields that copies carry, from the base class down.</summary>
    public static IEnumerable<FieldInfo> StoredFields(Type type) => SlowCopier.StoredFields(type);

    /// <summary>Registers an assembly's generated copiers; the callback adds one type, by name, when it is first needed.</summary>
    public static void Add(Assembly assembly, Action<string> register) => writers[assembly] = register;

    public static void Add<T>(Func<T> make, Action<T, T> copy, Action<T> fill)
        where T : class =>
        written[typeof(T)] = (make, (from, to) => copy(Unsafe.As<T>(from), Unsafe.As<T>(to)), it => fill(Unsafe.As<T>(it)));
}
