/*
 * Writes one save with many kinds of fields, damages copies of it at random and loads them. A load
 * must end normally or with InvalidDataException or EndOfStreamException, and its memory is held
 * to a limit that grows with the bytes. Undamaged makes the save, Damaged returns a wounded copy,
 * and Damage runs the loop for both the quick and the million test, loading by turns as Thing and
 * as OldThing. One more test builds by hand a save that is nested too deeply.
 */
namespace Tests;

/// <summary>Saves from disks that fail and from strangers: they load, or say clearly that they can't.</summary>
public class DamagedSaveTests
{
    public enum Mood : short
    {
        Sleepy,
        Hungry,
    }

    [Serializable]
    public class Thing : ICustomSerializationReceiver
    {
        public string name = "";
        public Mood mood;
        public DateTime made;
        public Vector3 place;
        public Color[] colors = [];
        public bool[] switches;
        public double[][] paths;
        public List<string> words = [];
        public List<Thing> holds = [];
        public Thing inHand;

        /// <summary>
        /// Kept out of the stored fields; OnAfterSerialize writes it by hand instead, and
        /// OnAfterDeserialize has to read back exactly what was written there.
        /// </summary>
        [NotStored]
        public int ownBytes;

        public void OnAfterSerialize(USerializer serializer, SerializerOutput output, object context) => output.WriteInt(ownBytes);

        public void OnAfterDeserialize(USerializer serializer, SerializerInput input, object context) => ownBytes = input.ReadInt();
    }

    /// <summary>Like <see cref="Thing"/> some versions ago.</summary>
    [Serializable]
    public class OldThing
    {
        /// <summary>
        /// mood, place, words and paths have the same names as in Thing but other types, so loading
        /// meets values that don't match their field even without damage.
        /// </summary>
        public string name = "old";
        public long mood = 7;
        public Vector2 place;
        public List<int> words = [1, 2, 3];
        public Color[] paths = [];
        public OldThing inHand;
    }

    static byte[] Undamaged()
    {
        var apple = new Thing
        {
            name = "apple",
            colors = [new(1, 0, 0), new(0, 1, 0)],
            mood = Mood.Hungry,
        };
        var cup = new Thing
        {
            name = "cup",
            switches = [true, false, true],
            words = ["tea", null, ""],
            inHand = new() { made = new(2020, 2, 3) },
        };
        var stream = new MemoryStream();
        SerializationUtils.Serialize(
            stream,
            new Thing
            {
                name = "table",
                holds = [apple, null, cup],
                paths =
                [
                    [1.5, 2],
                    null,
                    [],
                ],
                place = new(1, 2, 3),
                ownBytes = 9,
            }
        );
        return stream.ToArray();
    }

    [Test]
    public void Damaged_saves_load_or_fail_clearly() => Damage(20_000, seed: 1);

    /// <summary>dotnet test tests --filter Name~Million</summary>
    [Test, Explicit]
    public void Million_damaged_saves() => Damage(1_000_000, Environment.TickCount);

    static void Damage(int times, int seed)
    {
        // The million test takes its seed from the clock; with the printed number the same damage
        // can be made again.
        TestContext.Out.WriteLine($"seed {seed}");
        var random = new Random(seed);
        var undamaged = Undamaged();
        int loaded = 0;
        for (int i = 0; i < times; i++)
        {
            var bytes = Damaged(undamaged, random);
            long before = GC.GetAllocatedBytesForCurrentThread();
            try
            {
                var input = new SerializerInput(i % 300, new MemoryStream(bytes));
                Thing thing = null;
                OldThing oldThing = null;
                if (i % 2 == 0)
                    SerializationUtils.Serializer.TryDeserialize(input, ref thing);
                else
                    SerializationUtils.Serializer.TryDeserialize(input, ref oldThing);
                loaded++;
            }
            catch (Exception error) when (error is InvalidDataException or EndOfStreamException) { }
            catch (Exception error)
            {
                Assert.Fail($"{Convert.ToHexString(bytes)} {error}");
            }
            long used = GC.GetAllocatedBytesForCurrentThread() - before;
            // A damaged length may claim billions of elements. The limit follows the bytes really
            // there, 50,000 for a save of 300, so setting aside room on such a claim alone fails
            // the test.
            Assert.That(used, Is.LessThan(20_000 + 100 * bytes.Length), $"bytes allocated for {Convert.ToHexString(bytes)}");
        }
        TestContext.Out.WriteLine($"{loaded} of {times} loaded");
        Assert.That(loaded, Is.InRange(times / 100, times * 99 / 100), "too few or too many to prove anything");
    }

    static byte[] Damaged(byte[] undamaged, Random random)
    {
        byte[] bytes = [.. undamaged];
        // Numbers that make bad lengths or counts: negative, zero, small, about the real size, or
        // huge.
        int[] lies = [-2, -1, 0, 1, 127, 256, bytes.Length, bytes.Length - 4, int.MinValue, int.MaxValue, random.Next()];
        for (int wounds = random.Next(1, 4); wounds > 0; wounds--)
        {
            // Leaves more than four bytes from here on, enough for the whole number in case 2. The
            // check at the end of the loop stops before too few are left for another wound.
            int at = random.Next(bytes.Length - 4);
            switch (random.Next(6))
            {
                case 0:
                    bytes[at] = (byte)random.Next(256);
                    break;
                case 1:
                    bytes[at] ^= (byte)(1 << random.Next(8));
                    break;
                case 2:
                    BitConverter.TryWriteBytes(bytes.AsSpan(at), lies[random.Next(lies.Length)]);
                    break;
                case 3:
                    random.NextBytes(bytes.AsSpan(at, random.Next(bytes.Length - at)));
                    break;
                case 4:
                    // Writes up to three bytes from this place or before it over the ones here;
                    // the length stays the same.
                    bytes.AsSpan(random.Next(at + 1), random.Next(4)).CopyTo(bytes.AsSpan(at));
                    break;
                case 5:
                    // Cuts off the end: what stays is at least 4 bytes and at most one less than
                    // before.
                    Array.Resize(ref bytes, at + 4);
                    break;
            }
            if (bytes.Length < 5)
                break;
        }
        return bytes;
    }

    [Test]
    public void Blocks_without_end_are_refused()
    {
        // Each thing is in the hand of the one before, thousands deep, with sizes that are all true.
        const int deep = 10_000,
            record = 10;
        var bytes = new List<byte>();
        // A record is 4 bytes of size, 1 byte, 4 of hash and 1 of type, 10 in all. The size counts
        // what follows it: 99,996 for the outermost record, 6 for the innermost. The stream stops
        // where the innermost object should begin, so a reader that went all the way down would
        // meet the end of the stream or exhaust the stack; InvalidDataException shows that it gave
        // up earlier.
        for (int i = deep; i > 0; i--)
            bytes.AddRange([
                .. BitConverter.GetBytes(i * record - 4),
                1,
                .. BitConverter.GetBytes("inHand".GetInt32Hash()),
                (byte)DataType.Object,
            ]);
        var stream = new MemoryStream([.. bytes]);
        Assert.Throws<InvalidDataException>(() => SerializationUtils.Deserialize<OldThing>(stream));
    }
}
