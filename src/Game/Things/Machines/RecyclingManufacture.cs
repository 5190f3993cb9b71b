namespace Game;

/// <summary>A workshop for toys: an old thing lies in it, and once enough tools were brought to it, a toy is made of that.</summary>
public sealed class RecyclingManufacture : Component
{
    /// <summary>What is made of each old thing with one set of tools.</summary>
    public struct Tutorial
    {
        /// <summary>By the number of the old thing.</summary>
        public SceneObject[] finalProducts;
        public List<int> toolsIndexes;
    }

    public sealed class ManufactureTutorials
    {
        public Tutorial[] tutorialsByFinalProducts = [];

        /// <summary>The toy for this thing and these tools, in whatever order they came; null when there is none.</summary>
        public SceneObject GetToyByToolsIndex(int recyclable, List<int> tools)
        {
            foreach (var recipe in tutorialsByFinalProducts)
                if (recipe.toolsIndexes.Count == tools.Count && tools.TrueForAll(recipe.toolsIndexes.Contains))
                    return recyclable >= 0 && recyclable < recipe.finalProducts.Length ? recipe.finalProducts[recyclable] : null;
            return null;
        }
    }

    [Needed]
    public Socket recyclablesSocket;

    /// <summary>Where tools are brought.</summary>
    [Needed]
    public Zone toolsZone;

    /// <summary>Recipes know things and tools by their numbers here.</summary>
    public KeyTag[] recyclableKeys,
        toolsKeys;
    public ManufactureTutorials tutorial;

    /// <summary>So many different tools make a try.</summary>
    public int minNumberOfTools = 2;

    /// <summary>Seconds between two tools.</summary>
    public float zoneCoolDown = 1;

    /// <summary>Seconds from the last tool to the toy.</summary>
    public float timeToRecicleItem = 3;
    public ParticleSystemEntity recycleItemEntity;
    public AudioClip recycleItemClip,
        goodToolClip,
        badToolClip;

    int _recyclableObjectIndex = -1;
    Draggable _currentRecyclableItem;
    SceneObject _toyToSpawn;
    readonly List<int> _toolsIndexList = [];
    bool _isZoneCooling,
        _isToySpawning;
    AudioController _goodToolController,
        _badToolController;

    protected override void Started()
    {
        _goodToolController = Prepare(goodToolClip);
        _badToolController = Prepare(badToolClip);
        recyclablesSocket.sparesTheLiving = true;
        recyclablesSocket.onReceivedHandlerBase += RecyclableReceived;
        recyclablesSocket.onRemovedHandlerBase += RecyclableRemoved;
        toolsZone.OneAtATime(thing => _recyclableObjectIndex >= 0 && thing != _currentRecyclableItem, ToolBrought);
        if (recyclablesSocket.Count > 0)
            RecyclableReceived(recyclablesSocket, recyclablesSocket.ElementAt(0));
    }

    AudioController Prepare(AudioClip clip) =>
        clip == null ? null : SoundManager.GetSoundManager()?.Allocate(clip, lockController: false, is3D: true, transform);

    protected override void Destroyed()
    {
        if (recyclablesSocket == null)
            return;
        recyclablesSocket.onReceivedHandlerBase -= RecyclableReceived;
        recyclablesSocket.onRemovedHandlerBase -= RecyclableRemoved;
    }

    void RecyclableReceived(SocketBase by, SocketHandlerBase item)
    {
        _currentRecyclableItem = item.Get<Draggable>();
        _recyclableObjectIndex = _currentRecyclableItem == null ? -1 : Array.IndexOf(recyclableKeys, _currentRecyclableItem.keyTag);
    }

    /// <summary>Without it there is no toy either.</summary>
    void RecyclableRemoved(SocketBase by, SocketHandlerBase item)
    {
        _recyclableObjectIndex = -1;
        CancelCalls(nameof(SpawnRecycledItem));
        _toyToSpawn = null;
        Reset();
    }

    void ToolBrought(ZoneEventData zone, DraggableEventData by)
    {
        if (_isZoneCooling)
            return;
        _isZoneCooling = true;
        CallLater(nameof(ResetZoneCooling), zoneCoolDown);
        if (by.draggable == null || by.draggable.keyTag == null)
            return;
        int tool = Array.IndexOf(toolsKeys, by.draggable.keyTag);
        if (!_toolsIndexList.Contains(tool))
            _toolsIndexList.Add(tool);
        if (_toolsIndexList.Count >= minNumberOfTools)
            Try();
    }

    void ResetZoneCooling() => _isZoneCooling = false;

    void Try()
    {
        _toyToSpawn = tutorial.GetToyByToolsIndex(_recyclableObjectIndex, _toolsIndexList);
        if (_toyToSpawn == null || _isToySpawning)
        {
            _badToolController.OrNull()?.Play();
            Reset();
            return;
        }
        _goodToolController.OrNull()?.Play();
        recycleItemEntity.OrNull()?.Play();
        _isToySpawning = true;
        CallLater(nameof(SpawnRecycledItem), timeToRecicleItem);
    }

    void Reset()
    {
        _toolsIndexList.Clear();
        _isToySpawning = false;
    }

    void SpawnRecycledItem()
    {
        if (_toyToSpawn == null)
            return;
        var (toy, used) = (_toyToSpawn, _currentRecyclableItem);
        toy.Copy(transform).Get<Draggable>().ForgetHome();
        recyclablesSocket.TryToRemoveAll(drop: false);
        if (used != null)
            used.DestroyMe(forever: true, scaleDown: true, deactivate: true);
        Reset();
    }
}
