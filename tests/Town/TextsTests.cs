using Town;

namespace Tests;

public class TextsTests
{
    [Test]
    public void Every_text_can_be_read([Values] Language language)
    {
        World.Begin();
        Assets.Add(new MadeContent { [nameof(Localization)] = Texts.Settings });
        var fonts = TextFonts.For($"{language}");

        foreach (var key in typeof(Texts).GetFields().Select(field => (string)field.GetRawConstantValue()))
        {
            var text = Localization.Get(key, language).TrimStart(TextLayout.FromRight);
            Assert.That(text, Is.Not.Empty.And.Not.EqualTo($"[{key}]"), key);
            Assert.That(text.EnumerateRunes().Where(letter => letter.Value != '\n' && !fonts.Has(letter.Value)), Is.Empty, key);
        }
    }

    /// <summary>All that has words, but for signs that shrink theirs.</summary>
    static readonly Func<SceneObject, Component>[] cards =
    [
        Screens.NoInternet,
        Screens.NoSpace,
        Screens.DownloadQuestion,
        Screens.PermissionQuestion,
        Screens.OpenAlready,
        Screens.CantSave,
        PhoneParts.Phone,
        MapPlaces.ComingSoon,
        AppPopUps.AboutAGame,
        AppPopUps.AboutAStation,
    ];

    [Test]
    public void Every_text_fits_its_place([Values] Language language)
    {
        World.Begin();
        Assets.Add(new MadeContent { [nameof(Localization)] = Texts.Settings });
        var fonts = TextFonts.For($"{language}");
        var said = cards
            .SelectMany(static card => Template.Of(card).root.AllBelow<LocalizedText>(inactive: true))
            .Select(place => (Text: Localization.Get(place.key, language), place.Text.style))
            .ToArray();
        Assert.That(said, Has.Length.GreaterThan(cards.Length));

        // What is said about the sibling games is hosted, and has tables of its own.
        var title = Template.Of(PromotionScreens.Section).root.Below<PromotionScreenGroupElement>()._titleText.style;
        var about = Template.Of(PromotionScreens.Header).root.Below<PromotionScreenHeader>()._translatedDescriptionText._text.style;
        var (hosted, english) = (Hosted(language), Hosted(Language.English));
        Assert.That(hosted.Keys, Is.EquivalentTo(english.Keys));
        Assert.That(hosted.Values.Where(text => text.Any(letter => !fonts.Has(letter) && letter != '\n')), Is.Empty);

        Assert.That(
            said.Concat(hosted.Select(entry => (entry.Value, entry.Key.StartsWith("title") ? title : about)))
                .Where(one => !Fits(one.Item1, one.Item2, fonts))
                .Select(static one => one.Item1),
            Is.Empty
        );
    }

    static Dictionary<string, string> Hosted(Language language)
    {
        Device.Current.language = $"{language}";
        string name = language == Language.English ? "Default" : TranslationSystem.SystemLanguage;
        var table = File.ReadAllText(Path.Combine(Hosting.Folder, "CrossPromo", "Translations", name + ".json"));
        return Json.Read<TranslationData>(table).Entries.ToDictionary(static entry => entry.Key, static entry => entry.Translation);
    }

    /// <summary>In as many lines as its place has: two on a card.</summary>
    static bool Fits(string text, TextStyle style, TextFonts fonts)
    {
        int lines = style.maxLines > 0 ? style.maxLines : 2;
        return Height(text) < Height("x") * (lines + 0.5f);

        float Height(string text) => new TextLayout(text, style with { maxLines = 0 }, fonts).size.Y;
    }

    [TestCase("norbel.world", Language.German, null, TestName = "The town's name is drawn where people know its letters")]
    [TestCase("norbel.world", Language.Russian, "Городок\nНорбель", TestName = "and written elsewhere")]
    [TestCase("norbel.home", Language.English, "Norbel\nFarm", TestName = "as is that of a sibling game")]
    public void The_main_menu_bears_the_name_of_the_game(string game, Language language, string written)
    {
        Opening.Begin();
        Device.Current.appIdentifier = game;
        var finger = new Play.Player();
        finger.WaitForRoom();
        Localization.Instance.SelectedLanguage = language;

        var title = Scenes.Open.SelectMany(static scene => scene.All<LocalizedTitle>(inactive: true)).Single();
        Assert.That(title.OriginalTitleImage.IsActive, Is.EqualTo(written is null));
        Assert.That(title.sceneObject.Above<Canvas>().enabled ? title.Text.text : null, Is.EqualTo(written));

        finger.Run(5);
        var shown = (written is null ? title.OriginalTitleImage : title.sceneObject).transform;
        float width = shown.Scale.X;
        finger.Press(new(6.83f, 6.3f));
        finger.Run(0.1f);
        finger.Release();
        finger.Run(0.1f);
        Assert.That(shown.Scale.X, Is.Not.EqualTo(width).Within(0.001f), "it answers a tap");
    }
}
