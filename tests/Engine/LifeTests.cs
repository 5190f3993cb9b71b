/*
 * Checks how scene objects and their components are born, copied, moved and destroyed. Teller
 * writes each life call into the shared list `told`, and the tests compare that list after ticking
 * the world. Thing builds an object with a Teller but puts it in no scene, so nothing is told
 * until it is added to one. Friends holds one field of each kind that copying treats differently.
 */
namespace Tests;

/// <summary>The order in which things live, told by the things themselves.</summary>
public class LifeTests
{
    static readonly List<string> told = [];

    public class Teller : Component
    {
        /// <summary>
        /// Set by Thing to the object's name, so each line in the list shows who spoke.
        /// </summary>
        public string says = "";

        void Tell(string what) => told.Add($"{says} {what}");

        protected override void Created() => Tell("created");

        protected override void Enabled() => Tell("enabled");

        protected override void Started() => Tell("started");

        protected override void Update() => Tell("update");

        protected override void Disabled() => Tell("disabled");

        protected override void Destroyed() => Tell("destroyed");
    }

    public class Friends : Component
    {
        public SceneObject below,
            outside;
        public Teller friend;
        /// <summary>
        /// Nothing here creates the list, yet the copy test adds to it right after house.Add, so it
        /// has to exist by then.
        /// </summary>
        public List<Transform> many;

        [Stored]
        int secret;

        [NotStored]
        public int playOnly;
        public event Action Called;

        public void Set(int value)
        {
            secret = playOnly = value;
            Called += () => { };
        }

        /// <summary>
        /// An event can be compared with null only inside its own class, hence this property. A
        /// copy of (7, 7, true) gives (7, 0, false).
        /// </summary>
        public (int, int, bool) Seen => (secret, playOnly, Called != null);
    }

    [SetUp]
    public void Begin()
    {
        World.Begin();
        // The list is static and outlives a test; clearing it after World.Begin also drops
        // whatever is told while the world starts.
        told.Clear();
    }

    static SceneObject Thing(string name, Transform parent = null)
    {
        var thing = new SceneObject(name);
        thing.Add(new Teller { says = name });
        if (parent != null)
            thing.transform.SetParent(parent);
        return thing;
    }

    [Test]
    public void Sleeps_until_it_is_active_in_a_scene_and_says_goodbye_once()
    {
        var shelf = Thing("shelf");
        Thing("cup", shelf.transform);
        // Switched off before it enters the scene: even Created has to wait until it is active.
        shelf.SetActive(false);
        Scenes.Active.Add(shelf);
        World.Current.Tick();
        Assert.That(told, Is.Empty);

        shelf.SetActive(true);
        World.Current.Tick();
        shelf.Destroy();
        Assert.That(shelf != null && shelf.IsLeaving, "works until the tick ends");
        World.Current.Tick();

        // Waking and leaving go object by object, parent first, while Started and Update each run
        // through all objects before the next step. There is only one update each, as the tick
        // after Destroy brings none.
        Assert.That(
            told,
            Is.EqualTo(
                new[]
                {
                    "shelf created",
                    "shelf enabled",
                    "cup created",
                    "cup enabled",
                    "shelf started",
                    "cup started",
                    "shelf update",
                    "cup update",
                    "shelf disabled",
                    "shelf destroyed",
                    "cup disabled",
                    "cup destroyed",
                }
            )
        );
        // The reference itself isn't null; the comparison says so because the object is destroyed.
        // Cast to object, it no longer uses that comparison, so Exists must find out by itself.
        Assert.That(shelf == null && !((object)shelf).Exists());
    }

    [Test]
    public void What_is_taken_out_of_a_destroyed_thing_lives_on()
    {
        var box = Thing("box");
        var apple = Thing("apple", box.transform);
        Scenes.Active.Add(box);
        box.Destroy();
        Assert.That(apple.IsLeaving);
        // Destroying the box marks its children too. Leaving it before the tick ends lifts the
        // mark and makes the apple a root of the scene.
        apple.transform.SetParent(null);
        World.Current.Tick();
        Assert.That(apple != null && !apple.IsLeaving && apple.scene.Roots.Contains(apple));
    }

    [Test]
    public void A_copy_points_into_itself_and_keeps_no_listeners()
    {
        var outside = Thing("outside");
        var house = new SceneObject("house");
        var door = Thing("door", house.transform);
        // `below`, `friend` and `many` point into the house and must lead to the copy's own door;
        // `outside` lies beyond it and stays the same object.
        var friends = house.Add(
            new Friends
            {
                below = door,
                outside = outside,
                friend = door.Get<Teller>(),
            }
        );
        friends.many.Add(door.transform);
        friends.Set(7);
        door.transform.localPosition = new(1, 2, 3);

        var copy = house.Copy().Get<Friends>();

        Assert.That(copy.sceneObject.name, Is.EqualTo("house(Clone)"));
        Assert.That(copy.below, Is.SameAs(copy.transform.Child(0).sceneObject).And.Not.SameAs(door));
        Assert.That(copy.friend.sceneObject, Is.SameAs(copy.below));
        Assert.That(copy.many[0], Is.SameAs(copy.below.transform));
        Assert.That(copy.outside, Is.SameAs(outside));
        Assert.That(copy.Seen, Is.EqualTo((7, 0, false)));
        Assert.That(copy.below.transform.localPosition, Is.EqualTo(new Vector3(1, 2, 3)));
    }

    [Test]
    public void A_thing_keeps_its_place_in_the_world_when_it_changes_hands()
    {
        var hand = Thing("hand");
        hand.transform.localPosition = new(3, 1, 0);
        hand.transform.localRotation = 90;
        hand.transform.localScale = new(2, 2, 1);
        var cup = Thing("cup");
        cup.transform.localPosition = new(5, 5, 0);

        // SetParent keeps the world place by default: the offset (2, 4) from the hand is turned
        // back by 90 degrees and halved, and the cup's rotation makes up for the hand's.
        cup.transform.SetParent(hand.transform);
        Assert.That(Vector2.Distance(cup.transform.Place, new(5, 5)), Is.LessThan(1e-5f));
        Assert.That(cup.transform.Rotation, Is.EqualTo(0).Within(1e-4f));

        hand.transform.localPosition = new(4, 1, 0);
        Assert.That(Vector2.Distance(cup.transform.Place, new(6, 5)), Is.LessThan(1e-5f));

        // Dividing by this scale would give infinity or NaN, which must not get into the local
        // position.
        hand.transform.localScale = Vector3.Zero;
        cup.transform.Place = new(1, 1);
        Assert.That(float.IsFinite(cup.transform.localPosition.X));
    }

    [Test]
    public void One_broken_thing_stops_nobody_else()
    {
        var broken = new SceneObject("broken");
        broken.Add(new Breaks());
        // Added first, so that its exception comes before the update of "fine".
        Scenes.Active.Add(broken);
        Scenes.Active.Add(Thing("fine"));
        using var errors = new LogTexts();
        World.Current.Tick();
        Assert.That(errors, Has.Some.Contains("broken (Breaks)"));
        Assert.That(told, Has.Some.EqualTo("fine update"));
    }

    public class Breaks : Component
    {
        protected override void Update() => throw new InvalidOperationException("on purpose");
    }
}
