/*
 * Builds, by reflection, the make, copy and fill delegates that Kind uses for a type with no
 * registered copier. For lists the type's stored fields once, and both closures walk that list.
 * Copying passes each value through CopyOf, which rebuilds arrays and lists and hands engine
 * objects and records to Copying; filling asks Empty for a value wherever a field is null.
 */
using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Copies by reflection the few types that the generated code can't reach: generic ones, and private ones inside tests.</summary>
static class SlowCopier
{
    internal static (Func<object>, Action<object, object>, Action<object>) For(Type type)
    {
        var fields = StoredFields(type).ToArray();
        return (() => Activator.CreateInstance(type, nonPublic: true), Copy, Fill);

        void Copy(object from, object to)
        {
            foreach (var field in fields)
                field.SetValue(to, CopyOf(field.GetValue(from)));
        }

        void Fill(object it)
        {
            // A field whose type has no empty value, such as a string, an engine object or an
            // abstract record, stays null.
            foreach (var field in fields)
                if (field.GetValue(it) is null && Empty(field.FieldType) is { } empty)
                    field.SetValue(it, empty);
        }
    }

    /// <summary>Public fields and those marked as stored, from the base class down; never events and callbacks.</summary>
    internal static IEnumerable<FieldInfo> StoredFields(Type type)
    {
        // Each level lists only its own declared fields, because reflection on a derived type
        // leaves out the private fields of its bases; the recursion is what finds those marked as
        // stored.
        if (type.BaseType is { } above && above != typeof(object))
            foreach (var field in StoredFields(above))
                yield return field;
        // The stored mark admits private and readonly fields too. Delegates stay out even with it,
        // and so do fields whose type, or array or list element type, is marked as not stored.
        foreach (
            var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
        )
            if (
                (
                    field.IsPublic && !field.IsInitOnly && !field.IsDefined(typeof(NotStoredAttribute))
                    || field.IsDefined(typeof(StoredAttribute))
                )
                && !typeof(Delegate).IsAssignableFrom(field.FieldType)
                && !Single(field.FieldType).IsDefined(typeof(NotStoredAttribute))
            )
                yield return field;
    }

    /// <summary>
    /// An abstract class counts without stored fields of its own, since the object held there may
    /// be of a subclass that has some.
    /// </summary>
    static bool IsRecord(Type type) =>
        type.IsClass
        && type != typeof(string)
        && type != typeof(object)
        && !type.IsArray
        && !typeof(Type).IsAssignableFrom(type)
        && !typeof(EngineObject).IsAssignableFrom(type)
        && !typeof(IEnumerable).IsAssignableFrom(type)
        && (type.IsAbstract || StoredFields(type).Any());

    static Type Single(Type type) =>
        type.IsArray ? type.GetElementType()
        : IsList(type) ? type.GenericTypeArguments[0]
        : type;

    static bool IsList(Type type) => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>);

    static object Empty(Type type) =>
        type.IsArray ? Array.CreateInstance(type.GetElementType()!, 0)
        : IsList(type) || IsRecord(type) && !type.IsAbstract && type.GetConstructor([]) is not null ? Activator.CreateInstance(type)
        : null;

    static object CopyOf(object value)
    {
        switch (value)
        {
            case null:
                return null;
            case EngineObject it:
                return Copying.Ref(it);
            case Array from:
                var array = Array.CreateInstance(from.GetType().GetElementType()!, from.Length);
                for (int i = 0; i < from.Length; i++)
                    array.SetValue(CopyOf(from.GetValue(i)), i);
                return array;
            // Only an exact List<> is rebuilt. Another collection falls to the default case, where
            // IsRecord turns it down, so the copy shares it with the source.
            case IList from when IsList(from.GetType()):
                var list = (IList)Activator.CreateInstance(from.GetType());
                foreach (var item in from)
                    list.Add(CopyOf(item));
                return list;
            default:
                return IsRecord(value.GetType()) ? Copying.Record(value) : value;
        }
    }
}
