using System.Reflection;

namespace Game;

// Questions about types and their names, for tools that generate code.
public static partial class TypeExtensions
{
    /// <summary>A name that can serve as an identifier.</summary>
    public static string FullNameSafeFormat(this Type type)
    {
        if (!type.IsGenericType)
            return (type.FullName ?? type.Name).Replace('+', '_').Replace('\'', '_').Replace('.', '_');
        int backtick = type.Name.LastIndexOf('`');
        var arguments = type.GetGenericArguments().Select(static argument => "_" + argument.FullNameSafeFormat());
        return (backtick < 0 ? type.Name : type.Name[..backtick]) + "_" + string.Concat(arguments);
    }

    /// <summary>The full name as source code writes it.</summary>
    public static string FullNameNiceFormat(this Type type) => (type.FullName ?? type.Name).Replace('+', '.').Replace('\'', '.');

    public static string FullNameNiceFormatAndNamespace(this Type type) =>
        string.IsNullOrEmpty(type.Namespace) ? type.FullNameNiceFormat() : $"{type.Namespace}.{type.FullNameNiceFormat()}";

    /// <summary>Whether using it is a compile error.</summary>
    public static bool IsObsolete(this MemberInfo info) => info.GetCustomAttribute<ObsoleteAttribute>(inherit: false) is { IsError: true };

    /// <summary>Whether it is a callback type.</summary>
    public static bool IsEvent(this Type type) => typeof(Delegate).IsAssignableFrom(type);

    public static bool HaveDefaultConstructor(this Type type) => type.IsValueType || type.GetConstructor([]) is not null;

    public static bool CanGenerateSerializer(this Type type) =>
        type is { IsPrimitive: false, IsVisible: true, IsAbstract: false, IsGenericType: false, ContainsGenericParameters: false }
        && type != typeof(string)
        && type != typeof(void)
        && type != typeof(TypedReference)
        && !type.IsObsolete()
        && !type.IsEvent();
}

/// <summary>Tells the forms of generic types apart.</summary>
public static class TypeExtensionsUtility
{
    /// <summary>Whether it is a generic type with its arguments, such as a list of numbers.</summary>
    public static bool IsConstructedGenericType(Type type) => type.IsConstructedGenericType;

    /// <summary>Whether the type or one of its base types is a form of this generic definition.</summary>
    public static bool CheckGenericType(this Type type, Type toCompare)
    {
        for (; type is not null; type = type.BaseType)
            if (type.IsGenericType && type.GetGenericTypeDefinition() == toCompare)
                return true;
        return false;
    }
}
