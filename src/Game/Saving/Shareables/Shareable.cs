namespace Game;

/// <summary>Makes a saved object exist once in the whole game: it is kept in a file of its own, to which rooms only refer.</summary>
public class Shareable : Component
{
    [Needed]
    public ShareableTag shareableTag;
}

/// <summary>The shareable object of a phone task.</summary>
public sealed class ShareableTask : Shareable;

/// <summary>Marks an object that stands in for a shareable.</summary>
public abstract class ShareableClone : Component;

/// <summary>Marks an object that stands in for a character.</summary>
public sealed class CharacterClone : ShareableClone;

/// <summary>Tells on which page of the character menu its object is listed.</summary>
public interface IShareableCategoryProvider
{
    int GetShareableCategory();
}
