namespace Engine;

/// <summary>A component that can tell the content check what is wrong with the way it was authored.</summary>
public interface IChecksItself
{
    /// <summary>One line for each mistake. Called on templates, before any step has run.</summary>
    IEnumerable<string> Mistakes();
}
