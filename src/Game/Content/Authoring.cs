using System.Runtime.CompilerServices;

namespace Game;

/// <summary>The words that things and rooms are written with.</summary>
public static class Authoring
{
    /// <summary>An empty part of a thing, to put components on.</summary>
    public static SceneObject Child(this SceneObject on, string name, Vector2 at = default, string formerly = null,
        [CallerFilePath] string file = "", [CallerLineNumber] int line = 0)
    {
        var child = new SceneObject(name) { author = new(file, line, formerly) };
        child.transform.localPosition = new(at, 0);
        child.transform.SetParent(on.transform, keepPlace: false);
        return child;
    }

    /// <summary>Puts a thing on another: <c>shelf.Put(Toys.Bear)</c>. A second one of the same name is called "Bear 2".</summary>
    public static T Put<T>(this SceneObject on, Func<SceneObject, T> thing, Vector2 at = default, string name = null, string formerly = null,
        [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) where T : Component
    {
        var template = Template.Of(thing);
        if (template.main is null)
            throw new ContentException($"{template.name} contains itself ({Path.GetFileName(file)}:{line})");

        var (copy, main) = template.root.CopyApart((T)template.main);
        copy.name = name ?? NextFree(on, template.name);
        copy.author = new(file, line, formerly);
        copy.transform.localPosition = new(at, 0);
        copy.transform.SetParent(on.transform, keepPlace: false);
        return main;
    }

    static string NextFree(SceneObject on, string name)
    {
        int twins = on.transform.Children.Count(child => child.sceneObject.name == name || child.sceneObject.name.StartsWith(name + " "));
        return twins == 0 ? name : $"{name} {twins + 1}";
    }

    /// <summary>What stands in this slot when nobody has played yet.</summary>
    public static T Holds<T>(this Component slot, Func<SceneObject, T> thing, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) where T : Component
        => slot.sceneObject.Put(thing, file: file, line: line);
}
