using System.Reflection;

namespace Game;

/// <summary>Builds the serializers of one family of types.</summary>
public interface ISerializationProvider
{
    /// <summary>False when the type isn't one of its family.</summary>
    bool TryGet(USerializer serializer, Type type, out DataSerializer dataSerializer);
}

/// <summary>Decides which types become records, and which of their fields take part.</summary>
public interface ISerializationPolicy
{
    bool ShouldSerialize(Type type);
    bool ShouldSerialize(FieldInfo field);

    /// <summary>The names that the field had in older saves; null when there are none.</summary>
    string[] GetAlternateNames(FieldInfo field);
}

/// <summary>Receives the serializer's error texts.</summary>
public interface ILogger
{
    void Error(string text);
}

/// <summary>A class that appends bytes of its own to its record, behind its fields.</summary>
public interface ICustomSerializationReceiver
{
    void OnAfterSerialize(USerializer serializer, SerializerOutput output, object context);

    /// <summary>May leave some of its bytes unread.</summary>
    void OnAfterDeserialize(USerializer serializer, SerializerInput input, object context);
}

/// <summary>A class that is told before its record is written and after it was read, to move data to and from its saved fields.</summary>
public interface ISavedForm
{
    void BeforeSave();
    void AfterLoad();
}
