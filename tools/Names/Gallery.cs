/// <summary>Finds the picture that a sprite's source means: "room/lamp-on", "icon:yarn recolour=#00A6ED:#FF8177".</summary>
public sealed class Gallery(string folder, string iconFile)
{
    readonly Lazy<IconSet> icons = new(() => new(iconFile));

    /// <summary>As its author wrote it.</summary>
    public string Text(string source)
    {
        var name = source.Split(' ')[0];
        if (name.StartsWith("icon:"))
            return icons.Value.Body(name[5..]);
        var file = $"{folder}/{name}.svg";
        return File.Exists(file) ? File.ReadAllText(file) : throw new BrokenPicture("does not exist");
    }

    public Drawing Find(string source)
    {
        var drawing = source.StartsWith("icon:") ? Drawing.Icon(Text(source)) : Drawing.Ours(Text(source));
        return source.Split(' ').Skip(1).Aggregate(drawing, (drawing, how) => drawing.Changed(how));
    }
}
