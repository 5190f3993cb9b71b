namespace Engine;

/// <summary>Tells which sets of packed drawings hold a drawing, and which ones a room or a thing needs. The build writes it beside the sets.</summary>
public sealed class PageIndex
{
    public const string FileName = "Index";

    /// <summary>For each drawing's source, the sets that hold it. The first is its home; the others are rooms with a copy of their own.</summary>
    public readonly Dictionary<string, string[]> drawings = [];

    /// <summary>For each room's name and each thing's address, the sets that it draws from.</summary>
    public readonly Dictionary<string, string[]> needs = [];

    public void Write(string path)
    {
        string[] sets = [.. drawings.Values.Concat(needs.Values).SelectMany(names => names).Distinct()];
        using (var file = new BinaryWriter(File.Create(path + ".new")))
        {
            file.Write(sets.Length);
            foreach (var set in sets)
                file.Write(set);
            foreach (var table in new[] { drawings, needs })
            {
                file.Write(table.Count);
                foreach (var (key, names) in table)
                {
                    file.Write(key);
                    file.Write7BitEncodedInt(names.Length);
                    foreach (var name in names)
                        file.Write7BitEncodedInt(Array.IndexOf(sets, name));
                }
            }
        }
        File.Move(path + ".new", path, overwrite: true);
    }

    public static PageIndex Read(string path)
    {
        using var file = new BinaryReader(new MemoryStream(File.ReadAllBytes(path)));
        var sets = new string[file.ReadInt32()];
        foreach (ref var set in sets.AsSpan())
            set = file.ReadString();

        var index = new PageIndex();
        foreach (var table in new[] { index.drawings, index.needs })
            for (int left = file.ReadInt32(); left > 0; left--)
            {
                var names = table[file.ReadString()] = new string[file.Read7BitEncodedInt()];
                foreach (ref var name in names.AsSpan())
                    name = sets[file.Read7BitEncodedInt()];
            }
        return index;
    }
}
