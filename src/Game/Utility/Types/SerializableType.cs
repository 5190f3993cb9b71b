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

    public static implicit operator Type(SerializableType holder) => holder?.SerializedType;

    public static implicit operator SerializableType(Type type) => type is null ? null : new() { SerializedType = type };
}
