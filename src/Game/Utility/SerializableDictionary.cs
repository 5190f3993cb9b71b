namespace Game;

/// <summary>A dictionary that can be kept as JSON: all keys, then all values.</summary>
public class SerializableDictionary<K, V> : Dictionary<K, V>, IStored
{
    [Stored]
    K[] m_keys;

    [Stored]
    V[] m_values;

    /// <summary>Replaces its content.</summary>
    public void CopyFrom(IDictionary<K, V> dict)
    {
        Clear();
        foreach (var (key, value) in dict)
            this[key] = value;
    }

    public void OnBeforeSerialize() => this.Serialize(out m_keys, out m_values);

    public void OnAfterDeserialize()
    {
        if (m_keys is null || m_values is null || m_keys.Length != m_values.Length)
            return;
        Clear();
        foreach (var (key, value) in m_keys.Zip(m_values))
            if (key is not null) // only a damaged file has one
                this[key] = value;
        m_keys = null;
        m_values = null;
    }
}
