using System.Reflection;

namespace Game;

/// <summary>One wired call: a target, the name of a public method on it, and the arguments. Copies of a thing call the copy's parts.</summary>
public sealed class FrameworkEventListener
{
    /// <summary>A target that supplies another object is called itself when this is off.</summary>
    public bool useDynamicParameter = true;
    public EngineObject targetObject;
    public string methodName;

    // The stored arguments by kind. Each knows by its index which parameter of the method it is for.
    public BoolValueHolder[] boolParameters = [];
    public ByteValueHolder[] byteParameters = [];
    public FloatValueHolder[] floatParameters = [];
    public IntValueHolder[] intParameters = [];
    public StringValueHolder[] stringParameters = [];
    public ObjectValueHolder[] objectParameters = [];
    public Vector2ValueHolder[] vector2Parameters = [];
    public Vector3ValueHolder[] vector3Parameters = [];
    public Vector4ValueHolder[] vector4Parameters = [];
    public ColorValueHolder[] colorParameters = [];
    public EnumValueHolder[] enumParameters = [];
    public TypeValueHolder[] typeParameters = [];

    /// <summary>Pairs (parameter, argument of the event): these parameters get what the event passes, if it passes that many.</summary>
    public byte[] remap = [];

    static readonly Dictionary<Type, List<CacheEntry>> cachedMembers = [];

    readonly record struct CacheEntry(string methodName, Type[] paramTypes, MethodInfo methodInfo);

    public FrameworkEventListener() { }

    /// <summary>Calls the method with these values.</summary>
    /// <param name="fullMethodName">Isn't kept.</param>
    public FrameworkEventListener(EngineObject targetObject, string methodName, string fullMethodName, object[] objects)
    {
        (this.targetObject, this.methodName) = (targetObject, methodName);
        CreateFromValues(objects);
    }

    /// <summary>Calls the method with the default value of each type.</summary>
    /// <inheritdoc cref="FrameworkEventListener(EngineObject, string, string, object[])"/>
    public FrameworkEventListener(EngineObject targetObject, string methodName, string fullMethodName, Type[] types)
    {
        (this.targetObject, this.methodName) = (targetObject, methodName);
        CreateFromTypes(types);
    }

    /// <summary>Calls the target; null when it is gone, has no such method or returns nothing.</summary>
    public object Invoke(Type[] dynamicTypes, object[] dynamicValues)
    {
        if (targetObject == null || string.IsNullOrEmpty(methodName))
            return null;
        if (GetSize() == 0 && TryBindDirectCall())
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
        var types = new Type[GetSize()];
        for (int i = 0; i < types.Length; i++)
            types[i] = Passed(i, dynamicTypes.Length) is >= 0 and var at
                ? dynamicTypes[at]
                : GetParameterFromArray((byte)i)?.GetSerializedType();
        return types;
    }

    /// <summary>The arguments of a call, when the event passes these. Those that supply their value are asked now.</summary>
    public object[] GetInvokeValues(params object[] dynamicValues)
    {
        var values = new object[GetSize()];
        for (int i = 0; i < values.Length; i++)
            values[i] = Passed(i, dynamicValues.Length) is >= 0 and var at ? dynamicValues[at] : GetParameterFromArray((byte)i)?.GetValue();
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
        if (!CreateFromTypes(GetTypes(objects)))
            return false;
        for (int i = 0; i < objects.Length; i++)
            GetParameterFromArray((byte)i).SetValue(objects[i]);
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
        SaveParametersToArrays(GetFromTypes(types));
        return true;
    }

    public bool CreateMethodFromTypes(string methodName, params Type[] types)
    {
        this.methodName = methodName;
        return CreateFromTypes(types);
    }

    public static bool CanCreateFromTypes(params Type[] types) => Array.TrueForAll(types, static type => GetInstantiator(type) is not null);

    /// <summary>The type of each value; nulls count as plain objects.</summary>
    public static Type[] GetTypes(params object[] para) => Array.ConvertAll(para, static value => value?.GetType() ?? typeof(object));

    /// <summary>A new holder for each type; null when one of the types has none.</summary>
    public static ParameterBase[] GetFromTypes(params Type[] types)
    {
        var holders = Array.ConvertAll(types, static type => GetInstantiator(type)?.Invoke());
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

    /// <summary>Replaces the stored arguments; each gets its place in this order.</summary>
    public void SaveParametersToArrays(params ParameterBase[] parameters)
    {
        (boolParameters, byteParameters, floatParameters, intParameters) = ([], [], [], []);
        (stringParameters, objectParameters, colorParameters) = ([], [], []);
        (vector2Parameters, vector3Parameters, vector4Parameters) = ([], [], []);
        (enumParameters, typeParameters) = ([], []);
        for (int i = 0; i < parameters.Length; i++)
        {
            parameters[i].Index = (byte)i;
            AddParameterToArray(parameters[i]);
        }
    }

    /// <summary>Holders of other kinds aren't stored.</summary>
    public void AddParameterToArray(ParameterBase parameter)
    {
        switch (parameter)
        {
            case BoolValueHolder held:
                boolParameters = [.. boolParameters, held];
                break;
            case ByteValueHolder held:
                byteParameters = [.. byteParameters, held];
                break;
            case FloatValueHolder held:
                floatParameters = [.. floatParameters, held];
                break;
            case IntValueHolder held:
                intParameters = [.. intParameters, held];
                break;
            case StringValueHolder held:
                stringParameters = [.. stringParameters, held];
                break;
            case ObjectValueHolder held:
                objectParameters = [.. objectParameters, held];
                break;
            case Vector2ValueHolder held:
                vector2Parameters = [.. vector2Parameters, held];
                break;
            case Vector3ValueHolder held:
                vector3Parameters = [.. vector3Parameters, held];
                break;
            case Vector4ValueHolder held:
                vector4Parameters = [.. vector4Parameters, held];
                break;
            case ColorValueHolder held:
                colorParameters = [.. colorParameters, held];
                break;
            case EnumValueHolder held:
                enumParameters = [.. enumParameters, held];
                break;
            case TypeValueHolder held:
                typeParameters = [.. typeParameters, held];
                break;
        }
    }

    ParameterBase[] ParametersOf(int kind) =>
        kind switch
        {
            0 => boolParameters,
            1 => byteParameters,
            2 => floatParameters,
            3 => intParameters,
            4 => stringParameters,
            5 => objectParameters,
            6 => vector2Parameters,
            7 => vector3Parameters,
            8 => vector4Parameters,
            9 => colorParameters,
            10 => enumParameters,
            11 => typeParameters,
            _ => null,
        };

    /// <summary>Null when no argument is stored for this parameter.</summary>
    public ParameterBase GetParameterFromArray(byte index)
    {
        for (int kind = 0; ParametersOf(kind) is { } parameters; kind++)
            foreach (var parameter in parameters)
                if (parameter.Index == index)
                    return parameter;
        return null;
    }

    /// <summary>How many arguments are stored.</summary>
    public int GetSize()
    {
        int size = 0;
        for (int kind = 0; ParametersOf(kind) is { } parameters; kind++)
            size += parameters.Length;
        return size;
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
        directCall =
            method is { IsStatic: false } && method.ReturnType == typeof(void) ? method.CreateDelegate<Action>(targetObject) : null;
        return directCall is not null;
    }

    /// <summary>Which argument of an event a parameter is to take; -1 when always its stored value.</summary>
    public int TryGetDynamicParameterIndex(int index) => FindRemap(index) is >= 0 and var at ? remap[at + 1] : -1;

    /// <summary>What the event passes for a parameter; null when that takes its stored value.</summary>
    public object TryGetDynamicParameter(int index, params object[] parameters) =>
        Passed(index, parameters.Length) is >= 0 and var at ? parameters[at] : null;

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
            if (member.methodName == name && member.paramTypes.AsSpan().SequenceEqual(types))
                return member.methodInfo;
        var found = type.GetMethod(name, types);
        members.Add(new(name, types, found));
        return found;
    }

    static readonly (Type Type, Func<ParameterBase> Make)[] typeToInstance =
    [
        (typeof(bool), static () => new BoolValueHolder()),
        (typeof(byte), static () => new ByteValueHolder()),
        (typeof(float), static () => new FloatValueHolder()),
        (typeof(int), static () => new IntValueHolder()),
        (typeof(string), static () => new StringValueHolder()),
        (typeof(EngineObject), static () => new ObjectValueHolder()),
        (typeof(Vector2), static () => new Vector2ValueHolder()),
        (typeof(Vector3), static () => new Vector3ValueHolder()),
        (typeof(Vector4), static () => new Vector4ValueHolder()),
        (typeof(Color), static () => new ColorValueHolder()),
        (typeof(Enum), static () => new EnumValueHolder()),
        (typeof(Type), static () => new TypeValueHolder()),
    ];

    /// <summary>What makes a holder for an argument of this type; null when wired calls can't carry it.</summary>
    public static Func<ParameterBase> GetInstantiator(Type type) =>
        Array.Find(typeToInstance, held => held.Type.IsAssignableFrom(type)).Make;
}
