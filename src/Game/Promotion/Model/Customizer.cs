namespace Game;

/// <summary>One A/B choice that a view made for the game it shows.</summary>
public sealed class ABCustomization(string name, string option, int optionIndex, bool isMainAB)
{
    public readonly string Name = name,
        Option = option;
    public readonly int OptionIndex = optionIndex;
    public readonly bool IsMainAB = isMainAB;
}

/// <summary>An A/B choice with the path of the view that made it.</summary>
public sealed class FullABCustomization
{
    public string Path,
        Key,
        Value;
    public int ValueIndex;
    public bool IsMainAB;
}

/// <summary>Where a click or an impression came from: a view, its A/B choices, and the view inside it.</summary>
public sealed class Customizer
{
    public string Name;
    public List<ABCustomization> Customizations;

    [NotStored]
    public Customizer Children;

    /// <summary>The names from here inwards, with dots between them: the placement that analytics hears of.</summary>
    public string FullPath() => Children is null ? Name : Name + "." + Children.FullPath();

    public IEnumerable<FullABCustomization> GetFullCustomizations(string parent = null)
    {
        var path = parent is null ? Name : parent + "." + Name;
        foreach (var choice in Customizations ?? [])
            yield return new()
            {
                Path = path,
                Key = choice.Name,
                Value = choice.Option,
                ValueIndex = choice.OptionIndex,
                IsMainAB = choice.IsMainAB,
            };
        foreach (var inner in Children?.GetFullCustomizations(path) ?? [])
            yield return inner;
    }
}
