namespace Game;

/// <summary>Makes copies of templates on request, at a place in the room or under the finger that presses it.</summary>
public class SimpleSpawner : Component
{
    public enum IndexSpawnOptions
    {
        Random = 0,
        InOrderAscending = 1,
        InOrderDescending = 2,
        Custom = 3,
    }

    const float Never = -1;

    /// <summary>The item and its place, while <see cref="items"/> and <see cref="spawnTransforms"/> are empty.</summary>
    public SceneObject item;
    public Transform spawnTransform;
    public bool spawnAtStart;
    public SceneObject[] items = [];
    public Transform[] spawnTransforms = [];

    /// <summary>Each item goes to the place of the same index.</summary>
    public bool linkedRandom;
    public bool onlySpawnInEmptyTransforms = true;
    public IndexSpawnOptions itemOrderSpawnOptions;

    /// <summary>The least seconds between two spawns.</summary>
    public float spawnTimeLimit = 10;

    /// <summary>The item goes to the finger that presses this object's clickable.</summary>
    public bool generateInPointer;
    public Vector2 offset;
    public bool destroyForever = true;

    /// <summary>An item that nobody takes is gone after so long.</summary>
    public float destroyAfterSeconds = 180;

    /// <summary>Whether an item that nobody has taken is still there when the player comes back to the room.</summary>
    public bool savesUntaken = true;

    /// <summary>Items that are spawned after the first step stay for ever.</summary>
    public bool doNotDestroy;
    public bool beginFallAfter = true;
    public AudioClip spawnAudio;
    public ParticleSystemEntity spawnParticle;

    /// <summary>Raised with the item: when it is spawned, and when it is first dragged.</summary>
    public FrameworkEventTransform ItemSpawned,
        LastSpawnedRemoved;

    /// <summary>Also where the ascending and descending orders start.</summary>
    public int lastSpawnedIndex;

    public event Action<SceneObject> OnItemSpawned;

    /// <summary>Raised with the spawner's own object.</summary>
    public event Action<SceneObject> OnLastSpawnedRemoved;

    protected float lastSpawnedTime;
    AudioController audioController;
    ActionModuleParticleSystemControl particleModule;

    /// <summary>Spawned, and not dragged yet.</summary>
    readonly List<Draggable> untouched = [];

    public SceneObject LastSpawned { get; protected set; }

    protected override void Started()
    {
        audioController = this.AllocateHere(spawnAudio);
        if (spawnParticle != null)
            particleModule = new();
        lastSpawnedTime = -1 - spawnTimeLimit;
        AdoptRestoredItem();
        if (LastSpawned == null && spawnAtStart)
            SpawnItem();
        if (doNotDestroy)
            destroyAfterSeconds = Never;
    }

    /// <summary>An item that was saved while it waited at the place blocks it: unless its first drag is heard, no other would follow.</summary>
    void AdoptRestoredItem()
    {
        if (LastSpawned != null || spawnTransform == null || spawnTransform.childCount == 0 || !onlySpawnInEmptyTransforms)
            return;
        if (spawnTransform.Child(0).Get<Draggable>() is not { } waiting)
            return;
        LastSpawned = waiting.sceneObject;
        SetEnd(waiting);
        ListenTo(waiting);
    }

    /// <summary>Decides whether it vanishes for good when it is used up.</summary>
    void SetEnd(Draggable spawned)
    {
        spawned.destroyForever = destroyForever;
        if (destroyForever)
            spawned.ForgetHome();
    }

    void ListenTo(Draggable draggable)
    {
        untouched.RemoveAll(static gone => gone == null);
        untouched.Add(draggable);
        draggable.onPointerDrag += SpawnedDraggable_OnPointerDrag;
    }

    protected override void Destroyed()
    {
        foreach (var draggable in untouched)
            draggable.onPointerDrag -= SpawnedDraggable_OnPointerDrag;
    }

    public void SetItem(SceneObject newItem) => item = newItem;

    public void SetItems(SceneObject[] newItems) => items = [.. newItems];

    public virtual void SpawnItem()
    {
        if (MaySpawn())
            SpawnItemInternal();
    }

    /// <summary>The index is the one that is spawned only with <see cref="IndexSpawnOptions.Custom"/>.</summary>
    public virtual void SpawnItem(int index)
    {
        if (!MaySpawn())
            return;
        if (index < 0 || index >= items.Length)
        {
            Debug.LogWarning($"{GetType().Name} Index {index} out of range. Max available items to spawn: {items.Length}", this);
            return;
        }
        lastSpawnedIndex = index;
        SpawnItemInternal();
    }

    bool MaySpawn()
    {
        // Half a tick of grace: a call that is repeated at exactly the limit must not be refused for a rounding error.
        if (!enabled || lastSpawnedTime > Time.Now - spawnTimeLimit + Time.Step / 2)
            return false;
        if (item != null || items.Length > 0)
            return true;
        Debug.LogError($"{this} missing required item(s) for spawn!", this);
        return false;
    }

    protected virtual void SpawnItemInternal()
    {
        var template = items.Length == 0 ? item : items[lastSpawnedIndex = NextIndex()];
        var place = PlaceFor(lastSpawnedIndex);
        if (generateInPointer ? spawnTransform != null : place == null)
            return;

        var clone = template.Copy(generateInPointer ? transform : place, active: false);
        if (generateInPointer)
            clone.transform.SetParent(null, keepPlace: false);
        else
            clone.transform.localPosition = new(offset, 0);
        clone.SetActive(true);
        if (generateInPointer)
            GenerateInPointer(clone);
        LastSpawned = clone;

        if (destroyAfterSeconds != Never || !doNotDestroy)
        {
            var end = new EventDelayer.Module
            {
                component = clone.transform,
                destroyOnTrigger = true,
                minimumDelay = destroyAfterSeconds,
                events = new(),
            };
            var delayer = clone.Add(new EventDelayer { modules = [end] });
            delayer.StartDelay(0);
            if (clone.Has<Draggable>())
            {
                clone.dontSave = !savesUntaken;
                clone.Add(new Untaken { maker = transform, end = delayer });
            }
        }
        if (clone.Get<Draggable>() is { } draggable)
            SetupSpawnedDraggable(draggable);
        else if (!clone.Has<LifecycleEvents>())
            clone.Add(new LifecycleEvents());
        lastSpawnedTime = Time.Now;
        PlaySound();
        PlayParticle();
        DispatchSpawnEvents();
    }

    int NextIndex()
    {
        if (!Enum.IsDefined(itemOrderSpawnOptions))
            Debug.LogWarning($"{GetType().Name} has no order {itemOrderSpawnOptions}", this);
        int next = itemOrderSpawnOptions switch
        {
            IndexSpawnOptions.Random => World.Random.Next(items.Length),
            IndexSpawnOptions.InOrderAscending => lastSpawnedIndex + 1,
            IndexSpawnOptions.InOrderDescending => lastSpawnedIndex - 1,
            _ => lastSpawnedIndex,
        };
        return Math.Clamp(next, 0, items.Length - 1);
    }

    /// <summary>Null when there is no free place.</summary>
    Transform PlaceFor(int index)
    {
        if (linkedRandom && index < spawnTransforms.Length)
            return spawnTransforms[index];
        Transform[] places = spawnTransforms.Length > 0 ? spawnTransforms : [spawnTransform];
        var free = Array.FindAll(places, place => place != null && (!onlySpawnInEmptyTransforms || place.childCount == 0));
        return free.Length == 0 ? null : free[World.Random.Next(free.Length)];
    }

    protected virtual void SetupSpawnedDraggable(Draggable draggable)
    {
        ListenTo(draggable);
        if (beginFallAfter)
            draggable.BeginFall();
        else
            draggable.HoldStill();
        draggable.EnableDropSound();
        SetEnd(draggable);
    }

    /// <summary>The finger that presses the spawner drags the new item from now on.</summary>
    protected virtual void GenerateInPointer(SceneObject spawned)
    {
        if (Get<Clickable>() is not { } pressed || spawned.Get<Draggable>() is not { } draggable)
            return;
        draggable.transform.Position = pressed.transform.Position;
        pressed.HandFingerTo(draggable, this);
    }

    public void PlaySound()
    {
        if (audioController != null && !audioController.IsPlaying)
            audioController.Play();
    }

    public void PlayParticle() => particleModule?.Execute(spawnParticle.transform, 0, 0);

    protected virtual void DispatchSpawnEvents()
    {
        var spawned = LastSpawned;
        OnItemSpawned.Raise(spawned);
        ItemSpawned.Invoke(spawned.transform);
    }

    protected virtual void SpawnedDraggable_OnPointerDrag(DragInputData inputData)
    {
        if (inputData.target is not Draggable draggable)
        {
            Debug.LogWarningFormat("{0} no draggable found on spawned item!", GetType().Name);
            return;
        }
        untouched.Remove(draggable);
        draggable.onPointerDrag -= SpawnedDraggable_OnPointerDrag;
        LastSpawnedRemoved.Invoke(draggable.transform);
        OnLastSpawnedRemoved.Raise(sceneObject);
    }
}
