namespace Game;

/// <summary>Shows a picture of what waits unseen in a socket: of the thing that comes out next.</summary>
public sealed class Showcase : Component
{
    [Needed]
    public Socket socket;

    /// <summary>Of the picture's longer side.</summary>
    public float size = 1;

    SocketHandlerBase shown;
    SceneObject picture;

    // Dispensers take stock without a word, so it has to look.
    protected override void Update()
    {
        var next = socket.Count > 0 ? socket.ElementAt(socket.Count - 1) : null;
        if (ReferenceEquals(next, shown))
            return;
        shown = next;
        if (picture != null)
            picture.Destroy();
        picture = next == null ? null : next.Get<Draggable>().ShowOn(transform, Get<FlatLightReceiver>(), size, size);
    }
}
