namespace Tests;

public class AssetHandleTests
{
    sealed class Drawings : IAssetSource
    {
        public readonly HashSet<string> held = [];

        public bool Has(string address) => address != "lost";

        public Task<object> Load(string address)
        {
            held.Add(address);
            return Task.FromResult<object>(Sprite.Of(address, default));
        }

        public void Unload(string address, object asset) => held.Remove(address);
    }

    Drawings drawings;
    SpriteRenderer preview;
    readonly List<string> changes = [];

    [SetUp]
    public void Begin()
    {
        World.Begin();
        Assets.Add(drawings = new());
        changes.Clear();
        var frame = new SceneObject("frame");
        preview = frame.Add(new SpriteRenderer());
        Scenes.Active.Add(frame);
        frame.GetOrCreateBehaviour<SpriteAssetHandleBehaviour>().ReferenceChanged += sprite => changes.Add(sprite?.source ?? "none");
        preview.SetSprite(new("old"));
        Settle();
    }

    static void Settle()
    {
        for (int i = 0; i < 3; i++)
            World.Current.Tick();
    }

    [TestCase("a b", "old b", "b")]
    [TestCase("a none", "old none", null)]
    [TestCase("old", "old old", "old")]
    [TestCase("lost", "old", "old")]
    public void The_last_request_wins_and_only_its_sprite_is_held(string requests, string told, string shown)
    {
        foreach (var address in requests.Split(' '))
            preview.SetSprite(address == "none" ? null : new AssetReference<Sprite>(address));
        Settle();

        Assert.That(changes, Is.EqualTo(told.Split(' ')));
        Assert.That(preview.sprite?.source, Is.EqualTo(shown));
        Assert.That(drawings.held.SingleOrDefault(), Is.EqualTo(shown));
    }

    [Test]
    public void Destroyed_while_loading_it_holds_nothing()
    {
        preview.SetSprite(new("new"));
        preview.sceneObject.DestroyNow();
        Settle();

        Assert.That(drawings.held, Is.Empty);
        Assert.That(changes, Is.EqualTo(new[] { "old" }));
    }

    [TestCase("icon:red-apple", true)]
    [TestCase("icon:1st-place-medal", true)]
    [TestCase("room/lamp-on grey", true)]
    [TestCase("room/lampon", false)]
    [TestCase("room,[/lamp-on", false)]
    [TestCase("room/", false)]
    public void The_drawings_of_the_town_are_addressed_by_their_source(string address, bool exists) =>
        Assert.That(new AuthoredContent(typeof(Town.Art).Assembly).Has(address), Is.EqualTo(exists));
}
