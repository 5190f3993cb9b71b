using System.Reflection;

namespace Game;

/// <summary>A type that was chosen by an author. Saves hold it as a number that is the same in every build.</summary>
[Serializable]
public class SerializableType : ISavedForm
{
    [Stored]
    long _typeId;

    [Stored]
    Type _serializedType; // for copies; no save can hold it

    /// <summary>Null when none was chosen, or one that is gone.</summary>
    public Type SerializedType
    {
        get => _serializedType ??= _typeId == 0 ? null : TypeExtensions.GetTypeFromID(_typeId);
        set => (_serializedType, _typeId) = (value, value is null ? 0 : value.GetTypeID());
    }

    void ISavedForm.BeforeSave() { }

    void ISavedForm.AfterLoad() => _serializedType = null;

    public static implicit operator Type(SerializableType holder) => holder.SerializedType;

    public static implicit operator SerializableType(Type type) => type is null ? null : new() { SerializedType = type };
}

/// <summary>Numbers for public types: the hash of their module's name and their own.</summary>
public static class TypeExtensions
{
    static readonly Dictionary<long, Type> types = [];
    static readonly HashSet<Assembly> listed = [];

    /// <summary>0 for types that couldn't be found again: hidden ones, arrays, and generic ones whose arguments are filled in.</summary>
    public static long GetTypeID(this Type type) =>
        type.IsVisible && !type.HasElementType && !type.IsConstructedGenericType
            ? (type.Assembly.GetName().Name!.Replace("\\", "").Replace(".", "") + type.FullName).GetInt64Hash()
            : 0;

    public static Type GetTypeFromID(long id)
    {
        lock (types)
        {
            if (!types.ContainsKey(id))
                ListTypes(IsOurs);
            if (!types.ContainsKey(id))
                ListTypes(static _ => true);
            return types.GetValueOrDefault(id);
        }
    }

    /// <summary>Lists on a worker, as the game starts, what would hold up the first search. The many types of libraries wait until one of them is asked for.</summary>
    public static void AutoInitialize() => Task.Run(static () => ListTypes(IsOurs));

    static bool IsOurs(Assembly module) =>
        module == typeof(World).Assembly
        || Array.Exists(module.GetReferencedAssemblies(), static other => other.Name == typeof(World).Assembly.GetName().Name);

    static void ListTypes(Predicate<Assembly> which)
    {
        lock (types)
            foreach (var module in AppDomain.CurrentDomain.GetAssemblies())
                if (!module.IsDynamic && which(module) && listed.Add(module))
                    foreach (var type in PublicTypes(module))
                        types.TryAdd(type.GetTypeID(), type);
    }

    static Type[] PublicTypes(Assembly module)
    {
        try
        {
            return module.GetExportedTypes();
        }
        catch (Exception error) when (error is IOException or TypeLoadException or NotSupportedException)
        {
            return []; // it names others that aren't here
        }
    }
}
