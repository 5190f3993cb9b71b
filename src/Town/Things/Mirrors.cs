namespace Town;

public static class Mirrors
{
    /// <summary>
    /// Glass that shows, the other way round, what is at another place: add its frame to the result. On a machine with little memory a still
    /// picture takes its place.
    /// </summary>
    /// <param name="sees">The middle of what it shows.</param>
    /// <param name="height">How much of the room that is, from top to bottom.</param>
    /// <param name="pixels">So few, and large, from side to side and from top to bottom; without them it is clear.</param>
    public static SceneObject Reflects(
        this SceneObject it,
        Rect glass,
        (float x, float y) sees,
        float height,
        SpriteRenderer still = null,
        (int across, int up) pixels = default
    )
    {
        var live = it.Child("Live");
        var eye = it.Child("Eye", sees)
            .Add(
                new Camera
                {
                    enabled = false,
                    orthographicSize = height / 2,
                    cullingMask = ~(1 << Layers.TransparentFx), // the sign of a door would look like a way out, and a mirror have no end
                }
            );
        var reflection = live.Child("Reflection").Add(new SpriteRenderer()).Shines().sceneObject;
        reflection.Layer = Layers.TransparentFx;
        if (pixels != default)
            reflection.Add(
                new Mirror
                {
                    renderTexture = eye,
                    width = pixels.across,
                    height = pixels.up,
                }
            );
        reflection.Add(new Reflection { eye = eye, glass = glass });
        still?.sceneObject.SetActive(false);
        it.Add(new MirrorHandler { reflection = live, dummyObject = still?.sceneObject });
        return live;
    }
}
