namespace Game;

/// <summary>Takes photos with a camera of the room, and puts each on a toy, which keeps its size.</summary>
public class CameraCapture : Component
{
    /// <summary>Normally disabled.</summary>
    public Camera cam;

    ModuleCameraCapture captureModule;

    protected override void Started()
    {
        if (cam == null)
            Debug.LogWarning($"{GetType().Name} no camera defined on {name}", this);
        else
            captureModule = new(cam);
    }

    /// <summary>Shows on the toy's first picture what the camera sees now, without the toy itself.</summary>
    /// <param name="format">Has no effect.</param>
    /// <param name="quality">1 = 100 pixels per world unit.</param>
    public virtual void Capture(Draggable draggable, int format, float quality)
    {
        if (captureModule is null || draggable == null)
            return;
        draggable.sceneObject.SetActive(false);
        if (draggable.sceneObject.Below<SpriteRenderer>(inactive: true) is { } print && print.sprite != null)
        {
            var (before, size) = (print.sprite, print.sprite.box.Size * ModuleCameraCapture.DEFAULT_PIXELS_PER_UNIT);
            print.sprite = captureModule.Capture((int)size.X, (int)size.Y, quality);
            before.texture?.Dispose();
        }
        else
            Debug.LogWarning($"{GetType().Name} has no sprite renderer to show a photo on: {draggable.name}", this);
        draggable.sceneObject.SetActive(true);
    }
}
