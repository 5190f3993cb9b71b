/*
 * Pins down the format of saves and how the serializer treats types that changed, hold themselves
 * or describe their own members. Saved turns a value into hex text and Loaded turns such text back
 * into a value, with a number behind it that shows whether exactly the right bytes were used up.
 * Tests that care about buffers, threads or the type named by the caller work with
 * SerializerOutput and SerializerInput directly. The attributes here tie Clock, Safe and Dial to
 * the serializers that describe them; the other types are handled by their fields.
 */
[assembly: CustomSerializer(typeof(Tests.SerializerTests.Clock), typeof(Tests.SerializerTests.ClockSerializer))]
[assembly: CustomSerializer(typeof(Tests.SerializerTests.Safe), typeof(Tests.SerializerTests.SafeSerializer))]
[assembly: CustomSerializer(typeof(Tests.SerializerTests.Dial), typeof(Tests.SerializerTests.DialSerializer))]

namespace Tests;

/// <summary>What stands in files: bytes that saves already hold, and types that changed since.</summary>
public class SerializerTests
{
    [Serializable]
    public class Outfit
    {
        public Color[] colors;
        public string normalStickerAddress,
            foldedStickerAddress;
        public bool foldedWasActive;
    }

    [Serializable]
    public class Number
    {
        public int x;
    }

    public enum Mood : short
    {
        /// <summary>
        /// 258 is 1 * 256 + 2, so its two bytes differ and a wrong order would show.
        /// </summary>
        Hungry = 258,
    }

    /// <summary>
    /// Each value stands beside the exact bytes it must give. The spaces are only for the eye and
    /// are taken out before comparing. A change here means that saves already on disk are no longer
    /// read as they were written.
    /// </summary>
    static readonly TestCaseData[] known =
    [
        new(
            new Outfit
            {
                colors = [new(1, 0.5f, 0)],
                normalStickerAddress = "ab",
                foldedWasActive = true,
            },
            "4B000000 04 D881DCC304 5533A61D0D 0E8B9F260D 4710EE6F0E 01 0361006200 00 2B000000 01 0F"
                + "25000000 04 2A0300000B 2B0300000B 300300000B 3B0300000B 0000803F 00000000 0000003F 0000803F"
        ),
        new(
            new List<Number>
            {
                new() { x = 5 },
                null,
            },
            "14000000 02 0F 0A000000 01 4103000006 05000000 FFFFFFFF"
        ),
        new(new string[] { null, "", "ab" }, "09000000 03 0D 00 01 0361006200"),
        new(new List<int>(), "01000000 00"),
        new(new Outfit(), "1C000000 04 D881DCC304 5533A61D0D 0E8B9F260D 4710EE6F0E 00 00 00 FFFFFFFF"),
        new(Mood.Hungry, "0201"),
        new(new[] { true, false }, "04000000 02 04 01 00"),
        new(new DateTime(1, 1, 1, 0, 0, 1, DateTimeKind.Utc), "8096980000000040"),
        new(new Vector2(1, 2), "13000000 02 410300000B 420300000B 0000803F 00000040"),
        new(new SGUID(1, 2), "1B000000 02 2CEF70010A CA0CAB2C0A 0100000000000000 0200000000000000"),
    ];

    [TestCaseSource(nameof(known))]
    public void Writes_and_reads_the_bytes_of_all_saves<T>(T value, string bytes)
    {
        bytes = bytes.Replace(" ", "");
        Assert.That(Saved(value), Is.EqualTo(bytes));
        // Compares bytes again and not objects, since classes such as Outfit and Number have no
        // equality by value.
        Assert.That(Saved(Loaded<T>(bytes)), Is.EqualTo(bytes));
    }

    /// <summary>The smallest buffers, and a disk that gives one byte at a time: every value meets every edge.</summary>
    [Test]
    public void Buffers_never_show()
    {
        var value = new[] { new string('x', 300), "", null, new string('y', 5000) };
        var stream = new SlowStream();
        var output = new SerializerOutput(0, stream);
        var serializer = SerializationUtils.GetSerializer();
        // One byte in front shifts all that follows, so the values don't begin at the start of the
        // buffer.
        output.WriteByte(7);
        serializer.Serialize(output, value);
        serializer.Serialize(output, new Outfit { colors = [Color.White, Color.Black] });
        output.Flush();
        // Two values written through one output must give the same bytes as when each is saved
        // alone, with nothing between them.
        Assert.That(
            Convert.ToHexString(stream.ToArray()),
            Is.EqualTo("07" + Saved(value) + Saved(new Outfit { colors = [Color.White, Color.Black] }))
        );

        // Steps over the single 7, which belongs to neither value.
        stream.Position = 1;
        var input = new SerializerInput(0, stream);
        string[] loaded = null;
        var outfit = new Outfit();
        serializer.TryDeserialize(input, ref loaded);
        serializer.TryDeserialize(input, ref outfit);
        Assert.That(loaded, Is.EqualTo(value));
        Assert.That(outfit.colors, Is.EqualTo(new[] { Color.White, Color.Black }));
    }

    [Test]
    public void A_run_that_was_ensured_needs_no_more_checks()
    {
        var stream = new SlowStream();
        var output = new SerializerOutput(0, stream);
        output.WriteByte(7);
        // Room for the whole run: 5 bytes for -1 in 7-bit form, 4 * 4 for the numbers and 2 for
        // the bools make 23. The unchecked writes below rely on this sum, so it must grow with
        // them.
        output.EnsureNext(23);
        output.Write7BitEncodedIntUnchecked(-1);
        for (int i = 0; i < 4; i++)
            output.WriteIntUnchecked(i);
        output.WriteBoolsUnchecked([true, false], 2);
        output.Flush();

        stream.Position = 0;
        var input = new SerializerInput(0, stream);
        Assert.That((input.ReadByte(), input.Read7BitEncodedInt()), Is.EqualTo((7, -1)));
        // What is left after the 7 and the -1: 16 bytes of numbers and 2 of bools.
        input.EnsureNext(18);
        Assert.That(Enumerable.Range(0, 4).Select(_ => input.ReadIntUnchecked()), Is.EqualTo(Enumerable.Range(0, 4)));
        Assert.That(input.ReadBools(2), Is.EqualTo(new[] { true, false }));
        // The stream is used up by now, so asking for even one byte more must fail.
        Assert.That(() => input.EnsureNext(1), Throws.InstanceOf<InvalidDataException>());
    }

    sealed class SlowStream : MemoryStream
    {
        /// <summary>
        /// Hands out at most one byte for each call, and none for an empty buffer. Only reads into
        /// a span are slowed; the overload that takes an array isn't changed.
        /// </summary>
        public override int Read(Span<byte> buffer) => base.Read(buffer[..Math.Min(1, buffer.Length)]);
    }

    [Serializable]
    public class Cup
    {
        public string owner = "nobody";
        public int sips = 3;
        public float[] marks = [1, 2];

        /// <summary>
        /// Private, and saved only because it is marked.
        /// </summary>
        [Stored]
        int cracks = 4;

        [NotStored]
        public int dirt = 5;
        /// <summary>
        /// A type that no save can hold. As a field it must not keep the rest of the cup from being
        /// saved.
        /// </summary>
        public Dictionary<string, int> never = [];
        public Cup inside;

        public override string ToString() => $"{owner} {sips} {marks?.Length} {cracks} {dirt} [{inside}]";
    }

    /// <summary>
    /// The same record some versions later: one field renamed, two with other types, one now stored
    /// and one added. The starting values differ from those of Cup, so the text shows which fields
    /// were loaded.
    /// </summary>
    [Serializable]
    public class NewCup
    {
        [Formerly("owner")]
        public string belongsTo = "new";
        public string sips = "new"; // was a number
        public List<string> marks = ["new"]; // were numbers
        public int dirt = 6,
            handles = 7;
        public NewCup inside;

        public override string ToString() => $"{belongsTo} {sips} {string.Join(",", marks)} {dirt} {handles} [{inside}]";
    }

    [Test]
    public void Old_saves_load_into_new_types_and_back()
    {
        var cup = new Cup
        {
            owner = "Mia",
            sips = 1,
            marks = [1, 2, 3],
            dirt = 9,
            inside = new() { owner = null },
        };
        // The dirt of 9 isn't stored and comes back as the starting 5. The owner of the inner cup
        // is saved as null and so replaces "nobody", which leaves a blank.
        Assert.That(Loaded<Cup>(Saved(cup)).ToString(), Is.EqualTo("Mia 1 3 4 5 [ 3 2 4 5 []]"));
        // The owner arrives under its new name. The number in sips doesn't fit a string, so "new"
        // stays. The three marks keep their count but become nulls, hence the two commas. Dirt and
        // handles aren't in the save and keep 6 and 7.
        Assert.That(Loaded<NewCup>(Saved(cup)).ToString(), Is.EqualTo("Mia new ,, 6 7 [ new , 6 7 []]"));
        // The way back knows nothing of the new name, so the owner stays "nobody". The list of one
        // mark becomes an array of length 1, and the saved dirt is passed over because Cup doesn't
        // store it.
        Assert.That(Loaded<Cup>(Saved(new NewCup { inside = new() })).ToString(), Is.EqualTo("nobody 3 1 4 5 [nobody 3 1 4 5 []]"));
    }

    [Test]
    public void Fills_what_is_there_already()
    {
        Number first = new() { x = 1 },
            second = new() { x = 2 };
        List<Number> list = [first, second, new()];
        var filled = Loaded(
            Saved(
                new List<Number>
                {
                    new() { x = 10 },
                    null,
                }
            ),
            into: list
        );
        Assert.That(filled, Is.SameAs(list));
        // Number compares by reference, so this shows that the first object itself was kept and
        // filled. The second gave way to the saved null, and the third was cut off with the
        // length.
        Assert.That(filled, Is.EqualTo(new[] { first, null }));
        Assert.That(first.x, Is.EqualTo(10));

        var cup = new Cup { sips = 99, inside = new() };
        Assert.That(Loaded("01000000" + "00", into: cup).sips, Is.EqualTo(99), "a record without fields");
        // A null in the save is a value too and clears the inner cup that was there, unlike a
        // field that is missing from the record.
        Assert.That(Loaded(Saved(new Cup()), into: cup).inside, Is.Null);
    }

    /// <summary>
    /// Writes bytes of its own behind its fields and then reads only some of them.
    /// </summary>
    [Serializable]
    class Diary : ICustomSerializationReceiver
    {
        public int pages = 1;
        public Diary next;
        public bool isTorn;

        public void OnAfterSerialize(USerializer serializer, SerializerOutput output, object context)
        {
            // The size is filled in by WriteSizeTrack once the list is written. The 5 stands
            // outside the measured part, so a reader can skip the list and still find it.
            var size = output.BeginSizeTrack();
            serializer.Serialize(output, new List<int> { 1, 2, 3 });
            output.WriteSizeTrack(size);
            output.WriteInt(5);
        }

        // Half of it can't be read, the rest isn't wanted.
        public void OnAfterDeserialize(USerializer serializer, SerializerInput input, object context)
        {
            input.BeginReadSize(out var end);
            input.BeginReadSize(out _);
            Assert.Throws<InvalidDataException>(() => input.BeginReadSize(out _));
            // Jumps to the end of the measured part, whatever was read or failed inside it. Only
            // then does ReadInt meet the 5.
            input.EndObject(end);
            pages += input.ReadInt();
        }
    }

    [Test]
    public void Classes_add_bytes_that_their_readers_may_leave()
    {
        var diary = Loaded<Diary>(Saved(new Diary { pages = 10, next = new() }));
        // The fields are loaded before the extra bytes: 10 + 5 = 15, and the inner diary has 1 + 5
        // = 6.
        Assert.That((diary.pages, diary.next.pages, diary.next.next), Is.EqualTo((15, 6, (Diary)null)));
    }

    /// <summary>
    /// Keeps its things in a set while in use and in a list while saved. BeforeSave must fill names
    /// before the fields are written, and AfterLoad needs them loaded.
    /// </summary>
    [Serializable]
    class Basket : ISavedForm
    {
        [Stored]
        List<string> names;

        [NotStored]
        public HashSet<string> things = [];

        public void BeforeSave() => names = [.. things];

        public void AfterLoad() => things = [.. names];
    }

    [Test]
    public void Classes_change_their_form_for_saves() =>
        Assert.That(Loaded<Basket>(Saved(new Basket { things = ["egg", "ham"] })).things, Is.EquivalentTo(new[] { "egg", "ham" }));

    /// <summary>Its length and elements can only be reached by calls.</summary>
    public class Clock
    {
        int[] hours;
        public string Name { get; private set; }

        public Clock() { }

        public Clock(string name, params int[] hours) => (Name, this.hours) = (name, hours);

        public override string ToString() => $"{Name} {(hours is null ? "never" : string.Join(",", hours))}";

        /// <summary>
        /// Stands inside Clock because the hours and the setter of Name are private.
        /// </summary>
        public static void Describe(ClassMemberAdder<Clock> clock)
        {
            clock.AddField<string>(5, static (it, name) => it.Name = name, static it => it.Name);
            // A length of -1 stands for no array at all, so null and an empty array stay apart.
            // The length is set before the elements, as that call makes the array they go into.
            clock.AddArrayField<int>(
                -3,
                static (ref it) => it.hours?.Length ?? -1,
                static (ref it, i) => it.hours[i],
                static (ref it, length) => it.hours = length < 0 ? null : new int[length],
                static (ref it, i, ref hour) => it.hours[i] = hour
            );
        }
    }

    public sealed class ClockSerializer : CustomClassSerializer<Clock>
    {
        public override void LocalInit(ClassMemberAdder<Clock> adder) => Clock.Describe(adder);
    }

    [TestCase("", null, "10000000 02 FDFFFFFF0E 050000000D FFFFFFFF 01")]
    [TestCase("", new int[0], "12000000 02 FDFFFFFF0E 050000000D 02000000 06 00 01")]
    [TestCase("a", new[] { 8 }, "18000000 02 FDFFFFFF0E 050000000D 06000000 06 01 08000000 026100")]
    public void Classes_are_described_member_by_member(string name, int[] hours, string bytes)
    {
        var serializer = SerializationUtils.GetSerializer();
        var stream = new MemoryStream();
        var output = new SerializerOutput(100, stream);
        var clock = new Clock(name, hours);
        serializer.Serialize(output, clock);
        output.Flush();
        Assert.That(Convert.ToHexString(stream.ToArray()), Is.EqualTo(bytes.Replace(" ", "")));

        stream.Position = 0;
        Clock loaded = null;
        serializer.TryDeserialize(new SerializerInput(100, stream), ref loaded);
        // ToString writes "never" for null hours and nothing for empty ones, so comparing texts
        // tells the two apart.
        Assert.That(loaded.ToString(), Is.EqualTo(clock.ToString()));
    }

    public record struct Dial(byte Ring, long Turns, string Label);

    public sealed record Safe
    {
        public Dial dial;
        public string Owner { get; init; }
        public int Coins { get; set; }
        public int forgotten;
    }

    public sealed class DialSerializer : CustomStructSerializer<Dial>
    {
        /// <summary>
        /// Ring and Turns are reached through the fields behind their properties. Label goes
        /// through accessors that take the struct by ref; on a copy the setter would change nothing
        /// that lasts.
        /// </summary>
        public override void LocalInit(StructMemberAdder<Dial> adder)
        {
            adder.AddBackingField(1, nameof(Dial.Ring));
            adder.AddBackingField(2, nameof(Dial.Turns));
            adder.AddField<string>(3, static (ref it, label) => it.Label = label, static (ref it) => it.Label);
        }
    }

    public sealed class SafeSerializer : CustomClassSerializer<Safe>
    {
        /// <summary>
        /// Leaves out forgotten, which is therefore not saved.
        /// </summary>
        public override void LocalInit(ClassMemberAdder<Safe> adder)
        {
            adder.AddField(12, nameof(Safe.dial));
            adder.AddBackingField(-3, nameof(Safe.Owner));
            adder.AddProperty<int>(5, nameof(Safe.Coins));
        }
    }

    [Test]
    public void Described_members_are_reached_by_field_property_and_accessor()
    {
        var safe = new Safe
        {
            dial = new(7, long.MinValue, "left"),
            Owner = "Mia",
            Coins = 3,
        };
        // The saved copy has forgotten set to 1 and the expected one has 0, so they are equal only
        // if that field stayed behind. Records compare by value, which covers the rest.
        Assert.That(Loaded<Safe>(Saved(safe with { forgotten = 1 })), Is.EqualTo(safe));
    }

    [Serializable]
    public record Pot
    {
        [Stored]
        long size = 1;
        public int? seeds = 1;

        public void Grow() => size++;
    }

    [Serializable]
    public sealed record Planter : Pot
    {
        public Vector2? spot;
        public byte water;
    }

    [Test]
    public void Nullable_fields_and_private_fields_of_base_classes_come_back()
    {
        var planter = new Planter
        {
            seeds = null,
            spot = new(1, 2),
            water = 9,
        };
        // Raises the private size from 1 to 2, so that a new Planter with its starting value
        // wouldn't pass as equal. The null seeds do the same for the starting 1.
        planter.Grow();
        Assert.That(Loaded<Planter>(Saved(planter)), Is.EqualTo(planter));
    }

    [Test]
    public void A_value_is_read_as_the_type_that_the_caller_names()
    {
        var input = new SerializerInput(16, new MemoryStream(Convert.FromHexString(Saved(new Number { x = 5 }) + Saved(7L))));
        object any = "something else";
        // The variable holds a string, which doesn't fit the named type, so a new Number must take
        // its place.
        SerializationUtils.Serializer.TryDeserialize(input, typeof(Number), ref any);
        Assert.That(((Number)any).x, Is.EqualTo(5));
        SerializationUtils.Serializer.TryDeserialize(input, typeof(long), ref any);
        Assert.That(any, Is.EqualTo(7L));

        Cup cup = null;
        // Here the named type and the type of the variable disagree, which is an error of the
        // caller and not of the data.
        Assert.Throws<ArgumentException>(() => SerializationUtils.Serializer.TryDeserialize(input, typeof(Number), ref cup));
    }

    /// <summary>
    /// The two names were chosen for their equal hash. Renaming either one takes the point from the
    /// test.
    /// </summary>
    [Serializable]
    public class Twins
    {
        public int Aa,
            BB;
    }

    [Test]
    public void Fields_whose_names_hash_alike_are_refused_every_time()
    {
        // Tried twice, as a type that failed once must not pass the second time on what the first
        // try left behind.
        for (int i = 0; i < 2; i++)
            Assert.That(() => Saved(new Twins()), Throws.InvalidOperationException.With.Message.StartsWith("Field hash collision!"));
    }

    [Test]
    public void Things_that_hold_themselves_are_refused()
    {
        var cup = new Cup();
        cup.inside = cup;
        Assert.Throws<CircularReferenceException>(() => Saved(cup));

        cup = new Cup();
        // Puts 200 cups around one another, each a different object. The search for circles must
        // not take mere depth for one.
        for (int i = 0; i < 200; i++)
            cup = new() { inside = cup };
        Assert.That(Loaded<Cup>(Saved(cup)).ToString(), Is.EqualTo(cup.ToString()), "a high tower is no circle");
    }

    [Test]
    public void What_no_save_can_hold_is_told_and_leaves_no_trace()
    {
        var told = new List<string>();
        void Hear(LogLevel level, string text, EngineObject about) => told.Add($"{level}: {text}");
        Log.Written += Hear;
        Assert.That(Saved(new Dictionary<string, int>()), Is.Empty);
        // Taken off before the check, so that a failing test doesn't leave its listener on the
        // shared log.
        Log.Written -= Hear;
        Assert.That(told, Is.EqualTo(new[] { $"Error: Failed to serialize {typeof(Dictionary<string, int>)}, returning default!" }));
    }

    [Test]
    public void Threads_share_it()
    {
        var serializer = SerializationUtils.GetSerializer();
        // One serializer serves all runs, while each has its own stream, output and input. The
        // number in sips shows whether values got mixed up between threads.
        Parallel.For(
            0,
            200,
            i =>
            {
                var stream = new MemoryStream();
                var output = new SerializerOutput(64, stream);
                serializer.Serialize(output, new Cup { sips = i, inside = new() });
                output.Flush();
                stream.Position = 0;
                Cup loaded = null;
                serializer.TryDeserialize(new SerializerInput(64, stream), ref loaded);
                Assert.That(loaded.sips, Is.EqualTo(i));
            }
        );
    }

    static string Saved<T>(T value)
    {
        var stream = new MemoryStream();
        SerializationUtils.Serialize(stream, value);
        return Convert.ToHexString(stream.ToArray());
    }

    /// <summary>With another value behind it, where the stream must then stand.</summary>
    static T Loaded<T>(string saved, T into = default)
    {
        // Adds the bytes of the number 123. If loading took too few or too many bytes, the next
        // read wouldn't give 123.
        var stream = new MemoryStream(Convert.FromHexString(saved + "7B000000"));
        SerializationUtils.Deserialize(stream, ref into);
        Assert.That(SerializationUtils.Deserialize<int>(stream), Is.EqualTo(123));
        return into;
    }
}
