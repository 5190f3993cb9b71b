namespace Game;

/// <summary>Where a room is narrower than the window, shows what was drawn beyond its ends. Stands below the main camera.</summary>
public sealed class BesideTheRoom : Component
{
    /// <summary>Where nothing was drawn.</summary>
    public Color background;

    Camera camera;

    protected override void Created() =>
        camera = sceneObject.Add(
            new Camera
            {
                depth = -1,
                background = background,
                enabled = false,
            }
        );

    protected override void LateUpdate()
    {
        var main = Camera.Main;
        (camera.enabled, camera.orthographicSize) = (main.viewport.Width < 1, main.orthographicSize);
    }
}
