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
        part.Add(Area.Filling());
        return part.Add(new Image { sprite = sprite });
    }

    /// <summary>Goes on covering what is around it, but in the shape of its drawing: in a narrow window its sides aren't seen.</summary>
    public static Image KeepsItsShape(this Image picture)
    {
        var fitter = picture.sceneObject.Add(new AspectFitter { fit = AspectFitter.Fit.CoverParent });
        picture.sceneObject.Add(new AspectRatioSetter { _image = picture, _fitter = fitter });
        return picture;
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
    /// <param name="mirror">The mark alone.</param>
    public static Button Button(
        this SceneObject on,
        Sprite face,
        Sprite pressed,
        Sprite mark,
        (float x, float y) at = default,
        float scale = 1,
        Color? tint = null,
        bool mirror = false,
        [CallerFilePath] string file = "",
        [CallerLineNumber] int line = 0
    )
    {
        var image = on.Image(face, at, scale, tint: tint, file: file, line: line);
        image.sceneObject.Image(mark, mirror: mirror, file: file, line: line);
        return image.Pressable(pressed);
    }

    /// <summary>A part of a fixed size, so far from a point of what is around it; from its middle unless told otherwise.</summary>
    public static Area Panel(
        this SceneObject on,
        string name,
        (float x, float y) size,
        (float x, float y) at = default,
        (float x, float y)? anchor = null,
        (float x, float y)? pivot = null,
        [CallerFilePath] string file = "",
        [CallerLineNumber] int line = 0
    )
    {
        var area = on.TiedTo(anchor ?? (0.5f, 0.5f), name, file, line).Get<Area>();
        area.anchoredPosition = new(at.x, at.y);
        area.sizeDelta = new(size.x, size.y);
        if (pivot is var (x, y))
            area.pivot = new(x, y);
        return area;
    }

    /// <summary>An empty part that fills all that is around it, but for a margin.</summary>
    public static Area Filling(
        this SceneObject on,
        string name,
        float margin = 0,
        [CallerFilePath] string file = "",
        [CallerLineNumber] int line = 0
    )
    {
        var area = on.Child(name, file: file, line: line).Add(Area.Filling());
        area.sizeDelta = new(-2 * margin);
        return area;
    }

    /// <summary>A drawing as large as the area. With a border only its middle is stretched; without one it keeps its shape.</summary>
    public static Image Shows(this Area area, Sprite sprite, (float x, float y) border = default, Color? tint = null) =>
        area.sceneObject.Add(
            new Image
            {
                sprite = sprite,
                border = new(border.x, border.y),
                preserveAspect = border == default,
                color = tint ?? Color.White,
            }
        );

    /// <summary>Makes a button of any drawing: <c>card.Pressable().onClick.Calls(book.Open)</c>.</summary>
    public static Button Pressable(this Image face, Sprite pressed = null) =>
        face.sceneObject.Add(new Button { face = face, pressed = pressed });

    /// <summary>A button that shows its mark while it is on.</summary>
    public static Toggle Toggles(this Button button, Graphic mark, bool isOn = false)
    {
        var toggle = button.sceneObject.Add(new Toggle { mark = mark });
        toggle.SetIsOnWithoutNotify(isOn);
        button.onClick.Calls(toggle.Flip);
        return toggle;
    }

    /// <summary>Its children stand side by side, at half its height.</summary>
    public static LineLayout Row(this Area area, float spacing = 0, float padding = 0) =>
        area.sceneObject.Add(
            new LineLayout
            {
                spacing = spacing,
                padding = new(padding),
                alignment = new(0, 0.5f),
            }
        );

    /// <summary>Its children stand one below the other, in its middle.</summary>
    public static LineLayout Column(this Area area, float spacing = 0, float padding = 0) =>
        area.sceneObject.Add(
            new LineLayout
            {
                isVertical = true,
                spacing = spacing,
                padding = new(padding),
                alignment = new(0.5f, 1),
            }
        );

    /// <summary>Its children stand in rows of so many, or of as many as fit.</summary>
    public static GridLayout Grid(this Area area, (float x, float y) cell, int columns = 0, float spacing = 0, float padding = 0) =>
        area.sceneObject.Add(
            new GridLayout
            {
                cellSize = new(cell.x, cell.y),
                columns = columns,
                spacing = new(spacing),
                padding = new(padding),
            }
        );

    /// <summary>
    /// Makes it a window on a content that a finger slides sideways, or up and down. The content is a row or a column that grows with what is
    /// put on it: <c>shelf.Scrolls().content.sceneObject.Image(Icons.Kite)</c>. Inside another one, it hands on the drags that go the other way.
    /// </summary>
    public static ScrollView Scrolls(
        this Area viewport,
        bool vertical = false,
        float spacing = 0,
        float padding = 0,
        [CallerFilePath] string file = "",
        [CallerLineNumber] int line = 0
    )
    {
        var it = viewport.sceneObject;
        if (!it.Has<Graphic>())
            it.Add(new Image { color = Color.Clear }); // fingers also catch it between its items
        it.Add(new Mask());

        var content = it.Filling("Content", file: file, line: line);
        if (vertical)
        {
            (content.anchorMin, content.pivot) = (new(0, 1), new(0.5f, 1));
            content.Column(spacing, padding).fitsHeight = true;
        }
        else
        {
            (content.anchorMax, content.pivot) = (new(0, 1), new(0, 0.5f));
            content.Row(spacing, padding).fitsWidth = true;
        }

        var view = it.Above<ScrollView>() is { } outer ? new ScrollRectNested { parentScrollRect = outer } : new ScrollView();
        (view.viewport, view.content, view.horizontal, view.vertical) = (viewport, content, !vertical, vertical);
        return it.Add(view);
    }

    /// <summary>A canvas that stands in the room, with its place in world units; on it, drawings are as large as around it.</summary>
    public static Canvas WorldCanvas(
        this SceneObject on,
        string name,
        (float x, float y) at = default,
        int sortingLayer = SortingLayer.Overlay,
        [CallerFilePath] string file = "",
        [CallerLineNumber] int line = 0
    )
    {
        var part = on.Child(name, at, file: file, line: line);
        part.transform.localScale = new(new Vector2(1 / Canvas.UnitsPerWorldUnit), 1);
        return part.Add(new Canvas { placement = Canvas.Placement.InWorld, sortingLayer = sortingLayer });
    }
}
