namespace Game;

/// <summary>Replaces the live reflection of a mirror by a picture on machines with little memory.</summary>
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
