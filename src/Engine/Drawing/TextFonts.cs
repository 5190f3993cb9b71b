using SkiaSharp;
using Topten.RichTextKit;

namespace Engine;

/// <summary>The typefaces for texts in one language: its own first, then the others and the system's for letters that it lacks.</summary>
public sealed class TextFonts : FontMapper
{
    static readonly Face[] faces =
    [
        new("Baloo2"),
        new("Nunito"),
        new("Rubik"),
        new("MPLUSRounded1c"),
        new("Jua"),
        new("NotoSansSC"),
        new("NotoSansTC"),
    ];

    static readonly TextFonts latin = new(0);

    // Japanese and Chinese share signs that each of them writes in its own way, so the order matters even where nothing is missing.
    static readonly Dictionary<string, TextFonts> others = new()
    {
        ["Russian"] = new(1),
        ["Arabic"] = new(2),
        ["Hebrew"] = new(2),
        ["Japanese"] = new(3),
        ["Korean"] = new(4),
        ["SimplifiedChinese"] = new(5),
        ["TraditionalChinese"] = new(6),
    };

    /// <param name="language">By its English name, as in <see cref="Device.language"/>.</param>
    public static TextFonts For(string language) => others.GetValueOrDefault(language, latin);

    sealed class Chosen
    {
        public TextFonts fonts = latin;
    }

    /// <summary>The typefaces of the current language. Visible texts are laid out anew when it changes.</summary>
    public static TextFonts Current
    {
        get => World.Own<Chosen>().fonts;
        set => World.Own<Chosen>().fonts = value;
    }

    /// <summary>Lays out a text on a worker thread, since the first layout of a process takes as long as hundreds of later ones.</summary>
    internal static void WarmUp() => Task.Run(static () => new TextLayout("Aa", new() { outline = 0.1f }, latin).Draw(100, out _));

    readonly Face[] order;

    TextFonts(int first) => order = [faces[first], .. faces.Where((_, i) => i != first)];

    /// <summary>Whether the language's own typeface has this character.</summary>
    public bool Has(int letter) => order[0].Has(letter);

    /// <summary>How high its capitals are, as a part of the size.</summary>
    internal float Capital => order[0].font.Value.Metrics.CapHeight / order[0].font.Value.Size;

    public override SKTypeface TypefaceFromStyle(IStyle style, bool ignoreFontVariants) => order[0].font.Value.Typeface;

    /// <summary>One file, opened at its first use: a game in French never reads the Chinese ones.</summary>
    sealed class Face(string file)
    {
        public readonly Lazy<SKFont> font = new(() => new(Open(file)));

        public bool Has(int letter) => font.Value.ContainsGlyph(letter);

        static SKTypeface Open(string file)
        {
            var path = Path.Combine(AppContext.BaseDirectory, "Fonts", file + ".ttf");
            return SKTypeface.FromFile(path) ?? throw new InvalidDataException($"{path} is missing or no font");
        }
    }

    // ---- letters that the first typeface lacks ----

    [ThreadStatic]
    static TextFonts laying;

    static TextFonts() => FontFallback.CharacterMatcher = new Substitutes();

    /// <summary>Sets the letters of a block, each in the first typeface that has it.</summary>
    internal void Lay(TextBlock block)
    {
        block.FontMapper = laying = this;
        block.Layout();
    }

    /// <summary>
    /// Finds a fallback typeface for a character. The text library has one matcher for the whole process, so it notes which text is being
    /// laid out.
    /// </summary>
    sealed class Substitutes : ICharacterMatcher
    {
        // Line breaks are asked for too: the first typeface is good enough for them.
        public SKTypeface MatchCharacter(string family, int weight, int width, SKFontStyleSlant slant, string[] languages, int letter) =>
            laying.order.FirstOrDefault(face => letter < ' ' || face.Has(letter))?.font.Value.Typeface
            ?? SKFontManager.Default.MatchCharacter(family, weight, width, slant, languages, letter);
    }
}
