using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;

namespace Game;

/// <summary>Where the fields of an object lie in memory: what makes reading and writing them as fast as code written for each type.</summary>
static class MemoryLayout
{
    sealed class Any
    {
        public byte first;
    }

    /// <summary>The first byte of an object's fields, or of the value in a box.</summary>
    public static ref byte DataOf(object it) => ref Unsafe.As<Any>(it).first;

    /// <summary>How many bytes behind <see cref="DataOf"/> each field lies, measured on an object of the type.</summary>
    public static int[] OffsetsOf(Type type, IReadOnlyList<FieldInfo> fields)
    {
        var method = new DynamicMethod("Measure", null, [typeof(object), typeof(int[])], typeof(MemoryLayout), skipVisibility: true);
        var code = method.GetILGenerator();
        for (int i = 0; i < fields.Count; i++)
        {
            code.Emit(OpCodes.Ldarg_1);
            code.Emit(OpCodes.Ldc_I4, i);
            code.Emit(OpCodes.Ldarg_0);
            if (type.IsValueType)
                code.Emit(OpCodes.Unbox, type);
            code.Emit(OpCodes.Ldflda, fields[i]);
            code.Emit(OpCodes.Ldarg_0);
            code.Emit(OpCodes.Ldflda, typeof(Any).GetField(nameof(Any.first))!);
            code.Emit(OpCodes.Sub);
            code.Emit(OpCodes.Conv_I4);
            code.Emit(OpCodes.Stelem_I4);
        }
        code.Emit(OpCodes.Ret);

        var offsets = new int[fields.Count];
        method.CreateDelegate<Action<object, int[]>>()(RuntimeHelpers.GetUninitializedObject(type), offsets);
        return offsets;
    }
}
