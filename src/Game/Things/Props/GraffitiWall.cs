namespace Game;

/// <summary>
/// A wall that hides pictures: a spray can uncovers the one whose number it holds, wherever it is dragged, and a finger wipes it off again.
/// It is clean at every visit.
/// </summary>
public sealed class GraffitiWall : Component
{
    const float PixelsPerUnit = 100;

    /// <summary>In pixels.</summary>
    public int textureWidth = 330,
        textureHeight = 146;

    /// <summary>To be uncovered. Each lies on the wall pixel by pixel.</summary>
    public Sprite[] graffityTextures = [];

    /// <summary>The stamps of the cans and of the finger: their opacity is the strength. Both are as large as the finger's.</summary>
    public Sprite brushTexture,
        eraserTexture;

    /// <summary>Cans have this in their names.</summary>
    [InNames]
    public string draggableName = "graffitispray";

    /// <summary>The picture on screen is renewed after so many stamps.</summary>
    public int updateEveryXDrag;

    /// <summary>Shows what is on the wall; made when it is first needed, if there is none.</summary>
    public SpriteRenderer mySpriteRenderer;

    /// <summary>Read by nothing yet: the can says which picture comes out.</summary>
    [NotStored]
    public Texture selectedTexture;

    int updateTimer,
        graffitiIndex;
    Zone zone;
    Clickable clickable;
    BoxCollider box;
    Texture _renderTexture,
        brush,
        eraser;

    /// <summary>Read when they are first sprayed.</summary>
    Texture[] pictures = [];

    protected override void Started()
    {
        box = Get<BoxCollider>();
        pictures = new Texture[graffityTextures.Length];
        clickable = Get<Clickable>();
        zone = Get<Zone>();
        if (clickable != null)
            clickable.onPointerHold += Wipe;
        if (zone == null)
            return;
        zone.onDraggableEnter += CanEntered;
        zone.onDraggableDrag += CanDragged;
        zone.onDraggableExit += CanLeft;
    }

    protected override void Destroyed()
    {
        if (clickable != null)
            clickable.onPointerHold -= Wipe;
        if (zone != null)
        {
            zone.onDraggableEnter -= CanEntered;
            zone.onDraggableDrag -= CanDragged;
            zone.onDraggableExit -= CanLeft;
        }
        foreach (var texture in (Texture[])[.. pictures, brush, eraser, _renderTexture])
            texture?.Dispose();
    }

    /// <summary>What is on the wall, made at the first call.</summary>
    public Texture GetTexture2D()
    {
        if (_renderTexture is not null)
            return _renderTexture;
        if (mySpriteRenderer == null)
            mySpriteRenderer = Get<SpriteRenderer>() ?? sceneObject.Add(new SpriteRenderer());
        if (Get<FlatLightReceiver>() is { } receiver && !receiver.IsControllingRenderer(mySpriteRenderer))
            receiver.AddTarget(mySpriteRenderer, Color.White);
        if (Get<SortingGroup>() is { } group)
            (mySpriteRenderer.order, mySpriteRenderer.sortingLayer) = (group.order, group.sortingLayer);
        _renderTexture = new(textureWidth, textureHeight, Color.Clear) { name = "graffiti" };
        mySpriteRenderer.sprite = Sprite.Of(_renderTexture, new Rect(0, 0, textureWidth / PixelsPerUnit, textureHeight / PixelsPerUnit));
        return _renderTexture;
    }

    // ---- cans and fingers ----

    void Wipe(HoldInputData touch) => UpdateTexture(touch.worldPosition, clear: true);

    bool IsCan(DraggableEventData by) => by.draggable.name.Contains(draggableName, StringComparison.OrdinalIgnoreCase);

    void CanEntered(ZoneEventData own, DraggableEventData by)
    {
        if (IsCan(by))
            updateTimer = 0;
    }

    void CanDragged(ZoneEventData own, DraggableEventData by)
    {
        if (!IsCan(by))
            return;
        if (by.draggable.Get<DataHolderInt>() is not { } number)
        {
            Debug.LogError("Detected graffity but without data holder!", by.draggable);
            return;
        }
        graffitiIndex = number.GetValue();
        UpdateTexture(by.draggable.transform.Place, clear: false);
    }

    void CanLeft(ZoneEventData own, DraggableEventData by)
    {
        if (IsCan(by))
            UpdateTexture(by.draggable.transform.Place, clear: false);
    }

    // ---- stamping ----

    /// <summary>One stamp, with its lower left corner at this place in the world.</summary>
    /// <param name="clear">Wipes; otherwise the picture of the last can comes out.</param>
    public void UpdateTexture(Vector2 position, bool clear)
    {
        if (!clear && (graffitiIndex < 0 || graffitiIndex >= graffityTextures.Length))
            return;
        updateTimer++;
        if (box == null || eraserTexture == null || brushTexture == null)
            return;
        brush ??= brushTexture.ReadPixels(PixelsPerUnit);
        eraser ??= eraserTexture.ReadPixels(PixelsPerUnit);
        var wall = GetTexture2D();
        var picture = clear ? null : pictures[graffitiIndex] ??= graffityTextures[graffitiIndex].ReadPixels(PixelsPerUnit);

        var at = Vector2.Clamp((position - transform.Place) / box.size, Vector2.Zero, Vector2.One);
        int left = (int)(at.X * textureWidth),
            bottom = (int)(at.Y * textureHeight);
        for (int i = 0; i < eraser.height && bottom + i < textureHeight; i++)
        for (int j = 0; j < eraser.width && left + j < textureWidth; j++)
        {
            int x = left + j,
                y = bottom + i;
            var (goal, strength) = clear ? (Color.Clear, AlphaOf(eraser, j, i)) : (ColorOf(picture, x, y), AlphaOf(brush, j, i));
            if (!clear)
                strength *= goal.A;
            if (strength > 0)
                wall.SetPixel(x, y, Color.Lerp(wall.GetPixel(x, y), goal, strength));
        }
        if (updateTimer < updateEveryXDrag)
            return;
        wall.Apply();
        updateTimer = 0;
    }

    /// <summary>Clear beside the picture.</summary>
    static Color ColorOf(Texture picture, int x, int y) => x < picture.width && y < picture.height ? picture.GetPixel(x, y) : Color.Clear;

    static float AlphaOf(Texture stamp, int x, int y) => ColorOf(stamp, x, y).A;
}
