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
        if (parameters.Length == 0 && TryBindDirectCall())
        {
            directCall();
            return null;
        }

        var (types, values) = (GetInvokeTypes(dynamicTypes), GetInvokeValues(dynamicValues));
        if (GetTargetObjectType() is not { } type || GetCachedMember(type, methodName, types) is not { } method)
            return null;
        var target = TargetProvider != null ? TargetProvider.GetObject() : targetObject;
        return target.Exists() ? method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, values, null) : null;
    }

    /// <summary>The types that the method must take, when the event passes arguments of these.</summary>
    public Type[] GetInvokeTypes(params Type[] dynamicTypes)
    {
        var types = new Type[parameters.Length];
        for (int i = 0; i < types.Length; i++)
            types[i] = Passed(i, dynamicTypes.Length) is >= 0 and var at ? dynamicTypes[at] : parameters[i].GetSerializedType();
        return types;
    }

    /// <summary>The arguments of a call, when the event passes these. Those that supply their value are asked now.</summary>
    public object[] GetInvokeValues(params object[] dynamicValues)
    {
        var values = new object[parameters.Length];
        for (int i = 0; i < values.Length; i++)
            values[i] = Passed(i, dynamicValues.Length) is >= 0 and var at ? dynamicValues[at] : parameters[i].GetValue();
        return values;
    }

    /// <summary>Which of the event's arguments a parameter takes; -1 when it takes its stored value.</summary>
    int Passed(int parameter, int count) => TryGetDynamicParameterIndex(parameter) is var at && at < count ? at : -1;

    DynamicEventParameter TargetProvider => useDynamicParameter ? targetObject as DynamicEventParameter : null;

    /// <summary>The type on which the method is looked up; null without a target.</summary>
    public Type GetTargetObjectType() =>
        targetObject == null ? null
        : TargetProvider != null ? TargetProvider.GetObjectType()
        : targetObject.GetType();

    /// <summary>Null when there is no such method.</summary>
    public Type GetReturnType() =>
        GetTargetObjectType() is { } type && !string.IsNullOrEmpty(methodName)
            ? GetCachedMember(type, methodName, GetInvokeTypes())?.ReturnType
            : null;

    /// <summary>Stores these arguments. False, with the old ones kept, when a listener can't hold one of them.</summary>
    public bool CreateFromValues(params object[] objects)
    {
        if (!CreateFromTypes(Array.ConvertAll(objects, static value => value?.GetType() ?? typeof(object))))
            return false;
        for (int i = 0; i < objects.Length; i++)
            parameters[i].SetValue(objects[i]);
        return true;
    }

    /// <summary>The same for another method.</summary>
    public bool CreateMethodFromValues(string methodName, params object[] objects)
    {
        this.methodName = methodName;
        return CreateFromValues(objects);
    }

    /// <summary>Stores the default value of each type.</summary>
    public bool CreateFromTypes(params Type[] types)
    {
        remap = [];
        if (!CanCreateFromTypes(types))
            return false;
        parameters = GetFromTypes(types);
        return true;
    }

    public bool CreateMethodFromTypes(string methodName, params Type[] types)
    {
        this.methodName = methodName;
        return CreateFromTypes(types);
    }

    public static bool CanCreateFromTypes(params Type[] types) => Array.TrueForAll(types, static type => HolderOf(type) is not null);

    /// <summary>A new holder for each type; null when one of the types has none.</summary>
    public static ParameterBase[] GetFromTypes(params Type[] types)
    {
        var holders = Array.ConvertAll(types, HolderOf);
        for (int i = 0; i < types.Length; i++)
        {
            if (holders[i] is null)
            {
                Log.Info("null for " + types[i].Name);
                return null;
            }
            holders[i].SetSerializedType(types[i]);
        }
        return holders;
    }

    /// <summary>Makes a parameter of the method take an argument of the event.</summary>
    public void SetRemap(byte outputIndex, byte dynamicIndex)
    {
        if (FindRemap(outputIndex) is >= 0 and var at)
            remap[at + 1] = dynamicIndex;
        else
            remap = [.. remap, outputIndex, dynamicIndex];
    }

    public void RemoveRemap(byte outputIndex)
    {
        if (FindRemap(outputIndex) is >= 0 and var at)
            remap = [.. remap[..at], .. remap[(at + 2)..]];
    }

    /// <summary>Nearly all calls take and answer nothing: those are bound once and allocate nothing after that.</summary>
    Action directCall;
    (EngineObject target, string method) bound;

    bool TryBindDirectCall()
    {
        if (ReferenceEquals(bound.target, targetObject) && bound.method == methodName)
            return directCall is not null;
        bound = (targetObject, methodName);
        var method = targetObject is DynamicEventParameter ? null : GetCachedMember(targetObject.GetType(), methodName, []);
        directCall = method?.ReturnType == typeof(void) ? method.CreateDelegate<Action>(targetObject) : null;
        return directCall is not null;
    }

    /// <summary>Which argument of an event a parameter is to take; -1 when always its stored value.</summary>
    public int TryGetDynamicParameterIndex(int index) => FindRemap(index) is >= 0 and var at ? remap[at + 1] : -1;

    int FindRemap(int parameter)
    {
        for (int i = 0; i + 1 < remap.Length; i += 2)
            if (remap[i] == parameter)
                return i;
        return -1;
    }

    /// <summary>The public method of that name which takes such arguments. Results are cached, misses included.</summary>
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
