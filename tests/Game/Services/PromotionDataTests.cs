/*
 * Checks the promotion code with small hand-made data: weighted alternatives, click details,
 * ordering, variables, impression bundles, page opening, translations and picture archives. Begin
 * empties the storage before each test and points a folder client at its temporary directory. The
 * translation and archive tests write their input there and read it back through that client,
 * while the others work in memory. Expected values are worked out by hand, so a change to a rule
 * shows up as a different index, text or length.
 */
using System.IO.Compression;
using static Tests.TestHost;

namespace Tests;

public class PromotionDataTests
{
    DirectoryFileClient files;

    [SetUp]
    public void Begin()
    {
        Storage.StartEmpty();
        files = new() { _basePath = Storage.Temporary };
    }

    /// <summary>
    /// With weights 1 and 1 the border lies at 0.5 and belongs to the first entry. The expected
    /// values fit an offset that is added and wrapped: 0.75 + 0.5 = 1.25 becomes 0.25, which is the
    /// first half. For 1, 0, 3 the share 0.3 of 4 is 1.2, past the first entry, and the entry of
    /// weight zero is passed over. Weights that are all zero give the first entry.
    /// </summary>
    [TestCase(new[] { 1, 1 }, 0, 0.5, 0)]
    [TestCase(new[] { 1, 1 }, 0, 0.51, 1)]
    [TestCase(new[] { 1, 1 }, 0.75, 0.5, 0)]
    [TestCase(new[] { 1, 0, 3 }, 0, 0.3, 2)]
    [TestCase(new[] { 0, 0 }, 0.4, 0.4, 0)]
    [TestCase(new int[0], 0, 0.5, -1)]
    public void Alternatives_are_picked_by_weight(int[] weights, double offset, double installation, int expected)
    {
        var option = new ABTextureAssetDynamicProperty
        {
            Offset = offset,
            Values = [.. weights.Select(weight => new ABTextureAssetDynamicProperty.Entry { Weight = weight })],
        };
        // For the empty list the expected index is -1, for which ElementAtOrDefault gives null, so
        // the same line also checks that no entry is returned.
        Assert.That(option.GetEntry(installation, out int index), Is.SameAs(option.Values.ElementAtOrDefault(expected)));
        Assert.That(index, Is.EqualTo(expected));
    }

    [Test]
    public void Only_real_choices_travel_with_a_click_and_the_innermost_main_one_is_reported()
    {
        // Puts this installation at about 0.75 of the integer range. With its offset of 0.5 the
        // icon lands at 0.25 and shows "a"; with 0.1 the banner lands at 0.85 and shows "e".
        Preferences.Set("CrossPromoABIdentifier", int.MaxValue / 4 * 3);
        var game = Json.Read<GameInfo>(
            """
            {"ABAssetOptions":[
              {"Key":"icon","Offset":0.5,"Values":[{"Weight":1,"Value":"a"},{"Weight":1,"Value":"b"}]},
              {"Key":"one","Values":[{"Weight":1,"Value":"c"}]},
              {"Key":"banner","Offset":0.1,"Values":[{"Weight":1,"Value":"d"},{"Weight":1,"Value":"e"}]}]}
            """
        );
        var click = new Customizer
        {
            Name = "screen",
            Customizations = [new("x", "y", 7, true)],
            Children = game.ShownAs("header", "icon", "one", "banner"),
        };
        // "one" has a single value, so there is nothing to compare and it is left out.
        Assert.That(
            click.GetFullCustomizations().Select(one => $"{one.Path} {one.Value}"),
            Is.EqualTo(["screen y", "screen.header a", "screen.header e"])
        );
        // The answer 1 is the index of the banner's "e". The outer screen's 7 would mean that the
        // outermost level won, and 0 would be the icon's index.
        Assert.That(CrossPromoUtils.GetABIndex(click.GetFullCustomizations(), click.FullPath()), Is.EqualTo(1));
    }

    [TestCase(true, "BDca")]
    [TestCase(false, "aBcD")]
    public void New_games_are_swapped_to_the_front(bool isAsked, string expected)
    {
        var items = "aBcD".ToCharArray();
        // Swapping does not keep the order of the rest. B changes places with a, giving "BacD",
        // then D changes places with a, giving "BDca"; a stable sort would give "BDac".
        new GamesGroup { BooleanOptions = [new() { Key = "order_new", Value = isAsked }] }.CheckOrder(items, "order_new", char.IsUpper);
        Assert.That(new string(items), Is.EqualTo(expected));
    }

    [Test]
    public void Variables_are_filled_in_the_order_in_which_they_were_first_added()
    {
        var variables = new SimpleVarReplacer();
        variables.AddEntry("A", "old");
        variables.AddEntry("B", "b{A}");
        // Adding A again replaces its value but keeps its place before B. So {A} becomes {B}, then
        // {B} becomes b{A}, and that {A} stays because A has had its turn. {C} was not added and
        // is left as it stands.
        variables.AddEntry("A", "{B}");
        Assert.That(variables.Replace("{A}&{A}&{C}"), Is.EqualTo("b{A}&b{A}&{C}"));
    }

    [Test]
    public void Impressions_are_bundled_by_placement_in_under_a_hundred_characters()
    {
        var batcher = new DefaultCrossPromoRedirectHandler.ImpressionBatcher();
        // One entry reads "ninechars:0", which is 11 characters, and each further one costs 12
        // with its separator. Eight make 95 and a ninth would make 107, so the other three go into
        // a second bundle of 35.
        for (int i = 0; i < 11; i++)
            batcher.AddImpression("corner", 0, "ninechars");
        batcher.AddImpression("column", -1, "b2");
        Assert.That(batcher.IterateImpressions().Select(bundle => bundle.GetTargetString().Length), Is.EqualTo([95, 35, "b2:-1".Length]));
    }

    [TestCase("https://shop.example/a", true)]
    [TestCase("market://details?id=a", true)]
    [TestCase("file:///bin/sh", false)]
    [TestCase("/bin/sh", false)]
    [TestCase("calc.exe", false)]
    public void Only_web_and_store_pages_are_opened(string url, bool isOpened)
    {
        bool wasOpened = false;
        // Takes the place of the step that shows a page, so the test opens nothing and learns
        // whether the address got that far.
        Device.Current.showPage = _ => wasOpened = true;
        Device.Current.OpenUrl(url);
        Assert.That(wasOpened, Is.EqualTo(isOpened));
    }

    [Test]
    public void A_language_holds_over_the_fallback_and_a_later_folder_over_an_earlier_one()
    {
        // Each key tests one rule: "one" is only in the first fallback, "two" is in both and the
        // later folder wins, and "three" is in both fallbacks but the language file of the earlier
        // folder beats them.
        Write("a/Default.json", "one", "two", "three");
        Write("b/Default.json", "two", "three");
        Write("a/German.json", "three");
        // An unreadable language file must not spoil the lookup in the other files. The folder is
        // listed as " b ", so the spaces around a folder name must not matter either.
        File.WriteAllText(Path.Combine(files._basePath, "b/German.json"), "garbage");
        var translator = new Translator
        {
            DefaultTranslationFile = "Default.json",
            TranslationFolders = ["a", " b "],
            FileClient = files,
        };
        string[] keys = ["one", "two", "three", "four"];
        Assert.That(
            Await(Task.WhenAll(keys.Select(key => translator.GetTranslationAsync("German", key, default)))),
            Is.EqualTo(["a/Default.json", "b/Default.json", "a/German.json", null])
        );

        // Uses the file's own path as the translation, so a result tells which file it came from.
        // The folder is the first character of the path, so folder names here must be one letter
        // long.
        void Write(string file, params string[] keys)
        {
            Directory.CreateDirectory(Path.Combine(files._basePath, file[..1]));
            var data = new TranslationData
            {
                Entries = [.. keys.Select(key => new TranslationData.TranslationEntry { Key = key, Translation = file })],
            };
            File.WriteAllText(Path.Combine(files._basePath, file), Json.Write(data));
        }
    }

    [TestCase("""{"Pictures":[{"File":"a.png","Part":"Plain"}]}""", true)]
    [TestCase("""{"Pictures":[{"File":"a.png","Part":"Elsewhere"}]}""", false)]
    [TestCase("""{"Pictures":[{"File":"../a.png","Part":"Plain"}]}""", false)]
    [TestCase("garbage", false)]
    [TestCase(null, false, TestName = "An archive that is no archive")]
    public void An_archive_adds_its_pictures_or_the_template_stays_plain(string look, bool fits)
    {
        var path = Path.Combine(files._basePath, "Looks.zip");
        using (var zip = ZipFile.Open(path, ZipArchiveMode.Create))
        {
            zip.CreateEntryFromFile(Path.Combine(Town.Hosting.Folder, "CrossPromo/Pictures/more.png"), "a.png");
            using var entry = new StreamWriter(zip.CreateEntry("Look.json").Open());
            entry.Write(look);
        }
        // Has to come after the block above, which closes the archive; the text then replaces the
        // whole file.
        if (look is null)
            File.WriteAllText(path, "garbage");
        var plain = new SceneObject("Plain");
        Assets.Add(new MadeContent { ["Plain"] = () => plain });
        var provider = new PrefabProvider
        {
            _fallbackSetup = new()
            {
                BundleFileKey = "Looks.zip",
                NameInBundle = "Look",
                ResourcesKey = "Plain",
            },
        };

        // Unloading while the first load is under way must cancel that load and still let the next
        // one succeed on the same provider.
        var cancelled = provider.LoadPrefabAsync(files, default);
        provider.Unload();
        var template = Await(provider.LoadPrefabAsync(files, default));
        Assert.That(
            (cancelled.IsCanceled, provider.LoadedFromBundle, template.transform.childCount),
            Is.EqualTo((true, fits, fits ? 1 : 0))
        );
        // The picture is added to a copy. If the shared template gained the child, later users of
        // it would see the picture too.
        Assert.That(plain.transform.childCount, Is.Zero);
    }
}
