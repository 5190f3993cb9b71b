using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Tests;

public class BlindNullCheckTests
{
    const string Sample = """
        using Engine;
        using System.Collections.Generic;

        interface ILit { }
        interface IPlain { }

        class Lamp<T> : Component, ILit where T : Component
        {
            Lamp<T> next; T some; Sprite Look { get; set; } Sprite[] looks; List<Sprite> more; ILit lit; IPlain plain; string text;
            Sprite Find() => null;

            void Checks(Sprite given)
            {
                _ = next?.name; // refused
                _ = some?.name; // refused
                _ = Look ?? given; // refused
                _ = Find()?.name;
                _ = next.OrNull()?.next ?? this; // refused
                Look ??= given; // refused
                _ = looks[0] is null; // refused
                _ = more[^1] is not null; // refused
                _ = Look is { } a; // refused
                _ = Look is Sprite b; // refused
                _ = Look is not { name: "" }; // refused
                _ = this is { next: null }; // refused
                _ = Look switch { null => 0, _ => 1 }; // refused
                foreach (var look in looks) _ = look?.name; // refused
                _ = lit == null; // refused
                _ = lit?.ToString(); // refused
                _ = next == null || Look != null || lit.Exists() || Look.OrNull() is { } c;
                _ = given is null || plain == null || text is null || some is Camera d;
            }
        }
        """;

    [Test]
    public async Task Only_blind_checks_of_stored_engine_objects_are_refused()
    {
        var libraries = new[] { typeof(object).Assembly, System.Reflection.Assembly.Load("System.Runtime"), typeof(EngineObject).Assembly };
        var compilation = CSharpCompilation.Create(
            "Sample",
            [CSharpSyntaxTree.ParseText(Sample)],
            libraries.Select(one => MetadataReference.CreateFromFile(one.Location)),
            new(OutputKind.DynamicallyLinkedLibrary)
        );

        var found = await compilation.WithAnalyzers([new BlindNullChecks()]).GetAllDiagnosticsAsync();

        string[] lines = Sample.Split('\n');
        Assert.That(
            found
                .Where(one => one.Severity == DiagnosticSeverity.Error)
                .Select(one => lines[one.Location.GetLineSpan().StartLinePosition.Line]),
            Is.EquivalentTo(lines.Where(line => line.Contains("// refused")))
        );
    }
}
