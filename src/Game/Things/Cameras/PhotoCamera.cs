namespace Game;

/// <summary>A camera that photographs what is around it onto the paper in its slot. Each paper takes one picture.</summary>
public sealed class PhotoCamera : Component
{
    /// <summary>Pixels of a world unit at quality 1.</summary>
    public const int QualityBase = 100;

    /// <summary>The name by which an exposed paper is known.</summary>
    public const string CapturedImage = "capturedImage";

    /// <summary>The slot; its first child is the paper.</summary>
    [Needed]
    public Transform imagePool;
    public float zoom = 1;
    public int quality = 1;

    /// <summary>From the camera to the middle of the picture.</summary>
    public Vector2 pictureOffset;

    [NotStored]
    public float zoomBase;

    protected override void Started() => zoomBase = Camera.Main.orthographicSize;

    public void CaptureImage()
    {
        if (imagePool.childCount == 0)
            return;
        var paper = imagePool.Child(0).sceneObject;
        if (paper.Below<SpriteRenderer>() is not { } print || print.sprite == null || print.sprite.name == CapturedImage)
            return;
        var size = print.sprite.box.Size * QualityBase * quality;
        sceneObject.SetActive(false); // nobody wants the camera in the picture
        var picture = new GameObjectCapture().Capture(
            (int)size.X,
            (int)size.Y,
            paper,
            transform.Place + pictureOffset,
            autoResize: false,
            size: zoom * zoomBase
        );
        print.sprite = Exposed(picture, quality);
        sceneObject.SetActive(true);
    }

    /// <summary>The whole picture as a sprite that stands on its lower left corner.</summary>
    internal static Sprite Exposed(Texture picture, int quality) =>
        Sprite.Of(
            picture,
            new(0, 0, (float)picture.width / QualityBase / quality, (float)picture.height / QualityBase / quality),
            CapturedImage
        );

    public void SetOffset(float x, float y) => pictureOffset = new(x, y);

    public void SetZoom(float zoomAmount) => zoom = zoomAmount;
}
