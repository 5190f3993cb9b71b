/*
 * Checks that Device.NameOf turns a language and a country into the name of a language the game
 * speaks. The script may come with either argument and decides between the two kinds of Chinese;
 * without one the country does, so zh with HK is traditional but zh-Hans with HK simplified.
 */
namespace Tests;

public class DeviceTests
{
    [TestCase("de", "AT", ExpectedResult = "German")]
    [TestCase("nb", "NO", ExpectedResult = "Norwegian")]
    [TestCase("fr", null, ExpectedResult = "French")]
    [TestCase("zh", "CN", ExpectedResult = "SimplifiedChinese")]
    [TestCase("zh", "HK", ExpectedResult = "TraditionalChinese")]
    [TestCase("zh-Hans", "CN", ExpectedResult = "SimplifiedChinese", TestName = "A Mac in Beijing")]
    [TestCase("zh-Hant", "TW", ExpectedResult = "TraditionalChinese", TestName = "A Mac in Taipei")]
    [TestCase("zh", "Hant-HK", ExpectedResult = "TraditionalChinese", TestName = "A Mac in Hong Kong")]
    [TestCase("zh-Hans", "HK", ExpectedResult = "SimplifiedChinese", TestName = "The script counts more than the country")]
    [TestCase("eo", null, ExpectedResult = "", TestName = "A language that the game doesn't speak")]
    public string The_game_speaks_the_language_of_the_system(string language, string country) => Device.NameOf(language, country);
}
