namespace Game;

/// <summary>A camera on a stand: its pictures come up on a computer's screen, and on paper.</summary>
public sealed class CameraWithPrinter : Component
{
    [Needed]
    public Clickable cameraClickable;

    /// <summary>Its first picture is the screen that shows photos.</summary>
    public ActionGameObjectAnimator computerAnimation;
    public SpriteRenderer[] spriteRendererComputerToChangeArray = [],
        spriteRendererPaperToChangeArray = [];

    /// <summary>Pixels at quality 1.</summary>
    public Vector2 printedPictureSize;

    /// <summary>The middle of the picture.</summary>
    [Needed]
    public SceneObject pictiureToTakePositionGameobject;
    public float pictureZoom = 1;
    public int pictureQuality = 1;

    [NotStored]
    public float _zoomBase;

    /// <summary>The picture that is shown, so that its memory can be given back.</summary>
    Sprite last;

    protected override void Started()
    {
        _zoomBase = Camera.Main.orthographicSize;
        cameraClickable.onPointerTap += Tapped;
    }

    protected override void Destroyed()
    {
        if (cameraClickable != null)
            cameraClickable.onPointerTap -= Tapped;
        last.OrNull()?.texture?.Dispose();
    }

    void Tapped(UpInputData tap)
    {
        var before = last;
        SetPicture(last = TakePicture());
        before?.texture?.Dispose();
    }

    public Sprite TakePicture()
    {
        var middle = pictiureToTakePositionGameobject;
        return PhotoCamera.Exposed(
            new GameObjectCapture().Capture(
                pictureQuality * (int)printedPictureSize.X,
                pictureQuality * (int)printedPictureSize.Y,
                middle,
                middle.transform.Place,
                autoResize: false,
                size: pictureZoom * _zoomBase
            ),
            pictureQuality
        );
    }

    public void SetPicture(Sprite picture)
    {
        if (computerAnimation != null)
            computerAnimation.Display(0, 0);
        foreach (var screen in spriteRendererComputerToChangeArray)
            screen.sprite = picture;
        foreach (var paper in spriteRendererPaperToChangeArray)
            paper.sprite = picture;
    }
}
