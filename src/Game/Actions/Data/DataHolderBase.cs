using System.Globalization;

namespace Game;

/// <summary>
/// A list of values that are read in turn, by index or at random. Authors wire to its reads and changes:
/// <c>colours.ValueRequested.Sets(() => lamp.ownColor)</c>.
/// </summary>
public abstract class DataHolderBase<T> : Component
{
    public List<T> values;

    /// <summary>The index read last. The next read in turn takes the one after it, so -1 starts with the first.</summary>
    public int currentIndex;

    /// <summary>Both <see cref="ValueAdded"/> and <see cref="ValueRemoved"/> are followed by <see cref="CountChanged"/>.</summary>
    public FrameworkEvent ValueAdded,
        ValueRemoved,
        ValueChanged,
        CountChanged;

    /// <summary>Raised with each value that is read.</summary>
    public FrameworkEvent<T> ValueRequested;

    /// <summary>Raised with each value that is transferred from another holder.</summary>
    public FrameworkEvent<T> ValueTransferred;

    public List<T> GetValues() => values;

    public int GetValuesLength() => values.Count;

    /// <summary>Whether the index lies in the list.</summary>
    protected bool Has(int index) => index >= 0 && index < values.Count;

    // ---- reads: a missing value is the type's default, and raises nothing ----

    /// <summary>The next one in turn.</summary>
    public virtual T GetValue() => values.Count == 0 ? default : Read(Math.Max(currentIndex + 1, 0) % values.Count);

    public virtual T GetValue(int index) => Has(index) ? Read(index) : default;

    /// <summary>A random value, at another index than the last read.</summary>
    public virtual T GetRandomValue()
    {
        if (values.Count == 0)
            return default;
        int index;
        do index = World.Random.Next(values.Count);
        while (index == currentIndex && values.Count > 1);
        return Read(index);
    }

    T Read(int index)
    {
        currentIndex = index;
        ValueRequested.Invoke(values[index]);
        return Has(currentIndex) ? values[currentIndex] : default; // a listener may have changed it
    }

    public virtual string GetValueAsString() => TextOf(GetValue());

    public virtual string GetValueAsString(int index) => TextOf(GetValue(index));

    public virtual string GetRandomValueAsString() => TextOf(GetRandomValue());

    static string TextOf(T value) =>
        value switch
        {
            Vector2 v => string.Create(CultureInfo.InvariantCulture, $"({v.X:F1}, {v.Y:F1})"),
            Color c => string.Create(CultureInfo.InvariantCulture, $"RGBA({c.R:F3}, {c.G:F3}, {c.B:F3}, {c.A:F3})"),
            _ => Convert.ToString(value, CultureInfo.InvariantCulture),
        };

    // ---- changes: an index that the list can't take throws before anything happens ----

    /// <param name="add">A position just behind the last value appends.</param>
    public virtual void SetValue(T value, int index, bool add = true)
    {
        if (add && index >= values.Count)
        {
            AddValue(value, index);
            return;
        }
        values[index] = value;
        ValueChanged.Invoke();
    }

    /// <param name="index">Before which it is put; -1 for the end.</param>
    public virtual void AddValue(T value, int index = -1)
    {
        values.Insert(index == -1 ? values.Count : index, value);
        ValueAdded.Invoke();
        CountChanged.Invoke();
    }

    public virtual void RemoveValue(int index)
    {
        if (Has(index))
            Remove(index);
    }

    public virtual void RemoveCurrentValue() => Remove(currentIndex);

    void Remove(int index)
    {
        values.RemoveAt(index);
        ValueRemoved.Invoke();
        CountChanged.Invoke();
    }

    public virtual bool ValueExists(T value)
    {
        if (value is null or EngineObject { IsGone: true })
            return false;
        foreach (var held in values)
            if (AreEqual(held, value))
                return true;
        return false;
    }

    protected virtual bool AreEqual(T a, T b) => EqualityComparer<T>.Default.Equals(a, b);

    // ---- transfers from another holder ----

    /// <summary>Reads a value of the first holder of this kind on the target; nothing happens when it has none.</summary>
    /// <param name="saveValue">This holder keeps it too.</param>
    /// <param name="saveToIndex">Before which it is put; -1 for the end.</param>
    public virtual void TransferValue(Transform target, int index, bool saveValue, int saveToIndex)
    {
        if (HolderOn(target) is { } source)
            Receive(source.GetValue(index), saveValue, saveToIndex);
    }

    /// <inheritdoc cref="TransferValue"/>
    public virtual void TransferRandomValue(Transform target, bool saveValue, int saveToIndex)
    {
        if (HolderOn(target) is { } source)
            Receive(source.GetRandomValue(), saveValue, saveToIndex);
    }

    static DataHolderBase<T> HolderOn(Transform target) => target == null ? null : target.Get<DataHolderBase<T>>();

    void Receive(T value, bool saveValue, int saveToIndex)
    {
        ValueTransferred.Invoke(value);
        if (saveValue)
            AddValue(value, saveToIndex);
    }
}
