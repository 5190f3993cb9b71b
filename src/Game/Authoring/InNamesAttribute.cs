namespace Game;

/// <summary>
/// Marks the words by which a rule knows what it deals with: a dishwasher takes whatever has "cup" in its name. Whoever renames such a thing keeps the
/// word, and whoever writes another of its kind uses it too. The content check tells when nothing is called so any more.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class InNamesAttribute(Named of = Named.Things) : Attribute
{
    public readonly Named of = of;
}

/// <summary>Whose names have the word.</summary>
public enum Named
{
    /// <summary>What can be carried, and people.</summary>
    Things,

    /// <summary>Any part of a thing or a room.</summary>
    Parts,
    KeyTags,
}
