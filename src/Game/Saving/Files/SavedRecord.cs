using System.Security.Cryptography;

namespace Game;

/// <summary>Writes and reads files of one binary record, followed by a checksum: damage that still parses would misplace things.</summary>
static class SavedRecord
{
    const int ChecksumSize = 8;

    static byte[] Checksum(ReadOnlySpan<byte> record) => SHA256.HashData(record)[..ChecksumSize];

    internal static void Write<T>(this FileSandbox files, string path, T record)
    {
        var bytes = new MemoryStream();
        SerializationUtils.Serialize(bytes, record);
        var whole = bytes.GetBuffer().AsSpan(0, (int)bytes.Length);
        PatientFile.Write(files.GetFileToReplace(path), [.. whole, .. Checksum(whole)]);
    }

    /// <summary>Null when there is no such file, or none that can be read.</summary>
    internal static T Read<T>(string path)
        where T : class => Read<T>(path, out _);

    /// <param name="again">The same bytes from their start, for the second pass of a restore.</param>
    internal static T Read<T>(string path, out Stream again)
        where T : class
    {
        Stream file = null;
        var record = SaveFiles.Read(
            path,
            bytes =>
            {
                Verify(bytes);
                file = new MemoryStream(bytes);
                return SerializationUtils.Deserialize<T>(file) ?? throw new InvalidDataException("it holds nothing");
            }
        );
        file?.Position = 0;
        again = file;
        return record;
    }

    /// <summary>Accepts a bare record too: sibling games write no checksum.</summary>
    static void Verify(ReadOnlySpan<byte> file)
    {
        long record = sizeof(int) + (long)(file.Length < sizeof(int) ? -1 : BitConverter.ToInt32(file));
        if (
            file.Length != record
            && (file.Length != record + ChecksumSize || !file[^ChecksumSize..].SequenceEqual(Checksum(file[..^ChecksumSize])))
        )
            throw new InvalidDataException("its checksum is wrong");
    }
}
