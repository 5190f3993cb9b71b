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

    [TestCase("norbel.world", Language.German, null, TestName = "The town's name is drawn where people know its letters")]
    [TestCase("norbel.world", Language.Russian, "Городок\nНорбель", TestName = "and written elsewhere")]
    [TestCase("norbel.home", Language.English, "Norbel\nFarm", TestName = "as is that of a sibling game")]
    public void The_main_menu_bears_the_name_of_the_game(string game, Language language, string written)
    {
        Opening.Begin();
        Device.Current.appIdentifier = game;
        new Play.Player().WaitForRoom();
        Localization.Instance.SelectedLanguage = language;

        var title = Scenes.Open.SelectMany(static scene => scene.All<LocalizedTitle>(inactive: true)).Single();
        Assert.That(title.OriginalTitleImage.IsActive, Is.EqualTo(written is null));
        Assert.That(title.sceneObject.Above<Canvas>().enabled ? title.Text.text : null, Is.EqualTo(written));
    }
}
