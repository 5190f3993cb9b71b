namespace Game;

/// <summary>Keeps the live reflection of a mirror only where there is memory enough for it; elsewhere a picture takes its place.</summary>
public sealed class MirrorHandler : Component
{
    const int TooFewMegabytes = 599;

    public SceneObject reflection,
        dummyObject;

    protected override void Started()
    {
        if (Device.Current.memoryMegabytes > TooFewMegabytes)
        {
            dummyObject.OrNull()?.Destroy();
            return;
        }
        reflection.OrNull()?.Destroy();
        dummyObject.OrNull()?.SetActive(true);
    }
}
