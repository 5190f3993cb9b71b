namespace Game;

/// <summary>Knows who is in an area, and tells when the last one has gone.</summary>
public sealed class Visitors : Component
{
    public FrameworkEvent allGone = new();

    /// <summary>Each as often as parts of them are here.</summary>
    readonly List<Transform> here = [];

    public void Come(Transform who) => here.Add(who);

    public void Go(Transform who)
    {
        here.Remove(who);
        here.RemoveAll(static one => one == null || !one.sceneObject.IsActive); // what is destroyed doesn't always say goodbye
        if (here.Count == 0)
            allGone.Invoke();
    }
}
