namespace Tests;

/// <summary>Two folders of texts in two languages, and what an author may forget in them.</summary>
public class TextTableTests
{
    static string Table(params string[] keys) =>
        $$"""{"entries":[{{string.Join(",\n", keys.Select(key => $$"""{"key":"{{key}}","value":"Hello"}"""))}}]}""";

    [TestCase("Attic.Texts/German.json", null, "Attic.Texts/German.json: error : this table is missing")]
    [TestCase("Attic.Texts/English.json", null, "Attic.Texts/English.json: error : this table is missing")]
    [TestCase("Attic.Texts/German.json", "attic", "Attic.Texts/German.json(1): error : \"ladder\" is missing.")]
    [TestCase("Texts/English.json", "street,ladder", "Texts/English.json(2): error : another folder has \"ladder\" too.")]
    [TestCase("Texts/English.json", "street,street", "Texts/English.json(2): error : \"street\" stands here for the second time.")]
    public void A_mistake_in_texts_says_where(string file, string keys, string error)
    {
        var town = Directory.CreateTempSubdirectory().FullName;
        try
        {
            foreach (var language in new[] { "English", "German" })
            {
                Write($"Texts/{language}.json", Table("street"));
                Write($"Attic.Texts/{language}.json", Table("attic", "ladder"));
            }
            Assert.That(Tables.Members(town), Does.Contain("Ladder = \"ladder\""));

            Write(file, keys is null ? null : Table(keys.Split(',')));
            Assert.That(
                Assert.Throws<BrokenPicture>(() => Tables.Members(town)).Message.Replace('\\', '/').Split('\n'),
                Has.One.StartsWith($"{town.Replace('\\', '/')}/{error}")
            );
        }
        finally
        {
            Directory.Delete(town, recursive: true);
        }

        void Write(string name, string text)
        {
            var path = Path.Combine(town, name);
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            if (text is null)
                File.Delete(path);
            else
                File.WriteAllText(path, text);
        }
    }
}
