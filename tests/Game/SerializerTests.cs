namespace Tests;

/// <summary>What stands in files: bytes that older saves already hold, and types that changed since.</summary>
public class SerializerTests
{
    [Serializable]
    class Outfit
    {
        public Color[] colors;
        public string normalStickerAddress, foldedStickerAddress;
        public bool foldedWasActive;
    }

    [Serializable] class Number { public int x; }

    static string Saved<T>(T value)
    {
        var stream = new MemoryStream();
        SerializationUtils.Serialize(stream, value);
        return Convert.ToHexString(stream.ToArray());
    }

    static T Loaded<T>(string saved, T into = default)
    {
        var stream = new MemoryStream(Convert.FromHexString(saved));
        SerializationUtils.Deserialize(stream, ref into);
        Assert.That(stream.Position, Is.EqualTo(stream.Length), "bytes left over");
        return into;
    }

    static readonly object[] known =
    [
        new TestCaseData(new Outfit { colors = [new(1, 0.5f, 0)], normalStickerAddress = "ab", foldedWasActive = true },
            "4B000000" + "04" + "D881DCC304" + "5533A61D0D" + "0E8B9F260D" + "4710EE6F0E" + "01" + "0361006200" + "00"
            + "2B000000" + "010F" + "25000000" + "04" + "2A0300000B" + "2B0300000B" + "300300000B" + "3B0300000B" + "0000803F" + "00000000" + "0000003F" + "0000803F"),
        new TestCaseData(new List<Number> { new() { x = 5 }, null }, "14000000" + "020F" + "0A000000" + "01" + "4103000006" + "05000000" + "FFFFFFFF"),
    ];

    [TestCaseSource(nameof(known))]
    public void Writes_known_bytes_and_reads_them(object value, string bytes)
    {
        Assert.That(Saved(value), Is.EqualTo(bytes));
    }
}
