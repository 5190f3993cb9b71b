// What the compiler's own runtime lacks of the language.
namespace System
{
    readonly struct Index(int value, bool fromEnd = false)
    {
        public int GetOffset(int length) => fromEnd ? length - value : value;

        public static implicit operator Index(int value) => new(value);
    }

    readonly struct Range(Index start, Index end)
    {
        public Index Start => start;
        public Index End => end;
    }
}

namespace System.Runtime.CompilerServices
{
    static class IsExternalInit;
}
