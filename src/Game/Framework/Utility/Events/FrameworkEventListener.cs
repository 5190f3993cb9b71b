using System.Reflection;

namespace Game;

/// <summary>One wired call: a target, the name of a public method on it, and the arguments. Copies of a thing call the copy's parts.</summary>
public sealed class FrameworkEventListener
{
    /// <summary>A target that supplies another object is called itself when this is off.</summary>
    public bool useDynamicParameter = true;
    public EngineObject targetObject;
    public string methodName;

    /// <summary>One for each parameter of the method, in its order.</summary>
    public ParameterBase[] parameters = [];

    /// <summary>Pairs (parameter, argument of the event): these parameters get what the event passes, if it passes that many.</summary>
    public byte[] remap = [];

    static readonly Dictionary<Type, List<Member>> cachedMembers = [];

    readonly record struct Member(string Name, Type[] Types, MethodInfo Method);

    /// <summary>Calls the target; null when it is gone, has no such method or returns nothing.</summary>
    public object Invoke(Type[] dynamicTypes, object[] dynamicValues)
    {
        if (targetObject == null || string.IsNullOrEmpty(methodName))
            return null;
        if (parameters.Length == 0 && FindPlain())
        {
            plain();
            return null;
        }

        var types = new Type[parameters.Length];
        var values = new object[parameters.Length];
        for (int i = 0; i < parameters.Length; i++)
        {
            int passed = TryGetDynamicParameterIndex(i);
            bool isPassed = passed >= 0 && passed < dynamicValues.Length;
            types[i] = isPassed ? dynamicTypes[passed] : parameters[i].GetSerializedType();
            values[i] = isPassed ? dynamicValues[passed] : parameters[i].GetValue();
        }

        var provider = useDynamicParameter ? targetObject as DynamicEventParameter : null;
        var type = provider is null ? targetObject.GetType() : provider.GetObjectType();
        if (type is null || GetCachedMember(type, methodName, types) is not { } method)
            return null;
        var target = provider is null ? targetObject : provider.GetObject();
        return target.Exists() ? method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, values, null) : null;
    }

    /// <summary>Null when there is no such method.</summary>
    public Type GetReturnType() =>
        targetObject == null
            ? null
            : GetCachedMember(
                targetObject.GetType(),
                methodName,
                Array.ConvertAll(parameters, static one => one.GetSerializedType())
            )?.ReturnType;

    /// <summary>Nearly all calls take and answer nothing: those are bound once and allocate nothing after that.</summary>
    Action plain;
    (EngineObject target, string method) bound;

    bool FindPlain()
    {
        if (ReferenceEquals(bound.target, targetObject) && bound.method == methodName)
            return plain is not null;
        bound = (targetObject, methodName);
        var method = targetObject is DynamicEventParameter ? null : GetCachedMember(targetObject.GetType(), methodName, []);
        plain = method?.ReturnType == typeof(void) ? method.CreateDelegate<Action>(targetObject) : null;
        return plain is not null;
    }

    int TryGetDynamicParameterIndex(int parameter)
    {
        for (int i = 0; i + 1 < remap.Length; i += 2)
            if (remap[i] == parameter)
                return remap[i + 1];
        return -1;
    }

    /// <summary>The public method of that name which takes such arguments. Each question is answered once: misses are remembered too.</summary>
    internal static MethodInfo GetCachedMember(Type type, string name, Type[] types)
    {
        if (!cachedMembers.TryGetValue(type, out var members))
            cachedMembers[type] = members = [];
        foreach (var member in members)
            if (member.Name == name && member.Types.AsSpan().SequenceEqual(types))
                return member.Method;
        var found = type.GetMethod(name, types);
        members.Add(new(name, types, found));
        return found;
    }

    /// <summary>A holder for an argument of this type, or null when wired calls can't carry it.</summary>
    internal static ParameterBase HolderOf(Type type) =>
        type == typeof(bool) ? new BoolValueHolder()
        : type == typeof(byte) ? new ByteValueHolder()
        : type == typeof(float) ? new FloatValueHolder()
        : type == typeof(int) ? new IntValueHolder()
        : type == typeof(string) ? new StringValueHolder()
        : type == typeof(Vector2) ? new Vector2ValueHolder()
        : type == typeof(Vector3) ? new Vector3ValueHolder()
        : type == typeof(Vector4) ? new Vector4ValueHolder()
        : type == typeof(Color) ? new ColorValueHolder()
        : type == typeof(Type) ? new TypeValueHolder()
        : typeof(Enum).IsAssignableFrom(type) ? new EnumValueHolder()
        : typeof(EngineObject).IsAssignableFrom(type) ? new ObjectValueHolder()
        : null;
}
