namespace Game;

/// <summary>One argument that an author gave to a wired call: its value, or a component that supplies it when the call is made.</summary>
public abstract class ParameterBase
{
    public DynamicEventParameter valueProvider;

    /// <summary>Which of the called method's parameters it is for.</summary>
    public byte Index;

    /// <summary>What the called method's parameter must accept.</summary>
    public abstract Type GetSerializedType();
    public abstract object GetValue();
    public abstract void SetValue(object value);

    /// <summary>Adapts a new holder to the parameter type that it stands for.</summary>
    public virtual void SetSerializedType(Type type) { }
}

public abstract class ParameterGenericBase<T> : ParameterBase
{
    public T value;

    public override Type GetSerializedType() => typeof(T);

    public override object GetValue() =>
        valueProvider != null && valueProvider.GetObjectType() is { } type && GetSerializedType().IsAssignableFrom(type)
            ? valueProvider.GetObject()
            : value;

    public override void SetValue(object value) => this.value = (T)value;
}

public sealed class BoolValueHolder : ParameterGenericBase<bool>;

public sealed class ByteValueHolder : ParameterGenericBase<byte>;

public sealed class FloatValueHolder : ParameterGenericBase<float>;

public sealed class IntValueHolder : ParameterGenericBase<int>;

public sealed class StringValueHolder : ParameterGenericBase<string>;

public sealed class Vector3ValueHolder : ParameterGenericBase<Vector3>;

public sealed class Vector4ValueHolder : ParameterGenericBase<Vector4>;

public sealed class ColorValueHolder : ParameterGenericBase<Color>;

[Serializable]
public sealed class TypeValueHolder : ParameterGenericBase<Type>, ISavedForm
{
    [Stored]
    long typeID;

    void ISavedForm.BeforeSave() => typeID = value?.GetTypeID() ?? 0;

    void ISavedForm.AfterLoad() => value = typeID == 0 ? null : TypeExtensions.GetTypeFromID(typeID);

    public static implicit operator Type(TypeValueHolder holder) => holder.value;

    public static implicit operator TypeValueHolder(Type type) => type is null ? null : new() { value = type };
}

// Listeners store none of the next nine.
public sealed class CharValueHolder : ParameterGenericBase<char>;

public sealed class DoubleValueHolder : ParameterGenericBase<double>;

public sealed class LongValueHolder : ParameterGenericBase<long>;

public sealed class QuaternionValueHolder : ParameterGenericBase<Quaternion>;

public sealed class SByteValueHolder : ParameterGenericBase<sbyte>;

public sealed class ShortValueHolder : ParameterGenericBase<short>;

public sealed class UIntValueHolder : ParameterGenericBase<uint>;

public sealed class ULongValueHolder : ParameterGenericBase<ulong>;

public sealed class UShortValueHolder : ParameterGenericBase<ushort>;

public sealed class Vector2ValueHolder : ParameterGenericBase<Vector2>
{
    public void Add(Vector2 more) => value += more;

    public void Substract(Vector2 less) => value -= less;
}

/// <summary>Saves hold its type and its name: an update may give members other numbers.</summary>
[Serializable]
public sealed class EnumValueHolder : ParameterGenericBase<Enum>, ISavedForm
{
    [Stored]
    long typeID;

    [Stored]
    string stringValue;

    void ISavedForm.BeforeSave()
    {
        if (value is not null)
            (typeID, stringValue) = (value.GetType().GetTypeID(), value.ToString());
    }

    void ISavedForm.AfterLoad()
    {
        value = null;
        if (string.IsNullOrEmpty(stringValue) || TypeExtensions.GetTypeFromID(typeID) is not { } type)
            return;
        if (type.IsEnum && Enum.TryParse(type, stringValue, out object member))
            value = (Enum)member;
        else
            Log.Error($"{type.Name} has no {stringValue}");
    }

    public override Type GetSerializedType() => value?.GetType() ?? typeof(Enum);

    /// <summary>An empty holder takes the member with the smallest value.</summary>
    public override void SetSerializedType(Type type)
    {
        typeID = type.GetTypeID();
        if (value is null && type.IsEnum && Enum.GetValues(type) is { Length: > 0 } members)
            value = (Enum)members.GetValue(0);
    }
}

/// <summary>A thing, a component or an asset.</summary>
public sealed class ObjectValueHolder : ParameterGenericBase<EngineObject>
{
    public override Type GetSerializedType() =>
        valueProvider != null ? valueProvider.GetObjectType() : value.OrNull()?.GetType() ?? typeof(EngineObject);
}

/// <summary>Stands in for an argument or a target that is only known when the call is made.</summary>
public abstract class DynamicEventParameter : Component
{
    public abstract object GetObject();

    /// <summary>Asked before any object is fetched.</summary>
    public abstract Type GetObjectType();
}
