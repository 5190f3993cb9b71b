namespace Tests;

/// <summary>The hand-written collections, each against its counterpart in the standard library.</summary>
public class NativeCollectionTests
{
    [TestCase(1)]
    [TestCase(64)]
    public void Sets_agree_with_a_hash_set(int capacity)
    {
        var random = new Random(1);
        var expected = new HashSet<int>();
        using var ids = new SGUIDMap(capacity, Allocator.Temp);
        using var texts = new UnmanagedObjectMap<string>(capacity, Allocator.Temp, StringComparer.Ordinal);
        for (int step = 0; step < 3000; step++)
        {
            int key = random.Next(1, 120);
            var id = new SGUID((ulong)key * 32, 0); // many share a home slot
            bool inserts = random.Next(5) < 3,
                changed = inserts ? expected.Add(key) : expected.Remove(key);
            Assert.That(
                inserts ? (ids.Insert(id), texts.Insert($"{key}")) : (ids.Remove(id), texts.Remove($"{key}")),
                Is.EqualTo((changed, changed))
            );
        }
        GC.Collect(); // only the set keeps the texts alive
        Assert.That((ids.Insert(SGUID.Invalid), texts.Insert(null), ids.Count), Is.EqualTo((false, false, expected.Count)));
        Assert.That(ids.Select(id => (int)id.Low / 32), Is.EquivalentTo(expected));
        Assert.That(texts.Select(int.Parse), Is.EquivalentTo(expected));
    }

    [Test]
    public void A_set_refuses_use_while_enumerated_and_after_disposal()
    {
        var texts = new UnmanagedObjectMap<string>(4, Allocator.Temp);
        texts.Insert("a");
        var enumerator = texts.GetEnumerator();
        texts.Insert("b");
        Assert.Throws<InvalidOperationException>(() => enumerator.MoveNext());
        texts.Dispose();
        Assert.Throws<ObjectDisposedException>(() => texts.Contains("a"));
        Assert.Throws<ObjectDisposedException>(texts.Dispose);
    }

    [Test]
    public void The_list_agrees_with_a_list()
    {
        var random = new Random(1);
        using var native = new NativeObjectList<string>(Allocator.Temp, 1);
        var expected = new List<string>();
        for (int step = 0; step < 500; step++)
        {
            var (change, index, item) = (expected.Count == 0 ? 0 : random.Next(5), random.Next(expected.Count), $"{random.Next(40)}");
            foreach (var list in (IList<string>[])[native, expected])
                if (change <= 1)
                    list.Add(item);
                else if (change == 2)
                    list.Insert(index, item);
                else if (change == 3)
                    list[index] = item;
                else
                    list.Remove(item);
        }
        Assert.That(native, Is.EqualTo(expected));
    }

    [Test]
    public void The_serializers_tables_find_every_key_after_growing()
    {
        var types = typeof(string).Assembly.GetExportedTypes()[..300];
        var byType = new TypeDictionary<string>(1);
        var pointers = new NonZeroIntPtrSet(32);
        foreach (var type in types[..200])
            Assert.That((byType.Add(type, type.Name), pointers.Insert(type.TypeHandle.Value)), Is.EqualTo((true, true)));
        foreach (var (i, type) in types.Index())
            Assert.That(
                (byType.TryGetValue(type, out var name), name, pointers.Contains(type.TypeHandle.Value)),
                Is.EqualTo((i < 200, i < 200 ? type.Name : null, i < 200))
            );
        pointers.Dispose();
    }
}
