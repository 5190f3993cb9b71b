/*
 * Checks searches for components, rotations read through a parent and lookups of static references
 * by key, against one small tree. Begin builds that tree anew before each test, with shelf above
 * box and hidden, and lamp as a second root. The tests then compare the names, counts or objects
 * found with the expected ones.
 */
namespace Tests;

/// <summary>A shelf with a visible and a hidden box, and a second root beside it. Every object carries a marker.</summary>
public class QueryTests
{
    public class Marker : Component;

    Scene scene;
    SceneObject shelf,
        hidden;

    [SetUp]
    public void Begin()
    {
        World.Begin();
        scene = Scenes.Active;
        shelf = Make("shelf", null);
        Make("box", shelf);
        hidden = Make("hidden", shelf);
        hidden.SetActive(false);
        Make("lamp", null);

        SceneObject Make(string name, SceneObject parent)
        {
            var thing = new SceneObject(name);
            thing.Add(new Marker());
            scene.Add(thing);
            thing.SetParent(parent);
            return thing;
        }
    }

    static string Names(List<Marker> found) => string.Join(" ", found.Select(static marker => marker.name));

    /// <summary>
    /// The orders differ: the iterator goes from parent to children, while DoForeachOfType takes
    /// the last child first and the parent after its children. The query upwards starts at hidden
    /// itself, and when it skips it as inactive it still goes on to shelf.
    /// </summary>
    [TestCase(false, "shelf box lamp", "box shelf lamp", "shelf")]
    [TestCase(true, "shelf box hidden lamp", "hidden box shelf lamp", "hidden shelf")]
    public void Inactive_objects_are_found_only_when_asked_for(bool inactive, string inScene, string called, string above)
    {
        using var all = scene.FindComponentsIterator<Marker>(inactive);
        Assert.That(Names([.. all]), Is.EqualTo(inScene));
        List<Marker> calls = [];
        scene.DoForeachOfType<Marker>(calls.Add, inactive);
        Assert.That(Names(calls), Is.EqualTo(called));
        Assert.That(Names([.. hidden.ComponentsInParentQuery<Marker>(inactive)]), Is.EqualTo(above));
    }

    [Test]
    public void A_second_search_replaces_the_first()
    {
        using var found = new ComponentsIterator<Marker>();
        found.SearchInGameObjectChildren(shelf);
        found.SearchOnGameObject(hidden);
        Assert.That((found.GetCount(), found[0].name), Is.EqualTo((1, "hidden")));
    }

    [Test]
    public void Queries_allocate_nothing()
    {
        // A warm-up, so that work done only once is not measured. Expected are 4 markers in the
        // scene, hidden included, plus shelf and box: 6.
        Count();
        long before = GC.GetAllocatedBytesForCurrentThread();
        int count = Count();
        long allocated = GC.GetAllocatedBytesForCurrentThread() - before;
        Assert.That((count, allocated), Is.EqualTo((6, 0)));

        int Count()
        {
            using var all = SceneExtensions.FindComponentsIterator<Marker>(includeInactive: true);
            int count = all.GetCount();
            foreach (var _ in shelf.ComponentsInChildrenQuery<Marker>())
                count++;
            return count;
        }
    }

    /// <summary>
    /// 725 - 720 is 5. As a float, 360 - 0.000001 rounds to 360, which has to read as 0.
    /// </summary>
    [TestCase(-90, 270)]
    [TestCase(725, 5)]
    [TestCase(-1e-6f, 0)]
    public void Rotations_read_from_0_to_360(float set, float read)
    {
        shelf.SetRotation(set);
        Assert.That(hidden.GetRotation(), Is.EqualTo(read));
    }

    [Test]
    public void Of_two_static_references_with_one_key_the_later_is_found_until_either_goes()
    {
        var key = Guid.NewGuid();
        shelf.Add(new StaticReference { guid = key });
        var copy = shelf.Copy();
        Assert.That(StaticReference.Find(key, out var found) ? found.sceneObject : null, Is.SameAs(copy));
        // The earlier holder goes here, yet the key then finds nothing, not even the copy.
        shelf.DestroyNow();
        Assert.That(StaticReference.Find(key, out _), Is.False);
    }
}
