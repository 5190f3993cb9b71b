/// <summary>A drawing that something of the town can show.</summary>
/// <param name="Scale">The largest at which it is shown.</param>
/// <param name="Author">Where that thing was written down.</param>
sealed record Use(Sprite Sprite, float Scale, Authored Author)
{
    public string Source => Sprite.source;

    /// <summary>It may be shown in any room: it belongs to something that can be carried, to a screen, or is loaded by address.</summary>
    public bool IsLoose { get; init; }

    /// <summary>It is loaded by whoever shows it, not with the thing that refers to it.</summary>
    public bool IsByAddress { get; init; }

    /// <summary>What it is likely to be shown together with: the source file of its thing, or the kind of data that holds it.</summary>
    public string Family { get; init; }

    /// <summary>A picture that can't be made is an error in the line that asks for it.</summary>
    public T Blame<T>(Func<string, T> work)
    {
        try
        {
            return work(Source);
        }
        catch (BrokenPicture broken)
        {
            throw new BrokenPicture($"{Author?.File ?? "Town"}({Author?.Line ?? 1}): error : \"{Source}\" {broken.Message}.");
        }
    }
}
