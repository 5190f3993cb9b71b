using System.Security.Cryptography;

namespace Game;

/// <summary>Files that hold one record each, and behind it a checksum: damage that still looks like a save would put things where they never were.</summary>
static class SavedRecord
{
    const int ChecksumSize = 8;

    static byte[] Checksum(ReadOnlySpan<byte> record) => SHA256.HashData(record)[..ChecksumSize];

    internal static void Write<T>(this FileSandbox files, string path, T record)
    {
        var bytes = new MemoryStream();
        SerializationUtils.Serialize(bytes, record);
        var whole = bytes.GetBuffer().AsSpan(0, (int)bytes.Length);
        using var file = File.Create(files.GetFile(path), bufferSize: 0);
        file.Write([.. whole, .. Checksum(whole)]);
    }

    internal static T Read<T>(string path)
        where T : class => Read<T>(path, out _);

    /// <summary>Null when there is no such file, or none that can be read.</summary>
    /// <param name="again">The same bytes once more: savers read theirs when their things are there.</param>
    internal static T Read<T>(string path, out Stream again)
        where T : class
    {
        Stream file = null;
        var record = FileSandbox.Read(
            path,
            bytes =>
            {
                Check(bytes);
                file = new MemoryStream(bytes);
                return SerializationUtils.Deserialize<T>(file) ?? throw new InvalidDataException("it holds nothing");
            }
        );
        if (file is not null)
            file.Position = 0;
        again = file;
        return record;
    }

    /// <summary>What others wrote may come without a checksum.</summary>
    static void Check(ReadOnlySpan<byte> file)
    {
        long record = sizeof(int) + (long)(file.Length < sizeof(int) ? -1 : BitConverter.ToInt32(file));
        if (
            file.Length != record
            && (file.Length != record + ChecksumSize || !file[^ChecksumSize..].SequenceEqual(Checksum(file[..^ChecksumSize])))
        )
            throw new InvalidDataException("its checksum is wrong");
    }
}
