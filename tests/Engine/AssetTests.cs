/*
 * Checks Assets and Scenes against content that the tests make up themselves. Shelf stands in as
 * an asset source that notes loads and unloads in the order they come, so a test can tell how
 * often an asset was really fetched and when it was let go. Resident does the same for scene
 * objects. Begin must run first, because it starts the world and registers the Shelf that the
 * asset tests ask for.
 */
namespace Tests;

public class AssetTests
{
    sealed class Shelf : IAssetSource
    {
        public readonly List<string> told = [];
        public readonly TaskCompletionSource slow = new();

        public bool Has(string address) => address is "apple" or "pear" or "slow" or "rotten";

        /// <summary>
        /// The note is written before the await, so "load slow" is in the list while the load
        /// itself still hangs on the task.
        /// </summary>
        public async Task<object> Load(string address)
        {
            told.Add($"load {address}");
            if (address == "slow")
                await slow.Task;
            return address == "rotten" ? throw new InvalidDataException("worms") : address;
        }

        public void Unload(string address, object asset) => told.Add($"unload {asset}");
    }

    Shelf shelf;
    LogTexts errors;

    [SetUp]
    public void Begin()
    {
        World.Begin();
        Assets.Add(shelf = new());
        errors = new();
    }

    [TearDown]
    public void End() => errors.Dispose();

    [Test]
    public void What_two_hold_is_loaded_once_and_goes_with_the_last()
    {
        var one = Assets.Load<string>("apple");
        // "pear" is asked for twice and one address is unknown to every source: the result holds
        // each found asset once, in the order of asking.
        var many = Assets.LoadAll<string>(["pear", "apple", "no such thing", "pear"]);
        Assert.That(one.IsDone, Is.False, "never done when the call returns");
        World.Current.Tick();
        World.Current.Tick();
        Assert.That(one.Result, Is.EqualTo("apple"));
        Assert.That(many.Result, Is.EqualTo(new[] { "pear", "apple" }));

        one.Release();
        // The second release of the same handle must not count, or "apple" would be unloaded while
        // `many` still holds it.
        one.Release();
        Assert.That(shelf.told, Is.EqualTo(new[] { "load apple", "load pear" }));
        many.Release();
        Assert.That(shelf.told.Skip(2), Is.EqualTo(new[] { "unload pear", "unload apple" }));
    }

    [Test]
    public void What_is_let_go_while_it_loads_goes_when_it_comes()
    {
        // This load can't end before SetResult below, so the tick has to come back while it is
        // still open.
        World.Current.waitsForWorkers = false;
        var slow = Assets.Load<string>("slow");
        World.Current.Tick();
        slow.Release();
        Assert.That(shelf.told, Has.Count.EqualTo(1));
        shelf.slow.SetResult();
        // A handle released early still hands out its asset; the unload follows the finished load
        // instead of cutting it short.
        Assert.That(slow.Wait(), Is.EqualTo("slow"));
        Assert.That(shelf.told, Does.Contain("unload slow"));
    }

    [TestCase("rotten", "worms")]
    [TestCase("banana", "\"banana\"")]
    public async Task A_failure_reaches_the_log_and_whoever_waits(string address, string reason)
    {
        // "rotten" fails inside Shelf.Load, while Shelf.Has already denies "banana". Wait answers
        // both with null, and only await throws.
        var handle = Assets.Load<string>(address);
        Assert.That(handle.Wait(), Is.Null);
        Assert.That(handle.Status, Is.EqualTo(AssetStatus.Failed));
        Assert.That(errors, Has.One.Contains(reason));
        try
        {
            await handle;
            // Assert.Fail throws an exception that the filter below doesn't match, so it still
            // fails the test.
            Assert.Fail("awaiting must throw");
        }
        catch (Exception error) when (error is InvalidDataException or KeyNotFoundException) { }
    }

    [Test]
    public void Files_are_found_below_their_folder_only()
    {
        Storage.StartEmpty();
        File.WriteAllText(Path.Combine(Storage.Root, "secret"), "");
        File.WriteAllText(Path.Combine(Storage.Persistent, "hello.txt"), "hi");
        Assets.Add(new FileContent(Storage.Persistent));
        Assert.That(Assets.Load<FileAsset>("hello.txt").Wait().text, Is.EqualTo("hi"));
        // Both addresses name the file written into Root above: one climbs out of the folder, the
        // other is absolute and ignores it.
        Assert.That(Assets.Has("../secret") || Assets.Has(Path.Combine(Storage.Root, "secret")), Is.False);
    }

    public class Resident : Component
    {
        public static readonly List<string> told = [];

        /// <summary>
        /// Counts the other roots at that moment: "logo created beside 1" shows that every root is
        /// in the scene before the first Created runs.
        /// </summary>
        protected override void Created() => told.Add($"{name} created beside {scene.Roots.Count - 1}");

        protected override void Destroyed() => told.Add($"{name} gone");
    }

    /// <summary>
    /// Select is lazy, so the objects are made only when the content is enumerated, and anew each
    /// time.
    /// </summary>
    static SceneContent Street(params string[] names) =>
        () =>
            names.Select(name =>
            {
                var thing = new SceneObject(name);
                thing.Add(new Resident());
                return thing;
            });

    [Test]
    public void A_scene_opens_beside_the_others_or_in_their_place()
    {
        Resident.told.Clear();
        Assets.Add(
            new MadeContent
            {
                ["Town/Shop"] = () => Street("till", "door"),
                ["Town/Park"] = () => Street("tree"),
                ["Boot"] = () => Street("logo", "popup"),
            }
        );

        Scenes.Load("Boot").Wait();
        // Popup would otherwise go with Boot when the shop replaces it; the list below has "logo
        // gone" but no "popup gone".
        Scenes.Keep(Scenes.Active.Roots.Single(thing => thing.name == "popup"));
        var shop = Scenes.Load("Town/Shop");
        shop.Wait();
        Assert.That((Scenes.Active.name, Scenes.Active.path), Is.EqualTo(("Shop", "Town/Shop")));

        var park = Scenes.Load("Town/Park", additive: true);
        park.Wait();
        Assert.That(Scenes.Active, Is.SameAs(shop.Result));
        var leaving = Scenes.Unload(park);
        World.Current.Tick();
        World.Current.Tick();
        Assert.That(leaving.IsDone && !park.IsValid && !park.Result.IsLoaded);

        Assert.That(
            Resident.told,
            Is.EqualTo(
                new[]
                {
                    "logo created beside 1",
                    "popup created beside 1",
                    "logo gone",
                    "till created beside 1",
                    "door created beside 1",
                    "tree created beside 0",
                    "tree gone",
                }
            )
        );
    }
}
