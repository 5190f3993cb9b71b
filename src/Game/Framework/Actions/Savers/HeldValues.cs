/*
 * Wraps an array in a serializable object; it starts empty, not null.
 */
namespace Game;

[Serializable]
public sealed class HeldValues<T>
{
    public T[] values = [];
}
