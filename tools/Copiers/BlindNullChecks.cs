using System;
using System.Collections.Generic;
using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

/// <summary>
/// Refuses null checks that take a destroyed engine object for a living one: <c>?.</c>, <c>??</c>, <c>is null</c>, <c>is { }</c> and,
/// through an interface, <c>== null</c>. Only stored references (fields, properties, elements) are checked:
/// what a method has just returned can't have been destroyed since.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class BlindNullChecks : DiagnosticAnalyzer
{
    static readonly DiagnosticDescriptor blind = new(
        "NULL",
        "A null check that doesn't see destroyed objects",
        "'{0}' may be destroyed, which {1} doesn't see: write {2}",
        "Engine",
        DiagnosticSeverity.Error,
        true
    );

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [blind];

    public override void Initialize(AnalysisContext context)
    {
        context.EnableConcurrentExecution();
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.RegisterCompilationStartAction(static start =>
        {
            // The engine keeps the books on what is destroyed, and has to tell it from null.
            if (
                start.Compilation.GetTypeByMetadataName("Engine.EngineObject") is not { } root
                || Same(root.ContainingAssembly, start.Compilation.Assembly)
            )
                return;

            var types = new EngineTypes(start.Compilation, root);
            start.RegisterOperationAction(
                at => Check(at, types),
                OperationKind.ConditionalAccess,
                OperationKind.Coalesce,
                OperationKind.CoalesceAssignment,
                OperationKind.ConstantPattern,
                OperationKind.RecursivePattern,
                OperationKind.DeclarationPattern,
                OperationKind.Binary
            );
        });
    }

    static void Check(OperationAnalysisContext at, EngineTypes types)
    {
        var (subject, form, cure) = at.Operation switch
        {
            IConditionalAccessOperation it => (it.Operation, "'?.'", "'.OrNull()?.'"),
            ICoalesceOperation it => (it.Value, "'??'", "'.OrNull() ??'"),
            ICoalesceAssignmentOperation it => (it.Target, "'??='", "'if ({1}) {0} = ...'"),
            IConstantPatternOperation it when IsNull(it.Value) => (SubjectOf(it), "'is null'", "'{1}' or '{2}'"),
            IRecursivePatternOperation
            or IDeclarationPatternOperation { MatchesNull: false }
                when at.Operation is IPatternOperation it && Same(it.InputType, it.NarrowedType) => (
                SubjectOf(it),
                "a pattern",
                "'{2}' or '.OrNull() is ...'"
            ),
            IBinaryOperation { OperatorKind: BinaryOperatorKind.Equals or BinaryOperatorKind.NotEquals, OperatorMethod: null } it
                when IsNull(it.RightOperand) => (it.LeftOperand, "'== null' through an interface", "'{1}' or '{2}'"),
            _ => default((IOperation, string, string)),
        };

        subject = Bare(subject);
        if (subject == null || !IsStored(subject) || !types.Includes(subject.Type))
            return;

        string name = subject.Syntax.ToString();
        cure =
            subject.Type.TypeKind == TypeKind.Interface
                ? string.Format(cure, name, $"!{name}.Exists()", $"{name}.Exists()")
                : string.Format(cure, name, $"{name} == null", $"{name} != null");
        at.ReportDiagnostic(Diagnostic.Create(blind, subject.Syntax.GetLocation(), name, form, cure));
    }

    /// <summary>The value that a pattern is matched against.</summary>
    static IOperation SubjectOf(IOperation pattern) =>
        pattern.Parent switch
        {
            INegatedPatternOperation or IBinaryPatternOperation => SubjectOf(pattern.Parent),
            IIsPatternOperation test => test.Value,
            IPropertySubpatternOperation inner => inner.Member,
            ISwitchExpressionArmOperation { Parent: ISwitchExpressionOperation choice } => choice.Value,
            IPatternCaseClauseOperation { Parent.Parent: ISwitchOperation choice } => choice.Value,
            _ => null,
        };

    /// <summary>Without the conversions that the compiler adds; of <c>a?.b</c> the <c>b</c>.</summary>
    static IOperation Bare(IOperation value) =>
        value switch
        {
            IConversionOperation { IsImplicit: true } conversion => Bare(conversion.Operand),
            IConditionalAccessOperation access => Bare(access.WhenNotNull),
            _ => value,
        };

    static bool IsStored(IOperation value) =>
        Bare(value) switch
        {
            IFieldReferenceOperation or IPropertyReferenceOperation => true,
            IArrayElementReferenceOperation or IImplicitIndexerReferenceOperation => true,
            IConversionOperation cast => IsStored(cast.Operand),
            ILocalReferenceOperation { Local: { IsForEach: true } local } => local.DeclaringSyntaxReferences[0].GetSyntax()
                is ForEachStatementSyntax loop
                && IsStored(value.SemanticModel.GetOperation(loop.Expression)),
            _ => false,
        };

    static bool IsNull(IOperation value) => value.ConstantValue is { HasValue: true, Value: null };

    static bool Same(ISymbol a, ISymbol b) => SymbolEqualityComparer.Default.Equals(a, b);

    /// <summary>The types through which an engine object may be held: its classes, and those of our own interfaces that one implements.</summary>
    sealed class EngineTypes
    {
        readonly INamedTypeSymbol root;
        readonly Lazy<HashSet<ISymbol>> interfaces;

        public EngineTypes(Compilation compilation, INamedTypeSymbol root)
        {
            this.root = root;
            interfaces = new(() =>
                new(
                    compilation
                        .SourceModule.ReferencedAssemblySymbols.Append(compilation.Assembly)
                        .Where(IsOurs)
                        .SelectMany(assembly => TypesIn(assembly.GlobalNamespace))
                        .Where(IsEngineClass)
                        .SelectMany(type => type.AllInterfaces)
                        .Where(one => IsOurs(one.ContainingAssembly))
                        .Select(one => one.OriginalDefinition),
                    SymbolEqualityComparer.Default
                )
            );
        }

        public bool Includes(ITypeSymbol type) =>
            type switch
            {
                ITypeParameterSymbol open => open.ConstraintTypes.Any(Includes),
                { TypeKind: TypeKind.Interface } => interfaces.Value.Contains(type.OriginalDefinition),
                _ => IsEngineClass(type),
            };

        bool IsEngineClass(ITypeSymbol type) => type != null && (Same(type, root) || IsEngineClass(type.BaseType));

        bool IsOurs(IAssemblySymbol assembly) =>
            Same(assembly, root.ContainingAssembly)
            || assembly.Modules.Any(module => module.ReferencedAssemblySymbols.Any(used => Same(used, root.ContainingAssembly)));

        static IEnumerable<INamedTypeSymbol> TypesIn(INamespaceOrTypeSymbol place) =>
            place.GetMembers().OfType<INamespaceOrTypeSymbol>().SelectMany(TypesIn).Concat(place.GetTypeMembers());
    }
}
