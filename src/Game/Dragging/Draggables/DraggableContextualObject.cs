namespace Game;

/// <summary>Gives a draggable another look or behaviour by where it is: in a hand, in a socket, on a floor, in the air.</summary>
public sealed class DraggableContextualObject : DraggableEventSubscriber
{
    /// <summary>One context, and what is switched on in it.</summary>
    public sealed class Module
    {
        public enum Type
        {
            Default = 0,
            InHand = 1,
            OverSocket = 2,
            InSocket = 3,
            OnFloor = 4,
            OnNonFloor = 5,
            InAir = 6,
            Special = 7,
        }

        public Type type;

        /// <summary>A transform stands for its whole object. Renderers and particle systems are left alone.</summary>
        public Component[] target = [];

        /// <summary>The sockets that it is for; all, when empty.</summary>
        public SocketTag[] socketTags = [];
        public RawConditions.Block conditions = new();

        /// <summary>Becomes the draggable's collider when the module is switched on.</summary>
        public Collider draggableCollider;
        public AudioClip audio;
        public FrameworkEvent events = new();

        /// <summary>Switches its targets on if it suits this context and off if not, and tells which.</summary>
        public bool Refresh(Draggable draggable, Type currentType, Socket socket)
        {
            bool qualifies =
                type == currentType
                && (socket == null || socketTags.Length == 0 || socket.HasTag(socketTags))
                && conditions.Check(draggable.OrNull()?.sceneObject, socket.OrNull()?.sceneObject);
            Refresh(draggable, qualifies, socket);
            return qualifies;
        }

        public void Refresh(Draggable draggable, bool active, Socket socket)
        {
            foreach (var part in target)
            {
                if (part == null || part is Renderer or ParticleSystem)
                    continue;
                if (part is not Transform)
                    part.enabled = active;
                else if (part.sceneObject.ActiveSelf != active)
                    part.sceneObject.SetActive(active);
            }
            if (active && draggableCollider != null && draggable != null)
                draggable.draggableCollider = draggableCollider;
        }

        public void ActActive(bool firstTime, Transform transform)
        {
            events?.Invoke();
            if (!firstTime)
                transform.PlayHere(audio);
        }
    }

    /// <summary>Of those that suit a context the last stays current.</summary>
    public Module[] modules = [];

    /// <summary>The module whose context it starts in.</summary>
    public int currentModuleIndex;

    Draggable draggable;
    Module currentModule;
    bool isDragged;

    /// <summary>The first activation makes no sound.</summary>
    bool firstAct = true;

    public int CurrentModuleIndex
    {
        set => currentModuleIndex = value;
    }

    Module.Type Loose => Owner.IsInHand ? Module.Type.InHand : Module.Type.InAir;

    protected override void Created()
    {
        base.Created();
        draggable = Get<Draggable>();
        RefreshModules(currentModuleIndex, null);
    }

    protected override void Started()
    {
        if (draggable != null)
            draggable.onRespawned += Respawned;
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        if (draggable != null)
            draggable.onRespawned -= Respawned;
    }

    // ---- choosing the module ----

    public void RefreshModules() => RefreshModules(Module.Type.Special, Handler.OrNull()?.CurrentSocket);

    /// <summary>An index that it doesn't have, as from a save of a longer list, means the default.</summary>
    public void RefreshModules(int moduleIndex, Socket socket)
    {
        if ((uint)moduleIndex < modules.Length)
            RefreshModules(modules[moduleIndex].type, socket);
        else if (GetDefault() is { } fallback)
            RefreshModules(fallback.type, socket);
    }

    public void RefreshModules(Module.Type currentType, Socket socket)
    {
        Component activeTarget = null;
        bool found = false;
        foreach (var module in modules)
        foreach (var part in module.target)
        {
            // What an earlier module has just switched on is not switched off again for a later one.
            if ((activeTarget != null && part == activeTarget) || !module.Refresh(draggable, currentType, socket))
                continue;
            activeTarget = part;
            MakeCurrent(module);
            found = true;
            break;
        }
        if (found || GetDefault() is not { } fallback)
            return;
        fallback.Refresh(draggable, true, socket);
        MakeCurrent(fallback);
    }

    void MakeCurrent(Module module)
    {
        if (module == currentModule)
            return;
        currentModule = module;
        module.ActActive(firstAct, transform);
        firstAct = false;
    }

    /// <summary>Makes a module current, whatever its tags and conditions.</summary>
    /// <param name="force">Activates it even when it is current already.</param>
    public void SetContext(int index, bool force)
    {
        if ((uint)index >= modules.Length)
            return;
        for (int i = 0; i < modules.Length; i++)
        {
            modules[i].Refresh(draggable, i == index, null);
            if (i != index)
                continue;
            if (modules[i] != currentModule || force)
                modules[i].ActActive(firstAct, transform);
            currentModule = modules[i];
        }
    }

    /// <summary>The module for when none suits; null when there is none.</summary>
    public Module GetDefault() =>
        (draggable != null && draggable.IsInHand ? FirstOf(Module.Type.InHand) : null) ?? FirstOf(Module.Type.Default);

    Module FirstOf(Module.Type type) => Array.Find(modules, module => module.type == type);

    public int GetCurrentModuleIndex()
    {
        currentModule ??= FirstOf(Module.Type.Default);
        return Math.Max(Array.IndexOf(modules, currentModule), 0);
    }

    // ---- where it is ----

    protected override void OnPointerDrag(DragInputData inputData)
    {
        if (!isDragged)
            RefreshModules(Module.Type.InHand, null);
        isDragged = true;
    }

    protected override void OnPointerUp(UpInputData inputData) => isDragged = false;

    protected override void OnSocketEnter(SocketBase socket, ZoneEventData zoneEventData, DraggableEventData draggableEventData) =>
        RefreshModules(Module.Type.OverSocket, socket as Socket);

    protected override void OnSocketExit(SocketBase socket, ZoneEventData zoneEventData, DraggableEventData draggableEventData) =>
        RefreshModules(Loose, null);

    protected override void OnTryBeforeReceiving(Socket socket)
    {
        if (!Handler.InSocket)
            RefreshModules(Module.Type.InSocket, socket);
    }

    protected override void OnSocketReceived(Socket socket) => RefreshModules(Module.Type.InSocket, socket);

    protected override void OnSocketRemove(Socket socket) => RefreshModules(Loose, null);

    protected override void OnGroundPlaced(PlacementCollider colliderInfo) => LandOn(colliderInfo.sceneObject);

    protected override void OnGroundDropped(Contact collisionInfo) => LandOn(collisionInfo.Other.sceneObject);

    void LandOn(SceneObject ground)
    {
        if (ground.Layer == Layers.Floor)
            RefreshModules(Module.Type.OnFloor, null);
        else if (ground.Layer == Layers.NonFloor)
            RefreshModules(Module.Type.OnNonFloor, null);
    }

    protected override void OnDroppedInAir() => RefreshModules(Module.Type.InAir, null);

    void Respawned(Draggable respawned)
    {
        if (Handler != null && Handler.InSocket)
            RefreshModules(Module.Type.InSocket, Handler.CurrentSocket);
    }
}

/// <summary>Saves the context that a <see cref="Game.DraggableContextualObject"/> is in.</summary>
public sealed class DraggableContextualObjectSaver : SaveableBehaviour<DraggableContextualObjectSaver.State>
{
    [Serializable]
    public sealed class State
    {
        public int currentModuleIndex;
    }

    [Stored]
    DraggableContextualObject saved;

    public DraggableContextualObject DraggableContextualObject
    {
        get
        {
            if (saved == null && (saved = Get<DraggableContextualObject>()) == null)
                Debug.LogError($"{sceneObject.name} Must have DraggableContextualObject in order to save", sceneObject);
            return saved;
        }
    }

    public override void SetTarget(Component target)
    {
        if (target is DraggableContextualObject contextual)
            saved = contextual;
    }

    protected override bool HasRecord => DraggableContextualObject != null;

    protected override void Saving() => state.currentModuleIndex = saved.GetCurrentModuleIndex();

    protected override void Loaded() => saved.CurrentModuleIndex = state.currentModuleIndex;
}
