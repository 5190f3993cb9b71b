namespace Game;

/// <summary>Puts ripples behind and before everything that these sockets hold in the water, as wide as it is.</summary>
public sealed class Norbel2WaterRipple : Component
{
    /// <summary>The smallest and the largest ripple.</summary>
    public Vector2 minMaxSize;

    /// <summary>Their size for each unit of half the thing's width.</summary>
    public float sizeModifier;
    public Socket[] sockets;

    /// <summary>What floats there has ripples too.</summary>
    public Norbel15ObjectFloatingOnCollider surface;

    [Needed]
    public SceneObject backParticle,
        frontParticle;

    /// <summary>All ripples, each named after what it belongs to.</summary>
    readonly List<SceneObject> pss = [];

    /// <summary>What has ripples: something may arrive just when the room's contents get theirs.</summary>
    readonly HashSet<Collider> inWater = [];

    protected override void Started()
    {
        foreach (var socket in sockets)
        {
            socket.onReceivedHandlerBase += SocketReceive;
            socket.onRemovedHandlerBase += SocketRemove;
        }
        if (surface != null)
        {
            surface.onFloating += Floats;
            surface.onLeft += Leaves;
        }
        ExecuteAll();
    }

    protected override void Destroyed()
    {
        if (surface != null)
        {
            surface.onFloating -= Floats;
            surface.onLeft -= Leaves;
        }
        foreach (var socket in sockets)
            if (socket != null)
            {
                socket.onReceivedHandlerBase -= SocketReceive;
                socket.onRemovedHandlerBase -= SocketRemove;
            }
        foreach (var ripple in pss)
            if (ripple != null)
                ripple.Destroy();
        pss.Clear();
    }

    public void ExecuteAll()
    {
        foreach (var socket in sockets)
        foreach (var child in socket.transform.Children)
            if (child.Get<Collider>() is { } collider)
                Execute(collider);
    }

    // The socket lies on the water, wherever the pivot of a thing is.
    void Execute(Collider thing) => Execute(thing, new(thing.transform.Place.X, thing.transform.parent.Place.Y));

    void Execute(Collider thing, Vector2 place)
    {
        if (!inWater.Add(thing))
            return;
        var group = thing.transform.parent.Get<SortingGroup>();
        float size = MathF.Max(MathF.Min(thing.Bounds.Width / 2 * sizeModifier, minMaxSize.Y), minMaxSize.X);
        Ripple(backParticle, -1);
        Ripple(frontParticle, 2);

        void Ripple(SceneObject template, int inFront)
        {
            var ripple = template.Copy();
            (ripple.name, ripple.dontSave) = (thing.sceneObject.name, true);
            if (group.transform.parent != null)
                ripple.transform.SetParent(group.transform.parent); // orders count among neighbours only
            ripple.transform.Place = place;
            pss.Add(ripple);
            ripple.Get<FlatLightPS>()?.Refresh();
            var own = ripple.Get<SortingGroup>();
            (own.sortingLayer, own.order) = (group.sortingLayer, group.order + inFront);
            var particles = ripple.Get<ParticleSystem>();
            particles.size = size;
            particles.Play();
        }
    }

    void Floats(Draggable thing)
    {
        Forget(thing.sceneObject.name);
        Execute(thing.draggableCollider, new(thing.transform.Place.X, surface.transform.Place.Y));
    }

    void Leaves(Draggable thing) => Forget(thing.sceneObject.name);

    void SocketReceive(SocketBase socket, SocketHandlerBase handler)
    {
        Execute(handler.Get<Collider>());
        handler.Get<CharacterController>()?.SetMenuActive(false);
    }

    void SocketRemove(SocketBase socket, SocketHandlerBase handler)
    {
        Forget(handler.sceneObject.name);
        handler.Get<CharacterController>()?.SetMenuActive(true);
    }

    void Forget(string name)
    {
        inWater.RemoveWhere(thing => thing == null || thing.sceneObject.name == name);
        for (int i = pss.Count - 1; i >= 0; i--)
            if (pss[i] == null || pss[i].name == name)
            {
                if (pss[i] != null)
                    pss[i].Destroy();
                pss.RemoveAt(i);
            }
    }
}
