using System.Runtime.CompilerServices;

namespace Game;

/// <summary>The words that screens and popups are written with. Places are in units of the canvas: hundredths of the world's.</summary>
public static class CanvasAuthoring
{
    /// <summary>A part that keeps its distance from a point of what is around it: (0, 0) is the bottom left corner, (1, 1) the top right one.</summary>
    public static SceneObject TiedTo(
        this SceneObject on,
        (float x, float y) anchor,
        string name,
        [CallerFilePath] string file = "",
        [CallerLineNumber] int line = 0
    )
    {
        var part = on.Child(name, file: file, line: line);
        part.Add(new Area { anchorMin = new(anchor.x, anchor.y), anchorMax = new(anchor.x, anchor.y) });
        return part;
    }

    /// <summary>Fills all that is around it.</summary>
    public static Image Cover(
        this SceneObject on,
        Sprite sprite,
        string name,
        [CallerFilePath] string file = "",
        [CallerLineNumber] int line = 0
    )
    {
        var part = on.Child(name, file: file, line: line);
        part.Add(new Area { anchorMin = Vector2.Zero, anchorMax = Vector2.One });
        return part.Add(new Image { sprite = sprite });
    }

    /// <summary>A drawing, as large as in a room; later ones stand in front.</summary>
    public static Image Image(
        this SceneObject on,
        Sprite sprite,
        (float x, float y) at = default,
        float scale = 1,
        float turn = 0,
        bool mirror = false,
        Color? tint = null,
        [CallerFilePath] string file = "",
        [CallerLineNumber] int line = 0
    )
    {
        var part = on.Child(Authoring.NextFree(on, sprite), at, file: file, line: line);
        part.transform.localScale = new(mirror ? -scale : scale, scale, 1);
        part.transform.localRotation = turn;
        return part.Add(new Image { sprite = sprite, color = tint ?? Color.White });
    }

    /// <summary>What a finger can press: a face, the same face pressed, and a mark on it.</summary>
    public static Button Button(
        this SceneObject on,
        Sprite face,
        Sprite pressed,
        Sprite mark,
        (float x, float y) at = default,
        float scale = 1,
        Color? tint = null,
        [CallerFilePath] string file = "",
        [CallerLineNumber] int line = 0
    )
    {
        var image = on.Image(face, at, scale, tint: tint, file: file, line: line);
        image.sceneObject.Image(mark, file: file, line: line);
        return image.sceneObject.Add(new Button { face = image, pressed = pressed });
    }
}
