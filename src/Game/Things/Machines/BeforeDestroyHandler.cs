namespace Game;

/// <summary>Shrinks and blackens whatever is thrown into its socket, with a burst of particles. Another component destroys it.</summary>
public sealed class BeforeDestroyHandler : Component
{
    const float EffectSeconds = 1,
        BlackSeconds = 0.1f,
        SmallSize = 0.3f;

    /// <summary>Seconds for which it shrinks.</summary>
    public float scaleTime = 0.2f;

    /// <summary>The particles of the burst, to copy.</summary>
    public SceneObject psGo;

    Socket socket;
    Draggable draggable;
    Tween tweener;
    readonly Queue<ParticleSystem> bursts = [];

    protected override void Started()
    {
        socket = Get<Socket>();
        if (socket != null)
            socket.onReceivedHandlerBase += Received;
    }

    protected override void Destroyed()
    {
        if (socket != null)
            socket.onReceivedHandlerBase -= Received;
    }

    void Received(SocketBase by, SocketHandlerBase item)
    {
        tweener.Stop();
        draggable = item.Get<Draggable>();
        Burst();
        tweener = draggable.ScaleTo(SmallSize, scaleTime, Ease.InBounce).Do(Blacken);
    }

    void Burst()
    {
        var effect = psGo.Copy(null);
        effect.transform.Place = draggable.transform.Place;
        if (effect.Get<ParticleSystem>() is not { } particles)
            return;
        if (effect.Get<SortingGroup>() is { } group)
            (group.sortingLayer, group.order) = (draggable.sortingGroup.sortingLayer, draggable.sortingGroup.order + 1);
        particles.Play();
        bursts.Enqueue(particles);
        CallLater(nameof(StopAndDeleteParticleSystem), EffectSeconds);
    }

    /// <summary>Each burst ends in its turn.</summary>
    public void StopAndDeleteParticleSystem()
    {
        if (!bursts.TryDequeue(out var oldest) || oldest == null)
            return;
        oldest.Stop();
        oldest.sceneObject.Destroy();
    }

    void Blacken()
    {
        SpriteRenderer[] pictures = [.. draggable.sceneObject.AllBelow<SpriteRenderer>()];
        var colours = Array.ConvertAll(pictures, static one => one.ownColor);
        foreach (var picture in pictures)
            tweener = picture.ColorTo(Color.Black, BlackSeconds);
        var item = draggable.Get<SocketHandlerBase>();
        item.onRemovedFromSocket += Restore;

        // It comes home as it was.
        void Restore(Socket left)
        {
            item.onRemovedFromSocket -= Restore;
            for (int i = 0; i < pictures.Length; i++)
            {
                pictures[i].StopTweens();
                pictures[i].ownColor = colours[i];
            }
        }
    }
}
