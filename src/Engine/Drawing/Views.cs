namespace Engine;

/// <summary>Tells things that can be seen when they come into the view of a camera of the window, and when they leave it.</summary>
sealed class Views
{
    sealed class Watched(Component who)
    {
        public readonly Component who = who;
        public bool isSeen;
    }

    readonly List<Watched> all = [];

    public void Add(Component component) => all.Add(new(component));

    /// <summary>Also without a window, so that the game goes on the same.</summary>
    public void Tick()
    {
        for (int i = 0; i < all.Count; i++)
        {
            var (one, who) = (all[i], all[i].who);
            if (who.IsGone)
            {
                all.RemoveAt(i--);
                continue;
            }
            if (who.IsLeaving || IsSeen(who.sceneObject) == one.isSeen)
                continue;
            one.isSeen = !one.isSeen;
            if (one.isSeen)
                Steps.Try(who, static c => c.CameIntoView());
            else
                Steps.Try(who, static c => c.LeftView());
        }
    }

    static bool IsSeen(SceneObject thing)
    {
        foreach (var component in thing.components)
            if (component is Renderer { IsRunning: true } renderer)
                foreach (var camera in Frame.Now.cameras)
                    if (
                        camera.targetTexture is null
                        && (camera.cullingMask >> thing.Layer & 1) != 0
                        && camera.Seen.Overlaps(renderer.Bounds)
                    )
                        return true;
        return false;
    }
}
