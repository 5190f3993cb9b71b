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
}
