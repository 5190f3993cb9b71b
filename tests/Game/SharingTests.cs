namespace Tests;

/// <summary>What is exchanged with sibling games.</summary>
public class SharingTests
{
    [TestCase("FFFFFFFFFFFFFFFFFF04030201", true)]
    [TestCase("FFFFFFFFFFFFFFFFFF040302", false)]
    [TestCase("FFFFFFFFFFFFFFFF", false)]
    [TestCase("00FFFFFFFFFFFFFFFF04030201", false)]
    [TestCase("FF00FFFFFFFFFFFFFF04030201", false)]
    public void Only_a_whole_header_of_the_expected_kind_is_read(string bytes, bool isHeader)
    {
        var header = new ShareableObjectBinaryHeader();
        Assert.That(BinaryHeader.Read(new MemoryStream(Convert.FromHexString(bytes)), header), Is.EqualTo(isHeader));
        if (!isHeader)
            return;
        var written = new MemoryStream();
        BinaryHeader.Write(written, header);
        Assert.That((header.CurrentRoomIdentifier, Convert.ToHexString(written.ToArray())), Is.EqualTo((0x01020304, bytes)));
    }

    [TestCase(29, "Android/data/friends")]
    [TestCase(30, "Documents/friends")]
    [TestCase(-1, "Android/data/town/friends")]
    [Platform(Exclude = "Win")]
    public void The_shared_folder_depends_on_the_version(int apiLevel, string expected)
    {
        Storage.StartEmpty();
        var phone = Storage.Root;
        Storage.Root = Path.Combine(phone, "Android/data/town");
        Device.Current.apiLevel = apiLevel;
        Assert.That(FrameworkDirectories.GetSharingPathForOtherGames("Friends"), Is.EqualTo(Path.Combine(phone, expected)));
    }
}
