using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text;
using Engine;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Text;

/// <summary>
/// Makes every recipe of a sound file a member of the class that the file's name ends with ("Sfx.txt" and "Kitchen.Sfx.txt" both fill
/// <c>Sfx</c>), so that a missing sound doesn't compile, and reports broken recipes with their line.
/// </summary>
[Generator]
public sealed class SoundNames : IIncrementalGenerator
{
    static readonly DiagnosticDescriptor broken = new("SOUND", "Broken sound", "{0}: {1}", "Sound", DiagnosticSeverity.Error, true);

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var files = context
            .AdditionalTextsProvider.Where(static file => file.Path.EndsWith(".txt"))
            .Select(static (file, cancel) => (path: file.Path, text: file.GetText(cancel)!.ToString()));
        var place = context.CompilationProvider.Select(static (compilation, _) => compilation.AssemblyName);
        context.RegisterSourceOutput(
            files.Collect().Combine(place),
            static (output, all) =>
            {
                if (all.Left.Length > 0)
                    output.AddSource("Sounds.g.cs", Write(all.Left, all.Right, output.ReportDiagnostic));
            }
        );
    }

    static string Write(IEnumerable<(string path, string text)> files, string place, Action<Diagnostic> report)
    {
        var code = new StringBuilder($"using Engine;\n\nnamespace {place};\n\n");
        var texts = new StringBuilder();
        var known = new HashSet<string>();
        var played = new List<(string path, SoundText tune, Score score)>();

        foreach (var (path, text) in files)
        {
            code.Append($"public static partial class {Path.GetFileNameWithoutExtension(path).Split('.').Last()}\n{{\n");
            foreach (var sound in SoundFile.Read(text))
            {
                int line = 0;
                try
                {
                    if (!known.Add(sound.Name))
                        throw new FormatException("there are two of this name");
                    float seconds;
                    if (sound.IsTune)
                    {
                        var score = new Score(sound.Lines, ref line);
                        played.Add((path, sound, score));
                        seconds = score.seconds;
                    }
                    else
                        seconds = new Recipe(sound.Lines[0]).Seconds();
                    code.Append(
                        $"    /// <summary>{FormattableString.Invariant($"{seconds:0.0#}")} s</summary>\n"
                            + $"    public static AudioClip {Member(sound.Name)} => AudioClip.Of(\"{sound.Name}\");\n"
                    );
                }
                catch (FormatException error)
                {
                    report(Broken(path, sound, line, error.Message));
                }
            }
            code.Append("}\n\n");
            texts.Append($"        AudioClip.Add(@\"{text.Replace("\"", "\"\"")}\");\n");
        }

        foreach (var (path, tune, score) in played)
        foreach (var instrument in score.notes.Select(note => note.Instrument).Distinct().Where(name => !known.Contains(name)))
            report(
                Broken(
                    path,
                    tune,
                    tune.Lines.FindIndex(line => line.TrimStart().Split(' ', ':')[0] == instrument),
                    $"there is no instrument \"{instrument}\""
                )
            );

        return code
            + $"static class SoundFiles\n{{\n    [System.Runtime.CompilerServices.ModuleInitializer]\n    internal static void Add()\n    {{\n{texts}    }}\n}}\n";
    }

    static Diagnostic Broken(string path, SoundText sound, int line, string message)
    {
        var at = new LinePosition(sound.Numbers[line], 0);
        return Diagnostic.Create(broken, Location.Create(path, default, new(at, at)), sound.Name, message);
    }

    /// <summary>"pick-up" → PickUp.</summary>
    static string Member(string name) => string.Concat(name.Split('-').Select(part => char.ToUpperInvariant(part[0]) + part[1..]));
}
