namespace Game;

/// <summary>The values of a data holder as they are saved.</summary>
[Serializable]
public sealed class HeldValues<T>
{
    public T[] values = [];
}
