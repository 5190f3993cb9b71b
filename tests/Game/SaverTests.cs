/*
 * Passes the state of savers through a stream in memory and checks what arrives in a second
 * object. Several tests build a source and a target that starts out different, hand both to
 * Through and look at the target. The test with Clumsy takes the longer way through
 * SerializationUtils and SaveableObjectData, so that the bytes of a faulty saver stand right
 * beside those of a good one. The last test saves nothing: it follows a GuidReference while
 * bearers of its id come and go. Tests that put things into Scenes.Active call World.Begin first.
 */
namespace Tests;

public class SaverTests
{
    /// <summary>
    /// Returns the target, so that a test can read from it at once or use it as the source of a
    /// second pass.
    /// </summary>
    internal static T Through<T>(T from, T to)
        where T : SaveableBehaviour
    {
        var serializer = SerializationUtils.GetSerializer();
        var stream = new MemoryStream();
        var output = new SerializerOutput(256, stream);
        from.Save(serializer, output);
        // The output gathers bytes in a buffer of its own, so they must be flushed before the
        // stream is rewound. Without the rewind the input would begin at the end and find nothing.
        output.Flush();
        stream.Position = 0;
        to.Load(serializer, new SerializerInput(256, stream));
        return to;
    }

    [Test]
    public void A_thing_stands_and_falls_as_it_was_saved()
    {
        SceneObject toy = new("Toy"),
            again = new("Toy");
        toy.transform.localPosition = new(1, 2, 3);
        toy.transform.localRotation = 45;
        toy.transform.localScale = new(2, 1, 1);
        // The second toy is never given these values by hand, so a match can only come from the
        // saved bytes.
        var place = Through(toy.Add(new TransformSaver()), again.Add(new TransformSaver())).transform;
        Assert.That(
            (place.localPosition, place.localRotation, place.localScale),
            Is.EqualTo((new Vector3(1, 2, 3), 45f, new Vector3(2, 1, 1)))
        );

        toy.Add(
            new Body
            {
                type = BodyType.Kinematic,
                simulated = false,
                gravityScale = 2,
            }
        );
        again.Add(new Body());
        var body = Through(toy.Add(new Rigidbody2DSaver()), again.Add(new Rigidbody2DSaver())).Target;
        Assert.That((body.type, body.simulated, body.gravityScale), Is.EqualTo((BodyType.Kinematic, false, 2f)));
    }

    [Test]
    public void A_colour_is_put_on_at_the_first_frame_and_not_lost_by_what_never_had_one()
    {
        World.Begin();
        // The wall is switched on or off before its saver is added, and no tick runs in between,
        // so the saver of a hidden wall has never had a frame.
        SpriteRendererColorSaver Painted(Color colour, bool isShown)
        {
            var wall = new SceneObject("Wall");
            wall.Add(new SpriteRenderer { color = colour });
            Scenes.Active.Add(wall);
            wall.SetActive(isShown);
            return wall.Add(new SpriteRendererColorSaver());
        }
        var red = new Color(1, 0, 0);
        // Red passes through a hidden wall on its way to a shown one. The hidden wall's renderer
        // was made white and has had no frame to change, so its saver must hand on the red that it
        // loaded. Had it saved the renderer's white, the last check would fail.
        var hidden = Through(Painted(red, isShown: true), Painted(Color.White, isShown: false));
        var shown = Through(hidden, Painted(Color.White, isShown: true));
        // Loading comes before this tick and the check after it, as the colour is put on at a
        // frame.
        World.Current.Tick();
        Assert.That(shown.TargetSpriteRenderer.ownColor, Is.EqualTo(red));
    }

    [Test]
    public void What_wobbles_while_it_is_saved_comes_back_straight()
    {
        World.Begin();
        var toy = new SceneObject("Toy");
        Scenes.Active.Add(toy);
        toy.transform.PunchTurn(30);
        for (int i = 0; i < 7; i++)
            World.Current.Tick();
        // Makes sure that the toy is caught in mid-swing. Were it straight at this moment, the
        // zero below would prove nothing.
        Assert.That(toy.transform.localRotation, Is.Not.Zero);
        var again = Through(toy.Add(new TransformSaver()), new SceneObject("Toy").Add(new TransformSaver()));
        Assert.That(again.transform.localRotation, Is.Zero);
    }

    [Test]
    public void A_toy_remembers_its_home_and_whether_it_can_be_touched()
    {
        var toy = new SceneObject("Toy").Add(
            new Draggable
            {
                initialLocalPosition = new(1, 2, 0),
                initialLocalRotation = new(0, 0, 90),
                enabled = false,
            }
        );
        var again = Through(toy, new SceneObject("Toy").Add(new Draggable()));
        Assert.That(
            (again.initialLocalPosition, again.initialLocalRotation, again.enabled),
            Is.EqualTo((new Vector3(1, 2, 0), new Vector3(0, 0, 90), false))
        );
    }

    [Test]
    public void An_empty_record_is_refused_and_the_next_save_is_whole()
    {
        var stream = new MemoryStream();
        var output = new SerializerOutput(256, stream);
        // The record holds a null mark where the data of a Draggable is expected.
        output.WriteNull();
        output.Flush();
        stream.Position = 0;
        var toy = new SceneObject("Toy").Add(new Draggable { initialLocalPosition = new(1, 2, 0) });
        Assert.That(
            () => toy.Load(SerializationUtils.GetSerializer(), new SerializerInput(256, stream)),
            Throws.InstanceOf<InvalidDataException>()
        );
        // Shows two things at once: the refused load left the position of the toy as it was, and
        // the shared serializer still writes a full record after the failure.
        Assert.That(Through(toy, new SceneObject("Toy").Add(new Draggable())).initialLocalPosition, Is.EqualTo(new Vector3(1, 2, 0)));
    }

    /// <summary>
    /// A saver whose counts of written and read bytes can be set apart, to act out a Save and a
    /// Load that don't agree.
    /// </summary>
    sealed class Clumsy : SaveableBehaviour
    {
        public int writes,
            reads;
        public bool drops;

        public override void Save(USerializer serializer, SerializerOutput output) => Handle(writes, () => output.WriteByte(1));

        public override void Load(USerializer serializer, SerializerInput input) => Handle(reads, () => input.ReadByte());

        /// <summary>
        /// Throws after the loop, so the bytes are already written or read when the exception
        /// comes. Save and Load both end here, so drops makes both of them fail.
        /// </summary>
        void Handle(int count, Action one)
        {
            for (int i = 0; i < count; i++)
                one();
            if (drops)
                throw new InvalidOperationException("dropped");
        }
    }

    /// <summary>
    /// With 4 written and 2 read, two bytes are left over. With 2 written and 40 read, the saver
    /// reaches 38 bytes past its own. With 3 and 3 the counts agree, but the saver throws.
    /// </summary>
    [TestCase(4, 2, false, "less bytes")]
    [TestCase(2, 40, false, "more bytes")]
    [TestCase(3, 3, true, "skipping some bad bytes")]
    public void A_saver_that_makes_a_mistake_harms_only_itself(int writes, int reads, bool drops, string mistake)
    {
        World.Begin();
        var toy = new SceneObject("Toy").Add(new SaveableObject { sguid = new(1, 1), saveableParents = [] });
        // Clumsy stands before the TransformSaver, so its mistake would shift or swallow the bytes
        // of the position if the savers were not kept apart.
        toy.saveableBehaviours =
        [
            toy.sceneObject.Add(
                new Clumsy
                {
                    sguid = new(1, 2),
                    writes = writes,
                    reads = reads,
                    drops = drops,
                }
            ),
            toy.sceneObject.Add(new TransformSaver { sguid = new(1, 3) }),
        ];
        // The copy is taken before the toy is moved, so the rebuilt toy can get the position (1,
        // 2, 3) only from the save.
        var template = toy.sceneObject.CopyApart();
        toy.transform.localPosition = new(1, 2, 3);

        using var errors = new LogTexts();
        var stream = new MemoryStream();
        SerializationUtils.Serialize(stream, new SaveableObjectData(toy));
        // A second value behind the first shows whether the stream stands in the right place after
        // the bad record.
        SerializationUtils.Serialize(stream, "what follows");
        stream.Position = 0;
        var data = SerializationUtils.Deserialize<SaveableObjectData>(stream);
        // The record is read twice. The first pass gives data without an object of the scene,
        // Rebuild makes one from the template filed under the same id, and the second pass, again
        // from the start, fills that object.
        data.Rebuild(new() { [toy.Sguid] = template }, null, Scenes.Active, null, null);
        stream.Position = 0;
        SerializationUtils.Deserialize(stream, ref data);

        Assert.That(data.Obj.transform.localPosition, Is.EqualTo(new Vector3(1, 2, 3)));
        Assert.That(SerializationUtils.Deserialize<string>(stream), Is.EqualTo("what follows"));
        Assert.That(errors, Has.Some.Contains(mistake));
    }

    /// <summary>
    /// The results fit a fill place by place. For "DCBA" into "AB", the first two places ask for D
    /// and C, which the later book doesn't know, so A and B stay. For "BAB" the third page has no
    /// place and is dropped. For "ABCD" the places of C and D aren't in the save and keep their
    /// pages.
    /// </summary>
    [TestCase("AB", "BA", "AB", "BA")]
    [TestCase("AB", "BA", "ABCD", "BACD", TestName = "After an update it has more pages")]
    [TestCase("ABCD", "DCBA", "AB", "AB", TestName = "After an update it may have fewer pages")]
    [TestCase("AB", "BAB", "AB", "BA", TestName = "After an update it is thinner")]
    public void A_flip_book_keeps_the_order_of_its_pages(string known, string pages, string knownLater, string pagesLater)
    {
        var again = Through(Book(known, pages), Book(knownLater, knownLater));
        // Cuts off the five characters of "page:" and leaves the letter.
        Assert.That(string.Concat(again.targetAnimator.sprites.Select(page => page.source[5..])), Is.EqualTo(pagesLater));

        static ActionAnimatorSpritesSaver Book(string known, string pages)
        {
            // The animator holds the pages in their present order, the saver the list of pages it
            // knows.
            var book = new SceneObject("Book");
            book.Add(new ActionSpriteAnimator { sprites = Pages(pages) });
            return book.Add(new ActionAnimatorSpritesSaver { sprites = Pages(known) });
        }

        static Sprite[] Pages(string letters) => [.. letters.Select(letter => Sprite.Of("page:" + letter, default))];
    }

    [Test]
    public void A_reference_finds_who_comes_later_and_forgets_who_goes()
    {
        World.Begin();
        var told = new List<string>();
        // The component given here is never added to an object. It only lends its id, so the
        // reference starts with nobody.
        var reference = new GuidReference(new GuidComponent { sguid = new(1, 2) });
        reference.OnGuidAdded += thing => told.Add(thing.name);
        reference.OnGuidRemoved += () => told.Add("gone");
        Assert.That(reference.gameObject, Is.Null);

        // Both carry the same id and the first to come keeps it. The twin's coming and going add
        // nothing to the list that is compared at the end.
        SceneObject first = Known("first"),
            twin = Known("twin");
        Assert.That(reference.gameObject, Is.SameAs(first));
        twin.DestroyNow();
        Assert.That(reference.gameObject, Is.SameAs(first), "the twin was never known");
        first.DestroyNow();
        Assert.That(reference.gameObject, Is.Null);
        Known("second");
        Assert.That(told, Is.EqualTo(new[] { "first", "gone", "second" }));

        static SceneObject Known(string name)
        {
            var thing = new SceneObject(name);
            thing.Add(new GuidComponent { sguid = new(1, 2) });
            Scenes.Active.Add(thing);
            return thing;
        }
    }
}
