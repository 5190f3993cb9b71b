namespace Game;

/// <summary>Takes photographs with a camera of the room.</summary>
public sealed class ModuleCameraCapture(Camera cam) : Module
{
    public const int DEFAULT_PIXELS_PER_UNIT = 100;

    public Camera cam = cam;

    /// <summary>What the camera sees now; null without one. Its owner lets go of the picture: see <see cref="Texture.Dispose"/>.</summary>
    /// <param name="quality">A half = half as many pixels, shown as large.</param>
    public Sprite Capture(int width, int height, float quality = 1)
    {
        if (cam == null)
        {
            Debug.LogError(GetType().FullName + " has no Camera refference!");
            return null;
        }
        var picture = cam.Capture((int)(width * quality), (int)(height * quality));
        var size = new Vector2(picture.width, picture.height) / (DEFAULT_PIXELS_PER_UNIT * quality);
        return Sprite.Of(picture, Rect.Around(Vector2.Zero, size), PhotoCamera.CapturedImage);
    }
}
