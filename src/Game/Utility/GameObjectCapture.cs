namespace Game;

/// <summary>
/// Takes pictures of objects: moves one in front of a hidden camera, renders once and puts it back. Unless told where to stand, the camera
/// stands far above the room, where nothing else is. The caller disposes the picture.
/// </summary>
public sealed class GameObjectCapture
{
    sealed class Shared
    {
        public Camera camera;
    }

    static readonly Vector3 AboveTheRoom = new(0, 1000, 0);

    /// <summary>Where the camera stands for captures that ask for it.</summary>
    public Vector2 cameraPosition;

    static Camera CaptureCamera
    {
        get
        {
            var shared = World.Own<Shared>();
            if (shared.camera == null)
                shared.camera = CreateNewCamera();
            return shared.camera;
        }
    }

    static Camera CreateNewCamera()
    {
        var holder = new SceneObject("CaptureCamera");
        var camera = holder.Add(new Camera { enabled = false, depth = Camera.Main.depth });
        Scenes.Keep(holder);
        return camera;
    }

    /// <summary>The box around the sprites of an object and its active descendants; empty when there are none.</summary>
    public static Rect CalculateSpritesView(SceneObject gameObject) => gameObject.CalculateRealBoundsFromRenderers();

    /// <summary>The object alone, on a transparent background.</summary>
    /// <param name="autoResize">Makes it as large as fits; the other arguments then don't count.</param>
    /// <param name="size">Half the height of the view, in world units.</param>
    /// <param name="offsetX">How far from the middle of the view the object is put.</param>
    public Texture Capture(
        int width,
        int height,
        SceneObject gameObject,
        bool autoResize = true,
        float size = 1,
        float offsetX = 0,
        float offsetY = 0
    ) => Capture(width, height, gameObject, default(Color), autoResize, size, offsetX, offsetY, setCameraPosition: false);

    /// <summary>The object at a place in the room, with everything else that is there.</summary>
    public Texture Capture(
        int width,
        int height,
        SceneObject gameObject,
        Vector2 position,
        bool autoResize = true,
        float size = 1,
        float offsetX = 0,
        float offsetY = 0
    )
    {
        cameraPosition = position;
        return Capture(width, height, gameObject, default(Color), autoResize, size, offsetX, offsetY, setCameraPosition: true);
    }

    /// <param name="setCameraPosition">The camera stands at <see cref="cameraPosition"/>.</param>
    public Texture Capture(
        int width,
        int height,
        SceneObject gameObject,
        Color bgColor,
        bool autoResize = true,
        float size = 1,
        float offsetX = 0,
        float offsetY = 0,
        bool setCameraPosition = false
    ) => CaptureRenderTexture(width, height, gameObject, bgColor, autoResize, size, offsetX, offsetY, setCameraPosition);

    /// <summary>The object alone, on a transparent background that can be drawn on.</summary>
    public Texture CaptureRenderTexture(
        int width,
        int height,
        SceneObject gameObject,
        bool autoResize = true,
        float size = 1,
        float offsetX = 0,
        float offsetY = 0
    ) => CaptureRenderTexture(width, height, gameObject, default, autoResize, size, offsetX, offsetY, setCameraPosition: false);

    /// <inheritdoc cref="Capture(int, int, SceneObject, Color, bool, float, float, float, bool)"/>
    public Texture CaptureRenderTexture(
        int width,
        int height,
        SceneObject gameObject,
        Color bgColor,
        bool autoResize = true,
        float size = 1,
        float offsetX = 0,
        float offsetY = 0,
        bool setCameraPosition = false
    )
    {
        var (camera, model) = (CaptureCamera, gameObject.transform);
        camera.transform.Position = setCameraPosition ? new(cameraPosition, -10) : Camera.Main.transform.Position + AboveTheRoom;
        camera.background = bgColor;

        var home = model.localPosition;
        try
        {
            if (autoResize)
                Frame(camera, gameObject, aspect: (float)width / height);
            else
            {
                model.Position = camera.transform.Position + new Vector3(offsetX, offsetY, 2);
                camera.orthographicSize = size;
            }
            var picture = camera.Capture(width, height);
            picture.name = "photograph of" + gameObject.name;
            return picture;
        }
        finally
        {
            model.localPosition = home;
        }
    }

    /// <summary>Centres the object's sprites in the view and zooms until they fill it.</summary>
    static void Frame(Camera camera, SceneObject model, float aspect)
    {
        var view = CalculateSpritesView(model);
        model.transform.Place += camera.transform.Place - view.Middle;
        if (view.Width > 0 && view.Height > 0)
            camera.orthographicSize = MathF.Max(view.Height, view.Width / aspect) / 2;
    }
}
