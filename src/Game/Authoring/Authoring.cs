using System.Runtime.CompilerServices;

namespace Game;

/// <summary>The words that things and rooms are written with.</summary>
public static class Authoring
{
    /// <summary>What it was called first, which saves know it by.</summary>
    public static string FirstName(this SceneObject it) => it.author?.Formerly ?? it.name;

    /// <summary>An empty part of a thing, to put components on.</summary>
    public static SceneObject Child(
        this SceneObject on,
        string name,
        (float x, float y) at = default,
        string formerly = null,
        [CallerFilePath] string file = "",
        [CallerLineNumber] int line = 0
    )
    {
        var child = new SceneObject(name) { author = new(file, line, formerly) };
        child.transform.localPosition = new(at.x, at.y, 0);
        child.transform.SetParent(on.transform, keepPlace: false);
        return child;
    }

    /// <summary>Puts a thing on another: <c>shelf.Put(Toys.Bear)</c>. A second one of the same name is called "Bear 2".</summary>
    public static T Put<T>(
        this SceneObject on,
        Func<SceneObject, T> thing,
        (float x, float y) at = default,
        string name = null,
        string formerly = null,
        [CallerFilePath] string file = "",
        [CallerLineNumber] int line = 0
    )
        where T : Component
    {
        var template = Template.Of(thing);
        if (template.main == null)
            throw new ContentException($"{template.name} contains itself");

        var (copy, main) = template.root.CopyApart((T)template.main);
        copy.name = name ?? NextFree(on, template.root.name); // it may have named itself
        if (name is null && template.root.author.Formerly is { } first)
            formerly ??= first + copy.name[template.name.Length..];
        copy.author = new(file, line, formerly);
        copy.transform.localPosition += new Vector3(at.x, at.y, 0); // a person's template stands on its feet, so its pivot is above 0
        copy.transform.SetParent(on.transform, keepPlace: false);
        return main;
    }

    /// <summary>A picture on a thing, as a part of its own: later ones stand in front. Icons are one unit wide at scale 1.</summary>
    public static SpriteRenderer Picture(
        this SceneObject on,
        Sprite sprite,
        (float x, float y) at = default,
        float scale = 1,
        float turn = 0,
        bool mirror = false,
        Color? tint = null,
        string name = null,
        [CallerFilePath] string file = "",
        [CallerLineNumber] int line = 0
    )
    {
        var picture = on.Child(name ?? NextFree(on, sprite), at, file: file, line: line);
        picture.transform.localScale = new(scale, scale, 1);
        picture.transform.localRotation = turn;
        return picture.Add(
            new SpriteRenderer
            {
                sprite = sprite,
                flipX = mirror,
                color = tint ?? Color.White,
            }
        );
    }

    internal static string NextFree(SceneObject on, Sprite sprite) => NextFree(on, NameOf(sprite));

    /// <summary>"room/lamp-on" and "icon:lamp-on" are both called "lamp-on", in whatever colours.</summary>
    public static string NameOf(Sprite sprite) => sprite.source.Split(' ')[0].Split('/', ':')[^1];

    /// <summary>
    /// Sorts scenery among the loose things by its height: lower ones in front. Call it before anything else on the thing.
    /// </summary>
    public static void StandsAmongToys(this SceneObject on) => on.Add(new SortingGroup { sortingLayer = SortingLayer.Interactive });

    /// <summary>The part of a thing that a finger can tap: an upright box around its middle, as large as its pictures, and as a fingertip, unless told otherwise.</summary>
    public static Clickable Tappable(this IPlaced part, (float x, float y) size = default, (float x, float y) middle = default) =>
        part.Tappable(size == default ? default : Rect.Around(new(middle.x, middle.y), new(size.x, size.y)));

    /// <inheritdoc cref="Tappable(IPlaced, ValueTuple{float, float}, ValueTuple{float, float})"/>
    public static Clickable Tappable(this IPlaced part, Rect box)
    {
        var on = part.transform.sceneObject;
        if (box == default)
            box = Measuring.BoxOf(on).ForFingers(on);
        return on.Tappable(on.Add(new BoxCollider { offset = box.Middle, size = box.Size }));
    }

    /// <summary>The same for any other shape.</summary>
    public static Clickable Tappable(this IPlaced part, Collider area) => part.Tappable(area, new Clickable());

    /// <summary>The same for what does more with a finger.</summary>
    public static T Tappable<T>(this IPlaced part, Collider area, T touched)
        where T : Clickable
    {
        var on = part.transform.sceneObject;
        area.isTrigger = true;
        (touched.clickableCollider, touched.takesSlowPresses) = (area, true);
        touched.sortingGroup = on.Get<SortingGroup>() ?? on.Add(new SortingGroup());
        return on.Add(touched);
    }

    /// <summary>Grows a box to at least the size of a fingertip.</summary>
    public static Rect ForFingers(this Rect seen, IPlaced on) =>
        Rect.Around(seen.Middle, Vector2.Max(seen.Size, new(Handling.Fingertip / on.transform.localScale.X)));

    /// <summary>The name itself, or "Bear 2" when the thing has a part called "Bear" already.</summary>
    internal static string NextFree(SceneObject on, string name)
    {
        int twins = on.transform.Children.Count(child => child.sceneObject.name == name || child.sceneObject.name.StartsWith(name + " "));
        return twins == 0 ? name : $"{name} {twins + 1}";
    }

    /// <summary>What stands in this slot when nobody has played yet.</summary>
    public static T Holds<T>(
        this Component slot,
        Func<SceneObject, T> thing,
        [CallerFilePath] string file = "",
        [CallerLineNumber] int line = 0
    )
        where T : Component => slot.sceneObject.Put(thing, file: file, line: line);
}
