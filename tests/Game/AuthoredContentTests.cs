namespace Tests;

public class AuthoredContentTests
{
    public static class Farm
    {
        public static SaveableObject Egg(SceneObject it) => it.Add(new SaveableObject());

        public static SaveableObject Nest(SceneObject it)
        {
            it.Child("Hollow").Add(new SaveableParent()).Holds(Egg);
            return it.Add(new SaveableObject());
        }

        public static SpriteRenderer Hill(SceneObject it) => it.Add(new SpriteRenderer());

        public static void Barn(RoomPlan room)
        {
            room.Put(Hill, at: (3, 1));
            room.Put(Nest, at: (5, 1));
        }
    }

    static string Names(IEnumerable<SceneObject> things) =>
        string.Join(" ", things.SelectMany(thing => thing.Tree()).Select(thing => thing.name));

    [Test]
    public void Things_and_rooms_are_loaded_by_address()
    {
        World.Begin();
        Assets.Add(new AuthoredContent(typeof(Farm).Assembly, [Room.Of(Farm.Barn)]));

        Assert.That(Names([Assets.Load<SceneObject>("Farm.Nest").Wait()]), Is.EqualTo("Nest Hollow Egg"));
        var id = Template.Of(Farm.Nest).id.ToString();
        Assert.That(Names([Assets.Load<SceneObject>(id).Wait()]), Is.EqualTo("Nest Hollow"), "saves bring the egg themselves");

        var scenery = Scenes.Load(AuthoredContent.SceneryOf("Barn"), additive: true);
        var saved = Scenes.Load(AuthoredContent.SavedOf("Barn"), additive: true);
        World.Current.Tick();
        World.Current.Tick();
        Assert.That(Names(scenery.Result.Roots), Is.EqualTo("Barn Hill"));
        Assert.That(Names(saved.Result.Roots), Is.EqualTo("Barn Floor Front 1 Left wall Right wall Ceiling"));
    }

    [Test]
    public void A_drawing_is_known_by_its_source_before_anything_shows_it()
    {
        World.Begin();
        Assets.Add(new AuthoredContent(typeof(Town.Art).Assembly));
        var grey = Assets.Load<Sprite>("arcade/bar grey").Wait();
        Assert.That((grey.source, grey.box), Is.EqualTo(("arcade/bar grey", Town.Art.Arcade.Bar.box)));
        Assert.That(Assets.Has("arcade/no such thing"), Is.False);
    }
}
