namespace Town;

public static class Mirrors
{
    /// <summary>
    /// Glass that shows, the other way round, what is at another place: add its frame to the result. On a machine with little memory a still
    /// picture takes its place.
    /// </summary>
    /// <param name="sees">The middle of what it shows.</param>
    /// <param name="height">How much of the room that is, from top to bottom.</param>
    public static SceneObject Reflects(this SceneObject it, Rect glass, (float x, float y) sees, float height, SpriteRenderer still = null)
    {
        var live = it.Child("Live");
        live.Child("Reflection")
            .Add(new SpriteRenderer())
            .Shines()
            .sceneObject.Add(
                new Reflection
                {
                    eye = it.Child("Eye", sees).Add(new Camera { enabled = false, orthographicSize = height / 2 }),
                    glass = glass,
                }
            );
        still?.sceneObject.SetActive(false);
        it.Add(new MirrorHandler { reflection = live, dummyObject = still?.sceneObject });
        return live;
    }
}
