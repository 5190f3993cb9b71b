using System.Collections.Frozen;
using System.Reflection;

namespace Game;

/// <summary>Maps public types to 64-bit identifiers that are the same in every build: the hash of their module's name and their own.</summary>
public static partial class TypeExtensions
{
    static readonly Dictionary<long, Type> idToType = [];
    static readonly HashSet<Assembly> listed = [];
    static volatile bool initialized;

    /// <summary>The standard callback types: without and with a result, for up to four arguments.</summary>
    public static readonly FrozenSet<Type> EventSet = FrozenSet.Create(
        typeof(Action),
        typeof(Action<>),
        typeof(Action<,>),
        typeof(Action<,,>),
        typeof(Action<,,,>),
        typeof(Func<>),
        typeof(Func<,>),
        typeof(Func<,,>),
        typeof(Func<,,,>),
        typeof(Func<,,,,>)
    );

    /// <summary>0 for types that couldn't be found again: hidden ones, arrays, and constructed generic ones.</summary>
    public static long GetTypeID(this Type type) =>
        type.IsVisible && !type.HasElementType && !type.IsConstructedGenericType
            ? (type.Assembly.GetName().Name!.Replace("\\", "").Replace(".", "") + type.FullName).GetInt64Hash()
            : 0;

    /// <summary>Null when no type has this identifier.</summary>
    public static Type GetTypeFromID(long id)
    {
        lock (idToType)
        {
            if (!initialized)
                WaitInitialize();
            if (!idToType.ContainsKey(id))
                AddToTable(static _ => true);
            return idToType.GetValueOrDefault(id);
        }
    }

    /// <summary>Lists the game's own types on a worker. The many types of libraries wait until one of them is asked for.</summary>
    public static void AutoInitialize() => Task.Run(WaitInitialize);

    /// <summary>Returns when the game's own types are listed.</summary>
    public static void WaitInitialize()
    {
        AddToTable(IsOurs);
        initialized = true;
    }

    /// <summary>Makes the next lookup wait for the table again. What is listed stays listed.</summary>
    public static void ResetCaches() => initialized = false;

    /// <summary>The public types of every loaded module.</summary>
    public static IReadOnlyList<Type> GetAllTypes() => [.. Modules.SelectMany(PublicTypes)];

    public static IReadOnlyList<(Type Type, long Id)> GetTypeAndHashes() =>
        [.. GetAllTypes().Select(static type => (type, type.GetTypeID()))];

    static IEnumerable<Assembly> Modules => AppDomain.CurrentDomain.GetAssemblies().Where(static module => !module.IsDynamic);

    static bool IsOurs(Assembly module) =>
        module == typeof(World).Assembly
        || Array.Exists(module.GetReferencedAssemblies(), static other => other.Name == typeof(World).Assembly.GetName().Name);

    static void AddToTable(Predicate<Assembly> which)
    {
        lock (idToType)
            foreach (var module in Modules)
                if (which(module) && listed.Add(module))
                    foreach (var type in PublicTypes(module))
                        idToType.TryAdd(type.GetTypeID(), type);
    }

    static Type[] PublicTypes(Assembly module)
    {
        try
        {
            return module.GetExportedTypes();
        }
        catch (Exception error) when (error is IOException or TypeLoadException or NotSupportedException)
        {
            return []; // it refers to modules that aren't installed
        }
    }
}
