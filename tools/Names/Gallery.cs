/// <summary>Finds the picture that a sprite's source text means.</summary>
public sealed class Gallery(string folder, string iconFile)
{
    readonly Lazy<IconSet> icons = new(() => new(iconFile));

    public Drawing Find(string source)
    {
        var words = source.Split(' ');
        try
        {
            return words.Skip(1).Aggregate(Original(words[0]), (drawing, how) => drawing.Changed(how));
        }
        catch (BrokenPicture broken)
        {
            throw new BrokenPicture($"{folder}: error : \"{source}\" {broken.Message}.");
        }
    }

    Drawing Original(string name)
    {
        if (name.StartsWith("icon:"))
            return icons.Value.Find(name[5..]);
        var file = $"{folder}/{name}.svg";
        return File.Exists(file) ? Drawing.Ours(File.ReadAllText(file)) : throw new BrokenPicture("does not exist");
    }
}
