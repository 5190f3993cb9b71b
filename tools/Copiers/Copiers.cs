using System.Collections.Generic;
using System.Linq;
using System.Text;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

/// <summary>
/// Writes, for every class whose objects the engine copies, the code that makes one, copies its stored fields and fills its empty ones.
/// Classes it can't reach (generic, private) are left to the engine's slow way.
/// </summary>
[Generator]
public sealed class Copiers : IIncrementalGenerator
{
    static readonly SymbolDisplayFormat full = SymbolDisplayFormat.FullyQualifiedFormat;

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var found = context
            .SyntaxProvider.CreateSyntaxProvider(
                static (node, _) => node is ClassDeclarationSyntax { TypeParameterList: null },
                static (c, _) =>
                    c.SemanticModel.GetDeclaredSymbol((ClassDeclarationSyntax)c.Node) is INamedTypeSymbol type && IsCopied(type)
                        ? (Name: NameOf(type), Code: Write(type))
                        : default
            )
            .Where(static copier => copier.Code != null);

        context.RegisterSourceOutput(
            found.Collect(),
            static (output, all) =>
            {
                if (all.IsEmpty)
                    return;

                // Only what a game meets is registered: a start would otherwise load every class there is.
                var code = new StringBuilder(
                    "using System.Runtime.CompilerServices;\nusing static Engine.Copying;\n\nstatic class Copiers\n{\n"
                        + "    [ModuleInitializer]\n    internal static void Begin() => Engine.Kind.Add(typeof(Copiers).Assembly, Register);\n\n"
                        + "    static void Register(string type)\n    {\n        switch (type)\n        {\n"
                );
                var classes = all.Distinct().ToArray();
                for (int i = 0; i < classes.Length; i++)
                    code.Append($"            case \"{classes[i].Name}\": Of{i}.Register(); break;\n");
                code.Append("        }\n    }\n");
                for (int i = 0; i < classes.Length; i++)
                    code.Append(classes[i].Code.Replace("class Of", $"class Of{i}"));
                output.AddSource("Copiers.g.cs", code.Append("}\n").ToString());
            }
        );
    }

    /// <summary>As the running program calls it.</summary>
    static string NameOf(INamedTypeSymbol type) =>
        type.ContainingType != null ? $"{NameOf(type.ContainingType)}+{type.Name}"
        : type.ContainingNamespace.IsGlobalNamespace ? type.Name
        : $"{type.ContainingNamespace.ToDisplayString()}.{type.Name}";

    /// <summary>Components, and plain classes with stored fields: the records inside components.</summary>
    static bool IsCopied(INamedTypeSymbol type)
    {
        if (
            type.IsAbstract
            || type.IsStatic
            || type.IsFileLocal
            || type.IsImplicitlyDeclared
            || !type.InstanceConstructors.Any(c => c.Parameters.Length == 0 && c.DeclaredAccessibility >= Accessibility.Internal)
        )
            return false;
        for (INamedTypeSymbol outer = type; outer != null; outer = outer.ContainingType)
            if (outer.DeclaredAccessibility is Accessibility.Private or Accessibility.Protected || outer.IsGenericType)
                return false;
        return IsOf(type, "EngineObject") ? type.Name != "SceneObject" : Stored(type).Any();
    }

    static bool IsOf(ITypeSymbol type, string name)
    {
        for (var at = type; at != null; at = at.BaseType)
            if (at.Name == name && at.ContainingNamespace?.ToDisplayString() == "Engine")
                return true;
        return false;
    }

    static bool Has(ISymbol symbol, string attribute) => symbol.GetAttributes().Any(a => a.AttributeClass?.Name == attribute + "Attribute");

    static IEnumerable<IFieldSymbol> Stored(ITypeSymbol type)
    {
        if (type.BaseType != null && type.BaseType.SpecialType != SpecialType.System_Object)
            foreach (var field in Stored(type.BaseType))
                yield return field;
        foreach (var field in type.GetMembers().OfType<IFieldSymbol>())
            if (
                !field.IsStatic
                && !field.IsConst
                && field.Type.TypeKind != TypeKind.Delegate
                && !field.IsImplicitlyDeclared
                && !Has(Single(field.Type), "NotStored")
                && (
                    Has(field, "Stored")
                    || field.DeclaredAccessibility == Accessibility.Public && !field.IsReadOnly && !Has(field, "NotStored")
                )
            )
                yield return field;
    }

    static string Write(INamedTypeSymbol type)
    {
        var name = type.ToDisplayString(full);
        StringBuilder copy = new(),
            fill = new(),
            doors = new();
        int door = 0;
        foreach (var field in Stored(type))
        {
            string from = "from." + field.Name,
                to = "to." + field.Name,
                it = "it." + field.Name;
            if (field.DeclaredAccessibility != Accessibility.Public)
            {
                var owner = field.ContainingType.ToDisplayString(full);
                doors.Append(
                    $"        [UnsafeAccessor(UnsafeAccessorKind.Field, Name = \"{field.Name}\")]\n        static extern ref {field.Type.ToDisplayString(full)} Field{++door}({owner} it);\n"
                );
                (from, to, it) = ($"Field{door}(from)", $"Field{door}(to)", $"Field{door}(it)");
            }
            copy.Append($"            {to} = {Value(field.Type, from)};\n");
            if (Empty(field.Type) is { } empty)
                fill.Append($"            {it} ??= {empty};\n");
        }
        return $"\n    static class Of\n    {{\n        internal static void Register() => Engine.Kind.Add<{name}>(static () => new {name}(), Copy, Fill);\n\n"
            + $"        static void Copy({name} from, {name} to)\n        {{\n{copy}        }}\n\n        static void Fill({name} it)\n        {{\n{fill}        }}\n{doors}    }}\n";
    }

    /// <summary>What the field holds, one or many of them.</summary>
    static ITypeSymbol Single(ITypeSymbol type) =>
        type is IArrayTypeSymbol many ? many.ElementType
        : IsList(type) ? ((INamedTypeSymbol)type).TypeArguments[0]
        : type;

    static bool IsList(ITypeSymbol type) => type is INamedTypeSymbol { Name: "List", TypeArguments.Length: 1 };

    static bool IsRecord(ITypeSymbol type) =>
        type.TypeKind == TypeKind.Class
        && type.SpecialType is SpecialType.None
        && !IsOf(type, "EngineObject")
        && type.ContainingNamespace?.ToDisplayString().StartsWith("System") != true
        && (type.IsAbstract || Stored(type).Any());

    static string Value(ITypeSymbol type, string value)
    {
        if (IsOf(type, "EngineObject"))
            return $"Ref({value})";
        if (type is IArrayTypeSymbol { ElementType: var element })
            return Many(element, value);
        if (IsList(type))
            return Many(((INamedTypeSymbol)type).TypeArguments[0], value);
        return IsRecord(type) ? $"Record({value})" : value;
    }

    static string Many(ITypeSymbol element, string value) =>
        IsOf(element, "EngineObject") ? $"Refs({value})"
        : IsRecord(element) ? $"Records({value})"
        : $"Values({value})";

    static string Empty(ITypeSymbol type) =>
        type is IArrayTypeSymbol ? "[]"
        : IsList(type)
        || IsRecord(type)
            && !type.IsAbstract
            && ((INamedTypeSymbol)type).InstanceConstructors.Any(c =>
                c.Parameters.Length == 0 && c.DeclaredAccessibility == Accessibility.Public
            )
            ? $"new {type.ToDisplayString(full)}()"
        : null;
}
